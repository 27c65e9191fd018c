import type { Shell } from '../services'
import { files, pictures } from './files'
import { runtime } from './runtime'
import { share } from './share'

const lacking = (what: string) => Promise.reject(new Error(`no ${what} in a browser`))

/** A plain browser: what it lacks is absent, and the app says so. */
export const shell: Shell = {
  runtime,
  permissions: { ask: async () => true, watch: () => () => {} }, // the browser asks by itself, when something is used
  network: { type: async () => (navigator.onLine ? 'unknown' : 'none') },
  location: {
    locate: () => lacking('address of a position'),
    openMap: ({ latitude, longitude, name }) =>
      runtime.openOutside(`geo:${latitude},${longitude}?q=${latitude},${longitude}(${encodeURIComponent(name)})`),
  },
  // No message ever comes, so there is nothing for which the user would have to allow notifications.
  push: { onMessage: () => {}, onTap: () => {}, notify: () => {}, allowed: async () => true },
  signIn: { offered: async () => [], with: () => lacking('sign-in') },
  share,
  pictures,
  files,
  clipboard: { write: async text => navigator.clipboard.writeText(text) },
  statistics: { report: () => {} },
}
