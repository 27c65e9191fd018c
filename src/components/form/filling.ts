import { computed, nextTick, ref, watch } from 'vue'
import { useLeave } from '@/composables/page'
import { useReply } from '@/composables/reply'
import { lead, onBackPress, onShow, storage, toast, usePage, type Page } from '@/platform'
import { agrees } from '@/util/modal'
import { getUrl } from '@/util/request'
import { keepInput } from '@/util/session'

/** What marks the input of a page as kept. */
const settlers = new WeakMap<Page, () => void>()

interface InputOptions {
  /** When going back needs a yes, if not exactly where something has changed. */
  asks?: (changed: boolean) => boolean
}

/**
 * What somebody has typed or chosen on the page; a page has one. It doesn't get lost: going back from a changed form needs a yes,
 * and a session that ends leaves the form where it is. `settle()` marks what stands there as kept, after a save for example;
 * `useFormRecord` does so by itself. `leave()` goes back without a question.
 */
export function useInput(read: () => unknown, { asks = changed => changed }: InputOptions = {}) {
  const page = usePage()
  const leave = useLeave()
  const written = () => JSON.stringify(read())
  const kept = ref(written())
  const changed = () => written() !== kept.value
  const settle = () => void (kept.value = written())

  // Whoever writes for long finds a host that is known to answer.
  page.every(30_000, () => page.showing && changed() && void getUrl())

  settlers.set(page, settle)
  keepInput(changed)
  onBackPress(() => {
    if (!asks(changed())) return
    const question = { concent: '是否确认退出，退出内容将不会保存？', confirmVal: '确定', cancelVal: '取消' }
    void agrees(question).then(yes => void (yes && leave()))
    return true
  })
  return { changed: computed(changed), settle, leave }
}

/**
 * The record that a form begins with, for an `<Awaited>` around its rows: nobody can type before `fill` has had it. It is asked
 * anew only for somebody else; whoever signs in again finds the form as it was.
 */
export function useFormRecord<T>(ask: () => Promise<T>, fill: (record: T) => void) {
  const page = usePage()
  let owner = String(storage.get('user_id'))
  const changes = ref(0)
  onShow(() => {
    const now = String(storage.get('user_id'))
    if (owner && now && now !== owner) changes.value++
    owner = now || owner // whoever signs in on the form has filled it
  })
  const follow = (record: T) => {
    fill(record)
    settlers.get(page)?.()
    void nextTick(() => settlers.get(page)?.()) // fields may cut what is too long
  }
  const record = useReply(() => changes.value, ask, { follow })
  void record.ask()
  return record
}

/**
 * The fields that a form needs, by their names. `complete()` marks those without an answer and leads to the first;
 * `lacks(name)` tells a row whether it is marked, until it has been filled. A text of blanks is none.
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
