import { timestamp } from '../src/util/time.ts'

// The cities live by their own time, wherever the back end runs.
process.env.TZ = 'Asia/Shanghai'

export const HOUR = 3_600_000
export const DAY = 24 * HOUR

/** Midnight of the day that lies so many days after another one, or an hour of that day. */
export const later = (from: Date, days: number, hour = 0) => new Date(from.getFullYear(), from.getMonth(), from.getDate() + days, hour)

/** "2027-01-02 09:30". */
export const timeText = (date: Date) => timestamp(+date / 1000, 'Y-M-D h:m')
/** "1月2日". */
export const dayText = (date: Date) => `${date.getMonth() + 1}月${date.getDate()}日`
/** "周六". */
export const weekday = (date: Date) => `周${'日一二三四五六'[date.getDay()]}`
/** "1月2日（周六）". */
export const dayWithWeekday = (date: Date) => `${dayText(date)}（${weekday(date)}）`
/** Whether this month lies between two others, or is one of them. */
export function isSeason([first, last]: readonly [number, number]) {
  const month = new Date().getMonth() + 1
  return first <= month && month <= last
}

/** The next days from tomorrow on, for which something can be booked. */
export const comingDays = (now = new Date()) => [1, 2, 3, 4].map(days => dayWithWeekday(later(now, days)))

/** When something came out that is due at the same time every day; what is due later today has just come out. */
export function publishedAt([hour, minute]: readonly [hour: number, minute: number], daysAgo: number) {
  const now = new Date()
  const midnight = later(now, -daysAgo)
  const justNow = new Date(now).setMinutes(now.getMinutes() - 5, 0, 0)
  return new Date(Math.max(+midnight, Math.min(new Date(midnight).setHours(hour, minute), justNow)))
}
