/** The keys and their types. `app/stored` declares them, because this folder doesn't know the app. */
export interface Stored {}
export type StoredKey = keyof Stored
/** The keys of lists. */
export type ListKey = { [K in StoredKey]: Stored[K] extends unknown[] ? K : never }[StoredKey]

/** Keys that belong to the phone, not to the app. `clear` keeps them. */
export const ofThePhone = ['consent']

const watchers: (() => void)[] = []
/** Runs after every change. A phone uses it to keep a copy. */
export const watchStorage = (watcher: () => void) => void watchers.push(watcher)
const changed = () => watchers.forEach(watcher => watcher())

/** Stores values on the phone: `storage.set('city', '广州')`. A missing or damaged value reads as the empty text. */
export const storage = {
  get<K extends StoredKey>(key: K): Stored[K] | '' {
    try {
      return JSON.parse(localStorage.getItem(key) ?? '""') ?? ''
    } catch {
      return ''
    }
  },
  /** Reads and removes a value that another page has stored for this one. Gives `undefined` if there is none. */
  take<K extends StoredKey>(key: K): Stored[K] | undefined {
    if (localStorage.getItem(key) === null) return
    const value = storage.get(key)
    storage.remove(key)
    return value as Stored[K]
  },
  /** The rows of a stored list; empty if the value is no list. */
  getList<K extends ListKey>(key: K): Stored[K] {
    const value: unknown = storage.get(key)
    return (Array.isArray(value) ? value.filter(row => row !== null) : []) as Stored[K]
  },
  set<K extends StoredKey>(key: K, value: Stored[K]) {
    return storage.setAll({ [key]: value } as Partial<Stored>)
  },
  /** Stores several values that belong together. On a full phone it stores none of them, throws no error, and returns `false`. */
  setAll(values: Partial<Stored>): boolean {
    const before = Object.keys(values).map(key => [key, localStorage.getItem(key)] as const)
    try {
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value ?? ''))
      if (before.some(([key, value]) => localStorage.getItem(key) !== value)) changed()
      return true
    } catch {
      for (const [key] of before) localStorage.removeItem(key)
      for (const [key, value] of before) if (value !== null) localStorage.setItem(key, value)
      return false
    }
  },
  /** All stored keys that begin with this text. */
  keys: (start: string) => Object.keys(localStorage).filter(key => key.startsWith(start)) as StoredKey[],
  remove(...keys: StoredKey[]) {
    for (const key of keys) localStorage.removeItem(key)
    changed()
  },
  clear() {
    for (const key of Object.keys(localStorage)) if (!ofThePhone.includes(key)) localStorage.removeItem(key)
    changed()
  },
}
