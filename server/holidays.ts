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

export const isHoliday = (date: Date) =>
  holidaysOf(date.getFullYear()).some(({ starts, days }) => starts <= date && date < later(starts, days))

/** For texts: a table of the coming holidays, the next 除夕, and the day on which the sale of its train tickets begins. */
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
    eve: [dayText(eve)],
    evesale: [dayText(later(eve, -14))],
  }
}
