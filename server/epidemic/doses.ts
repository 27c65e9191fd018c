import { daysAgo } from '../../src/util/time.ts'
import { PEOPLE } from '../content/vaccines.ts'
import { dice } from '../dice.ts'
import type { Place } from '../places/cities.ts'

/** The doses that were given in the whole country, and those that are needed for three shots per person, in units of 100 million. */
export const NATION = { given: 34.6, all: 42.3 }

/** The end of yesterday. All doses until then are counted. */
export const counted = () => `${daysAgo(1)} 24时`

/** The doses that were given in a city, and those that are needed for three shots per person, in units of 10,000. */
export function dosesIn({ citycode }: Place) {
  const all = PEOPLE[citycode]! * 3
  const given = Math.round((all * dice(`doses ${citycode}`).between(780, 930)) / 1000)
  return { given, all, rate: Math.round((given / all) * 1000) / 10 }
}

/** All doses of the country, in units of a hundred million. */
export const nationalDoses = () => ({ jiezhong: String(NATION.given), shijian: counted() })
