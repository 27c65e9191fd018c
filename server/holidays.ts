import { dayText, dayWithWeekday, later } from './days.ts'

/** The holidays that move: the first day of the Chinese year, 清明节, 端午节 and 中秋节. */
const MOVING: Record<number, string[]> = {
  2026: ['02-17', '04-05', '06-19', '09-25'],
  2027: ['02-06', '04-05', '06-09', '09-15'],
  2028: ['01-26', '04-04', '05-28', '10-03'],
  2029: ['02-13', '04-04', '06-16', '09-22'],
  2030: ['02-03', '04-05', '06-05', '09-12'],
  2031: ['01-23', '04-05', '06-24', '10-01'],
  2032: ['02-11', '04-04', '06-12', '09-19'],
}

/** The public holidays of a year, and how many days they last. Other days off are swapped for weekends, so each year has its own. */
function holidaysOf(year: number) {
  const holiday = (name: string, day: string, days = 1) => ({ name, starts: new Date(`${year}-${day}T00:00`), days })
  const moving = (MOVING[year] ?? []).map((day, at) => holiday(['春节', '清明节', '端午节', '中秋节'][at]!, day, at ? 1 : 3))
  const eve = moving.slice(0, 1).map(({ starts }) => ({ name: '除夕', starts: later(starts, -1), days: 1 }))
  return [holiday('元旦', '01-01'), ...eve, ...moving, holiday('劳动节', '05-01', 2), holiday('国庆节', '10-01', 3)].toSorted(
    (a, b) => +a.starts - +b.starts,
  )
}

/** The days off around each holiday, and the weekend days with work. Add each new year: the State Council announces it in November. */
const BREAKS: Record<number, [name: string, first: string, last: string, ...work: string[]][]> = {
  2027: [
    ['元旦', '01-01', '01-03'],
    ['春节', '02-05', '02-13', '01-31', '02-14'],
    ['清明节', '04-03', '04-05'],
    ['劳动节', '05-01', '05-05', '05-08'],
    ['端午节', '06-09', '06-09'],
    ['中秋节', '09-15', '09-15'],
    ['国庆节', '10-01', '10-07', '09-26', '10-09'],
  ],
}
const breaksOf = (year: number) =>
  (BREAKS[year] ?? []).map(([name, ...days]) => {
    const [first, last, ...work] = days.map(day => new Date(`${year}-${day}T00:00`))
    return { name, first: first!, last: last!, work }
  })

/** Whether a day is off because of a holiday. */
export const isHoliday = (date: Date) =>
  holidaysOf(date.getFullYear()).some(({ starts, days }) => starts <= date && date < later(starts, days)) ||
  breaksOf(date.getFullYear()).some(({ first, last }) => first <= date && date < later(last, 1))

/** The coming breaks of this year, one per line. */
function breaksText(now: Date) {
  const coming = breaksOf(now.getFullYear()).filter(({ last }) => later(last, 1) > now)
  const lines = coming.map(({ name, first, last, work }) => {
    const off = +first === +last ? `${dayText(first)}，只放一天` : `${dayText(first)}到${dayText(last)}`
    return `- ${name}：${off}${work.length ? `；${work.map(dayWithWeekday).join('和')}要上班` : ''}`
  })
  return lines.join('\n') || '接下来的安排，在手机上搜“放假安排”就能看到。'
}

/** For texts: a table of the coming holidays, the breaks around them, the next 除夕, and the day on which the sale of its train tickets begins. */
export function holidayFacts(now = new Date()) {
  const year = now.getFullYear()
  const coming = [year, year + 1].flatMap(holidaysOf).filter(({ starts, days }) => later(starts, days) > now)
  const { starts: eve } = coming.find(({ name }) => name === '除夕') ?? coming[0]!
  return {
    holidays: [
      coming
        .slice(0, 8)
        .map(({ name, starts, days }) => `| ${name} | ${dayWithWeekday(starts)} | ${days}天 |`)
        .join('\n'),
    ],
    breaks: [breaksText(now)],
    eve: [dayText(eve)],
    evesale: [dayText(later(eve, -14))],
  }
}
