import type { Runtime } from '../services'
import { hasApp } from './apps'
import { note } from './log'
import { profile, setProfile } from './profile'

const ANDROID_VERSIONS: Record<number, string> = { 21: '5.0', 23: '6.0', 26: '8.0', 28: '9', 29: '10', 30: '11', 31: '12', 32: '12L', 33: '13', 34: '14', 35: '15' }

const foregroundListeners: (() => void)[] = []
const backgroundListeners: (() => void)[] = []
let inBackground = false

export function toBackground() {
  if (inBackground) return
  inBackground = true
  backgroundListeners.forEach(listener => listener())
}

export function toForeground() {
  if (!inBackground) return
  inBackground = false
  foregroundListeners.forEach(listener => listener())
}

export function restart() {
  note('restart')
  location.hash = ''
  location.reload()
}

export const runtime: Runtime = {
  async start() {
    const { platform, apiLevel, brand, model, statusBar } = profile
    const system = platform === 'ios' ? 'iOS 17.2' : `Android ${ANDROID_VERSIONS[apiLevel] ?? apiLevel}`
    return { platform, system, apiLevel: platform === 'ios' ? 0 : apiLevel, brand, model, statusBar, deviceId: 'desk-0001' }
  },
  consent: { given: () => profile.consent, give: () => setProfile({ consent: true }) },
  installed: async () => ({ version: '4.0.0', channel: 'common' }),
  launchLink: '',
  onForeground: listener => foregroundListeners.push(listener),
  onBackground: listener => backgroundListeners.push(listener),
  onBackKey: () => {}, // the browser's back button is the back key
  hideSplash: () => {},
  restart,
  quit: () => note('quit'),
  async install(appCode) {
    note('install', { size: appCode.length })
  },
  hasApp,
  openOutside(address) {
    if (address.startsWith('tel:')) note('call', { number: address.slice(4) })
    else note('openUrl', { url: address })
  },
  openSettings(action, extras = {}) {
    note('settings', { action, extras })
    toBackground()
  },
  packageName: 'com.korvena.app',
  userId: 10086,
}
