import type { OutletRegion } from '../../src/api/regions.ts'
import { same, type Id } from '../../src/util/records.ts'
import { ok, type Answers } from '../answer.ts'
import { places, type Place } from '../places/cities.ts'
import { byProvince } from '../places/provinces.ts'

const provinces = [...new Set(places.toSorted(byProvince).map(({ province }) => province))].map((cityname, at): OutletRegion => ({
  id: at + 1,
  cityname,
  citycode: '',
}))
/** The cities are numbered from 101 on. Only 深圳 keeps an older id. */
const idOfCity = (place: Place) => (place.citycode === 'sz' ? 291 : 101 + places.indexOf(place))

/** A city's districts, with the ids that the services for offices and for sights use. */
export const districtsOf = (place: Place): OutletRegion[] =>
  place.districts.map((cityname, at) => ({ id: idOfCity(place) * 100 + at + 1, cityname, citycode: place.citycode }))

function citiesOf(id: Id) {
  const province = provinces.find(province => same(province.id, id))?.cityname
  return places
    .filter(place => place.province === province)
    .map((place): OutletRegion => ({ id: idOfCity(place), cityname: place.fullname, citycode: place.citycode }))
}

export const regions: Answers = {
  'network.php get_citys': ({ proviceid, cityid }) => {
    if (proviceid !== undefined) return ok(citiesOf(proviceid))
    if (cityid === undefined) return ok(provinces)
    const place = places.find(place => same(idOfCity(place), cityid))
    return ok(place ? districtsOf(place) : [])
  },
}
