import { same, type Id } from '../src/util/records.ts'

const kept: (() => void)[] = []

/** Something that users change. It lasts until the process ends or everything is forgotten. */
export function keep<T>(create: () => T) {
  const holder = { now: create() }
  kept.push(() => (holder.now = create()))
  return holder
}

export const forgetAll = () => kept.forEach(renew => renew())

/** Takes the row with this id out of a list; tells whether there was one. */
export function drop(rows: { id: Id }[], id: Id) {
  const at = rows.findIndex(row => same(row.id, id))
  if (at < 0) return false
  rows.splice(at, 1)
  return true
}
