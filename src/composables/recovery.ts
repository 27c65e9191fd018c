import { getCurrentInstance, onScopeDispose, shallowReactive, unref, watch, type MaybeRef } from 'vue'
import { usePage, type Page } from '@/platform'
import { isRefused } from '@/util/session'

/** What a page has asked, as far as another try needs to know it. */
interface Question {
  data?: MaybeRef<unknown>
  error: MaybeRef<unknown>
  loading: MaybeRef<boolean>
  ask: () => unknown
  /** Nobody misses the answer: its failure alone is not told. */
  quiet?: boolean
}

/** A block that speaks of failures by itself. */
interface Notice {
  /** The failure that it means. */
  error: unknown
  /** Whether it offers another try; where nobody misses the answer, it doesn't. */
  offers: boolean
}

const begin = () => ({ asked: shallowReactive(new Set<Question>()), notices: shallowReactive(new Set<Notice>()) })
const pages = new WeakMap<Page, ReturnType<typeof begin>>()
function questionsOf(page: Page) {
  if (!pages.has(page)) pages.set(page, begin())
  return pages.get(page)!
}

const hasFailed = ({ error }: Question) => unref(error) !== undefined

/** Another try of the page is one for this question, too, as long as it has failed. `useReply` and `useList` do so by themselves. */
export function joinPage(question: Question) {
  const page = getCurrentInstance() ? usePage() : undefined
  if (!page) return
  const { asked } = questionsOf(page)
  asked.add(question)
  onScopeDispose(() => asked.delete(question))
}

/** Asks again for all that has failed on the page, seen or unseen. What `anew` asks by itself is not asked twice. */
export function tryAgain(page: Page, anew?: () => unknown) {
  void anew?.()
  for (const question of questionsOf(page).asked) if (hasFailed(question)) void question.ask()
}

/** A block speaks of a failure as long as `failure` gives one. */
export function speakOf(failure: () => unknown, offers = true) {
  const { notices } = questionsOf(usePage())
  watch(
    failure,
    (error, _, onCleanup) => {
      if (error === undefined) return
      const notice = { error, offers }
      notices.add(notice)
      onCleanup(() => notices.delete(notice))
    },
    { immediate: true, flush: 'sync' },
  )
}

/** Whether the page has what it asked for first, or needs nothing. Others may have an answer of their own until then. */
export function hasAnswer(page: Page) {
  const all = [...questionsOf(page).asked].filter(({ data }) => data)
  const first = all.find(question => unref(question.loading) || hasFailed(question) || unref(question.data) !== undefined)
  return !all.length || unref(first?.data) !== undefined
}

/** Whether the page lacks something of which no block speaks. */
export function lacksUnseen(page: Page) {
  const { asked, notices } = questionsOf(page)
  const spoken = [...notices]
  if (isRefused(page) || spoken.some(({ offers }) => offers)) return false
  const all = [...asked]
  const isUnseen = (question: Question) =>
    !question.quiet && hasFailed(question) && !spoken.some(({ error }) => error === unref(question.error))
  return !all.some(({ loading }) => unref(loading)) && all.some(isUnseen)
}
