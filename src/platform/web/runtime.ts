import { version } from '../../../package.json'
import type { Device, Runtime } from '../services'

/** The version and the channel of the installed app. */
export const installed = async () => ({ version, channel: 'common' })
export const packageName = 'com.korvena.app'

/** Restarts the app with its first page. */
export function restart() {
  history.replaceState(history.state, '', location.pathname)
  location.reload()
}

function thisDevice(): Device {
  const { userAgent, platform } = navigator
  const apple = /(?:iPhone|iPad).*? OS (\d+)_(\d+)/.exec(userAgent)
  const system = apple ? `iOS ${apple[1]}.${apple[2]}` : (/Android [\d.]+/.exec(userAgent)?.[0] ?? platform)
  return { platform: apple ? 'ios' : 'android', system, apiLevel: 0, brand: '', model: '', deviceId: '', statusBar: 0 }
}

export const runtime: Runtime = {
  start: async () => {},
  consent: {
    given: () => thisDevice().platform === 'ios' || localStorage.getItem('consent') === 'true',
    give: () => localStorage.setItem('consent', 'true'),
  },
  device: async () => thisDevice(),
  installed,
  launchLink: '',
  onForeground: listener => document.addEventListener('visibilitychange', () => document.hidden || listener()),
  onBackground: listener => document.addEventListener('visibilitychange', () => document.hidden && listener()),
  onBackKey: () => {}, // the browser's back button is the back key
  hideSplash: () => {},
  restart,
  quit() {
    window.close()
    location.replace('about:blank') // a browser closes only windows that a page has opened
  },
  install: () => Promise.reject(new Error('a browser takes the app from its web site')),
  // The browser doesn't know which messengers are installed, but the system's share sheet does.
  hasApp: app => ['wechat', 'qq'].includes(app) && 'share' in navigator,
  openOutside: address => void window.open(address, '_blank', 'noopener'),
  openSettings: () => {},
  packageName,
  userId: 0,
}
