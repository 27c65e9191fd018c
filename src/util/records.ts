// Services send wrong types, and leave fields out. The functions here bring every reply into the shape that a page expects.

export type Id = string | number
/** Compares ids, codes and states: 1 and "1" are the same. Missing values are never the same. */
export const same = (a: unknown, b: unknown) => a !== undefined && a !== null && a !== '' && String(a) === String(b)

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

/** The value in the type of the pattern. If it doesn't fit, the pattern itself. */
function fitted(value: unknown, pattern: unknown): unknown {
  if (Array.isArray(pattern)) return pattern.length ? listOf(value, pattern[0]) : Array.isArray(value) ? value : []
  if (isRecord(pattern)) return recordOf(value, pattern)
  if (typeof pattern === 'string') return typeof value === 'string' || typeof value === 'number' ? String(value) : pattern
  if (typeof pattern === 'number')
    return value !== '' && typeof value !== 'object' && Number.isFinite(Number(value)) ? Number(value) : pattern
  if (typeof pattern === 'boolean') return typeof value === 'boolean' ? value : pattern
  return value ?? pattern
}

/**
 * A record in which every field of `defaults` has its type: with `{ id: '', rows: [{ title: '' }] }`, `id` is a text, and `rows` is a
 * list of records with a text `title`. Other fields stay as they came.
 */
export function recordOf<T extends object>(value: unknown, defaults: T): T {
  const record = isRecord(value) ? value : {}
  return { ...record, ...Object.fromEntries(Object.entries(defaults).map(([key, pattern]) => [key, fitted(record[key], pattern)])) } as T
}

/** Like `recordOf`, but throws if there is no record. */
export function mustRecord<T extends object>(value: unknown, defaults: T): T {
  if (!isRecord(value)) throw new Error('the reply lacks its record')
  return recordOf(value, defaults)
}

/** The rows of a list, each with the fields of `defaults`. With `{}`, records stay as they came. Gives an empty list if there is none. */
export function listOf<T>(value: unknown, defaults: T): T[] {
  if (!Array.isArray(value)) return []
  const fits = isRecord(defaults) ? isRecord : (row: unknown) => row !== null && row !== undefined && typeof row !== 'object'
  return value.filter(fits).map(row => fitted(row, defaults) as T)
}

/** Like `listOf`, but throws if there is no list. `null` is an empty list. */
export function mustList<T>(value: unknown, defaults: T): T[] {
  if (value !== null && !Array.isArray(value)) throw new Error('the reply lacks its list')
  return listOf(value, defaults)
}

/** Like `mustList`, but throws also if the list is empty. For lists that always have rows, such as the cities. */
export function mustHold<T>(value: unknown, defaults: T): T[] {
  const rows = mustList(value, defaults)
  if (!rows.length) throw new Error('the reply lacks its rows')
  return rows
}

/** The values of an object or a list as rows. */
export const membersOf = <T>(value: unknown, defaults: T): T[] =>
  value && typeof value === 'object' ? listOf(Object.values(value), defaults) : []

/** One page of a list, with the number of all its rows. */
export type Counted<R> = R[] & { count: number }
export const counted = <R>(rows: R[], count: number): Counted<R> => Object.assign(rows, { count })
