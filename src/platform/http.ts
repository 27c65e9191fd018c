import { ways } from '#ways'
import { decode } from './decode'
import { localFile, type LocalFile } from './localFile'

// Requests as the browser or the phone sends them. Pages don't use this file: `util/request` knows the hosts and the session.

export interface Reply<T = any> {
  status: number
  headers: Record<string, string>
  /** The body, parsed if it is JSON, else its text. */
  data: T
}

/** A running request. */
export interface Task<T> extends Promise<T> {
  abort(): void
}

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export interface Options {
  method?: Method
  headers?: Record<string, string>
  body?: string | FormData
}

const TIME_LIMIT = 60_000
/** The speed of a slow network, in bytes per ms. */
const SLOWEST = 20

/** Extra time for an upload, in ms, on phones that don't report its progress. */
export const extraTime = (bytes: number) => (ways.tellsProgress ? 0 : bytes / SLOWEST)

export const { reach, plainHttp, closedFrames, sandbox } = ways

/** Whether an address leads to the app itself. */
export const isOfTheApp = ({ host }: URL) => host === location.host

/** The address at the end of all redirections. */
export const destination = (address: string): Task<string> => task(signal => ways.destination(address, signal))

/** Whether a web page can't be shown in the app, because its site forbids that. Without an answer, it counts as allowed. */
export const refusesFrames = (address: string) => ways.refusesFrames(address).catch(() => false)

/** Whether a server answers, even with an error. A phone doesn't notice an error without a body, as HEAD has it, so GET follows. */
export const isReached = (address: string) => {
  const ask = (method: string) => fetch(reach(address), { method, mode: 'no-cors' })
  return ask('HEAD')
    .catch(() => ask('GET'))
    .then(
      () => true,
      () => false,
    )
}

export const formEncode = (fields: object) =>
  new URLSearchParams(Object.entries(fields).map(([key, value]) => [key, String(value ?? '')])).toString()

/** No complete answer has come: the network failed, or the server was silent for a minute. */
export class NoAnswer extends Error {}

/**
 * Runs a request that can be aborted. It fails after a minute of silence; `run` calls `heard` for each sign of progress.
 * Some phones don't stop a request at once. The caller needn't wait for that.
 */
function task<T>(run: (signal: AbortSignal, heard: (silence?: number) => void) => Promise<T>): Task<T> {
  const control = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  let fail: (reason: Error) => void
  const ended = new Promise<never>((_, reject) => (fail = reject))
  const end = (reason: string) => {
    fail(new Error(reason))
    control.abort()
  }
  const heard = (silence = 0) => {
    clearTimeout(timer)
    timer = setTimeout(() => end('request timed out'), TIME_LIMIT + silence)
  }
  heard()
  const work = Promise.race([run(control.signal, heard), ended])
    .catch(({ message }: Error) => {
      throw new NoAnswer(message)
    })
    .finally(() => clearTimeout(timer))
  return Object.assign(work, { abort: () => end('request aborted') })
}

function parse(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Sends a request. The address may be a promise, so that the caller can abort the request before its host is known. */
export function send<T = any>(address: string | Promise<string>, { method = 'GET', headers, body }: Options = {}): Task<Reply<T>> {
  return task(async signal => {
    const response = await fetch(reach(await address), { method, headers, body, signal })
    return { status: response.status, headers: Object.fromEntries(response.headers), data: parse(await response.text()) }
  })
}

/**
 * Uploads a file in the field `name` of a form. Several files go into `image0`, `image1` and so on if `name` is "image".
 * `progress` gets the percentage that has been sent.
 */
export function upload<T = any>(
  address: string | Promise<string>,
  files: LocalFile | LocalFile[],
  { name = 'file', fields = {}, headers = {} }: { name?: string; fields?: object; headers?: Record<string, string> } = {},
  progress: (percent: number) => void = () => {},
): Task<Reply<T>> {
  return task(async (signal, heard) => {
    const form = new FormData()
    for (const [key, value] of Object.entries(fields)) form.append(key, String(value ?? ''))
    const parts = Array.isArray(files) ? files.map((file, index) => [name + index, file] as const) : [[name, files] as const]
    for (const [part, { path, name }] of parts) form.append(part, await (await fetch(path, { signal })).blob(), ways.fileName(name))
    heard(extraTime(parts.reduce((bytes, [, { size }]) => bytes + size, 0)))
    const target = reach(await address)
    if (signal.aborted) throw new Error('request aborted')
    return post(target, form, headers, signal, percent => {
      heard()
      progress(percent)
    })
  })
}

/** Uses XMLHttpRequest, because `fetch` doesn't report the progress of an upload. */
function post(address: string, form: FormData, headers: Record<string, string>, signal: AbortSignal, progress: (percent: number) => void) {
  return new Promise<Reply>((done, fail) => {
    const request = new XMLHttpRequest()
    request.open('POST', address)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    request.upload.addEventListener('progress', ({ loaded, total }) => progress(total ? Math.floor((loaded / total) * 100) : 0))
    request.addEventListener('load', () => {
      const lines = request.getAllResponseHeaders().trim().split(/\r?\n/)
      done({
        status: request.status,
        headers: Object.fromEntries(lines.map(line => line.split(/:\s*(.*)/, 2))),
        data: parse(request.responseText),
      })
    })
    request.addEventListener('error', () => fail(new Error('the connection broke')))
    signal.addEventListener('abort', () => request.abort())
    request.send(form)
  })
}

/** Downloads a temporary file. `progress` gets percentages if the server tells the size. */
export function download(address: string, progress: (percent: number) => void = () => {}): Task<{ status: number; file: LocalFile }> {
  return task(async (signal, heard) => {
    const response = await fetch(reach(address), { signal })
    const total = Number(response.headers.get('content-length'))
    const pieces: Uint8Array<ArrayBuffer>[] = []
    let received = 0
    for (const reader = response.body!.getReader(); ;) {
      const { done, value } = await reader.read()
      if (done) break
      heard()
      pieces.push(value)
      received += value.length
      if (total) progress(Math.min(100, Math.floor((received / total) * 100)))
    }
    const blob = new Blob(pieces, { type: response.headers.get('content-type') ?? '' })
    return { status: response.status, file: localFile(blob, fileName(response.headers.get('content-disposition'), address)) }
  })
}

/** The name that the server gives to the file, else the last part of its address. Both may be encoded. */
function fileName(disposition: string | null, address: string) {
  const named = disposition?.match(/filename\*=[^']*'[^']*'([^;]+)/)?.[1] ?? disposition?.match(/filename="?([^";]+)/)?.[1]
  return decode(named ?? address.split(/[?#]/)[0]!.split('/').pop()!)
}
