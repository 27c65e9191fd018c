import type { Socket } from 'node:net'
import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono } from 'hono'
import { settings } from '../src/app/settings.ts'
import type { AppRequest, Upload } from './answer.ts'
import { answerApi } from './api.ts'
import { answerSite, page } from './sites.ts'
import { forget } from './state.ts'

// The back end as a web server. It stands for all hosts that the app asks: "https://<host>/<path>" is "/@<host>/<path>" here.

/** Replaces the answers to some requests, for tests: `{ path: 'city.php', status: 500, times: 1 }`. */
export interface Rule {
  host?: string
  /** The path, without "/smartprogram/"; "*" for all. */
  path: string
  /** Only for requests with these fields. */
  fields?: Record<string, unknown>
  /** For so many requests; without it, for all. */
  times?: number
  delay?: number
  status?: number
  headers?: Record<string, string>
  /** A text is sent as it is, everything else as JSON. */
  body?: unknown
  /** Breaks the connection in the middle of the answer. With 'answer', the request is carried out before. */
  drop?: boolean | 'answer'
}

/** Whether a request is for the back end. All others, also "/@vite/" and the like, are for the development server. */
export const isBackendPath = (url: string) => url.startsWith('/__control') || /^\/@(?!(vite|id|fs)\/)[^/]+\//.test(url)

const hostOf = (url: URL) => ({ [settings.hostA]: 'A', [settings.hostB]: 'B' })[url.origin] ?? url.host

/** The fields of the query and the body. Uploaded files go into `files`; their fields have the file names. */
async function fieldsOf(request: Request, files: Record<string, Upload>): Promise<Record<string, any>> {
  const query = Object.fromEntries(new URL(request.url).searchParams)
  const type = request.headers.get('content-type') ?? ''
  if (request.method === 'GET' || request.method === 'HEAD') return query
  if (type.includes('json')) return { ...query, ...(await request.json().catch(() => ({}))) }
  if (type.includes('multipart')) {
    const form = [...(await request.formData())]
    for (const [key, value] of form)
      if (typeof value !== 'string') files[key] = { name: value.name, type: value.type, bytes: new Uint8Array(await value.arrayBuffer()) }
    return { ...query, ...Object.fromEntries(form.map(([key, value]) => [key, typeof value === 'string' ? value : value.name])) }
  }
  return { ...query, ...Object.fromEntries(new URLSearchParams(await request.text())) }
}

/**
 * Whether a web page of another site sends the request. Browsers tell this in `sec-fetch-site`, but only "localhost" and https get it. So
 * with `vite --host`, the address of the page in `origin` or `referer` must be ours. A browser leaves out both if the page hides its
 * address. In the app, only the frame for web pages does that, and those are open to all sites.
 */
function isOfAnotherSite({ headers }: Request) {
  const site = headers.get('sec-fetch-site')
  if (site) return site.endsWith('-site')
  const page = headers.get('origin') ?? headers.get('referer')
  return page ? page.split('/')[2] !== headers.get('host') : Boolean(headers.get('user-agent')?.startsWith('Mozilla'))
}

/** Whether the request comes from this computer: then both ends have the same address. With `vite --host`, all devices in the Wi-Fi can ask. */
const isOfThisComputer = (socket?: Socket) => socket?.remoteAddress === socket?.localAddress

const includes = (fields: Record<string, unknown>, wanted: Record<string, unknown> = {}) =>
  Object.entries(wanted).every(([key, value]) => String(fields[key] ?? '') === String(value ?? ''))

const pause = (ms: number) => new Promise(done => setTimeout(done, ms))

function answerAs({ status = 200, headers, body = {} }: Rule) {
  if (headers) return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers })
  if ([204, 205, 304].includes(status)) return new Response(null, { status })
  return typeof body === 'string' ? page(body, status) : Response.json(body, { status })
}

export function createBackend() {
  let rules: Rule[] = []
  let requests: Omit<AppRequest, 'url' | 'files'>[] = []
  const app = new Hono<{ Bindings: HttpBindings }>()

  // With a rule, another site could make the back end send a page that reads the app's storage.
  app.use('/__control/*', async (c, next) =>
    isOfAnotherSite(c.req.raw) || !isOfThisComputer(c.env?.incoming?.socket) ? c.body(null, 403) : next(),
  )
  app.get('/__control/requests', c => c.json(requests))
  app.post('/__control/rules', async c => {
    rules.push(await c.req.json())
    return c.json({})
  })
  app.delete('/__control', c => {
    rules = []
    requests = []
    forget()
    return c.json({})
  })

  app.all('*', async c => {
    const { pathname, search } = new URL(c.req.url)
    const url = new URL(`https:/${pathname.replace('@', '')}${search}`)
    const host = hostOf(url)
    const path = url.pathname.replace(/^\/smartprogram\//, '')
    const headers = Object.fromEntries(c.req.raw.headers)
    const files: Record<string, Upload> = {}
    const record = { host, method: c.req.method, path, fields: await fieldsOf(c.req.raw, files), headers }
    requests.push(record)

    const answer = async () => {
      const question = { ...record, files, url }
      return (await answerApi(question, isOfAnotherSite(c.req.raw))) ?? answerSite(question)
    }

    const rule = rules.find(
      rule =>
        (!rule.host || rule.host === host) &&
        (rule.path === '*' || rule.path === path) &&
        rule.times !== 0 &&
        includes(record.fields, rule.fields),
    )
    if (rule) {
      if (rule.times) rule.times--
      if (rule.delay) await pause(rule.delay)
      if (rule.drop) {
        if (rule.drop === 'answer') await answer()
        c.env.outgoing.writeHead(200, { 'content-type': 'application/json', 'content-length': 100 })
        c.env.outgoing.write('{"state":')
        setTimeout(() => c.env.incoming.socket.destroy(), 20)
        return RESPONSE_ALREADY_SENT
      }
      if (rule.status || rule.body !== undefined) return answerAs(rule)
    }
    return answer()
  })
  return app
}
