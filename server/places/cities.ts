import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { cities } from '../content/cities.ts'

/** A city as those who write about it need it. */
export interface Place {
  citycode: string
  cityname: string
  /** As maps write it: "深圳市". */
  fullname: string
  province: string
  districts: string[]
}

export const places: Place[] = cities.map(([citycode, cityname, province, districts]) => ({
  citycode,
  cityname,
  fullname: `${cityname}市`,
  province,
  districts: districts.split(' ').filter(Boolean),
}))

/** Places that travel rules know, though the app does not serve them. */
export const NEIGHBOURS = [
  { cityname: '香港', citycode: 'hk' },
  { cityname: '澳门', citycode: 'mo' },
]
export const isNeighbour = (nameOrCode: string) => NEIGHBOURS.some(({ cityname, citycode }) => [cityname, citycode].includes(nameOrCode))

/** A city's districts by their position, as the job market and the weekend pages know them. */
export const areasOf = ({ districts }: Place) => districts.map((cityname, at) => ({ id: at + 1, cityname }))

/** The place with this code, short or full name; 深圳 for one that nobody knows. */
export const placeOf = (nameOrCode = '') =>
  places.find(place => [place.citycode, place.cityname, place.fullname].includes(nameOrCode)) ??
  places.find(place => place.citycode === 'sz')!

/** Puts the names of a city into a text: "{city}", "{code}", and "{district}" for one of its districts, by turns. */
export const localise = (text: string, { cityname, citycode, districts }: Place, turn = 0) =>
  text
    .replaceAll('{city}', cityname)
    .replaceAll('{code}', citycode)
    .replaceAll('{district}', districts[turn % districts.length] ?? cityname)

/** An address on a city's mobile site; that of 深圳 has no label of its own. */
export const mobileSite = (citycode: string, path: string) => `https://m.${citycode === 'sz' ? '' : `${citycode}.`}${SITE_DOMAIN}${path}`

const RECRUITING = ['bj', 'cd', 'dg', 'fs', 'gz', 'hz', 'huizhou', 'sh', 'suzhou', 'sz', 'wh', 'zh']
/** The cities in which the job market is open. */
export const recruiting = places.filter(({ citycode }) => RECRUITING.includes(citycode))
