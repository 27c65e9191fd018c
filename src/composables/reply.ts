import { computed, onScopeDispose, ref, shallowRef, unref, watch, type MaybeRef, type Ref, type ShallowRef } from 'vue'
import type { Counted } from '@/util/records'
import { joinPage } from './recovery'

// How a page loads what it shows. `useReply` loads one answer, `useList` loads a list page by page, and `<Awaited>` and `<RowList>`
// draw them in every state: loading, failed, empty, there.

/** What `<Awaited>` needs to draw an answer. */
export interface Answer<T> {
  /** `undefined` until the answer has come. */
  data: MaybeRef<T | undefined>
  error: MaybeRef<unknown>
  /** Asks again. */
  ask: () => unknown
}

export interface Reply<T> {
  data: Ref<T | undefined>
  error: ShallowRef<unknown>
  loading: Ref<boolean>
  /** Sends the request, also a second time. Gives `undefined` if it fails, or if a newer request has replaced it. */
  ask: () => Promise<T | undefined>
  /** Like `ask`, but does nothing while a request runs. A changed key has started one already. */
  renew: () => void
}

export interface Following<T> {
  /** Runs after every answer. A step behind `await ask()` would miss the answers after another try or a new key. */
  follow?: (data: T) => unknown
  /** The page works without the answer, such as the hint in an empty field: a failure shows no message. */
  quiet?: boolean
}

/** Runs requests of which only the latest counts. Once there was one, `keyChanged` runs after every change of the key. */
function useLatest(key: () => unknown, keyChanged: () => void) {
  const loading = ref(false)
  const error = shallowRef<unknown>()
  let latest = 0
  let gone = false

  /** Passes the reply to `take` if it still counts. `take` returns it, or a newer one if it has asked again. */
  async function request<T>(ask: () => Promise<T>, take: (reply: T) => T | Promise<T | undefined>): Promise<T | undefined> {
    const number = ++latest
    loading.value = true
    error.value = undefined
    let reply: T
    let failure: unknown
    try {
      reply = await ask()
    } catch (reason) {
      failure = reason ?? new Error('no reason given')
    }
    if (gone) return new Promise(() => {}) // never ends, so the code behind it doesn't run
    if (number !== latest) return
    loading.value = false
    if (failure !== undefined) return void (error.value = failure)
    return take(reply!)
  }

  watch(
    () => JSON.stringify(key()),
    () => latest && keyChanged(),
    { flush: 'sync' },
  )
  onScopeDispose(() => (gone = true))
  return { loading, error, request }
}

/**
 * Loads an answer for a page. `useReply(ask)` is for a request that is always the same. With a key, it is sent again when the key
 * changes, and the old answer disappears:
 *
 *     const forecast = useReply(() => city.value, city => weatherIn(city))
 *     void forecast.ask()
 *
 * Only the latest request counts. Once the page has gone, `await ask()` never ends, so the code behind it doesn't run.
 */
export function useReply<T>(ask: () => Promise<T>, following?: Following<T>): Reply<T>
export function useReply<K, T>(key: () => K, ask: (key: K) => Promise<T>, following?: Following<T>): Reply<T>
export function useReply<T>(...given: any[]): Reply<T> {
  return typeof given[1] === 'function' ? useKeyed(given[0], given[1], given[2]) : useKeyed(() => undefined, given[0], given[1])
}

function useKeyed<K, T>(key: () => K, ask: (key: K) => Promise<T>, { follow, quiet }: Following<T> = {}): Reply<T> {
  const data = ref() as Ref<T | undefined>
  const { loading, error, request } = useLatest(key, () => {
    data.value = undefined
    void run()
  })
  const run = (): Promise<T | undefined> => {
    const before = data.value
    return request(
      () => ask(key()),
      reply => {
        // The user has changed the data in the meantime, for example by a star. The reply is older than that.
        if (!Object.is(data.value, before)) return run()
        data.value = reply
        void follow?.(reply)
        return reply
      },
    )
  }
  const renew = () => {
    if (!loading.value) void run()
  }
  joinPage({ data, error, loading, ask: run, quiet })
  return { data, error, loading, ask: run, renew }
}

/** Whether the request has failed, and there is no earlier answer to show. */
export const isMissing = ({ data, error }: Pick<Answer<unknown>, 'data' | 'error'>) =>
  unref(data) === undefined && unref(error) !== undefined

/**
 * Waits for an answer that a tap or another request needs: `const city = await needed(reply)`. It asks again if the answer is
 * missing and no request runs. It fails if the request fails.
 */
export async function needed<T>({ data, error, loading, renew }: Reply<T>): Promise<T> {
  if (data.value === undefined) {
    renew()
    await new Promise(done => watch(loading, done, { once: true }))
  }
  if (data.value === undefined) throw error.value
  return data.value
}

/** A part of an answer as an answer of its own: `partOf(reply, whole => whole.names)`. */
export const partOf = <T, P, A extends Answer<T>>(answer: A & Answer<T>, part: (whole: T) => P) => ({
  ...answer,
  data: computed(() => {
    const whole = unref(answer.data)
    return whole === undefined ? undefined : part(whole)
  }),
})

/** Joins several answers for one `<Awaited>` around their blocks. It shows one failure if all of them have failed, else the blocks. */
export function together(answers: Answer<unknown>[]): Answer<true> {
  const allFailed = computed(() => answers.every(isMissing))
  return {
    data: computed(() => !allFailed.value || undefined),
    error: computed(() => allFailed.value || undefined),
    ask: () => Promise.all(answers.map(answer => answer.ask())),
  }
}

/** How a list knows that it is complete. */
export interface Paging<R> {
  /** Rows of a full page. A shorter page is the last one. */
  size?: number
  /** Another rule. `rows` already has the rows of `reply`. */
  ended?: (reply: R[], rows: R[]) => boolean
}

/** For lists of articles: an empty page is the last one, and so is a first page that isn't full. */
export const untilEmpty = (size: number): Paging<unknown> => ({ ended: (reply, rows) => !reply.length || rows.length < size })

/** For services that tell the number of all rows (`counted`). An empty page is the last one, too. */
export const untilCount: Paging<any> = { ended: (reply, rows) => !reply.length || rows.length >= (reply as Counted<unknown>).count }

export type ListStatus = 'more' | 'loading' | 'noMore' | 'failed'

/**
 * Loads a list page by page: `const jobs = useList(() => words.value, (words, page) => searchJobs(words, page))`. `more` loads the
 * next page, or again one that failed. A new key begins at page 1, as in `useReply`.
 */
export function useList<K, R>(
  key: () => K,
  ask: (key: K, page: number) => Promise<R[]>,
  { size = 10, ended = reply => reply.length < size }: Paging<R> = {},
) {
  const rows = shallowRef<R[]>([])
  const finished = ref(false)
  /** Page 1 has come. */
  const answered = ref(false)
  /** The last page that has come. */
  let page = 0
  /** The last page that `refresh` loads. */
  let wanted = 0
  const { loading, error, request } = useLatest(key, () => {
    rows.value = []
    answered.value = false
    void load(1)
  })

  /** The rows that the list lacks. A new row at the top of the service's list moves our last row to the next page, so it comes twice. */
  function newIn(reply: R[]) {
    const last = new Set(rows.value.slice(-reply.length).map(row => JSON.stringify(row)))
    return reply.filter(row => !last.has(JSON.stringify(row)))
  }

  /** Loads a page, or all pages up to `last`. With page 1 the list begins anew; the old rows stay until the answer has come. */
  const load = (first: number, last = first) => {
    const before = wanted
    wanted = last
    if (first === 1) {
      finished.value = false
      page = 0 // if this fails, the next try begins at page 1
    }
    return request(
      () => Promise.all(Array.from({ length: last - first + 1 }, (_, at) => ask(key(), first + at))),
      replies => {
        const reply = first === last ? replies[0]! : replies.flat()
        if (first > 1 && !reply.length) wanted = before // some lists never end, and ask for an empty page whenever the user reaches their last row
        page = last
        answered.value = true
        rows.value = first === 1 ? reply : [...rows.value, ...newIn(reply)]
        finished.value = ended(replies.at(-1)!, rows.value)
        return replies
      },
    )
  }

  /** Loads the next page. After a failed `refresh`, it loads again all pages that the user sees. */
  const more = async () => {
    if (!loading.value && !finished.value) await load(page + 1, page ? page + 1 : wanted || 1)
  }
  const restart = () => load(1)
  /** Like `restart`, but does nothing while a request runs. A changed key has started one already. */
  const renew = () => {
    if (!loading.value) void restart()
  }

  /** Loads all pages again, so that the list keeps its length. For `onShow`, when a row may be gone since. */
  const refresh = () => void (answered.value ? load(1, wanted) : renew())

  /** Removes a row that is gone. */
  const drop = (row: R) => (rows.value = rows.value.filter(other => other !== row))

  const status = computed<ListStatus>(() => (loading.value ? 'loading' : error.value ? 'failed' : finished.value ? 'noMore' : 'more'))
  /** `undefined` until page 1 has come, as `<Awaited>` expects it. */
  const data = computed(() => (answered.value ? rows.value : undefined))
  joinPage({ data, error, loading, ask: more })
  return {
    data,
    ask: more,
    rows: computed(() => rows.value),
    loading,
    finished,
    answered,
    error,
    status,
    more,
    restart,
    renew,
    refresh,
    drop,
  }
}

export type List<R> = ReturnType<typeof useList<unknown, R>>
