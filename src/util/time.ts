import { ref } from 'vue'

const two = (part: number) => String(part).padStart(2, '0')

/**
 * Formats Unix seconds as local time: `timestamp(seconds, 'Y-M-D h:m')`. It replaces the first Y, M, D, h, m and s. Empty if `seconds` is
 * no number.
 */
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

/** The date so many days before today, "2025-03-01". */
export const daysAgo = (days: number, now = new Date()) =>
  timestamp(new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).getTime() / 1000, 'Y-M-D')

/** Today's date. On a new day, `app/start` changes it, and "今天 09:30" becomes "昨天 09:30" on all open pages. */
export const today = ref(daysAgo(0))

const NEAR = ['今天', '昨天', '前天']
/** Reads a date, perhaps with a time, in the forms that services use: "2025-03-01 09:30:00", "2025/3/1", "20250301". */
function read(written: string) {
  const [, year, , month = '', day = '', clock] = /^([12]\d{3})([-/.]?)(\d\d?)\2(\d\d?)(?:[ T](\d\d:\d\d)|(?!\d))/.exec(written) ?? []
  return { date: year && [year, month.padStart(2, '0'), day.padStart(2, '0')].join('-'), clock }
}

/** A date and time in everyday words: "今天 09:30", "2025-03-01". Another text stays as it is. */
export function momentText(written: string, now = new Date(`${today.value}T00:00`)) {
  const { date, clock } = read(written)
  if (!date) return written
  return [NEAR.find((_, days) => date === daysAgo(days, now)) ?? date, clock].filter(Boolean).join(' ')
}

/** A period: "2025-03-01 至 2025-03-05". One date if both are the same day, and "2025-03-01起" if the end is unknown. */
export function periodText(start: string, end = '') {
  const [first, last] = [read(start).date, read(end).date]
  if (!first) return start
  return first === last ? first : last ? `${first} 至 ${last}` : `${first}起`
}

/** The time of a publication in everyday words, from `send_time` in Unix seconds, else from `publish_date`, a day in eight digits. */
export function showTime({ send_time, publish_date = '' }: { send_time?: number | string; publish_date?: string }, now?: Date) {
  const sent = Number(send_time) || 0
  return momentText(sent ? timestamp(sent, 'Y-M-D h:m') : String(publish_date), now)
}

/** The current time in China, in any time zone of the phone: "2025-03-01 09:30", or with seconds. */
export const getCurrentTime = (unit: 'minute' | 'second' = 'minute', now = Date.now()) =>
  new Date(now + 8 * 3_600_000)
    .toISOString()
    .slice(0, unit === 'minute' ? 16 : 19)
    .replace('T', ' ')
