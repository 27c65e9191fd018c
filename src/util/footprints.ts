import { storage } from '@/platform'
import { same, type Id } from './records'
import { isMine, owner } from './session'
import { timestamp } from './time'

/** An article that the user has read. It is stored only on this phone. */
export interface Footprint {
  id: Id
  title: string
  /** The article's site type. */
  type: string
  images: string
  publictime: string
  city: string
  /** The time of the visit, in Unix seconds. */
  date: number
  path: string
  /** The user who was signed in. Empty or missing without a login. */
  uid?: Id
}

const KEY = 'footData'
const day = (seconds: number) => timestamp(seconds, 'Y-M-D')

/** The user's footprints, the oldest first. */
export const footprints = () => storage.getList(KEY).filter(isMine)

/** Stores a footprint, but only one a day for each article. */
export function leaveFootprint(article: Omit<Footprint, 'date' | 'path' | 'uid'>) {
  const date = Math.round(Date.now() / 1000)
  if (footprints().some(visit => same(visit.id, article.id) && day(visit.date) === day(date))) return
  const visit = { ...article, date, path: 'pages/article/detail/detail', uid: owner() }
  const visits = [...storage.getList(KEY), visit]
  // On a full phone, the oldest tenth makes room. Otherwise, a login couldn't be stored any more, either.
  if (!storage.set(KEY, visits)) storage.set(KEY, visits.slice(Math.ceil(visits.length / 10)))
}

export function removeFootprint({ id, type, date, uid }: Footprint) {
  const visits = storage.getList(KEY)
  const at = visits.findIndex(visit => visit.id === id && visit.type === type && visit.date === date && visit.uid === uid)
  if (at >= 0) storage.set(KEY, visits.toSpliced(at, 1))
}

/** The footprints by day, the latest day first. Within a day, the oldest footprint is first. */
export function footprintDays() {
  const days = new Map<string, Footprint[]>()
  for (const visit of footprints()) {
    if (!(visit.date > 0)) continue
    const date = day(visit.date)
    days.set(date, [...(days.get(date) ?? []), visit])
  }
  return [...days].map(([date, visits]) => ({ date, visits })).toReversed()
}
