/** Codes, ids and states from the services count alike as number and as text. */
export const same = (a: unknown, b: unknown) => a !== undefined && a !== null && a !== '' && String(a) === String(b)

const DOCUMENTS = ['.doc', '.docx', '.pdf', '.xls', '.xlsx', '.ppt', '.pptx', '.zip', '.rar']

/** Whether an address leads to a document; the extension counts wherever it stands. */
export const isDocument = (address: string) => DOCUMENTS.some(extension => address.includes(extension))

/** A list from a reply, whatever came in its place. */
export const listOf = <T>(value: T[] | unknown): T[] => (Array.isArray(value) ? value : [])
