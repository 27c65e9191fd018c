import { Capacitor, CapacitorHttp } from '@capacitor/core'
import type { Ways } from '../services'
import { encoded } from './address'

const reach = (address: string) => (/^https?:/i.test(address) ? encoded(address.replace(/^http:/i, 'https:')) : address)

/**
 * The native app doesn't encode the name in the request, and on Android it sends only the last byte of each character. So there, each byte
 * is given as a character.
 */
function fileName(name: string) {
  const plain = name.replace(/["\r\n]/g, encodeURIComponent)
  return Capacitor.getPlatform() === 'android' ? String.fromCharCode(...new TextEncoder().encode(plain)) : plain
}

/**
 * In Android's web views before this version, every frame can call the native app, and the script of a new window runs in the app's own
 * page.
 */
const CLOSED_SINCE = 88

function ask(address: string) {
  const by = (method: string) => CapacitorHttp.request({ method, url: reach(address) })
  return by('HEAD').catch(() => by('GET')) // some servers don't answer HEAD
}

/** A phone sends each request directly to its address, always with https. */
export const ways: Ways = {
  reach,
  destination: async address => (await ask(address)).url,
  async refusesFrames(address) {
    const { headers } = await ask(address)
    const valueOf = (header: string) => Object.entries(headers).find(([name]) => name.toLowerCase() === header)?.[1] ?? ''
    const allowed = /frame-ancestors([^;,]*)/i.exec(valueOf('content-security-policy'))?.[1]
    return allowed === undefined ? /deny|sameorigin/i.test(valueOf('x-frame-options')) : !/\s\*(\s|$)/.test(allowed)
  },
  plainHttp: false,
  closedFrames: Number(/Chrome\/(\d+)/.exec(navigator.userAgent)?.[1] ?? CLOSED_SINCE) >= CLOSED_SINCE,
  tellsProgress: false,
  fileName,
  // On a phone, a web page keeps its own origin, which is never that of the app. With it, the page has its cookies and its storage.
  sandbox: 'allow-scripts allow-forms allow-popups allow-modals allow-same-origin',
}
