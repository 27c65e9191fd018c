import { lifeArticles } from '@/api/articles'
import { cityList, type City } from '@/api/cities'
import { lifeBanners, lifeEntries, type LifeEntry } from '@/api/life'
import { settings } from '@/app/settings'
import { useCityList, useCityReply, usePageCity } from '@/composables/pageCity'
import { useReply } from '@/composables/reply'
import { onLoad, systemDialog, usePage } from '@/platform'
import { cityIn, currentCity, setCity } from '@/util/city'
import { getUserLocation } from '@/util/location'
import { leaveFor, navContact, navMethod, type ServiceEntry } from '@/util/navigate'
import { submitPath } from '@/util/statistics'

/** Gives an entry of the life channel the same fields as other banners and entries. */
const described = ({ url, title, image, appid }: LifeEntry) => ({ path: url.trim(), title, stitle: title, logo: image, pic: image, appid })

/** Whether the app itself can open a link. */
const isOurs = (path: string) => path.includes('pages') || path.includes(settings.messengerArticles)

const openBanner = ({ path, title = '', appid }: ServiceEntry) =>
  isOurs(path) || appid ? navMethod({ path, title, appid }) : navContact(title, path)
const openEntry = ({ path }: ServiceEntry) => (isOurs(path) ? navMethod({ path }) : navContact('', path))

/** Loads the life channel for the city in the address, or else for the current one. The city becomes the current one. */
export function useChannel() {
  const page = usePage()
  const place = usePageCity()
  const city = useCityReply(place, 'known', city => city, { follow: setCity })
  const banners = useCityReply(place, 'name', async city => (await lifeBanners(city)).map(described))
  const entries = useCityReply(place, 'name', async city => (await lifeEntries(city)).map(described))
  const articles = useCityList(
    place,
    'known',
    async ({ cityname, citycode }, _, page) =>
      (await lifeArticles(cityname, citycode, page)).map(row => ({ ...row, publictime: row.addtime, pagetype: 'article' })),
    { size: 15 },
  )
  const cities = useReply(cityList, { follow: ({ allcity }) => offerLocated(allcity) })

  onLoad(() => {
    submitPath()
    for (const { ask } of [city, banners, entries, articles]) void ask()
    if (!page.query.city) void cities.ask() // a user who has just picked a city isn't asked for another one
  })

  async function offerLocated(cities: City[]) {
    const { city: located } = await page.live(getUserLocation())
    if (!located || located.includes(currentCity().city)) return
    const found = cityIn(located, cities)
    if (!found) return
    await page.shown()
    const agreed = await page.live(systemDialog({ title: '温馨提醒', content: '当前城市与您定位城市不一样，是否切换城市？' }))
    if (agreed) void leaveFor('pages/life/main/main', { city: found.citycode })
  }

  return { place, banners, entries, articles, openBanner, openEntry }
}
