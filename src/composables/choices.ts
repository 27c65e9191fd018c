import { unref, watch, type MaybeRef, type Ref } from 'vue'
import { toast, usePage } from '@/platform'
import { stateOf } from '@/util/pageState'
import { isRefused } from '@/util/session'
import type { Answer } from './reply'

/** A list to choose from, or the answer of `useReply` that brings it. */
export type ListOrAnswer<T> = T[] | (Answer<T[]> & { loading: MaybeRef<boolean> })

/** The list itself; `undefined` until it has come. */
export const choicesIn = <T>(choices: ListOrAnswer<T>): T[] | undefined => (Array.isArray(choices) ? choices : unref(choices.data))

/**
 * For a layer, such as a picker, whose choices come from a service. If the list is missing when the layer opens, it is asked for
 * again. If that fails, too, the layer closes with a toast. `lacks` tells whether the list is missing.
 */
export function useChoices(show: Ref<boolean>, choices: () => ListOrAnswer<unknown>, lacks = () => !choicesIn(choices())?.length) {
  /** The answer, if it has failed and the layer is open. */
  function failed() {
    const given = choices()
    return show.value && !Array.isArray(given) && !unref(given.loading) && lacks() ? given : undefined
  }
  const page = usePage()
  async function askAgain() {
    stateOf(page).sending = true // opens the login page at every tap, if the list needs a login
    await failed()?.ask()
    stateOf(page).sending = false
  }
  watch(show, open => void (open && askAgain()), { immediate: true })
  watch(
    () => {
      const given = choices()
      return Array.isArray(given) || unref(given.loading)
    },
    () => {
      if (!failed()) return
      show.value = false
      if (!isRefused(page)) toast('列表没有打开，请再试一次')
    },
  )
}
