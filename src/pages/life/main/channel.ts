import { ref } from 'vue'
import { lifeArticles } from '@/api/articles'
import { cityList, type City } from '@/api/cities'
import { lifeBanners, lifeEntries, type LifeEntry } from '@/api/life'
import { settings } from '@/app/settings'
import { useShown } from '@/composables/page'
import { useList, useReply } from '@/composables/reply'
import { onLoad, relaunch, systemDialog, usePage } from '@/platform'
import { cityIn, currentCity, setCity } from '@/util/city'
import { getUserLocation } from '@/util/location'
import { navContact, navMethod, type ServiceEntry } from '@/util/navigate'
import { getUrl } from '@/util/request'
import { submitPath } from '@/util/statistics'

/** As the app's own banners and entries are described. */
const described = ({ url, title, image, appid }: LifeEntry) => ({ path: url.trim(), title, stitle: title, logo: image, pic: image, appid })

/** Whether the app itself knows what to do with a link. */
const isOurs = (path: string) => path.includes('pages') || path.includes(settings.messengerArticles)

const openBanner = ({ path, title = '', appid }: ServiceEntry) =>
  isOurs(path) || appid ? navMethod({ path, title, appid }) : navContact(title, path)
const openEntry = ({ path }: ServiceEntry) => (isOurs(path) ? navMethod({ path }) : navContact('', path))

/** What the life channel shows of a city: the one that the page was opened with, else the current one. */
export function useChannel() {
  const page = usePage()
  const shown = useShown()
  const site = ref(currentCity())
  const name = () => site.value.city
  const banners = useReply(name, async city => (await lifeBanners(city)).map(described))
  const entries = useReply(name, async city => (await lifeEntries(city)).map(described))
  const articles = useList(
    () => site.value,
    async ({ city, citycode }, page) =>
      (await lifeArticles(city, citycode, page)).map(row => ({ ...row, publictime: row.addtime, pagetype: 'article' })),
    { size: 15 },
  )

  onLoad(async ({ city }) => {
    submitPath()
    await page.live(getUrl())
    const cities = await page.live(cityList()).then(
      ({ allcity }) => allcity,
      () => [],
    )
    if (!city) void offerLocated(cities)
    const found = cities.find(({ citycode }) => citycode === (city || site.value.citycode))
    if (found) {
      setCity(found)
      site.value = currentCity()
    }
    load()
  })

  /** Asks for whatever has not come yet. */
  function load() {
    for (const { data, ask } of [banners, entries, articles]) if (!data.value) void ask()
  }

  async function offerLocated(cities: City[]) {
    const { city: located } = await page.live(getUserLocation())
    if (!located || located.includes(currentCity().city)) return
    const found = cityIn(located, cities)
    if (!found) return
    await shown()
    const agreed = await page.live(systemDialog({ title: '温馨提醒', content: '当前城市与您定位城市不一样，是否切换城市？' }))
    if (agreed) void relaunch('pages/life/main/main', { city: found.citycode })
  }

  return { site, banners, entries, articles: { ...articles, ask: load }, openBanner, openEntry }
}
