import type { FeedArticle } from '@/api/feed'

const day = (date: Date) => [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join('-')
const daysAgo = (days: number, now: Date) => day(new Date(now.getFullYear(), now.getMonth(), now.getDate() - days))

/** The days that a feed asks for after so many windows: they follow one another without a gap, backwards from today. */
export const windowOf = (windows: number, days: number, now = new Date()) => {
  const end = windows * days
  const [start_date, end_date] = [end + days - 1, end].map(back => daysAgo(back, now).replaceAll('-', ''))
  return { start_date: start_date!, end_date: end_date! }
}

const NEAR = ['今天', '昨天', '前天']

/** When an article came out, as people say it. */
export function showTime({ send_time, publish_date = '' }: Pick<FeedArticle, 'send_time' | 'publish_date'>, now = new Date()) {
  const sent = Number(send_time) ? new Date(Number(send_time) * 1000) : undefined
  const date = sent ? day(sent) : String(publish_date).replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3')
  const near = NEAR.find((_, back) => date === daysAgo(back, now)) ?? date
  return sent ? `${near} ${[sent.getHours(), sent.getMinutes()].map(part => String(part).padStart(2, '0')).join(':')}` : near
}
