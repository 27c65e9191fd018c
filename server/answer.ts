/** A file that was uploaded. */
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
  /** What was uploaded, by the names under which `fields` has the names of the files. */
  files?: Record<string, Upload>
  url: URL
}

/**
 * What a subject answers, by endpoint, `action` and, where there is one, `option`:
 * "city.php list", "user.php collect add", "phb.php", "/ucenter/api/v1/login/appLogin".
 * The longest name that fits wins; "/qmr/" answers for all below a folder. A handler gives the body, or a whole `Response`.
 */
export type Answers = Record<string, (fields: Record<string, any>, request: AppRequest) => unknown>

/** All that the subjects answer; two that answer the same question would hide each other. */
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
/** The reply to an unknown or missing token where an action needs a session. */
export const signInAgain = (token?: string) => ({
  state: 0,
  message: token ? '登录已过期，请重新登录' : '请先登录哦~',
  data: { status: 1001 },
})
/** A picture. */
export const svg = (drawing: string) =>
  new Response(drawing, { headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' } })

/** The rows of a page; pages count from 1. */
export function pageOf<T>(rows: T[], page: unknown, size?: unknown) {
  const many = Number(size) || 10
  const start = Math.max(0, (Number(page) || 1) - 1) * many
  return rows.slice(start, start + many)
}
