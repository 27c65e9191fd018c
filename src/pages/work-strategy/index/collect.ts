import { ref, watch } from 'vue'
import { addGuide, guideCollected, removeGuide } from '@/api/collects'
import type { WorkStep } from '@/api/workGuides'
import { useSend } from '@/composables/page'
import { onShow, open, systemDialog, toast, usePage } from '@/platform'
import type { Id } from '@/util/records'
import { identity, LOGIN, loggedIn } from '@/util/session'

/** Which errands of a guide the user keeps, and the button that keeps the one that is shown. */
export function useCollect(guide: { name: string; cityname: () => string; steps: () => WorkStep[]; position: () => number }) {
  const page = usePage()
  const send = useSend()
  /** The favourites by the errand's id. */
  const kept = ref<Record<Id, Id | undefined>>({})

  const fieldsOf = ({ name: title }: WorkStep) => ({ name: guide.name, title, cityname: guide.cityname() })
  async function check(step: WorkStep) {
    const id = await page.live(guideCollected(fieldsOf(step))).catch(() => undefined)
    if (guide.steps().includes(step)) kept.value[step.id] = id
  }
  function checkAll() {
    kept.value = {}
    for (const step of guide.steps()) void check(step)
  }
  watch(guide.steps, checkAll)

  let known = loggedIn()
  onShow(() => {
    if (known !== loggedIn()) checkAll()
    known = loggedIn()
  })

  async function collect() {
    if (!loggedIn()) {
      if (await page.live(systemDialog({ title: '请登录', content: '当前用户未登录，请登录' }))) void open(LOGIN)
      return
    }
    const step = guide.steps()[guide.position()]
    if (!step) return
    const favourite = kept.value[step.id]
    if (favourite) {
      if (!(await send(() => removeGuide(favourite, identity())))) return
      kept.value[step.id] = undefined
      toast('取消收藏')
    } else {
      const added = await send(async () => {
        const done = await addGuide({ ...fieldsOf(step), chouse: guide.position(), title_id: step.id })
        if (done) await check(step) // tells the id of the new favourite, before another tap can add it again
        return done
      })
      if (added) toast('收藏成功，可在我的-我的收藏中查看')
    }
  }

  return { kept, collect }
}
