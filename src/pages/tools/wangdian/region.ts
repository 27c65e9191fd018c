import { watch } from 'vue'
import { cityRegions, districtRegions, provinceRegions, type OutletRegion } from '@/api/regions'
import { useStore } from '@/app/store'
import type { Place } from '@/platform'
import type { CityRef } from '@/util/city'
import { same } from '@/util/records'
import { areaOf } from './areas'

/** Stands in a region for the whole city. */
export const ALL = '全部'

const fullName = (cityname: string) => (!cityname || cityname.endsWith('市') ? cityname : `${cityname}市`)

/** Until the phone has been located or somebody has picked a region, it is the whole of a city: of the one with which the finder begins, or of this one. */
export function beginRegion(place: CityRef, anew = false) {
  const store = useStore()
  const untouched = store.proId === '' && store.address[0] !== ''
  if (!anew && !untouched) return
  const begin = () => store.$patch({ address: ['', fullName(place.cityname), ALL], citycode: place.citycode, cityId: '', disId: '' })
  begin()
  const begun = store.address
  // An address may name a half of the city; the other one follows.
  watch(
    () => place.cityname + place.citycode,
    () => store.address === begun && begin(),
  )
}

/** A city among the regions of the outlets, with its province. */
export async function findCity(cityname: string, provinceName?: string, provinces?: OutletRegion[]) {
  const name = provinceName || (await areaOf(cityname))?.province
  const province = (provinces ?? (await provinceRegions())).find(province => province.cityname === name)
  const city = province && (await cityRegions(province.id)).find(city => city.cityname === cityname)
  return city && { province: province!, city }
}

/**
 * The region becomes the one where the phone is, unless the page is about another city or somebody has picked one meanwhile. Its
 * name stands there before the number of its district is known.
 */
export async function locateRegion(position: Promise<Place>, ofLink: boolean) {
  const store = useStore()
  const before = store.address
  const found = position.then(
    ({ latitude, longitude, address }) => {
      store.$patch({ lat: latitude, lnt: longitude, poiName: address.poiName ?? '' })
      return address
    },
    () => undefined,
  )
  const [address, provinces] = await Promise.all([found, ofLink ? [] : provinceRegions()])
  const region = address && (await findCity(address.city, address.province, provinces))
  if (!region || store.address !== before) return
  const { province, city } = region
  store.$patch({
    address: ['默认', city.cityname, address.district || ALL],
    proId: province.id,
    cityId: city.id,
    disId: '',
    citycode: city.citycode,
  })
  const located = store.address
  const district = (await districtRegions(city.id)).find(({ cityname }) => cityname === address.district)
  if (district && store.address === located) store.$patch({ disId: district.id })
}

export function pickRegion(province: OutletRegion, city: OutletRegion, district: OutletRegion) {
  useStore().$patch({
    address: [province.cityname, city.cityname, district.id ? district.cityname : ALL],
    proId: province.id,
    cityId: city.id,
    disId: district.id,
    citycode: city.citycode,
  })
}

export const sameRegion = (a: OutletRegion | undefined, b: OutletRegion | undefined) => a === b || same(a?.id, b?.id)
