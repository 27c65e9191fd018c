import { ref } from 'vue'
import { capital, type City } from '@/api/cities'
import { postOnline, type Located } from '@/api/statistics'
import { globalData } from '@/app/settings'
import { useStore } from '@/app/store'
import { device, permissions, onReady, onShow, onUnload, relaunch, storage, usePage } from '@/platform'
import { currentCity, setCity, type CityRef } from '@/util/city'
import { Geolocation } from '@/util/location'
import { agrees, closePages, type ModalOptions } from '@/util/modal'

const HOUR = 3600_000
const since = (key: 'currentTime' | 'lastRejectedTime') => Date.now() - (Number(storage.get(key)) || 0)

/** Reports the start of the app. Later returns to the app are reported by `app/start`. */
const reportOnline = (cityname = currentCity().city) => {
  if (globalData.maidianOpenFlag === 1) void postOnline(cityname)
}

/** The app doesn't serve the user's location. It offers the province's capital instead. */
export interface NotServed {
  place: string
  capital: CityRef
  /** The city that was shown at that time. */
  citycode: string
}

/** Asks for the user's location, with consent. If the app shows another city, it offers to change it. */
export function useLocation() {
  const page = usePage()
  const store = useStore()
  const notServed = ref<NotServed>()

  async function ask(options: ModalOptions) {
    await page.shown()
    return page.live(agrees(options))
  }

  /** Explains why the app wants the location, at most once a day. If it has found the location before, there is no explanation. */
  async function explain(cities: City[]) {
    if (storage.get('localFlag') === true) return locate(cities)
    if (since('currentTime') < 24 * HOUR) return reportOnline()
    const agreed = await ask({
      concent: 'Korvena将向你获取位置信息权限,以便为你提供更精准的本地信息',
      cancelVal: '取消',
      confirmVal: '下一步',
    })
    storage.set('currentTime', Date.now())
    if (!agreed) return reportOnline()
    if (storage.get('localFirstFlag') !== 0) storage.set('localFirstFlag', 1)
    await locate(cities)
  }
  let deciding: Promise<void> | undefined
  /** The page may call this several times before the user has answered. They are asked only once. */
  const decide = (cities: City[]) => (deciding ??= explain(cities).finally(() => (deciding = undefined)))

  async function locate(cities: City[]) {
    const found = await page.live(Geolocation()).catch(() => undefined)
    storage.set('localFlag', found ? true : 'false')
    if (!found) {
      storage.set('currentTime', Date.now())
      return reportOnline()
    }
    const { latitude, longitude, address } = found
    const { province, city = '', district } = address
    const citydata = cities.filter(({ cityname }) => city.includes(cityname))
    store.commit('lat', latitude)
    store.commit('lnt', longitude)
    storage.set('cityFullName', city)
    storage.set('maidianLocalInfo', { localInfo: { province, city, county: district }, citydata } satisfies Located)

    if (!city || page.query.city) return
    const isHere = () => city.includes(currentCity().city)
    if (!isHere()) await page.shown() // the page above may change the city
    if (isHere()) return reportOnline()
    await offer(city, province, citydata[0])
  }

  /**
   * Offers the city of the user's location. The first time after the consent, it changes the city without a question, unless the user has
   * picked a city before. After a "no", it waits two days.
   */
  async function offer(place: string, province: string, match?: City) {
    if (storage.get('localFirstFlag') === 1) {
      storage.set('localFirstFlag', 0)
      if (match) return moveTo(match)
      reportOnline(place)
      const { citycode } = currentCity()
      const instead = await page.live(capital(province)).catch(() => undefined)
      if (instead) notServed.value = { place, capital: instead, citycode }
      endOffer()
    } else if (match && since('lastRejectedTime') > 48 * HOUR) {
      if (await ask({ concent: '当前城市与您定位城市不一样，是否切换城市？' })) return moveTo(match)
      storage.set('lastRejectedTime', Date.now())
      reportOnline()
    }
  }

  /** If the user has chosen another city in the meantime, the offer ends. */
  function endOffer() {
    if (notServed.value?.citycode !== currentCity().citycode) notServed.value = undefined
  }
  onShow(endOffer)

  function moveTo(city: City) {
    void closePages(() => {
      setCity(city)
      void relaunch('pages/index/index', { city: city.citycode })
    })
  }

  return { decide, notServed }
}

const LOCATION = ['android.permission.ACCESS_COARSE_LOCATION', 'android.permission.ACCESS_FINE_LOCATION']

/** Whether the system is asking for the location permission right now. The page explains the reason meanwhile. */
export function useLocationQuestion() {
  const asking = ref(false)
  let stop = () => {}
  onReady(() => {
    if (device.platform === 'ios') return
    stop = permissions.watch(({ permissions: [first = ''], state }) => (asking.value = state === 'asking' && LOCATION.includes(first)))
  })
  onUnload(() => stop())
  return asking
}
