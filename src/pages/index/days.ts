import { daysAgo } from '@/util/time'

/** The days that a feed asks for after so many windows: they follow one another without a gap, backwards from today. */
export const windowOf = (windows: number, days: number, now = new Date()) => {
  const end = windows * days
  const [start_date, end_date] = [end + days - 1, end].map(back => daysAgo(back, now).replaceAll('-', ''))
  return { start_date: start_date!, end_date: end_date! }
}
