/** Codes, ids and states from the services count alike as number and as text. */
export type Id = string | number
export const same = (a: unknown, b: unknown) => a !== undefined && a !== null && a !== '' && String(a) === String(b)

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value)

/** The value where it fits the pattern's type, numbers and texts counting alike; else the pattern itself. */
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
 * A record from a reply. Every field that the defaults name is there and has the type of its default, whatever came in its
 * place: `{ id: '', rows: [{ title: '' }] }` gives a text and a list of rows with a text each. Other fields stay as they came.
 */
export function recordOf<T extends object>(value: unknown, defaults: T): T {
  const record = isRecord(value) ? value : {}
  return { ...record, ...Object.fromEntries(Object.entries(defaults).map(([key, pattern]) => [key, fitted(record[key], pattern)])) } as T
}

/** A record that has to be there: a reply without it counts as a failure. */
export function mustRecord<T extends object>(value: unknown, defaults: T): T {
  if (!isRecord(value)) throw new Error('the reply lacks its record')
  return recordOf(value, defaults)
}

/** The rows of a list from a reply, whatever came in its place or in theirs: every row has the fields that the defaults name; `{}` takes records as they come. */
export function listOf<T>(value: unknown, defaults: T): T[] {
  if (!Array.isArray(value)) return []
  const fits = isRecord(defaults) ? isRecord : (row: unknown) => row !== null && row !== undefined && typeof row !== 'object'
  return value.filter(fits).map(row => fitted(row, defaults) as T)
}

/** A list that has to be there: a reply without it counts as a failure, and what stands on the screen stays. `null` is a list without rows. */
export function mustList<T>(value: unknown, defaults: T): T[] {
  if (value !== null && !Array.isArray(value)) throw new Error('the reply lacks its list')
  return listOf(value, defaults)
}

/** The same where there is always a row, such as the cities: a reply without any is a failure, too. */
export function mustHold<T>(value: unknown, defaults: T): T[] {
  const rows = mustList(value, defaults)
  if (!rows.length) throw new Error('the reply lacks its rows')
  return rows
}

/** The members of an object or a list, those named by whole numbers first; none of anything else. */
export const membersOf = <T>(value: unknown, defaults: T): T[] =>
  value && typeof value === 'object' ? listOf(Object.values(value), defaults) : []

/** A page of a list whose service says how many rows there are in all. */
export type Counted<R> = R[] & { count: number }
export const counted = <R>(rows: R[], count: number): Counted<R> => Object.assign(rows, { count })
