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
import { keepPages, showNewPages, unpackPages } from './newPages'

const DEVICE = 'deviceId'
ofThePhone.push(DEVICE)

/** A random id for the statistics. The phone's own numbers are private. */
function deviceId() {
  const id = localStorage.getItem(DEVICE) ?? randomId()
  localStorage.setItem(DEVICE, id)
  return id
}

/** The height of the system's status bar, if the page reaches below it. */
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

/**
 * Calls the listeners when the user leaves and comes back. A question of the system must not count: it makes the app inactive on an iPhone,
 * and pauses it on Android. So each system uses the other event.
 */
function followUser() {
  const isApple = Capacitor.getPlatform() === 'ios'
  void App.addListener('appStateChange', ({ isActive }) => {
    if (!isActive && !isApple) toBackground()
    if (!isActive || !away) return
    away = false
    foregroundListeners.forEach(listener => listener())
  })
  if (isApple) void App.addListener('pause', toBackground)
  // The link comes before the app is active again, and opens then. If the app is active already, the link opens at once.
  void App.addListener('appUrlOpen', ({ url }) => {
    if (!isOurs(url)) return
    runtime.launchLink = url
    if (!away) foregroundListeners.forEach(listener => listener())
  })
}

/** Whether a link opens a page. Messengers return to the app by other links, which their plugin handles. */
const isOurs = (link: string) => link.startsWith('korvena:')

/** The screens of Android's settings, by the `action` of `openSettings`. */
const SETTINGS: Record<string, AndroidSettings> = {
  'android.settings.APP_NOTIFICATION_SETTINGS': AndroidSettings.AppNotification,
  'android.settings.APPLICATION_DETAILS_SETTINGS': AndroidSettings.ApplicationDetails,
}

export const runtime: Runtime = {
  async start() {
    await restoreStorage()
    followUser() // a link that has started the app then arrives before the next answer of a plugin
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
    // Before Android 8, the screen for notifications needs other fields. The app's general settings open instead, and lead there.
    const option = 'app_package' in extras ? undefined : SETTINGS[action]
    void NativeSettings.open({ optionAndroid: option ?? AndroidSettings.ApplicationDetails, optionIOS: IOSSettings.App }).catch(() => {})
  },
  packageName,
  userId: 0,
}
