import { askRecruiting } from '@/api/recruiting'
import { statistics } from '@/platform'
import type { Id } from '@/util/records'
import { request } from '@/util/request'

/** Counts that somebody has read a job or a notice. */
export function reportOpened({
  id,
  name,
  company,
  com_id,
  citycode,
}: {
  id: Id
  name: string
  company: string
  com_id: Id
  citycode: string
}) {
  statistics.report('zhaopin_job_click', { jobdetail_name: name, jobdetail_comname: company, job_id: id, zhaopin_citycode: citycode })
  void askRecruiting('position_pv', { com_id, position_id: id, origin: 7, t: Date.now() }).catch(() => {})
}

/** Counts who comes from an employer's page, and who asks there how to register. */
export const reportPortrait = (action: 'page_click' | 'btn_click', citycode: string) =>
  void request('qywx/user_portrait.php', { action, citycode }).catch(() => {})
