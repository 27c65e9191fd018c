import { ref, shallowRef } from 'vue'
import { usePage } from '@/platform'
import type { Step } from '@/util/install'
import { same } from '@/util/records'

/** Whether there is a newer app, the offer of it, and how far the installation of its package is. */
export function useUpdate() {
  const page = usePage()
  const isNew = ref(false)
  const step = shallowRef<Step>()
  const rules = () => page.live(import('./update'))

  /** Finds out without a word to the user. */
  async function look() {
    const { checkUpdate } = await rules()
    const update = await page.live(checkUpdate())
    if (update) isNew.value = same(update.upDated, 1) || same(update.upDated, 2)
    return update
  }

  /** Offers what is new; answers whether there was anything, or nothing when the services don't answer. `ask` looks for it. */
  async function check(ask = look) {
    const update = await ask()
    if (!update) return
    const { offerUpdate } = await rules()
    await page.shown()
    return offerUpdate(update, now => (step.value = now))
  }

  /** The same for a page that does so by itself: an answer holds until the next start. */
  const remind = () =>
    check(async () => {
      const update = await look()
      const { isAnswered } = await rules()
      return update && !isAnswered(update) ? update : undefined
    })
  return { isNew, step, look, check, remind }
}
