import { readonly } from 'vue'
import { pressKey } from '../pages'
import type { PushMessage } from '../services'
import { log, type OutwardAct } from './log'
import { profile, resetProfile, setProfile, type Profile } from './profile'
import { receive, tap } from './push'
import { runtime, toBackground, toForeground } from './runtime'

/** `window.phone` changes the simulated phone and acts as its user, in the browser's console and in tests. */
interface Phone {
  profile: Readonly<Profile>
  set: (change: Partial<Profile>) => void
  reset: () => void
  push: (message: PushMessage) => void
  tapPush: (payload: string) => void
  /** Another app opens `<scheme>://<page address>`. */
  launch: (link: string) => void
  background: () => void
  foreground: () => void
  back: () => void
  restart: () => void
  log: OutwardAct[]
}

export const phone: Phone = {
  profile: readonly(profile) as Readonly<Profile>,
  set: setProfile,
  reset: resetProfile,
  push: receive,
  tapPush: tap,
  launch(link) {
    toBackground()
    runtime.launchLink = link
    toForeground({ link })
  },
  background: toBackground,
  foreground: () => toForeground(),
  back: pressKey,
  restart: () => runtime.restart(),
  log,
}

declare global {
  interface Window {
    phone: Phone
  }
}
window.phone = phone
