const two = (part: number) => String(part).padStart(2, '0')

/** A moment in Unix seconds as local time: the first Y, M, D, h, m and s of the format are replaced. What is no moment has no text. */
export function timestamp(seconds: number | string, format: string) {
  const moment = new Date(seconds === '' || seconds === null ? NaN : Number(seconds) * 1000)
  if (Number.isNaN(moment.getTime())) return ''
  const parts = {
    Y: String(moment.getFullYear()),
    M: two(moment.getMonth() + 1),
    D: two(moment.getDate()),
    h: two(moment.getHours()),
    m: two(moment.getMinutes()),
    s: two(moment.getSeconds()),
  }
  return Object.entries(parts).reduce((text, [letter, part]) => text.replace(letter, part), format)
}

/** A duration in ms as whole seconds. */
export const hsecondToSecond = (ms: number) => Math.round(Number((ms / 1000).toFixed(3)))

/** The day so many days before today, "2025-03-01". */
export const daysAgo = (days: number, now = new Date()) =>
  timestamp(new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).getTime() / 1000, 'Y-M-D')

const NEAR = ['今天', '昨天', '前天']
/** A day, and perhaps a time, as services write them: "2025-03-01 09:30:00", "2025/3/1", "20250301". */
function read(written: string) {
  const [, year, , month = '', day = '', clock] = /^([12]\d{3})([-/.]?)(\d\d?)\2(\d\d?)(?:[ T](\d\d:\d\d)|(?!\d))/.exec(written) ?? []
  return { date: year && [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-'), clock }
}

/** A moment as people say it: "今天 09:30", "2025-03-01". What is none stands as it came. */
export function momentText(written: string, now = new Date()) {
  const { date, clock } = read(written)
  if (!date) return written
  return [NEAR.find((_, days) => date === daysAgo(days, now)) ?? date, clock].filter(Boolean).join(' ')
}

/** From one day to another: a single day stands once, and perhaps nobody knows the end. */
export function periodText(start: string, end = '') {
  const [first, last] = [read(start).date, read(end).date]
  if (!first) return start
  return first === last ? first : last ? `${first} 至 ${last}` : `${first}起`
}

/** When something came out, as people say it: by the moment in Unix seconds, else by the day as eight digits. */
export function showTime({ send_time, publish_date = '' }: { send_time?: number | string; publish_date?: string }, now = new Date()) {
  const sent = Number(send_time) || 0
  return momentText(sent ? timestamp(sent, 'Y-M-D h:m') : String(publish_date), now)
}

/** The moment in China, whatever the phone's own zone: "2025-03-01 09:30", on request with seconds. */
export const getCurrentTime = (unit: 'minute' | 'second' = 'minute', now = Date.now()) =>
  new Date(now + 8 * 3_600_000)
    .toISOString()
    .slice(0, unit === 'minute' ? 16 : 19)
    .replace('T', ' ')
