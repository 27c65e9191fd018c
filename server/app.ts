import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono } from 'hono'
import { settings } from '../src/app/settings.ts'
import type { AppRequest, Upload } from './answer.ts'
import { answerApi } from './api.ts'
import { answerSite, page } from './sites.ts'
import { forget } from './state.ts'

/** How the next requests to a path are answered, in place of the real answer. */
export interface Rule {
  host?: string
  /** What follows "/smartprogram/", elsewhere the whole path; "*" for all. */
  path: string
  fields?: Record<string, unknown>
  times?: number
  delay?: number
  status?: number
  headers?: Record<string, string>
  /** A text stands as it is, everything else as JSON. */
  body?: unknown
  /** Sends headers and half a body, then breaks the connection; what 'answer' drops has been done all the same. */
  drop?: boolean | 'answer'
}

/** Whether the back end answers an address of the app's origin: its controls, and `/@<host>/...` for every other host. Three such names are the development server's own. */
export const isBackendPath = (url: string) => url.startsWith('/__control') || /^\/@(?!(vite|id|fs)\/)[^/]+\//.test(url)

const hostOf = (url: URL) => ({ [settings.hostA]: 'A', [settings.hostB]: 'B' })[url.origin] ?? url.host

/** Files go into `files`; the fields have their names. */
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

/** Browsers tell when a web page of another site asks. It may show ours and their pictures, but what people have here is the app's alone. */
const isOfAnotherSite = ({ headers }: Request) => /^(cross|same)-site$/.test(headers.get('sec-fetch-site') ?? '')

const includes = (fields: Record<string, unknown>, wanted: Record<string, unknown> = {}) =>
  Object.entries(wanted).every(([key, value]) => String(fields[key] ?? '') === String(value ?? ''))

const pause = (ms: number) => new Promise(done => setTimeout(done, ms))

function answerAs({ status = 200, headers, body = {} }: Rule) {
  if (headers) return new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers })
  if ([204, 205, 304].includes(status)) return new Response(null, { status })
  return typeof body === 'string' ? page(body, status) : Response.json(body, { status })
}

/** One process stands for the API hosts, the maker's sites and the outside services. */
export function createBackend() {
  let rules: Rule[] = []
  let requests: Omit<AppRequest, 'url' | 'files'>[] = []
  const app = new Hono<{ Bindings: HttpBindings }>()

  // A rule can bring a page that reads the app's own storage.
  app.use('/__control/*', async (c, next) => (isOfAnotherSite(c.req.raw) ? c.body(null, 403) : next()))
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
    if (['A', 'B'].includes(host) && isOfAnotherSite(c.req.raw)) return c.body(null, 403)
    const path = url.pathname.replace(/^\/smartprogram\//, '')
    const headers = Object.fromEntries(c.req.raw.headers)
    const files: Record<string, Upload> = {}
    const record = { host, method: c.req.method, path, fields: await fieldsOf(c.req.raw, files), headers }
    requests.push(record)

    const answer = async () => {
      const question = { ...record, files, url }
      return (await answerApi(question)) ?? answerSite(question)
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
