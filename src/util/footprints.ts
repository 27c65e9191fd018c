import { storage } from '@/platform'
import { same, type Id } from './records'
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
}

const KEY = 'footData'
const day = (seconds: number) => timestamp(seconds, 'Y-M-D')

/** All footprints, the oldest first. */
export const footprints = () => storage.getList(KEY)

/** Leaves one footprint a day for each article. */
export function leaveFootprint(article: Omit<Footprint, 'date' | 'path'>) {
  const date = Math.round(Date.now() / 1000)
  const visits = footprints()
  if (visits.some(visit => same(visit.id, article.id) && day(visit.date) === day(date))) return
  storage.set(KEY, [...visits, { ...article, date, path: 'pages/article/detail/detail' }])
}

export function removeFootprint({ id, type, date }: Footprint) {
  const visits = footprints()
  const at = visits.findIndex(visit => visit.id === id && visit.type === type && visit.date === date)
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
