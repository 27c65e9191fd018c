import { eldersIn, factsOf, heatingIn } from '../content/facts.ts'
import { roadsOf } from '../content/streets.ts'
import { dayText, dayWithWeekday, later } from '../days.ts'
import { dice } from '../dice.ts'
import type { Place } from '../places/cities.ts'
import { lineNames } from '../places/metroLines.ts'
import { museumsOf } from '../tour/sights.ts'
import type { Draft } from './drafts.ts'

/** The Saturday that follows a day. */
const saturdayAfter = (date: Date) => later(date, 6 - date.getDay() || 7)

/** Round enough to be believed. */
function amount(seed: string, low: number, high: number) {
  const step = high < 100 ? 1 : high < 1000 ? 10 : 100
  return dice(seed).between(Math.ceil(low / step), Math.floor(high / step)) * step
}

/** Names of a city by the placeholder that stands for one of them. */
export type Names = Record<string, string[] | undefined>

/** The names that a text about a city may use, or one about a single district. */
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
    ...eldersIn(place),
    ...(district && { district: [district], road: roadsOf(place, district) }),
  }
}

/** Whether a text may speak of a city: it is not about another one, and the city has all that the text names. */
export function suits({ titles, text, only }: Draft, { citycode }: Place, names: Names) {
  const kinds = [...[...titles, text].join().matchAll(/\{([a-z]+)\d?\}/g)].map(([, kind]) => kind!)
  return (only ?? citycode) === citycode && kinds.every(kind => ['city', 'sat', 'sun'].includes(kind) || names[kind])
}

/**
 * Puts a city's names into a text. "{park}" is one of its parks, "{park2}" another one; "{day+3}" a date three days
 * after the publication, "{sat}" the Saturday that follows it; "{20-40}" a number. The same seed always fills in alike;
 * numbers go by their subject, so that several texts about it tell the same ones.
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

/** Puts a city's names into texts that speak of today. */
export const fillerToday = (place: Place, seed: string) => filler(place, namesOf(place), seed, new Date())
