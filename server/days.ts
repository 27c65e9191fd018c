import { timestamp } from '../src/util/time.ts'

// All dates are in Chinese time, wherever the back end runs.
process.env.TZ = 'Asia/Shanghai'

export const HOUR = 3_600_000
export const DAY = 24 * HOUR

/** Midnight so many days after `from`, or another hour of that day. */
export const later = (from: Date, days: number, hour = 0) => new Date(from.getFullYear(), from.getMonth(), from.getDate() + days, hour)

/** The number of days since Monday. Dates that count from Monday stay the same for the whole week. */
export const sinceMonday = (now = new Date()) => (now.getDay() + 6) % 7

/** "2027-01-02 09:30". */
export const timeText = (date: Date) => timestamp(+date / 1000, 'Y-M-D h:m')
/** "1月2日". */
export const dayText = (date: Date) => `${date.getMonth() + 1}月${date.getDate()}日`
/** "周六". */
export const weekday = (date: Date) => `周${'日一二三四五六'[date.getDay()]}`
/** "1月2日（周六）". */
export const dayWithWeekday = (date: Date) => `${dayText(date)}（${weekday(date)}）`
/** Whether the current month is in a range of months, such as `[4, 6]`. */
export function isSeason([first, last]: readonly [number, number]) {
  const month = new Date().getMonth() + 1
  return first <= month && month <= last
}

/** The next four days from tomorrow on, for bookings. */
export const comingDays = (now = new Date()) => [1, 2, 3, 4].map(days => dayWithWeekday(later(now, days)))

/** The time of something that is published once a day, so many days ago. If today's time is still to come, it was published just now. */
export function publishedAt([hour, minute]: readonly [hour: number, minute: number], daysAgo: number) {
  const now = new Date()
  const midnight = later(now, -daysAgo)
  const justNow = new Date(now).setMinutes(now.getMinutes() - 5, 0, 0)
  return new Date(Math.max(+midnight, Math.min(new Date(midnight).setHours(hour, minute), justNow)))
}
