import { countRecruitingVisit } from '@/api/recruiting'
import { reportVisit } from '@/api/statistics'
import { onHide, onShow, onUnload, storage } from '@/platform'
import { same, type Id } from '@/util/records'
import { hsecondToSecond } from '@/util/time'
import type { PageCity } from './pageCity'

/** The subject of a visit. A page gives all fields that its type has, also empty ones: with an empty one, nothing is reported. */
interface VisitSubject {
  cityname: string
  title: string
  kid?: Id
  pid?: Id
  slug?: Id
  /** The page offers a subscription to its news. */
  is_sub?: boolean
}

/** These fields may be empty. If any other field is empty, the record isn't sent. */
const OPTIONAL = ['openid', 'is_sub', 'duration']

/**
 * Reports how long the user has looked at a topic or a guide, whenever the page hides or closes. If the page changes to another subject,
 * call `send()` before and `restart()` after the change.
 */
export function useVisit(type: '子总专题' | '办事专题' | '专题配置' | '结构化页面', subject: () => VisitSubject) {
  const phone = { openid: storage.get('openid'), cid: storage.get('clientid') }
  let began = Date.now()
  const restart = () => void (began = Date.now())

  function send() {
    const { cityname, title, is_sub = false, ...ids } = subject()
    const record = { cityname, ...phone, type, title, ...ids, is_sub, duration: hsecondToSecond(Date.now() - began) }
    if (Object.entries(record).some(([key, value]) => !OPTIONAL.includes(key) && (!value || same(value, 0)))) return
    if (type === '办事专题') restart()
    reportVisit(record)
  }

  onShow(restart)
  onHide(send)
  onUnload(send)
  return { send, restart }
}

/** Counts every show of a page about the jobs of a city. A failure of the count has no effect. */
export const countRecruitingVisits = (kind: Parameters<typeof countRecruitingVisit>[0], place: PageCity) =>
  onShow(() =>
    place.code().then(
      citycode => countRecruitingVisit(kind, citycode),
      () => {},
    ),
  )
