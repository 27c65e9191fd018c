import { countJob } from '@/api/jobs'
import { statistics } from '@/platform'
import type { Id } from '@/util/records'

/** Counts that a user has opened a job or a notice. */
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
  countJob(id, com_id)
}
