import { ref, shallowRef } from 'vue'
import { usePage } from '@/platform'
import type { Step } from '@/util/install'
import { same } from '@/util/records'

/** For pages that offer updates: `isNew` says whether there is one, `step` shows the progress of an installation. */
export function useUpdate() {
  const page = usePage()
  const isNew = ref(false)
  const step = shallowRef<Step>()
  const rules = () => page.live(import('./update'))

  /** Looks for an update, but doesn't offer it. */
  async function look() {
    const { checkUpdate } = await rules()
    const update = await page.live(checkUpdate())
    if (update) isNew.value = same(update.upDated, 1) || same(update.upDated, 2)
    return update
  }

  /** Looks for an update with `ask`, and offers it. Gives whether there is one, or `undefined` if the services don't answer. */
  async function check(ask = look) {
    const update = await ask()
    if (!update) return
    const { offerUpdate } = await rules()
    await page.shown()
    return offerUpdate(update, now => (step.value = now))
  }

  /** The same for a page that offers updates without a tap. If the user has answered, it doesn't ask again before the next start. */
  const remind = () =>
    check(async () => {
      const update = await look()
      const { isAnswered } = await rules()
      return update && !isAnswered(update) ? update : undefined
    })
  return { isNew, step, look, check, remind }
}
