import { storage } from '@/platform'
import { same, type Id } from './records'
import { isMine, signedInUser } from './session'
import { timestamp } from './time'

/** A page that the user has read; kept on this phone only. */
export interface Footprint {
  id: Id
  title: string
  /** The article's site type. */
  type: string
  images: string
  publictime: string
  city: string
  /** The visit in Unix seconds. */
  date: number
  path: string
  /** Who was signed in; nobody where it is empty or missing. */
  uid?: Id
}

const KEY = 'footData'
const day = (seconds: number) => timestamp(seconds, 'Y-M-D')

/** The user's footprints, the oldest first. */
export const footprints = () => storage.getList(KEY).filter(isMine)

/** Leaves one footprint a day for each article. */
export function leaveFootprint(article: Omit<Footprint, 'date' | 'path' | 'uid'>) {
  const date = Math.round(Date.now() / 1000)
  if (footprints().some(visit => same(visit.id, article.id) && day(visit.date) === day(date))) return
  const visit = { ...article, date, path: 'pages/article/detail/detail', uid: signedInUser() }
  storage.set(KEY, [...storage.getList(KEY), visit])
}

export function removeFootprint({ id, type, date, uid }: Footprint) {
  const visits = storage.getList(KEY)
  const at = visits.findIndex(visit => visit.id === id && visit.type === type && visit.date === date && visit.uid === uid)
  if (at >= 0) storage.set(KEY, visits.toSpliced(at, 1))
}

/** The footprints of each day, the latest day first; within a day as they were left. */
export function footprintDays() {
  const days = new Map<string, Footprint[]>()
  for (const visit of footprints()) {
    if (!(visit.date > 0)) continue
    const date = day(visit.date)
    days.set(date, [...(days.get(date) ?? []), visit])
  }
  return [...days].map(([date, visits]) => ({ date, visits })).toReversed()
}
