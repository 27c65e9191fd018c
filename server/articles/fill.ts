import { eldersIn, factsOf, heatingIn } from '../content/facts.ts'
import { visitorsIn } from '../content/restrictions.ts'
import { roadsOf } from '../content/streets.ts'
import { dayText, dayWithWeekday, later } from '../days.ts'
import { dice } from '../dice.ts'
import { holidayFacts } from '../holidays.ts'
import type { Place } from '../places/cities.ts'
import { lineNames } from '../places/metroLines.ts'
import { museumsOf } from '../tour/sights.ts'
import type { Draft } from './drafts.ts'

/** The next Saturday after a day. */
const saturdayAfter = (date: Date) => later(date, 6 - date.getDay() || 7)

/** A random number between two others. Large numbers are round, so that they look real. */
function amount(seed: string, low: number, high: number) {
  const step = high < 100 ? 1 : high < 1000 ? 10 : 100
  return dice(seed).between(Math.ceil(low / step), Math.floor(high / step)) * step
}

/** For each placeholder the names that can replace it. */
export type Names = Record<string, string[] | undefined>

/** The names for a text about a city, or about one of its districts. */
export function namesOf(place: Place, district = ''): Names {
  const { citycode, cityname, districts } = place
  const museum = museumsOf(place)
  const line = lineNames(place)
  return {
    district: districts.length ? districts : [cityname],
    ...(museum.length && { museum }),
    ...(line.length && { line }),
    ...factsOf(citycode),
    heating: [heatingIn(citycode)],
    visitors: [visitorsIn(citycode)],
    ...holidayFacts(),
    ...eldersIn(place),
    ...(district && { district: [district], road: roadsOf(place, district) }),
  }
}

/** Whether a text fits a city: it isn't about another city, and the city has names for all its placeholders. */
export function suits({ titles, text, only }: Draft, { citycode }: Place, names: Names) {
  const kinds = [...[...titles, text].join().matchAll(/\{([a-z]+)\d?\}/g)].map(([, kind]) => kind!)
  return (only ?? citycode) === citycode && kinds.every(kind => ['city', 'sat', 'sun'].includes(kind) || names[kind])
}

/**
 * Replaces the placeholders in a text. "{park}" is one of the city's parks, "{park2}" another one; "{day+3}" is a date three days after the
 * publication, "{sat}" the next Saturday after it; "{20-40}" is a number.
 * The same seed always gives the same names. Numbers depend on `subject`, so that several texts about one subject have the same numbers.
 */
export function filler({ cityname }: Place, names: Names, seed: string, published: Date, subject = seed) {
  const value = (key: string) => {
    if (key === 'city') return cityname
    if (key === 'sat') return dayWithWeekday(saturdayAfter(published))
    if (key === 'sun') return dayWithWeekday(later(saturdayAfter(published), 1))
    if (key.startsWith('day+')) return dayText(later(published, Number(key.slice(4))))
    const range = key.match(/^(\d+)-(\d+)$/)
    if (range) return amount(`${subject} ${key}`, Number(range[1]), Number(range[2]))
    const [, kind = '', turn = '1'] = key.match(/^([a-z]+)(\d?)$/) ?? []
    const known = dice(`${seed} ${kind}`).shuffle(names[kind] ?? [])
    return known[(Number(turn || 1) - 1) % known.length]
  }
  return (text: string) => text.replace(/\{([^{}]+)\}/g, (_, key: string) => String(value(key)))
}

/** A `filler` for texts whose dates count from today. */
export const fillerToday = (place: Place, seed: string) => filler(place, namesOf(place), seed, new Date())
