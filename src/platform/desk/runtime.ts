import { ref } from 'vue'
import type { Runtime } from '../services'
import { installed, packageName, restart } from '../web/runtime'
import { note } from './log'
import { profile, setProfile } from './profile'

const ANDROID_VERSIONS: Record<number, string> = {
  21: '5.0',
  23: '6.0',
  26: '8.0',
  28: '9',
  29: '10',
  30: '11',
  31: '12',
  32: '12L',
  33: '13',
  34: '14',
  35: '15',
}

/** Where the user is: in the app, in another app while this one waits, or on the home screen after this app has quit. */
export const place = ref<'app' | 'elsewhere' | 'left'>('app')
const foregroundListeners: (() => void)[] = []
const backgroundListeners: (() => void)[] = []

export function toBackground(): void {
  if (place.value !== 'app') return
  place.value = 'elsewhere'
  backgroundListeners.forEach(listener => listener())
}

/** What the user has tapped to start the app again after it has quit. The new run reads it here. */
export interface Start {
  link?: string
  notification?: string
}
const KEY = 'phone-on-the-desk-start'
export const startedBy: Start = JSON.parse(sessionStorage.getItem(KEY) ?? '{}')
sessionStorage.removeItem(KEY)

export function toForeground(start: Start = {}): void {
  if (place.value === 'left') {
    sessionStorage.setItem(KEY, JSON.stringify(start))
    restart()
  }
  if (place.value !== 'elsewhere') return
  place.value = 'app'
  foregroundListeners.forEach(listener => listener())
}

export const runtime: Runtime = {
  async start() {
    void import('./screen').then(screen => screen.switchOn())
  },
  consent: { given: () => profile.platform === 'ios' || profile.consent, give: () => setProfile({ consent: true }) },
  async device() {
    const { platform, apiLevel, brand, model, statusBar } = profile
    const isApple = platform === 'ios'
    const system = isApple ? 'iOS 17.2' : `Android ${ANDROID_VERSIONS[apiLevel] ?? apiLevel}`
    return { platform, system, apiLevel: isApple ? 0 : apiLevel, brand, model, statusBar, deviceId: 'desk-0001' }
  },
  installed,
  launchLink: startedBy.link ?? '',
  onForeground: listener => foregroundListeners.push(listener),
  onBackground: listener => backgroundListeners.push(listener),
  onBackKey: () => {}, // the browser's back button is the back key
  hideSplash: () => {},
  restart() {
    note('restart')
    restart()
  },
  quit() {
    note('quit')
    place.value = 'left'
  },
  install: async appCode => note('install', { size: appCode.length }),
  hasApp: app => profile.installed.includes(app),
  openOutside(address) {
    if (address.startsWith('tel:')) note('call', { number: address.slice(4) })
    else note('openUrl', { url: address })
  },
  openSettings(action, extras = {}, data) {
    note('settings', { action, extras, data })
    toBackground()
  },
  packageName,
  userId: 10086,
}
