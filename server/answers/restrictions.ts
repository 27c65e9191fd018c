import type { Restriction } from '../../src/api/restrictions.ts'
import { ok, type Answers } from '../answer.ts'
import { fillerToday } from '../articles/fill.ts'
import { articleAbout } from '../articles/search.ts'
import { electric, limits, trucks, type Limit, type Limits } from '../content/restrictions.ts'
import { DAY, dayText, later, weekday } from '../days.ts'
import { isHoliday } from '../holidays.ts'
import { placeOf } from '../places/cities.ts'

const TURNED = new Date(2026, 5, 29)

/** The last digits of number plates that may not drive, from Monday to Friday in the week of this date. */
export function tailsOn(date: Date, { tails = [], turning }: Limits) {
  const turns = turning ? Math.floor((+date - +TURNED) / (13 * 7 * DAY)) : 0
  return tails.map((_, day) => tails.at((day - turns) % tails.length)!)
}

/** Today and tomorrow with their limits, as the page shows them. */
export const theDay = (limits: Limits) =>
  ['今天', '明天'].map((title, days) => {
    const date = later(new Date(), days)
    return {
      title,
      date: dayText(date),
      week: weekday(date),
      xxweihao: (!isHoliday(date) && tailsOn(date, limits)[date.getDay() - 1]) || '不限',
    }
  })

function record(citycode: string, category: string) {
  const place = placeOf(citycode)
  const limited = limits[place.citycode] ?? {}
  const { local, others, ended } = limited
  const tails = tailsOn(new Date(), limited)
  const fill = fillerToday(place, place.citycode)
  const own: Record<string, [local?: Limit, others?: Limit]> = {
    燃油车: [local, others],
    新能源车: [electric, electric],
    货车: [trucks, trucks],
  }
  const [forLocal, forOthers] = own[category] ?? []
  if (!forLocal && !forOthers) return []

  const plates =
    category === '燃油车' && tails.length
      ? {
          the_day: theDay(limited),
          the_week: [
            {
              week: '本周',
              tips: local!.time.split('\n')[0],
              weekday: tails.map((weihao, day) => ({ day: `周${'一二三四五'[day]}`, weihao })),
            },
          ],
        }
      : { the_day: [], the_week: [] }
  const entry = (tab: string, limit?: Limit) => ({
    tab,
    type: limit ? 1 : 0,
    ...plates,
    limitText: limit ? { time: limit.time, area: fill(limit.area), rule_arr: limit.rules } : {},
  })
  return [
    {
      citycode: place.citycode,
      display: {
        end: ended ? Math.floor((Date.now() - 30 * DAY) / 1000) : 0,
        limitinfo: [entry('本地', forLocal), entry('外地', forOthers)],
      },
      showurl_arr: articleAbout(place, '外地车限行范围'),
      punish_arr: articleAbout(place, '违反限行'),
      question_arr: articleAbout(place, '限行问题'),
    } satisfies Record<keyof Restriction, unknown>,
  ]
}

export const restrictions: Answers = {
  'zhuanti.php category': () => ok(['燃油车', '新能源车', '货车']),
  'zhuanti.php xianxingchaxun': ({ citycode, category }) => ok({ xianxing: { item: record(citycode, category) } }),
}
