import type { Shell } from '../services'
import { files, pictures } from './files'
import { runtime } from './runtime'
import { share } from './share'

const lacking = (what: string) => Promise.reject(new Error(`no ${what} in a browser`))

/** The plain browser of a production build. What it can't do fails, or does nothing. */
export const shell: Shell = {
  runtime,
  permissions: { ask: async () => true, watch: () => () => {} }, // the browser asks the user itself
  network: { type: async () => (navigator.onLine ? 'unknown' : 'none') },
  location: {
    locate: () => lacking('address of a position'),
    openMap: async () => false,
  },
  // A browser gets no push messages, so the user needn't allow notifications.
  push: { onMessage: () => {}, onTap: () => {}, notify: () => {}, allowed: async () => true },
  signIn: { offered: async () => [], with: () => lacking('sign-in') },
  share,
  pictures,
  files,
  clipboard: { write: async text => navigator.clipboard.writeText(text) },
  statistics: { report: () => {} },
}
