/** The types of what is kept, by key. The phone itself keeps nothing here: `app/stored` declares the app's keys. */
export interface Stored {}
export type StoredKey = keyof Stored
/** The keys of lists. */
export type ListKey = { [K in StoredKey]: Stored[K] extends unknown[] ? K : never }[StoredKey]

/** Keys under which the phone keeps something for itself beside the app's storage. */
export const ofThePhone = ['consent']

const watchers: (() => void)[] = []
/** Hears of every change, for a phone that keeps a copy. */
export const watchStorage = (watcher: () => void) => void watchers.push(watcher)
const changed = () => watchers.forEach(watcher => watcher())

/** Key-value storage: a value comes back with its type, a missing or damaged one reads as the empty text. */
export const storage = {
  get<K extends StoredKey>(key: K): Stored[K] | '' {
    try {
      return JSON.parse(localStorage.getItem(key) ?? '""') ?? ''
    } catch {
      return ''
    }
  },
  /** What one page hands another: it is read once. Nothing where none was handed over, which an empty text is not. */
  take<K extends StoredKey>(key: K): Stored[K] | undefined {
    if (localStorage.getItem(key) === null) return
    const value = storage.get(key)
    storage.remove(key)
    return value as Stored[K]
  },
  /** The rows of a stored list; whatever else stands under the key reads as an empty one. */
  getList<K extends ListKey>(key: K): Stored[K] {
    const value: unknown = storage.get(key)
    return (Array.isArray(value) ? value.filter(row => row !== null) : []) as Stored[K]
  },
  set<K extends StoredKey>(key: K, value: Stored[K]) {
    storage.setAll({ [key]: value } as Partial<Stored>)
  },
  /** Keeps what belongs together: all of it, or on a full phone nothing. The app goes on with what it has. */
  setAll(values: Partial<Stored>) {
    const before = Object.keys(values).map(key => [key, localStorage.getItem(key)] as const)
    try {
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value ?? ''))
      changed()
    } catch {
      for (const [key] of before) localStorage.removeItem(key)
      for (const [key, value] of before) if (value !== null) localStorage.setItem(key, value)
    }
  },
  /** The keys in use that begin so. */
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
