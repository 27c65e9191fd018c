import { ways } from '#ways'
import { decode } from './decode'
import { localFile, type LocalFile } from './localFile'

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

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'

export interface Options {
  method?: Method
  headers?: Record<string, string>
  body?: string | FormData
}

const TIME_LIMIT = 60_000
/** In bytes per ms. */
const SLOWEST = 20

/** How much longer, in ms, an upload of so many bytes may keep silent where nobody tells how much of it has gone. */
export const silenceOf = (bytes: number) => (ways.tellsProgress ? 0 : bytes / SLOWEST)

export const { reach, plainHttp, closedFrames, sandbox } = ways

/** Whether an address is one of the app itself. */
export const isOfTheApp = ({ host }: URL) => host === location.host

/** Where an address leads in the end, once every redirection has been followed. */
export const destination = (address: string): Task<string> => task(signal => ways.destination(address, signal))

/** Whether anybody answers at an address, whatever the answer. A phone hears no refusal that comes without a text, so it asks for the text, too. */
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

/** No whole answer has come: the network, or a server that keeps silent. */
export class NoAnswer extends Error {}

/** Ends after a minute in which the server was not `heard` of, and when it is aborted, whether or not the phone lets go of the request. */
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

/** An address that isn't known yet may come later; the request can be aborted all the same. */
export function send<T = any>(address: string | Promise<string>, { method = 'GET', headers, body }: Options = {}): Task<Reply<T>> {
  return task(async signal => {
    const response = await fetch(reach(await address), { method, headers, body, signal })
    return { status: response.status, headers: Object.fromEntries(response.headers), data: parse(await response.text()) }
  })
}

/**
 * Sends a file as a form, beside other fields; a list of files goes as `image0`, `image1` and so on, where `name` is "image".
 * `progress` hears percentages of what has gone.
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
    heard(silenceOf(parts.reduce((bytes, [, { size }]) => bytes + size, 0)))
    const target = reach(await address)
    if (signal.aborted) throw new Error('request aborted')
    return post(target, form, headers, signal, percent => {
      heard()
      progress(percent)
    })
  })
}

/** The one kind of request that tells how much of it has gone. */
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

/** Fetches a file into a temporary one. `progress` hears percentages where the server names the size. */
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

/** Both the server and the address may write a name encoded; `filename*` does so always. */
function fileName(disposition: string | null, address: string) {
  const named = disposition?.match(/filename\*=[^']*'[^']*'([^;]+)/)?.[1] ?? disposition?.match(/filename="?([^";]+)/)?.[1]
  return decode(named ?? address.split(/[?#]/)[0]!.split('/').pop()!)
}
