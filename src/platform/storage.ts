/** Keys under which the phone keeps something for itself beside the app's storage. */
export const ofThePhone = ['consent']

/** Key-value storage: a value comes back with its type, a missing or damaged one reads as the empty text. */
export const storage = {
  get<T = any>(key: string): T | '' {
    try {
      return JSON.parse(localStorage.getItem(key) ?? '""') ?? ''
    } catch {
      return ''
    }
  },
  /** The rows of a stored list; whatever else stands under the key reads as an empty one. */
  getList<T = any>(key: string): T[] {
    const value = storage.get(key)
    return Array.isArray(value) ? value.filter(row => row !== null) : []
  },
  set(key: string, value: unknown) {
    try {
      localStorage.setItem(key, JSON.stringify(value ?? ''))
    } catch {
      // The phone is full: the app goes on with what it has.
    }
  },
  remove(...keys: string[]) {
    for (const key of keys) localStorage.removeItem(key)
  },
  clear() {
    storage.remove(...Object.keys(localStorage).filter(key => !ofThePhone.includes(key)))
  },
}
