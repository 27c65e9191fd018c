import { ref, shallowRef } from 'vue'
import { districts } from '@/api/cities'
import { back, onShow, relaunch, storage, toast, usePage } from '@/platform'
import { pickCity, type CityRef } from '@/util/city'

/** Forms that take over a city with its district, and what the names of their storage keys begin with. */
const FORMS = new Map<string, 'basic' | 'station' | 'com'>([
  ['basic', 'basic'],
  ['station', 'station'],
  ['company', 'com'],
])

/** Pages that start anew with the chosen city; the guides do it for everybody else. */
const PAGES = new Map([
  ['index', 'pages/index/index'],
  ['job', 'pages/life/jobj/jobj'],
  ['jobSearch', 'pages/life/search/index'],
  ['life', 'pages/life/main/main'],
])
const GUIDES = 'pages/vtl/vtl'

/** What becomes of a chosen city: whoever opened the page gets it, and the app shows it from then on, unless it only fills in a form. */
export function useChoice() {
  const page = usePage()
  /** What was searched for when the search opened the page goes on in the chosen city. */
  const { pagetype = '', keywords } = page.query
  const form = FORMS.get(pagetype)
  const areaChoose = Boolean(form && page.query.chooseArea)
  const { usualData, remember, forgetRecent } = useRecent()

  /** The city whose districts the popup offers; they are missing while they are under way. */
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
    } else void relaunch(PAGES.get(pagetype) ?? GUIDES, { city: city.citycode, ...(keywords && { keywords }) })
  }

  /** Nothing is chosen when the districts don't come, or when the user closes the popup before or taps another city. */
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

  /** The form's choice is complete, with a district or for a city without any. */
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
  const usualData = ref<CityRef[]>([])
  onShow(() => (usualData.value = storage.getList('usualData').filter(city => city?.cityname && city.citycode)))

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
