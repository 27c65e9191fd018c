import { deserialize, serialize } from 'node:v8'
import { same, type Id } from '../src/util/records.ts'

/** Raise it when something that is kept changes its shape: what the older form wrote is then put aside. */
const FORM = 1

interface Thing {
  now: unknown
  /** As it began. What is still like that isn't written: it may follow today, as samples from "three days ago" do. */
  begun?: Buffer
}
const things = new Map<string, Thing>()
const names = new Set<string>()

function thing<T>(name: string, create: () => T) {
  if (!things.has(name)) {
    const now = create()
    things.set(name, { now, begun: serialize(now) })
  }
  return things.get(name) as { now: T }
}

function claim(name: string) {
  if (names.has(name)) throw new Error(`Two things are kept as "${name}"`)
  names.add(name)
}

/** Something that users change. It is data, maps, sets and days included, and has a name of its own. */
export function keep<T>(name: string, create: () => T) {
  claim(name)
  return {
    get now() {
      return thing(name, create).now
    },
    set now(value) {
      thing(name, create).now = value
    },
  }
}

/** The same for everything that has a key. */
export function keepEach<K, T>(name: string, keyOf: (owner: K) => string, create: (owner: K) => T) {
  claim(name)
  return (owner: K) => thing(`${name} ${keyOf(owner)}`, () => create(owner)).now
}

/** Gives each number only once. */
export function counter(name: string, last = 0) {
  const state = keep(name, () => last)
  return () => ++state.now
}

/** What users have sent, such as pictures. It is long and never changes, so each is written only once. */
export const uploaded: Buffer[] = []

/** Forgets all, or what belongs to a key. */
export function forget(key = '') {
  for (const name of things.keys()) if (name.endsWith(key)) things.delete(name)
  if (!key) uploaded.length = 0
}

/** All that users have changed. It is written in one go: what two things share, they share afterwards. */
export function written() {
  for (const thing of things.values()) if (thing.begun && !thing.begun.equals(serialize(thing.now))) thing.begun = undefined
  const changed = [...things].flatMap(([name, { now, begun }]) => (begun ? [] : [[name, now] as const]))
  return serialize({ form: FORM, changed })
}

const renewals: (() => void)[] = []
/** What can't be written, such as a timer, begins anew here. */
export const whenRestored = (renew: () => void) => void renewals.push(renew)

export function restore(state: Buffer) {
  const { form, changed } = deserialize(state)
  if (form !== FORM) throw new Error('another version wrote it')
  for (const [name, now] of changed) things.set(name, { now })
  for (const renew of renewals) renew()
}

/** Takes the row with this id out of a list; tells whether there was one. */
export function drop(rows: { id: Id }[], id: Id) {
  const at = rows.findIndex(row => same(row.id, id))
  if (at < 0) return false
  rows.splice(at, 1)
  return true
}
