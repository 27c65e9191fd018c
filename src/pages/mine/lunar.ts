const calendar = new Intl.DateTimeFormat('zh-CN-u-ca-chinese', { month: 'long', day: 'numeric' })
const TENS = ['初十', '二十', '三十']
const DIGITS = '一二三四五六七八九'

/** A day in the lunar calendar: "廿三". The first day of a month has the month's name. */
export function lunarDay(date: Date) {
  const parts = calendar.formatToParts(date)
  const part = (type: string) => parts.find(part => part.type === type)?.value ?? ''
  const day = Number(part('day'))
  if (day === 1) return part('month')
  return TENS[day / 10 - 1] ?? '初十廿'[Math.floor(day / 10)]! + DIGITS[(day % 10) - 1]
}
