import { daysAgo } from '@/util/time'

/**
 * The days for the next request of a feed. `windows` is the number of earlier requests, each for so many `days`. They go back from today
 * without a gap.
 */
export const windowOf = (windows: number, days: number, now = new Date()) => {
  const end = windows * days
  const [start_date, end_date] = [end + days - 1, end].map(back => daysAgo(back, now).replaceAll('-', ''))
  return { start_date: start_date!, end_date: end_date! }
}
