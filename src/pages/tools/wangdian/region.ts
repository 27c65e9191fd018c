import { computed, shallowRef, watch } from 'vue'
import { cityRegions, districtRegions, provinceRegions, type OutletRegion } from '@/api/regions'
import { useStore, type Region } from '@/app/store'
import { usePageCity } from '@/composables/pageCity'
import { usePage } from '@/platform'
import { Geolocation } from '@/util/location'
import { areaOf } from './areas'

/** Stands in a region for the whole city. */
export const ALL = '全部'

const regionOf = ({ address, citycode, proId, cityId, disId }: Region): Region => ({ address, citycode, proId, cityId, disId })

const fullName = (cityname: string) => (!cityname || cityname.endsWith('市') ? cityname : `${cityname}市`)

/** The region that a page's address carries, else the whole of the city that it names, else the last region or the current city. */
export function useRegion() {
  const page = usePage()
  const { address, city, ...ids } = page.query
  const place = usePageCity()
  const store = useStore()
  const carried = address && ids.citycode ? regionOf({ ...ids, address: address.split(',') } as unknown as Region) : undefined
  const chosen = shallowRef(carried ?? (city || store.proId === '' ? undefined : regionOf(store)))
  const region = computed<Region>({
    get: () => chosen.value ?? { address: ['', fullName(place.cityname), ALL], citycode: place.citycode, proId: '', cityId: '', disId: '' },
    set: now => (chosen.value = now),
  })
  watch(region, now => store.$patch(regionOf(now)), { immediate: true })

  /** What nobody has picked yet follows the phone. */
  let own = chosen.value
  const follow = (located: Region) => chosen.value === own && (own = chosen.value = located)
  /** Finds out where the phone is. The name of its district stands there before the number is known. */
  async function locate() {
    const here = page.live(Geolocation()).then(
      ({ latitude, longitude, address }) => {
        store.$patch({ lat: latitude, lnt: longitude, poiName: address.poiName ?? '' })
        return address
      },
      () => undefined,
    )
    const [address, provinces] = await Promise.all([here, city ? [] : provinceRegions()])
    const found = address && (await findCity(provinces, address.city, address.province))
    if (!found) return
    const { cityname, citycode, id: cityId } = found.city
    const located: Region = { address: ['默认', cityname, address.district || ALL], citycode, proId: found.province.id, cityId, disId: '' }
    follow(located)
    const district = (await districtRegions(cityId)).find(({ cityname }) => cityname === address.district)
    if (district) follow({ ...located, disId: district.id })
  }
  return { region, locate }
}

/** A city among the regions of the outlets, with its province. */
export async function findCity(provinces: OutletRegion[], cityname: string, provinceName?: string) {
  const name = provinceName || (await areaOf(cityname))?.province
  const province = provinces.find(province => province.cityname === name)
  const city = province && (await cityRegions(province.id)).find(city => city.cityname === cityname)
  return city && { province: province!, city }
}
