import { shallowRef } from 'vue'
import { usePage } from '@/platform'
import type { Step } from '@/util/install'

/** Offers a newer app when there is one, and tells how far the installation of its package is. */
export function useUpdate() {
  const page = usePage()
  const step = shallowRef<Step>()

  async function check() {
    const { checkUpdate, offerUpdate } = await page.live(import('@/util/update'))
    const update = await page.live(checkUpdate())
    if (update) offerUpdate(update, now => (step.value = now))
  }
  return { check, step }
}
