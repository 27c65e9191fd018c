/** Codes, ids and states from the services count alike as number and as text. */
export type Id = string | number
export const same = (a: unknown, b: unknown) => a !== undefined && a !== null && a !== '' && String(a) === String(b)

const DOCUMENTS = ['.doc', '.docx', '.pdf', '.xls', '.xlsx', '.ppt', '.pptx', '.zip', '.rar']

/** Whether an address leads to a document; the extension counts wherever it stands. */
export const isDocument = (address: string) => DOCUMENTS.some(extension => address.includes(extension))

/** The rows of a list from a reply, whatever came in its place or in theirs. */
export const listOf = <T>(value: T[] | unknown): T[] => (Array.isArray(value) ? value.filter(row => row !== null) : [])

/** A list that has to be there: a reply without it counts as a failure, and what stands on the screen stays. */
export function mustList<T>(value: T[] | unknown): T[] {
  if (!Array.isArray(value)) throw new Error('the reply lacks its list')
  return listOf(value)
}

/** The members of an object or a list, those named by whole numbers first; none of anything else. */
export const membersOf = <T>(value: unknown): T[] => (value && typeof value === 'object' ? listOf(Object.values(value)) : [])
