import { shallowReactive } from 'vue'

/** The kinds of things that the app does outside itself. */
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

/** All that the app has done outside itself, the oldest first. A restart of the app doesn't clear it. */
export const log = shallowReactive<OutwardAct[]>(JSON.parse(sessionStorage.getItem(KEY) ?? '[]'))
addEventListener('pagehide', () => sessionStorage.setItem(KEY, JSON.stringify(log)))

export const note = (kind: Kind, data: object = {}) => void log.push({ kind, data: JSON.parse(JSON.stringify(data)) })
