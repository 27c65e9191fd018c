import { computed, ref, shallowRef, watch } from 'vue'
import { cityCode, type CityRef } from '@/api/cities'
import { travelPolicy, type TravelPolicy } from '@/api/policy'
import { toast, usePage } from '@/platform'
import { useReply } from '@/util/reply'
import { getUrl } from '@/util/request'
import { membersOf } from '@/util/text'
import type { Home } from './kinds'

export const WHOLE_CITY = '全部'

export interface Place extends CityRef {
  district: string
}
export type End = 'from' | 'to'

/** The cities that travel rules know, by province, each with its districts. */
const regionsOf = ({ cityname, qu }: TravelPolicy) =>
  cityname.city.map(({ province, citylist }) => ({
    name: province,
    below: citylist
      .filter(city => city.cityname !== '选择城市')
      .map(city => ({ name: city.cityname, code: city.citycode, below: [WHOLE_CITY, ...membersOf(qu[city.cityname]?.qu, '')].map(name => ({ name })) })),
  }))

/** The rules for a trip that begins in the user's city. */
export function useTravel({ city, citycode }: Home) {
  const page = usePage()
  const trip = shallowRef<{ from: Place; to?: Place }>({ from: { cityname: city, citycode, district: WHOLE_CITY } })
  const { data: policy, ask } = useReply(
    () => {
      const { from, to } = trip.value
      return { citycode: from.citycode, arrive: (to ?? from).citycode, leavequ: from.district, arrivequ: to?.district ?? WHOLE_CITY }
    },
    travelPolicy,
  )
  const regions = shallowRef<ReturnType<typeof regionsOf>>([])
  watch(
    policy,
    policy => {
      if (policy && !regions.value.length) regions.value = regionsOf(policy)
    },
    { flush: 'sync' },
  )

  /** While the code of a chosen city is being asked for, nothing else can be chosen. */
  const choosing = ref(false)

  async function choose(end: End, cityname: string, district: string) {
    const other = trip.value[end === 'from' ? 'to' : 'from']
    if (cityname === other?.cityname) return toast('请不要选择相同的城市')
    choosing.value = true
    const citycode = await page.live(cityCode(cityname).catch(() => undefined))
    choosing.value = false
    if (!citycode) return toast('暂时没有查到这个城市，请稍后再试')
    trip.value = { ...trip.value, [end]: { cityname, citycode, district } }
    void getUrl()
  }

  function swap() {
    const { from, to } = trip.value
    if (to) trip.value = { from: to, to: from }
    else toast('请选择出发地或目的地')
  }

  /** Province, city and district of a place, as the picker names them. */
  function pathTo(place: Place | undefined) {
    const province = regions.value.find(({ below }) => below.some(({ code }) => code === place?.citycode))
    return place && province ? [province.name, place.cityname, place.district] : []
  }

  return { trip, policy, regions, choosing: computed(() => choosing.value), ask, choose, swap, pathTo }
}

export type Travel = ReturnType<typeof useTravel>
