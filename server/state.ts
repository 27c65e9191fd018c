import { deserialize, serialize } from 'node:v8'
import { same, type Id } from '../src/util/records.ts'

// Everything that users change on the back end: `const posts = keep('posts', () => [])`, then read and write `posts.now`.
// `stateFiles.ts` writes it to a file, so that it outlasts a restart. So a value must be plain data: no functions, no class instances
// except Map, Set and Date.

/** Raise it when the code can't read older data any more. Their file is then put aside. */
const VERSION = 1

interface Entry {
  now: unknown
  /** The value at the beginning. While it is unchanged, the entry isn't written: samples such as "three days ago" then follow the date. */
  begun?: Buffer
}
const entries = new Map<string, Entry>()
const names = new Set<string>()

function entryOf<T>(name: string, create: () => T) {
  if (!entries.has(name)) {
    const now = create()
    entries.set(name, { now, begun: serialize(now) })
  }
  return entries.get(name) as { now: T }
}

function claim(name: string) {
  if (names.has(name)) throw new Error(`Two things are kept as "${name}"`)
  names.add(name)
}

/** Keeps one value. It begins as `create` makes it. */
export function keep<T>(name: string, create: () => T) {
  claim(name)
  return {
    get now() {
      return entryOf(name, create).now
    },
    set now(value) {
      entryOf(name, create).now = value
    },
  }
}

/** Keeps a value for each owner: `const drafts = keepEach('drafts', user => user.id, () => [])`, then `drafts(user)`. */
export function keepEach<K, T>(name: string, keyOf: (owner: K) => string, create: (owner: K) => T) {
  claim(name)
  return (owner: K) => entryOf(`${name} ${keyOf(owner)}`, () => create(owner)).now
}

/** Gives new ids: each call returns the next number. */
export function counter(name: string, last = 0) {
  const state = keep(name, () => last)
  return () => ++state.now
}

/** Files that users have sent. They are large and never change, so each has a file of its own. */
export const uploaded: Buffer[] = []

/** Forgets everything, or only what is kept for one owner. */
export function forget(key = '') {
  for (const name of entries.keys()) if (name.endsWith(key)) entries.delete(name)
  if (!key) uploaded.length = 0
}

/** All changed values, for the file. They are written together, so an object that two values share is still shared after `restore`. */
export function written() {
  for (const entry of entries.values()) if (entry.begun && !entry.begun.equals(serialize(entry.now))) entry.begun = undefined
  const changed = [...entries].flatMap(([name, { now, begun }]) => (begun ? [] : [[name, now] as const]))
  return serialize({ form: VERSION, changed })
}

const renewals: (() => void)[] = []
/** Runs after a restart. Start timers again here, because a file can't keep them. */
export const whenRestored = (renew: () => void) => void renewals.push(renew)

export function restore(state: Buffer) {
  const { form, changed } = deserialize(state)
  if (form !== VERSION) throw new Error('another version wrote it')
  for (const [name, now] of changed) entries.set(name, { now })
  for (const renew of renewals) renew()
}

/** Removes the row with this id from a list. Returns whether there was one. */
export function drop(rows: { id: Id }[], id: Id) {
  const at = rows.findIndex(row => same(row.id, id))
  if (at < 0) return false
  rows.splice(at, 1)
  return true
}
