import { ref, shallowReactive, type MaybeRef } from 'vue'
import type { Page } from '@/platform'

/** A request of a page that can be sent again after a failure. */
export interface Question {
  data?: MaybeRef<unknown>
  error: MaybeRef<unknown>
  loading: MaybeRef<boolean>
  ask: () => unknown
  /** The page works without the answer: a failure needs no message. */
  quiet?: boolean
}

/** A block of the page that shows a failure itself. */
export interface Notice {
  error: unknown
  /** The block has a button for another try. */
  offers: boolean
}

const begin = () => ({
  // ---- the session, see `util/session` ----
  /** The page asked for something that needs a login, and the user is not signed in. */
  refused: ref(false),
  /** The user tapped a button and waits for the result. */
  sending: false,
  /** The session token with which the page last led to the login page. */
  sentToLogin: undefined as string | undefined,
  /** The id of the user whose company, conversation or text the page shows. */
  owner: '',

  // ---- its form, see `components/form/filling` ----
  markAsSaved: () => {},

  // ---- another try after a failure, see `composables/recovery` ----
  questions: shallowReactive(new Set<Question>()),
  notices: shallowReactive(new Set<Notice>()),
})
const states = new WeakMap<Page, ReturnType<typeof begin>>()

/** All that the app remembers about an open page: `stateOf(page).sending = true`. It goes when the page goes. */
export function stateOf(page: Page) {
  const state = states.get(page) ?? begin()
  states.set(page, state)
  return state
}
