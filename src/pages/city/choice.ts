import { ref, shallowRef } from 'vue'
import { districts } from '@/api/cities'
import { useStored } from '@/composables/user'
import { back, storage, toast, usePage } from '@/platform'
import { pickCity, type CityRef } from '@/util/city'
import { leaveFor } from '@/util/navigate'

/** Forms that ask for a city and its district, with the prefix of their storage keys. */
const FORMS = new Map<string, 'basic' | 'station' | 'com'>([
  ['basic', 'basic'],
  ['station', 'station'],
  ['company', 'com'],
])

/** Pages that start anew with the chosen city, by `pagetype`. If no form waits for the city, all other types open the affairs guides. */
const PAGES = new Map([
  ['index', 'pages/index/index'],
  ['job', 'pages/life/jobj/jobj'],
  ['jobSearch', 'pages/life/search/index'],
  ['life', 'pages/life/main/main'],
])
const GUIDES = 'pages/vtl/vtl'

/** What happens with the chosen city. Forms take it from the storage. It also becomes the current city, except for those in `FORMS`. */
export function useChoice() {
  const page = usePage()
  /** If the search opened this page, it goes on in the chosen city with the same keywords. */
  const { pagetype = '', keywords } = page.query
  const form = FORMS.get(pagetype)
  const areaChoose = Boolean(form && page.query.chooseArea)
  const { usualData, remember, forgetRecent } = useRecent()

  /** The city in the popup, and its districts. They are `undefined` while they load. */
  const citySelected = shallowRef<CityRef>()
  const areaOptions = shallowRef<string[]>()
  const popupShow = ref(false)

  async function selectCity(city: CityRef) {
    const areas = areaChoose ? await offerDistricts(city) : []
    if (!areas) return
    if (!form) pickCity(city)
    remember(city)
    if (form) {
      storage.set(`${form}_city`, city.cityname)
      storage.set(`${form}_city_flag`, false)
      if (!areas.length) chooseArea()
    } else if (pagetype === 'desired') {
      storage.set('cityFlag', true)
      back()
    } else void leaveFor(PAGES.get(pagetype) ?? GUIDES, { city: city.citycode, ...(keywords && { keywords }) })
  }

  /** Gives nothing if the districts don't load, or if the user closes the popup or taps another city in the meantime. */
  async function offerDistricts(city: CityRef) {
    citySelected.value = city
    areaOptions.value = undefined
    popupShow.value = true
    const areas = await page.live(districts(city.citycode)).catch(() => undefined)
    if (city !== citySelected.value || !popupShow.value) return
    areaOptions.value = areas
    if (areas) return areas
    popupShow.value = false
    toast('网络似乎出问题啦')
  }

  /** Stores the choice for the form and goes back. Some cities have no districts. */
  function chooseArea(area?: string) {
    if (!form) return
    if (area) storage.set(`${form}_area`, area)
    else storage.remove(`${form}_area`)
    storage.set(`${form}_city_flag`, true)
    back()
  }

  return { usualData, forgetRecent, selectCity, citySelected, areaOptions, popupShow, chooseArea }
}

/** The cities that the user has chosen before, the latest first. */
function useRecent() {
  const usualData = useStored(() => storage.getList('usualData').filter(city => city?.cityname && city.citycode))

  function remember({ cityname, citycode }: CityRef) {
    if (usualData.value.some(city => city.citycode === citycode)) return
    usualData.value = [{ cityname, citycode }, ...usualData.value]
    storage.set('usualData', usualData.value)
  }

  function forgetRecent() {
    storage.remove('usualData')
    usualData.value = []
  }

  return { usualData, remember, forgetRecent }
}
