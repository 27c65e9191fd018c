import { Clipboard } from '@capacitor/clipboard'
import { Network } from '@capacitor/network'
import type { Shell } from '../services'
import { files } from './files'
import { location } from './location'
import { permissions } from './permissions'
import { pictures } from './pictures'
import { push } from './push'
import { runtime } from './runtime'
import { share } from './share'
import { signIn } from './signIn'

/** A real phone, through the plugins of the native app around the pages. */
export const shell: Shell = {
  runtime,
  permissions,
  network: { type: async () => (await Network.getStatus()).connectionType },
  location,
  push,
  signIn,
  share,
  pictures,
  files,
  clipboard: { write: text => Clipboard.write({ string: text }) },
  statistics: { report: () => {} },
}
