import { watch } from 'vue'
import { postOnline } from '@/api/statistics'
import { device, open, permissions, push, runtime, storage, topPage } from '@/platform'
import { newsServed } from '@/util/notifications'
import { daysAgo, today } from '@/util/time'
import { publishMetrics } from './metrics'
import { globalData } from './settings'
import { useStore } from './store'

const LOGIN_LASTS = 48 * 3600_000

/** Runs once at each start, before the first page. */
export function onLaunch() {
  storage.set('maidianLocalInfo', {})
  setTimeout(runtime.hideSplash, 1000)
  keepClientId()
  publishMetrics()
  watch(topPage, noteDay)

  const store = useStore()
  const sizetype = storage.get('sizetype')
  if (sizetype && ['s', 'm', 'l'].includes(sizetype)) store.commit('sizetype', sizetype)
  document.documentElement.style.setProperty('--letters', String(store.scale[store.fontType]))

  const signedInAt = storage.get('loginUpdateTime')
  if (signedInAt && Date.now() - signedInAt > LOGIN_LASTS) storage.set('login', false)

  const launches = Number(storage.get('loadNum')) || 0
  store.commit('showCard', launches % 2 === 1)
  storage.set('loadNum', launches + 1)
}

/**
 * Stores the id that the push service gives to this phone. It may come after a while, or never. Without it, the app doesn't ask for the
 * permission to show notifications.
 */
function keepClientId() {
  const known = () => {
    const id = push.clientId?.()
    if (!id) return false
    storage.set('clientid', id)
    newsServed.value = true
    if (device.platform === 'android' && device.apiLevel >= 33) void permissions.ask('android.permission.POST_NOTIFICATIONS')
    return true
  }
  if (!push.clientId || known()) return
  newsServed.value = storage.get('clientid') !== '' // the id of an earlier start, which rarely changes
  const timer = setInterval(() => known() && clearInterval(timer), 50)
}

const noteDay = () => void (today.value = daysAgo(0))

/** Runs at the start, and whenever the app returns to the foreground. */
export async function onAppShow() {
  noteDay()
  if (globalData.maidianOpenFlag > 1) void postOnline()
  await openLaunchLink()
}

/** Opens the page of a link such as `<scheme>://<page address>`. The link stays set until the page has opened. */
async function openLaunchLink() {
  const page = runtime.launchLink.split('//')[1]
  if (!page) return
  await open(page).then(
    () => (runtime.launchLink = ''),
    () => {},
  )
}
