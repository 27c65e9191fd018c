import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { cities } from '../content/cities.ts'

/** A city with its names and districts. */
export interface Place {
  citycode: string
  cityname: string
  /** The name on maps: "深圳市". */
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

/** Places in the travel rules that the app doesn't serve. */
export const NEIGHBOURS = [
  { cityname: '香港', citycode: 'hk' },
  { cityname: '澳门', citycode: 'mo' },
]
export const isNeighbour = (nameOrCode: string) => NEIGHBOURS.some(({ cityname, citycode }) => [cityname, citycode].includes(nameOrCode))

/** A city's districts. Their id is their position, as in the job market and on the pages about weekends. */
export const areasOf = ({ districts }: Place) => districts.map((cityname, at) => ({ id: at + 1, cityname }))

/** Finds a city by its code, short name or full name. For an unknown one this gives 深圳. */
export const placeOf = (nameOrCode = '') =>
  places.find(place => [place.citycode, place.cityname, place.fullname].includes(nameOrCode)) ??
  places.find(place => place.citycode === 'sz')!

/** Replaces the placeholders in a text: "{city}", "{code}", and "{district}", for which `turn` chooses one of the districts. */
export const localise = (text: string, { cityname, citycode, districts }: Place, turn = 0) =>
  text
    .replaceAll('{city}', cityname)
    .replaceAll('{code}', citycode)
    .replaceAll('{district}', districts[turn % districts.length] ?? cityname)

/** An address on a city's mobile site. The host for 深圳 has no code. */
export const mobileSite = (citycode: string, path: string) => `https://m.${citycode === 'sz' ? '' : `${citycode}.`}${SITE_DOMAIN}${path}`

const RECRUITING = ['bj', 'cd', 'dg', 'fs', 'gz', 'hz', 'huizhou', 'sh', 'suzhou', 'sz', 'wh', 'zh']
/** The cities in which the job market is open. */
export const recruiting = places.filter(({ citycode }) => RECRUITING.includes(citycode))
