import type { Push, PushMessage } from '../services'
import { note } from './log'
import { profile } from './profile'

const startedAt = Date.now()
const messageListeners: ((message: PushMessage) => void)[] = []
const tapListeners: ((payload: string) => void)[] = []

export const push: Push = {
  clientId: () => (Date.now() - startedAt >= profile.clientId.delay ? profile.clientId.id : ''),
  onMessage: listener => messageListeners.push(listener),
  onTap: listener => tapListeners.push(listener),
  notify: notification => note('notification', notification),
  allowed: async () => profile.notifications,
}

export const receive = (message: PushMessage) => messageListeners.forEach(listener => listener(message))
export const tap = (payload: string) => tapListeners.forEach(listener => listener(payload))
