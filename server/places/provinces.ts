import { areaList } from '@vant/area-data'
import { places, type Place } from './cities.ts'

type City = Pick<Place, 'cityname' | 'citycode' | 'province'>

/** "广东" for "广东省". */
export const provinceName = ({ province }: Pick<Place, 'province'>) => province.replace(/[省市]$/, '')

const WITHOUT_TOPICS = ['lz']
export const topicPlaces = places.filter(({ citycode }) => !WITHOUT_TOPICS.includes(citycode))

const country = Object.values(areaList.province_list)
/** Sorts by province in the official order, from 北京 to 澳门. */
export function byProvince(a: Pick<Place, 'province'>, b: Pick<Place, 'province'>) {
  const position = ({ province }: Pick<Place, 'province'>) => country.findIndex(name => name.startsWith(province))
  return position(a) - position(b)
}

/** The cities by province. */
function grouped(cities: City[]) {
  const provinces = new Map<string, City[]>()
  for (const city of cities.toSorted(byProvince)) {
    const name = provinceName(city)
    provinces.set(name, [...(provinces.get(name) ?? []), city])
  }
  return [...provinces]
}

/** Provinces with their cities, in the two forms of the API. */
export const provinceList = (cities: City[] = topicPlaces) =>
  grouped(cities).map(([province, cities]) => ({
    province,
    citylist: cities.map(({ cityname, citycode }) => ({ cityname, citycode, province })),
  }))
export const provinceTree = (cities: City[] = topicPlaces) =>
  grouped(cities).map(([value, cities]) => ({
    value,
    citylist: cities.map(({ cityname, citycode }) => ({ value: cityname, code: citycode })),
  }))
