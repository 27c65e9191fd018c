import { countRecruitingVisit } from '@/api/recruiting'
import { reportVisit } from '@/api/statistics'
import { onHide, onShow, onUnload, storage } from '@/platform'
import { same, type Id } from '@/util/records'
import { hsecondToSecond } from '@/util/time'
import type { PageCity } from './pageCity'

/** What a page shows, as its visit record names it; a page passes all the fields that its kind has, also the empty ones. */
interface VisitSubject {
  cityname: string
  title: string
  kid?: Id
  pid?: Id
  slug?: Id
  /** News of it are offered. */
  is_sub?: boolean
}

/** What a record may lack; without anything else it isn't sent. */
const OPTIONAL = ['openid', 'is_sub', 'duration']

/**
 * Reports how long the user looks at what a topic or guide page shows: whenever the page hides or closes. Before it goes on to
 * another subject the page calls `send` by itself, and `restart` when the clock begins anew.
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

/** Counts how often a page about the jobs of a city shows; nobody waits for it. */
export const countRecruitingVisits = (kind: Parameters<typeof countRecruitingVisit>[0], place: PageCity) =>
  onShow(() =>
    place.code().then(
      citycode => countRecruitingVisit(kind, citycode),
      () => {},
    ),
  )
