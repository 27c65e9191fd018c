import type { Shell } from '../services'

const lacking = (what: string) => Promise.reject(new Error(`no ${what} in a browser`))

/** A plain browser: what it lacks is absent, and the app says so. */
export const shell: Shell = {
  runtime: {
    start: async () => ({ platform: /iPhone|iPad/.test(navigator.userAgent) ? 'ios' : 'android', system: navigator.platform, apiLevel: 0, brand: '', model: '', deviceId: '', statusBar: 0 }),
    consent: { given: () => localStorage.getItem('consent') === 'true', give: () => localStorage.setItem('consent', 'true') },
    installed: async () => ({ version: '4.0.0', channel: 'common' }),
    launchLink: '',
    onForeground: listener => document.addEventListener('visibilitychange', () => document.hidden || listener()),
    onBackground: listener => document.addEventListener('visibilitychange', () => document.hidden && listener()),
    onBackKey: () => {},
    hideSplash: () => {},
    restart: () => location.assign('/'),
    quit: () => window.close(),
    install: () => lacking('app code'),
    hasApp: () => false,
    openOutside: address => void window.open(address, '_blank', 'noopener'),
    openSettings: () => {},
    packageName: 'com.korvena.app',
    userId: 0,
  },
  permissions: { ask: async () => true, watch: () => () => {} },
  network: { type: async () => (navigator.onLine ? 'unknown' : 'none') },
  location: { locate: () => lacking('address of a position'), openMap: () => {} },
  push: { clientId: () => '', onMessage: () => {}, onTap: () => {}, notify: () => {}, allowed: async () => false },
  signIn: { with: () => lacking('sign-in') },
  share: { send: () => lacking('messenger'), openMiniProgram: () => {} },
  pictures: { choose: () => lacking('album'), saveToAlbum: () => lacking('album') },
  files: { choose: () => lacking('files'), write: () => lacking('files'), find: () => '', keep: () => lacking('files'), open: () => lacking('viewer') },
  clipboard: { write: text => navigator.clipboard.writeText(text) },
  statistics: { report: () => {} },
}
