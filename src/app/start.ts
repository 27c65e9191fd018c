import type { City } from '@/api/cities'
import { device, open, permissions, push, runtime, storage } from '@/platform'
import { request } from '@/util/request'
import { publishMetrics } from './metrics'
import { globalData } from './settings'
import { useStore } from './store'

const LOGIN_LASTS = 48 * 3600_000

/** Where the user was located in this run; `citydata` are the cities of the city list there. */
export interface Located {
  localInfo: { province: string; city: string; county: string }
  citydata: Pick<City, 'cityname'>[]
}

/** Once per start, before the first page is built. */
export function onLaunch() {
  storage.set('maidianLocalInfo', {})
  setTimeout(runtime.hideSplash, 1000)
  if (device.platform === 'android' && device.apiLevel >= 33) void permissions.ask('android.permission.POST_NOTIFICATIONS')
  keepClientId()
  publishMetrics()

  const store = useStore()
  const sizetype = storage.get('sizetype')
  if (sizetype && ['s', 'm', 'l'].includes(sizetype)) store.commit('sizetype', sizetype)

  const signedInAt = storage.get('loginUpdateTime')
  if (signedInAt && Date.now() - signedInAt > LOGIN_LASTS) storage.set('login', false)

  const launches = Number(storage.get('loadNum')) || 0
  store.commit('showCard', launches % 2 === 1)
  storage.set('loadNum', launches + 1)
}

/** The push service may take a while to know its id of this phone. */
function keepClientId() {
  const known = () => {
    const id = push.clientId()
    if (id) storage.set('clientid', id)
    return id
  }
  if (!push.served || known()) return
  const timer = setInterval(() => known() && clearInterval(timer), 50)
}

/** At the start and at every return to the foreground. */
export async function onAppShow() {
  if (globalData.maidianOpenFlag > 1) void postOnline()
  await openLaunchLink()
}

/** Reports that the app is in use; the counter rises only on a reply. */
export async function postOnline(cityname: string = storage.get('city')) {
  const { localInfo, citydata }: Partial<Located> = storage.get('maidianLocalInfo') || {}
  const located = citydata?.[0]?.cityname ?? localInfo?.city
  const record = { action: 'online', cityname: located || cityname, openid: storage.get('openid'), cid: storage.get('clientid') }
  await request('zhuanti_static.php', record).then(
    () => globalData.maidianOpenFlag++,
    () => {},
  )
}

/** `<scheme>://<page address>`; it stays set until its page has opened. */
async function openLaunchLink() {
  const page = runtime.launchLink.split('//')[1]
  if (!page) return
  await open(page).then(
    () => (runtime.launchLink = ''),
    () => {},
  )
}
