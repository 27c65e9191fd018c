import { computed } from 'vue'
import { addGuide, guideCollected, removeGuide } from '@/api/collects'
import type { WorkStep } from '@/api/workGuides'
import { useSend, wasDone } from '@/composables/page'
import { needed, useReply } from '@/composables/reply'
import { useUser } from '@/composables/user'
import { open, systemDialog, toast, usePage } from '@/platform'
import type { Id } from '@/util/records'
import { identity, LOGIN, loggedIn } from '@/util/session'

const KEPT = '收藏成功，可在我的-我的收藏中查看'

/**
 * Which errands of a guide the user keeps, and the button that keeps the one that is shown. A tap before that is known waits for
 * it, and only ever keeps the errand.
 */
export function useCollect(guide: { name: string; cityname: () => string; steps: () => WorkStep[]; position: () => number }) {
  const page = usePage()
  const send = useSend()
  const user = useUser()
  const fieldsOf = ({ name: title }: WorkStep) => ({ name: guide.name, title, cityname: guide.cityname() })

  /** The ids of the favourites by that of the errand; an empty one where it isn't kept. */
  const favourites = useReply(
    () => [user.value, guide.cityname(), guide.steps().map(({ id }) => id)],
    async (): Promise<Record<Id, Id>> =>
      Object.fromEntries(await Promise.all(guide.steps().map(async step => [step.id, await guideCollected(fieldsOf(step))]))),
  )
  void favourites.ask()

  const shown = () => guide.steps()[guide.position()]
  /** Missing until it is known. */
  const kept = computed(() => {
    const id = favourites.data.value?.[shown()?.id ?? '']
    return id === undefined ? undefined : id !== ''
  })

  async function collect() {
    if (!loggedIn()) {
      if (await page.live(systemDialog({ title: '请登录', content: '当前用户未登录，请登录' }))) void open(LOGIN)
      return
    }
    const step = shown()
    if (!step) return
    const seen = kept.value
    const favourite = (await send(() => needed(favourites)))?.[step.id]
    if (favourite === undefined) return
    if (favourite && !seen) toast(KEPT)
    else if (favourite) {
      if (!wasDone(await send(() => removeGuide(favourite, identity())))) return
      favourites.data.value = { ...favourites.data.value, [step.id]: '' }
      toast('取消收藏')
    } else {
      const added = await send(() => addGuide({ ...fieldsOf(step), chouse: guide.position(), title_id: step.id }))
      // Without an id the next tap asks first.
      if (added) favourites.data.value = added.id === undefined ? undefined : { ...favourites.data.value, [step.id]: added.id }
      if (wasDone(added)) toast(KEPT)
    }
  }

  return { kept, collect }
}
