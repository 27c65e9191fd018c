import { computed, shallowRef, watch } from 'vue'
import { cityRegions, districtRegions, provinceRegions, type OutletRegion } from '@/api/regions'
import { useStore, type Region } from '@/app/store'
import { usePageCity } from '@/composables/pageCity'
import { usePage } from '@/platform'
import { Geolocation } from '@/util/location'
import { areaOf } from './areas'

/** In a region, this stands for the whole city. */
export const ALL = '全部'

const regionOf = ({ address, citycode, proId, cityId, disId }: Region): Region => ({ address, citycode, proId, cityId, disId })

const fullName = (cityname: string) => (!cityname || cityname.endsWith('市') ? cityname : `${cityname}市`)

/** The region for the search: the one in the page's address, or else the city in the address, the last region, or the current city. */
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

  /** As long as the user hasn't picked a region, it follows the phone's location. */
  let own = chosen.value
  const follow = (located: Region) => chosen.value === own && (own = chosen.value = located)
  /** Finds the phone's location. The name of its district is shown before the district's id has loaded. */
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

/** Finds a city in the regions of the outlets, with its province. */
export async function findCity(provinces: OutletRegion[], cityname: string, provinceName?: string) {
  const name = provinceName || areaOf(cityname)?.province
  const province = provinces.find(province => province.cityname === name)
  const city = province && (await cityRegions(province.id)).find(city => city.cityname === cityname)
  return city && { province: province!, city }
}
