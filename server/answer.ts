// The types of all answers in `answers/`, and helpers to write them.

/** A file that a user has sent. */
export interface Upload {
  name: string
  type: string
  bytes: Uint8Array<ArrayBuffer>
}

/** A request as the back end sees it. */
export interface AppRequest {
  /** "A" or "B" for the API hosts, else the host's name. */
  host: string
  method: string
  path: string
  /** Query and body together. */
  fields: Record<string, any>
  headers: Record<string, string>
  /** The sent files by field name. `fields` has only their file names. */
  files?: Record<string, Upload>
  url: URL
}

/**
 * The answers of one subject: `{ 'city.php list': ({ citycode }) => ok(...) }`. The name of an answer is the endpoint, the `action`
 * and perhaps the `option` of its requests: "phb.php", "city.php list", "user.php collect add". "/qmr/" answers for all paths that begin
 * so. The longest name that fits wins. An answer returns the body, or a whole `Response`.
 */
export type Answers = Record<string, (fields: Record<string, any>, request: AppRequest) => unknown>

/** The answers of all subjects together. It throws if two subjects answer the same request. */
export function joined(subjects: Record<string, Answers>): Answers {
  const owners = new Map<string, string>()
  for (const [subject, answers] of Object.entries(subjects)) {
    for (const name of Object.keys(answers)) {
      if (owners.has(name)) throw new Error(`"${name}" is answered by ${owners.get(name)} and by ${subject}`)
      owners.set(name, subject)
    }
  }
  return Object.assign({}, ...Object.values(subjects))
}

export const ok = <T>(data: T, message = '成功') => ({ state: 1, message, data })
export const refused = (message: string, data: unknown = []) => ({ state: 0, message, data })
/** The reply if an action needs a session and the token is missing or unknown. */
export const signInAgain = (token?: string) => ({
  state: 0,
  message: token ? '登录已过期，请重新登录' : '请先登录哦~',
  data: { status: 1001 },
})
/** A drawing may have scripts. They must never run, because its address is one of the app's own: they could read the app's storage. */
export const svg = (drawing: string, headers: Record<string, string> = {}) =>
  new Response(drawing, {
    headers: { 'content-type': 'image/svg+xml', 'content-security-policy': 'sandbox', 'cache-control': 'max-age=86400', ...headers },
  })

/** Cuts one page out of a list. Pages count from 1. */
export function pageOf<T>(rows: T[], page: unknown, size?: unknown) {
  const many = Number(size) || 10
  const start = Math.max(0, (Number(page) || 1) - 1) * many
  return rows.slice(start, start + many)
}
