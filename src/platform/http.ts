import type { LocalFile } from './services'

export interface Reply<T = any> {
  status: number
  headers: Record<string, string>
  /** The parsed body, or its text when it is no JSON. */
  data: T
}

/** A request under way. */
export interface Task<T> extends Promise<T> {
  abort(): void
}

export interface Options {
  method?: string
  headers?: Record<string, string>
  body?: string | FormData
}

const TIME_LIMIT = 60_000

/**
 * In a browser the services are asked through the app's own origin, so that no name server and no foreign
 * permission is needed: https://host/path as /@host/path.
 */
export function reach(address: string) {
  return /^https?:\/\//i.test(address) ? address.replace(/^https?:\/\//i, '/@') : address
}

export const formEncode = (fields: object) =>
  new URLSearchParams(Object.entries(fields).map(([key, value]) => [key, String(value ?? '')])).toString()

function task<T>(run: (signal: AbortSignal) => Promise<T>): Task<T> {
  const control = new AbortController()
  const timer = setTimeout(() => control.abort(new Error('request timed out')), TIME_LIMIT)
  const work = run(control.signal).finally(() => clearTimeout(timer))
  return Object.assign(work, { abort: () => control.abort(new Error('request aborted')) })
}

function parse(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export function send<T = any>(address: string, { method = 'GET', headers, body }: Options = {}): Task<Reply<T>> {
  return task(async signal => {
    const response = await fetch(reach(address), { method: method.toUpperCase(), headers, body, signal })
    return { status: response.status, headers: Object.fromEntries(response.headers), data: parse(await response.text()) }
  })
}

/** Sends a file as a form, beside other fields. */
export function upload<T = any>(address: string, file: LocalFile, { name = 'file', fields = {}, headers = {} }: { name?: string; fields?: object; headers?: Record<string, string> } = {}): Task<Reply<T>> {
  return task(async signal => {
    const form = new FormData()
    for (const [key, value] of Object.entries(fields)) form.append(key, String(value ?? ''))
    form.append(name, await (await fetch(file.path, { signal })).blob(), file.name)
    const response = await fetch(reach(address), { method: 'POST', headers, body: form, signal })
    return { status: response.status, headers: Object.fromEntries(response.headers), data: parse(await response.text()) }
  })
}

/** Fetches a file into a temporary one. `progress` hears percentages where the server names the size. */
export function download(address: string, progress: (percent: number) => void = () => {}): Task<{ status: number; file: LocalFile }> {
  return task(async signal => {
    const response = await fetch(reach(address), { signal })
    const total = Number(response.headers.get('content-length'))
    const pieces: Uint8Array<ArrayBuffer>[] = []
    let received = 0
    for (const reader = response.body!.getReader(); ; ) {
      const { done, value } = await reader.read()
      if (done) break
      pieces.push(value)
      received += value.length
      if (total) progress(Math.min(100, Math.floor((received / total) * 100)))
    }
    const blob = new Blob(pieces, { type: response.headers.get('content-type') ?? '' })
    const name = fileName(response.headers.get('content-disposition'), address)
    return { status: response.status, file: { path: URL.createObjectURL(blob), name, size: blob.size, type: blob.type } }
  })
}

function fileName(disposition: string | null, address: string) {
  const named = disposition?.match(/filename="?([^";]+)/)?.[1]
  return named ?? address.split(/[?#]/)[0]!.split('/').pop()!
}

/** The bytes of a local file. */
export const readFile = async (path: string) => new Uint8Array(await (await fetch(path)).arrayBuffer())
