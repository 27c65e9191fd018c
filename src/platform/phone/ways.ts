import { Capacitor, CapacitorHttp } from '@capacitor/core'
import type { Ways } from '../services'
import { encoded } from './address'

const reach = (address: string) => (/^https?:/i.test(address) ? encoded(address.replace(/^http:/i, 'https:')) : address)

/** The native app puts the name into the request as it stands, and on Android only the last byte of each letter. */
function fileName(name: string) {
  const plain = name.replace(/["\r\n]/g, encodeURIComponent)
  return Capacitor.getPlatform() === 'android' ? String.fromCharCode(...new TextEncoder().encode(plain)) : plain
}

/** In Android's older web views every frame may call the native app, and a new window's script runs in the app's own page. */
const CLOSED_SINCE = 88

/** A phone asks every address as it stands, and always encrypted. */
export const ways: Ways = {
  reach,
  async destination(address) {
    const ask = (method: string) => CapacitorHttp.request({ method, url: reach(address) })
    return (await ask('HEAD').catch(() => ask('GET'))).url // not every server answers the first one
  },
  plainHttp: false,
  closedFrames: Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1] ?? CLOSED_SINCE) >= CLOSED_SINCE,
  tellsProgress: false,
  fileName,
  // A web page has an origin of its own here, which is never the app's; with it come its cookies and its storage.
  sandbox: 'allow-scripts allow-forms allow-popups allow-modals allow-same-origin',
}
