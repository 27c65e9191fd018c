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
export function beginRegion({ cityname, citycode }: CityRef, anew = false) {
  const store = useStore()
  const untouched = store.proId === '' && store.address[0] !== ''
  if (anew || untouched) store.$patch({ address: ['', fullName(cityname), ALL], citycode, cityId: '', disId: '' })
}

/** A city among the regions of the outlets, with its province. */
export async function findCity(cityname: string, provinceName?: string) {
  const name = provinceName || (await areaOf(cityname))?.province
  const province = (await provinceRegions()).find(province => province.cityname === name)
  const city = province && (await cityRegions(province.id)).find(city => city.cityname === cityname)
  return city && { province: province!, city }
}

/** The region becomes the one where the phone is, unless somebody has picked one meanwhile. `only` keeps the city of the page. */
export async function locateRegion({ latitude, longitude, address }: Place, only = false) {
  const store = useStore()
  const before = store.address
  store.$patch({ lat: latitude, lnt: longitude, poiName: address.poiName ?? '' })
  const found = await findCity(address.city, address.province)
  const district = found && (await districtRegions(found.city.id)).find(({ cityname }) => cityname === address.district)
  if (!found || store.address !== before) return
  const { province, city } = found
  if (only) store.$patch({ proId: province.id, citycode: city.citycode })
  else
    store.$patch({
      address: ['默认', city.cityname, address.district || ALL],
      proId: province.id,
      cityId: city.id,
      disId: district?.id ?? '',
      citycode: city.citycode,
    })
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
