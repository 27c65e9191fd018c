import { computed, ref, shallowRef, watch } from 'vue'
import { cityCode } from '@/api/cities'
import { travelPolicy, type PolicyQuestion, type TravelPolicy } from '@/api/policy'
import { completeCity } from '@/composables/pageCity'
import { isMissing, useReply } from '@/composables/reply'
import { toast, usePage } from '@/platform'
import type { CityRef } from '@/util/city'
import { membersOf } from '@/util/records'

export const WHOLE_CITY = '全部'
/** The text if no destination is chosen. */
export const NOWHERE = '可选区县'

export interface Place extends CityRef {
  district: string
}
export type End = 'from' | 'to'

/** The cities that have travel rules, by province, each with its districts. */
const regionsOf = ({ cityname, qu }: TravelPolicy) =>
  cityname.city.map(({ province, citylist }) => ({
    name: province,
    below: citylist
      .filter(city => city.cityname !== '选择城市')
      .map(({ cityname: name, citycode: code }) => ({
        name,
        code,
        below: [WHOLE_CITY, ...(name === '澳门' ? [] : membersOf(qu[name]?.qu, ''))].map(name => ({ name })),
      })),
  }))

export interface Trip {
  from: Place
  to?: Place
}

/** Makes an end of a trip from the address of a page. That may have only the name or the code of a city, or none of them. */
export async function namedPlace({ cityname = '', citycode = '' }: Partial<CityRef>, district = ''): Promise<Place | undefined> {
  const city = cityname && citycode ? { cityname, citycode } : cityname || citycode ? await completeCity({ cityname, citycode }) : undefined
  return city && { ...city, district: district || WHOLE_CITY }
}

/** The fields of a request about a trip. */
export const questionOf = ({ from, to }: Trip): PolicyQuestion => ({
  citycode: from.citycode,
  arrive: (to ?? from).citycode,
  leavequ: from.district,
  arrivequ: to?.district ?? WHOLE_CITY,
})

const large = ref(false)
/** Whether the travel pages have large text. If the user or the address of a page has asked for it, it stays until the app ends. */
export function useLargePrint() {
  if (usePage().query.selects === '2') large.value = true
  return large
}

/** The destination that the user has chosen last. It also stays until the app ends. */
let goal: Place | undefined

/** A trip that begins in a city, and its rules. */
export function useTravel({ cityname, citycode }: CityRef) {
  const page = usePage()
  const trip = shallowRef<Trip>({ from: { cityname, citycode, district: WHOLE_CITY } })
  const { data: policy, error, ask } = useReply(() => questionOf(trip.value), travelPolicy)
  const regions = shallowRef<ReturnType<typeof regionsOf>>([])
  watch(
    policy,
    policy => {
      if (policy && !regions.value.length) regions.value = regionsOf(policy)
    },
    { flush: 'sync' },
  )

  /** The code of a chosen city is loading. Until it has come, the user can't choose anything else. */
  const choosing = ref(false)

  /** Changes one end of the trip. Name and code change together, so without a code, the trip stays as it was. */
  async function choose(end: End, cityname: string, district: string) {
    choosing.value = true
    const citycode = await page.live(cityCode(cityname).catch(() => undefined))
    choosing.value = false
    if (!citycode) return void toast('暂时没有查到这个城市，请稍后再试')
    const place = { cityname, citycode, district }
    trip.value = { ...trip.value, [end]: place }
    if (end === 'to') goal = place
    return true
  }

  function swap() {
    const { from, to } = trip.value
    if (to) trip.value = { from: to, to: from }
    else toast('请选择出发地或目的地')
  }

  /** The names of a place's province, city and district in the picker. */
  function pathTo(place: Place | undefined) {
    const province = regions.value.find(({ below }) => below.some(({ code }) => code === place?.citycode))
    return place && province ? [province.name, place.cityname, place.district] : []
  }

  /** The same as positions in the picker's columns. */
  function positionsOf(place: Place) {
    const [province, city, district] = pathTo(place)
    const at = regions.value.findIndex(({ name }) => name === province)
    const cities = regions.value[at]?.below ?? []
    const cityAt = cities.findIndex(({ name }) => name === city)
    return [at, cityAt, cities[cityAt]?.below.findIndex(({ name }) => name === district) ?? -1].map(at => Math.max(at, 0))
  }

  return { trip, policy, error, regions, choosing: computed(() => choosing.value), ask, choose, swap, pathTo, positionsOf }
}

export type Travel = ReturnType<typeof useTravel>

/**
 * Loads the first trip of a page together with its rules, as one answer. `named` gives the trip. If that has no destination, the last one
 * is used, and `isKept` is true. `begin` runs when both ends are known.
 */
export function useFirstTrip(
  { trip, policy, error, ask }: Travel,
  named: () => Promise<Trip>,
  begin: (named: Trip, isKept: boolean) => void,
) {
  const whole = async () => {
    const { from, to } = await named()
    return { from, to: to ?? (goal?.citycode === from.citycode ? undefined : goal) }
  }
  const first = useReply(whole, {
    follow(named) {
      trip.value = named
      void ask()
      begin(named, Boolean(goal) && named.to === goal)
    },
  })
  void first.ask()
  const rules = {
    data: policy,
    error: computed(() => first.error.value ?? error.value),
    ask: () => (first.data.value ? ask() : first.ask()),
  }
  return { first: first.data, rules, failed: computed(() => isMissing(rules)) }
}
