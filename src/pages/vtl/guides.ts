import { watch } from 'vue'
import { guideCategories } from '@/api/articles'
import { cityList } from '@/api/cities'
import { banners, popularArticles } from '@/api/services'
import { useOffline } from '@/composables/page'
import { useCityReply, usePageCity } from '@/composables/pageCity'
import { together } from '@/composables/reply'
import { onLoad, onShow, storage, usePage } from '@/platform'
import { cityIn, currentCity, setCity } from '@/util/city'
import { Geolocation } from '@/util/location'
import { agrees } from '@/util/modal'
import { leaveFor } from '@/util/navigate'
import { submitPath } from '@/util/statistics'

/** Loads the affairs guides of a city. The city becomes the current one. */
export function useGuides() {
  const page = usePage()
  const place = usePageCity()
  /** The app has never shown a city, and the page's address has none. */
  let firstVisit = !page.query.city && !storage.get('city')

  const categories = useCityReply(place, 'code', guideCategories)
  const pictures = useCityReply(place, 'name', cityname => banners(cityname, '办事攻略'))
  const popular = useCityReply(place, 'known', ({ cityname, citycode }) => popularArticles(cityname, citycode))

  watch(
    () => place.cityname && place.citycode,
    isWhole => isWhole && setCity(place),
    { immediate: true },
  )

  function ask() {
    for (const reply of [categories, pictures, popular]) void reply.ask()
    if (firstVisit) void offerNearby().catch(() => {})
    firstVisit = false
  }

  /** If the user is in another city, it offers to change to that one. */
  async function offerNearby() {
    const { allcity } = await page.live(cityList())
    const { city = '' } = (await page.live(Geolocation())).address
    const found = cityIn(city, allcity)
    if (!found || city.includes(await place.name())) return
    await page.shown()
    const goes = await page.live(agrees({ concent: '当前城市与您定位城市不一样，是否切换城市？' }))
    if (goes) void leaveFor('pages/index/index', { city: found.citycode })
  }

  onLoad(ask)
  onShow(submitPath)
  /** If a page above has changed the current city, the guides change, too. The home page does the same. */
  onShow(() => {
    const { city: cityname, citycode } = currentCity()
    if (place.cityname && place.citycode && place.citycode !== citycode) place.choose({ cityname, citycode })
  })
  const { offline, refresh } = useOffline(ask)

  return { place, offline, refresh, categories, pictures, popular, everything: together([categories, popular]) }
}
