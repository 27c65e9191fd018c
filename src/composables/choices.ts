import { unref, watch, type MaybeRef, type Ref } from 'vue'
import { toast, usePage } from '@/platform'
import { isRefused, sending } from '@/util/session'
import type { Answer } from './reply'

/** What people choose from: a list, or the answer that brings it, as `useReply` has it. */
export type ListOrAnswer<T> = T[] | (Answer<T[]> & { loading: MaybeRef<boolean> })

/** The list itself; missing until it has come. */
export const choicesIn = <T>(choices: ListOrAnswer<T>): T[] | undefined => (Array.isArray(choices) ? choices : unref(choices.data))

/**
 * A layer over choices that a service gives. Whoever opens it without them asks for them again; when they don't come then,
 * either, it closes with a word. `lacks` tells whether there is nothing to choose from.
 */
export function useChoices(show: Ref<boolean>, choices: () => ListOrAnswer<unknown>, lacks = () => !choicesIn(choices())?.length) {
  /** The answer that has left an open layer without choices. */
  function failed() {
    const given = choices()
    return show.value && !Array.isArray(given) && !unref(given.loading) && lacks() ? given : undefined
  }
  const page = usePage()
  async function askAgain() {
    sending.add(page) // a stranger is led to the login at every tap
    await failed()?.ask()
    sending.delete(page)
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
