import { getCurrentInstance, onScopeDispose, unref, watch } from 'vue'
import { usePage, type Page } from '@/platform'
import { stateOf, type Question } from '@/util/pageState'
import { isRefused } from '@/util/session'

// Another try after a failure: one tap on 再试一次 repeats all requests of the page that have failed.
// Most failures are shown by a block of the page, such as `<Awaited>`. For all others the button stands at the foot of the page.

const hasFailed = ({ error }: Question) => unref(error) !== undefined

/** Adds a request to those that `tryAgain` repeats. `useReply` and `useList` do it for you. */
export function joinPage(question: Question) {
  const page = getCurrentInstance() ? usePage() : undefined
  if (!page) return
  const { questions } = stateOf(page)
  questions.add(question)
  onScopeDispose(() => questions.delete(question))
}

/** Repeats all requests of the page that have failed. `first` runs before: what it asks again is not repeated. */
export function tryAgain(page: Page, first?: () => unknown) {
  void first?.()
  for (const question of stateOf(page).questions) if (hasFailed(question)) void question.ask()
}

/** Call it in a block that shows a failure itself. `failure` returns that failure, or `undefined` while there is none. */
export function markShown(failure: () => unknown, offers = true) {
  const { notices } = stateOf(usePage())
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

/** Whether the page has something to show: its first request was answered, or it has none. */
export function hasAnswer(page: Page) {
  const all = [...stateOf(page).questions].filter(({ data }) => data)
  const first = all.find(question => unref(question.loading) || hasFailed(question) || unref(question.data) !== undefined)
  return !all.length || unref(first?.data) !== undefined
}

/** Whether a request of the page has failed and no block shows it. */
export function hasHiddenFailure(page: Page) {
  const questions = [...stateOf(page).questions]
  const notices = [...stateOf(page).notices]
  if (isRefused(page) || notices.some(({ offers }) => offers) || questions.some(({ loading }) => unref(loading))) return false
  const isShown = (question: Question) => notices.some(({ error }) => error === unref(question.error))
  return questions.some(question => !question.quiet && hasFailed(question) && !isShown(question))
}
