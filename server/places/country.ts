import { useCascaderAreaData } from '@vant/area-data'
import type { PlaceNode } from '../../src/api/employer.ts'
import { factsOf } from '../content/facts.ts'
import { placeOf, recruiting } from './cities.ts'

interface Node {
  text: string
  value: string
  children?: Node[]
}

const recruits = (fullname: string) => recruiting.find(({ cityname }) => `${cityname}市` === fullname)

/** The roads of a district. Only the first districts of the cities in the job market have them. */
const roadsIn = (district: Node, citycode: string): PlaceNode[] =>
  factsOf(citycode).road!.map((cityname, at) => ({ id: `${district.value}${at + 11}`, cityname }))

const region = ({ text, value, children = [] }: Node): PlaceNode => {
  const city = recruits(text)
  const known = city && children.every(child => !child.children)
  return {
    id: value,
    cityname: text,
    ...(known && { citycode: city.citycode }),
    ...(children.length > 0 && {
      sub: children.map((child, at) => (known && at < 3 ? { ...region(child), sub: roadsIn(child, city.citycode) } : region(child))),
    }),
  }
}

/** Provinces, their cities and districts. */
export const country: PlaceNode[] = (useCascaderAreaData() as Node[]).map(region)

/** The same, but only with the cities in the job market. */
export const recruitingRegions: PlaceNode[] = country.flatMap(province => {
  const sub = province.sub?.filter(({ citycode }) => citycode) ?? []
  return sub.length ? [{ ...province, sub }] : []
})

/** The ids of a city and one of its districts, by their names. */
export function regionIds(fullname: string, district: string) {
  const city = country.flatMap(({ sub = [] }) => sub).find(({ cityname }) => cityname === fullname)
  return { cityid: city?.id ?? '', areaid: city?.sub?.find(({ cityname }) => cityname === district)?.id ?? city?.sub?.[0]?.id ?? '' }
}

/** Finds a city, and perhaps its district, by their ids. `names` are those of the province, the city and the district. */
export function regionOf(cityid: unknown, areaid?: unknown) {
  const province = country.find(({ sub }) => sub?.some(({ id }) => id === String(cityid)))
  const city = province?.sub?.find(({ id }) => id === String(cityid))
  const district = city?.sub?.find(({ id }) => id === String(areaid))
  return { place: placeOf(city?.cityname), names: [province, city, district].map(node => node?.cityname ?? '') }
}
