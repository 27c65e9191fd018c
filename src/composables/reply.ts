import { computed, onScopeDispose, ref, shallowRef, unref, watch, type MaybeRef, type Ref, type ShallowRef } from 'vue'
import type { Counted } from '@/util/records'
import { joinPage } from './recovery'

/** What a page shows of an answer: `useReply` and `useList` give it, `<Awaited>` draws it. */
export interface Answer<T> {
  /** Missing until the answer has come. */
  data: MaybeRef<T | undefined>
  error: MaybeRef<unknown>
  /** Asks again. */
  ask: () => unknown
}

/** What `useReply` gives. */
export interface Reply<T> {
  data: Ref<T | undefined>
  error: ShallowRef<unknown>
  loading: Ref<boolean>
  /** Asks, or asks again; answers nothing after a failure, or when another question has taken its place. */
  ask: () => Promise<T | undefined>
  /** Asks, unless a question is on its way already, as it is after a change of the key. */
  renew: () => void
}

/** What belongs to an answer. */
export interface Following<T> {
  /**
   * What follows the answer, whenever it comes: at once, at another try, under another key. A step that stands after
   * `await ask()` is lost with a question that fails.
   */
  follow?: (data: T) => unknown
  /** Nobody misses the answer, such as the words in an empty field: it comes with the page's next try, and its failure alone is not told. */
  quiet?: boolean
}

/** Questions to a service: only the latest one counts, and `again` runs when the key of what has been asked changes. */
function useQuestion(key: () => unknown, again: () => void) {
  const loading = ref(false)
  const error = shallowRef<unknown>()
  let turn = 0
  let gone = false

  async function put<T>(ask: () => Promise<T>, take: (reply: T) => void): Promise<T | undefined> {
    const mine = ++turn
    loading.value = true
    error.value = undefined
    let settle: () => T | undefined
    try {
      const reply = await ask()
      settle = () => (take(reply), reply)
    } catch (reason) {
      settle = () => void (error.value = reason ?? new Error('no reason given'))
    }
    if (gone) return new Promise(() => {})
    if (mine !== turn) return
    loading.value = false
    return settle()
  }

  watch(
    () => JSON.stringify(key()),
    () => turn && again(),
    { flush: 'sync' },
  )
  onScopeDispose(() => (gone = true))
  return { loading, error, put }
}

/**
 * What a service answers to a page. Only the latest question counts, and only as long as its key (a city, a tab,
 * a search text) holds; a new question that fails leaves nothing standing under its key, and is asked again with every other
 * try of its page. `useReply(ask)` is for a question without a key.
 * Whoever awaits `ask` on a page that has gone waits for ever: the page's sequence ends there.
 */
export function useReply<T>(ask: () => Promise<T>, following?: Following<T>): Reply<T>
export function useReply<K, T>(key: () => K, ask: (key: K) => Promise<T>, following?: Following<T>): Reply<T>
export function useReply<T>(...given: any[]): Reply<T> {
  return typeof given[1] === 'function' ? useKeyed(given[0], given[1], given[2]) : useKeyed(() => undefined, given[0], given[1])
}

function useKeyed<K, T>(key: () => K, ask: (key: K) => Promise<T>, { follow, quiet }: Following<T> = {}): Reply<T> {
  const data = ref() as Ref<T | undefined>
  const { loading, error, put } = useQuestion(key, () => {
    data.value = undefined
    void run()
  })
  const run = (): Promise<T | undefined> => {
    const before = data.value
    return put(
      () => ask(key()),
      reply => {
        // What somebody has changed on the page meanwhile, such as a star, isn't in it.
        if (!Object.is(data.value, before)) return void run()
        data.value = reply
        void follow?.(reply)
      },
    )
  }
  const renew = () => {
    if (!loading.value) void run()
  }
  joinPage({ data, error, loading, ask: run, quiet })
  return { data, error, loading, ask: run, renew }
}

/** Whether an answer has failed and nothing stands in its place. */
export const isMissing = ({ data, error }: Pick<Answer<unknown>, 'data' | 'error'>) =>
  unref(data) === undefined && unref(error) !== undefined

/**
 * For a tap or a question that needs an answer: what has come, else the outcome of the question that is on its way, or of
 * another one. It fails with that.
 */
export async function needed<T>({ data, error, loading, renew }: Reply<T>): Promise<T> {
  if (data.value === undefined) {
    renew()
    await new Promise(done => watch(loading, done, { once: true }))
  }
  if (data.value === undefined) throw error.value
  return data.value
}

/** A part of an answer, such as one of its lists, as an answer of its own. */
export const partOf = <T, P, A extends Answer<T>>(answer: A & Answer<T>, part: (whole: T) => P) => ({
  ...answer,
  data: computed(() => {
    const whole = unref(answer.data)
    return whole === undefined ? undefined : part(whole)
  }),
})

/** Several answers of a page as one, for an `<Awaited>` around their blocks: where all of them have failed, one notice stands for all. */
export function together(answers: Answer<unknown>[]): Answer<true> {
  const allFailed = computed(() => answers.every(isMissing))
  return {
    data: computed(() => !allFailed.value || undefined),
    error: computed(() => allFailed.value || undefined),
    ask: () => Promise.all(answers.map(answer => answer.ask())),
  }
}

/** Rows that belong to the end of a list: how many a full page has, and when the list is complete. */
interface Ending<R> {
  /** Rows of a full page; a shorter reply ends the list. */
  size?: number
  /** Another rule for the end, after the reply has been added to the rows. */
  ended?: (reply: R[], rows: R[]) => boolean
}

export type Paging<R> = Ending<R> & Following<R[]>

/** The rule of the article lists: they end with an empty reply, or at once when they don't fill one page. */
export const untilEmpty = (size: number): Ending<unknown> => ({ ended: (reply, rows) => !reply.length || rows.length < size })

/** The rule of lists whose service says how many rows there are in all (`counted`): they end with the last row, and where a page is empty. */
export const untilCount: Ending<any> = { ended: (reply, rows) => !reply.length || rows.length >= (reply as Counted<unknown>).count }

/** What stands below a list. */
export type ListStatus = 'more' | 'loading' | 'noMore' | 'failed'

/** A list that comes page by page: `more` asks for the next page, or again for one that failed; `restart` begins at page 1. */
export function useList<K, R>(
  key: () => K,
  ask: (key: K, page: number) => Promise<R[]>,
  { size = 10, ended = reply => reply.length < size, follow, quiet }: Paging<R> = {},
) {
  const rows = shallowRef<R[]>([])
  const finished = ref(false)
  /** Whether page 1 has answered. */
  const answered = ref(false)
  let page = 0
  const { loading, error, put } = useQuestion(key, () => {
    rows.value = []
    finished.value = answered.value = false
    page = 0
    void load(1)
  })

  /** What was put on top of the list meanwhile has moved its last rows on to the next page: they stand there already. */
  function newIn(reply: R[]) {
    const last = new Set(rows.value.slice(-reply.length).map(row => JSON.stringify(row)))
    return reply.filter(row => !last.has(JSON.stringify(row)))
  }

  const load = (next: number) =>
    put(
      () => ask(key(), next),
      reply => {
        page = next
        answered.value = true
        rows.value = next === 1 ? reply : [...rows.value, ...newIn(reply)]
        finished.value = ended(reply, rows.value)
        void follow?.(reply)
      },
    )

  const more = async () => {
    if (!loading.value && !finished.value) await load(page + 1)
  }
  /** Keeps the rows until the first page has answered. */
  const restart = () => {
    finished.value = false
    page = 0
    return load(1)
  }
  /** Begins anew, unless a question is on its way already, as it is after a change of the key. */
  const renew = () => {
    if (!loading.value) void restart()
  }

  /** Asks again for all pages that stand there, which keep their place: on its own page, a row may have been taken off the list. */
  const refresh = () => {
    const pages = page
    if (!pages) return renew()
    finished.value = false
    page = 0 // where a failure leaves the list, so that another try begins anew
    void put(
      () => Promise.all(Array.from({ length: pages }, (_, at) => ask(key(), at + 1))),
      replies => {
        page = pages
        rows.value = replies.flat()
        finished.value = ended(replies.at(-1)!, rows.value)
      },
    )
  }

  /** Takes a row out that is gone. */
  const drop = (row: R) => (rows.value = rows.value.filter(other => other !== row))

  const status = computed<ListStatus>(() => (loading.value ? 'loading' : error.value ? 'failed' : finished.value ? 'noMore' : 'more'))
  /** The rows once page 1 has answered; `ask` asks for page 1 again after a failure. */
  const data = computed(() => (answered.value ? rows.value : undefined))
  joinPage({ data, error, loading, ask: more, quiet })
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

/** What `useList` gives. */
export type List<R> = ReturnType<typeof useList<unknown, R>>
