import { nextTick, ref, watch } from 'vue'
import { useLeave } from '@/composables/page'
import { useReply } from '@/composables/reply'
import { onBackPress, onShow, storage, toast, usePage } from '@/platform'
import { showModal } from '@/util/modal'
import { keepInput } from '@/util/session'

/**
 * The record that a form begins with, for an `<Awaited>` around its rows: nobody can type before `fill` has had it. It is asked
 * anew only for somebody else; whoever signs in again finds the form as it was.
 */
export function useFormRecord<T>(ask: () => Promise<T>, fill: (record: T) => void) {
  let owner = String(storage.get('user_id'))
  const changes = ref(0)
  onShow(() => {
    const now = String(storage.get('user_id'))
    if (owner && now && now !== owner) changes.value++
    owner = now || owner // whoever signs in on the form has filled it
  })
  const record = useReply(() => changes.value, ask)
  watch(record.data, value => value !== undefined && fill(value), { flush: 'sync' })
  void record.ask()
  return record
}

/**
 * The fields that a form needs, by their names. `complete()` marks those without an answer and brings the first into view;
 * `lacks(name)` tells a row whether it is marked, until it has been filled.
 */
export function useRequired(needed: () => Record<string, unknown>) {
  const page = usePage()
  const checked = ref(false)
  const isEmpty = (value: unknown) => value === '' || value === undefined || value === null
  const lacks = (name: string) => {
    const fields = needed()
    return checked.value && name in fields && isEmpty(fields[name])
  }

  function complete() {
    checked.value = true
    if (!Object.values(needed()).some(isEmpty)) return true
    void nextTick(() => page.scroller?.querySelector('.form-row.lacks')?.scrollIntoView({ block: 'center', behavior: 'smooth' }))
    return false
  }
  return { lacks, complete }
}

/** Asks before input gets lost: as long as `holds()`, going back needs a yes. The function that it gives leaves without a question. */
export function useExitQuestion(holds: () => boolean) {
  const leave = useLeave()
  keepInput(holds)
  onBackPress(() => {
    if (!holds()) return
    showModal({ concent: '是否确认退出，退出内容将不会保存？', confirmVal: '确定', cancelVal: '取消' }).then(
      () => leave(),
      () => {},
    )
    return true
  })
  return leave
}

/** What the pickers of a form offer: asked for again until it has come. */
export function useOptions<T>(ask: () => Promise<T>) {
  const page = usePage()
  const options = useReply(ask)
  watch(options.error, reason => reason !== undefined && void page.after(3000, () => void options.ask()))
  void options.ask()
  return options.data
}

/** Cuts what is typed or pasted beyond a field's length, and says so. */
export function useLongest<K extends string>(form: Record<K, string>, name: K, most: number, words: string, duration = 3000) {
  const cut = (text: string) => {
    if (text.length <= most) return
    toast(words, { duration })
    form[name] = text.slice(0, most)
  }
  // The field has to show the long text once, else it doesn't notice the short one.
  watch(() => form[name], cut, { flush: 'post' })
}
