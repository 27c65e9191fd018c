export interface OutwardAct {
  kind: string
  data: any
}

const KEY = 'phone-on-the-desk-log'

/** Every outward act, oldest first. A restart of the app does not clear it. */
export const log: OutwardAct[] = JSON.parse(sessionStorage.getItem(KEY) ?? '[]')

export function note(kind: string, data: unknown = {}) {
  log.push({ kind, data: JSON.parse(JSON.stringify(data ?? {})) })
  sessionStorage.setItem(KEY, JSON.stringify(log))
}
