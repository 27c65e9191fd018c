import { shallowReactive } from 'vue'

/** What the app does to the world outside it. */
export type Kind =
  | 'call'
  | 'clipboard'
  | 'install'
  | 'miniProgram'
  | 'notification'
  | 'openFile'
  | 'openMap'
  | 'openUrl'
  | 'permission'
  | 'quit'
  | 'restart'
  | 'save'
  | 'settings'
  | 'share'
  | 'signIn'
  | 'statistics'
  | 'video'

export interface OutwardAct {
  kind: Kind
  data: any
}

const KEY = 'phone-on-the-desk-log'

/** Every outward act, oldest first. A new start of the app does not clear it. */
export const log = shallowReactive<OutwardAct[]>(JSON.parse(sessionStorage.getItem(KEY) ?? '[]'))
addEventListener('pagehide', () => sessionStorage.setItem(KEY, JSON.stringify(log)))

export const note = (kind: Kind, data: object = {}) => void log.push({ kind, data: JSON.parse(JSON.stringify(data)) })
