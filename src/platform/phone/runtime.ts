import { App } from '@capacitor/app'
import { AppLauncher } from '@capacitor/app-launcher'
import { Capacitor } from '@capacitor/core'
import { Device } from '@capacitor/device'
import { SplashScreen } from '@capacitor/splash-screen'
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'
import { version } from '../../../package.json'
import { topPage } from '../pages'
import type { Device as Phone, Runtime } from '../services'
import { ofThePhone } from '../storage'
import { packageName, restart, runtime as browser } from '../web/runtime'
import { encoded } from './address'
import { hasApp, lookForApps } from './apps'
import { backUpNow, restoreStorage } from './backup'
import { randomId } from './id'
import { keepPages, showNewPages, unpackPages } from './pages'

const DEVICE = 'deviceId'
ofThePhone.push(DEVICE)

/** Tells this phone's records apart; the phone's own numbers are nobody's business. */
function deviceId() {
  const id = localStorage.getItem(DEVICE) ?? randomId()
  localStorage.setItem(DEVICE, id)
  return id
}

/** The height of the system's bar over the page, where the page reaches below it. */
function statusBar() {
  const probe = document.createElement('div')
  probe.style.height = 'env(safe-area-inset-top)'
  document.body.append(probe)
  const { offsetHeight } = probe
  probe.remove()
  return offsetHeight
}

async function thisPhone(): Promise<Phone> {
  const { platform, osVersion, androidSDKVersion = 0, manufacturer, model } = await Device.getInfo()
  const isApple = platform === 'ios'
  return {
    platform: isApple ? 'ios' : 'android',
    system: `${isApple ? 'iOS' : 'Android'} ${osVersion}`,
    apiLevel: androidSDKVersion,
    brand: manufacturer,
    model,
    deviceId: deviceId(),
    statusBar: statusBar(),
  }
}

const foregroundListeners: (() => void)[] = []
const backgroundListeners: (() => void)[] = []
let away = false

function toBackground() {
  if (away) return
  away = true
  backgroundListeners.forEach(listener => listener())
  backUpNow()
}

/** An iPhone counts its own questions as inactivity, Android as a pause: only the other one means that the user has left. */
function followUser() {
  const isApple = Capacitor.getPlatform() === 'ios'
  void App.addListener('appStateChange', ({ isActive }) => {
    if (!isActive && !isApple) toBackground()
    if (!isActive || !away) return
    away = false
    foregroundListeners.forEach(listener => listener())
  })
  if (isApple) void App.addListener('pause', toBackground)
  // The link comes before the app is active again; one that comes while it is opens at once.
  void App.addListener('appUrlOpen', ({ url }) => {
    if (!isOurs(url)) return
    runtime.launchLink = url
    if (!away) foregroundListeners.forEach(listener => listener())
  })
}

/** Messengers come back to the app by links, too; those are for their plugin. */
const isOurs = (link: string) => link.startsWith('korvena:')

/** The screens of the system's settings, by the names under which Android and iOS open them. */
const SETTINGS: Record<string, AndroidSettings> = {
  'android.settings.APP_NOTIFICATION_SETTINGS': AndroidSettings.AppNotification,
  'android.settings.APPLICATION_DETAILS_SETTINGS': AndroidSettings.ApplicationDetails,
}

export const runtime: Runtime = {
  async start() {
    await restoreStorage()
    followUser() // a link that starts the app is heard before the phone's next answer
  },
  consent: { given: () => Capacitor.getPlatform() === 'ios' || browser.consent.given(), give: browser.consent.give },
  async device() {
    const phone = await thisPhone()
    await lookForApps(phone.platform)
    return phone
  },
  async installed() {
    const [, channel = 'common'] = (await App.getInfo()).version.split('-')
    return { version, channel } // the version is that of the pages, which may be newer than the app around them
  },
  launchLink: '',
  onForeground: listener => foregroundListeners.push(listener),
  onBackground: listener => backgroundListeners.push(listener),
  onBackKey: listener => void App.addListener('backButton', listener),
  hideSplash() {
    void SplashScreen.hide()
    topPage()
      ?.shown()
      .then(keepPages)
      .catch(() => {})
  },
  restart: () => void showNewPages().then(shown => shown || restart(), restart),
  quit: () => void App.exitApp(),
  install: unpackPages,
  hasApp,
  openOutside: url => void AppLauncher.openUrl({ url: encoded(url) }).catch(() => {}),
  openSettings(action, extras = {}) {
    // Before Android 8 the screen of the notifications wants to be told of the app in another way; the one above it leads there.
    const option = 'app_package' in extras ? undefined : SETTINGS[action]
    void NativeSettings.open({ optionAndroid: option ?? AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App }).catch(() => {})
  },
  packageName,
  userId: 0,
}
