import { readonly } from 'vue'
import { pressBack } from '../pages'
import { log, type OutwardAct } from './log'
import { profile, resetProfile, setProfile, type Profile } from './profile'
import { receive, tap } from './push'
import { runtime, toBackground, toForeground } from './runtime'

/** `window.phone`: sets the phone on the desk and acts as its user, by hand and from tests. */
export const phone = {
  profile: readonly(profile) as Readonly<Profile>,
  set: setProfile,
  reset: resetProfile,
  push: receive,
  tapPush: tap,
  /** Another app opens `<scheme>://<page address>`. */
  launch(link: string): void {
    toBackground()
    runtime.launchLink = link
    toForeground({ link })
  },
  background: toBackground,
  foreground: (): void => toForeground(),
  back: pressBack,
  restart: (): void => runtime.restart(),
  log: log as OutwardAct[],
}

declare global {
  interface Window {
    phone: typeof phone
  }
}
window.phone = phone
