import { shallowReactive } from 'vue'
import type { Push, PushMessage } from '../services'
import { note } from './log'
import { profile } from './profile'
import { place, startedBy, toForeground } from './runtime'

type Banner = Parameters<Push['notify']>[0] & { id: number }

const startedAt = Date.now()
const messageListeners: ((message: PushMessage) => void)[] = []
const tapListeners: ((payload: string) => void)[] = []

/** The notifications at the top of the screen, the latest first. */
export const banners = shallowReactive<Banner[]>([])
const BANNER_STAYS = 6000
let count = 0

export const push: Push = {
  clientId: () => (Date.now() - startedAt >= profile.clientId.delay ? profile.clientId.id : ''),
  onMessage: listener => messageListeners.push(listener),
  onTap(listener) {
    tapListeners.push(listener)
    const { notification } = startedBy
    if (notification === undefined) return
    delete startedBy.notification
    setTimeout(() => listener(notification))
  },
  notify(notification) {
    note('notification', notification)
    if (!profile.notifications) return
    const banner = { ...notification, id: ++count }
    banners.unshift(banner)
    setTimeout(() => putAway(banner), BANNER_STAYS)
  },
  allowed: async () => profile.notifications,
}

export function putAway(banner: Banner) {
  const at = banners.indexOf(banner)
  if (at >= 0) banners.splice(at, 1)
}

export const receive = (message: PushMessage): void => messageListeners.forEach(listener => listener(message))

/** The user taps a notification, in the app or outside. */
export function tap(payload: string): void {
  if (place.value === 'left') return toForeground({ notification: payload })
  toForeground()
  tapListeners.forEach(listener => listener(payload))
}
