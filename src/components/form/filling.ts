import { computed, nextTick, ref, watch } from 'vue'
import { useLeave } from '@/composables/page'
import { useReply } from '@/composables/reply'
import { lead, onBackPress, onShow, toast, usePage } from '@/platform'
import { agreesToLoseInput } from '@/util/modal'
import { stateOf } from '@/util/pageState'
import { getUrl } from '@/util/request'
import { owner } from '@/util/session'

interface InputOptions {
  /** Whether to ask before the user goes back. Without it: if something has changed. */
  asks?: (changed: boolean) => boolean
}

/**
 * Protects what the user types or chooses on a page: `useInput(() => form)`, once for each page with a form. Going back from a
 * changed form needs a yes, and the form stays open when the session ends.
 * Call `settle()` after a save: the form then counts as unchanged. `leave()` goes back without a question.
 */
export function useInput(read: () => unknown, { asks = changed => changed }: InputOptions = {}) {
  const page = usePage()
  const leave = useLeave()
  const current = () => JSON.stringify(read())
  const saved = ref(current())
  const changed = () => current() !== saved.value
  const settle = () => void (saved.value = current())
  page.hasUnsavedInput = changed
  stateOf(page).markAsSaved = settle

  // Checks the host while the user types, so that saving needs no wait for it.
  page.every(30_000, () => page.showing && changed() && void getUrl())

  onBackPress(() => {
    if (!asks(changed())) return
    void agreesToLoseInput().then(yes => void (yes && leave()))
    return true
  })
  return { changed: computed(changed), settle, leave }
}

/**
 * Loads the record that a form begins with: `useFormRecord(() => profile(), record => Object.assign(form, record))`. Put the result
 * into an `<Awaited>` around the rows, so that the user can't type before the record is there.
 * It loads again only for another user. A user who signs in again finds the input unchanged.
 */
export function useFormRecord<T>(ask: () => Promise<T>, fill: (record: T) => void) {
  const page = usePage()
  const fillAndSettle = (record: T) => {
    fill(record)
    stateOf(page).markAsSaved()
    void nextTick(() => stateOf(page).markAsSaved()) // fields may cut a text that is too long
  }

  let before = owner()
  const ownerChanges = ref(0)
  onShow(() => {
    const user = owner()
    if (before && user && user !== before) ownerChanges.value++
    before = user || before // a form filled without a login belongs to the user who signs in on it
  })
  const record = useReply(() => ownerChanges.value, ask, { follow: fillAndSettle })
  void record.ask()
  return record
}

/**
 * Checks the required fields of a form: `const { lacks, complete } = useRequired(() => ({ name: form.name }))`.
 * `complete()` returns whether all are filled. If not, it marks the empty ones and leads to the first.
 * `lacks('name')` tells a row whether it is marked. Blanks alone don't fill a field.
 */
export function useRequired(needed: () => Record<string, unknown>) {
  const page = usePage()
  const checked = ref(false)
  const isEmpty = (value: unknown) => String(value ?? '').trim() === ''
  const lacks = (name: string) => {
    const fields = needed()
    return checked.value && name in fields && isEmpty(fields[name])
  }

  function complete() {
    checked.value = true
    if (!Object.values(needed()).some(isEmpty)) return true
    void nextTick(() => {
      const first = page.scroller?.querySelector<HTMLElement>('.form-row.lacks')
      first?.scrollIntoView({ block: 'center', behavior: 'smooth' })
      lead(first)
    })
    return false
  }
  return { lacks, complete }
}

/** Cuts a text that is longer than `most`, and shows `words` as a toast: `useLongest(form, 'name', 20, '姓名最多20个字')`. */
export function useLongest<K extends string>(form: Record<K, string>, name: K, most: number, words: string, duration = 3000) {
  const cut = (text: string) => {
    if (text.length <= most) return
    toast(words, { duration })
    form[name] = text.slice(0, most)
  }
  // The field must draw the long text first. Otherwise it doesn't notice the short one.
  watch(() => form[name], cut, { flush: 'post' })
}
