const calendar = new Intl.DateTimeFormat('zh-CN-u-ca-chinese', { month: 'long', day: 'numeric' })
/** The first month of 2027. The calendar of the browser begins it a day late: its new moon is four minutes before midnight. */
const FIRST_OF_2027 = new Date(2027, 1, 6)
const TENS = ['初十', '二十', '三十']
const DIGITS = '一二三四五六七八九'

/** A day in the lunar calendar: "廿三". The first day of a month has the month's name. */
export function lunarDay(date: Date) {
  const parts = calendar.formatToParts(date)
  const part = (type: string) => parts.find(part => part.type === type)?.value ?? ''
  const since = Math.floor((+date - +FIRST_OF_2027) / 86_400_000)
  const day = since >= 0 && since < 30 ? since + 1 : Number(part('day'))
  if (day === 1) return since ? part('month') : '正月'
  return TENS[day / 10 - 1] ?? '初十廿'[Math.floor(day / 10)]! + DIGITS[(day % 10) - 1]
}
