import { addGuide, guideCollected, removeGuide } from '@/api/collects'
import type { WorkStep } from '@/api/workGuides'
import { useKeeping } from '@/composables/keeping'
import { useUser } from '@/composables/user'
import { open, systemDialog, usePage } from '@/platform'
import { same, type Id } from '@/util/records'
import { identity, LOGIN, loggedIn } from '@/util/session'

/** Which errands of a guide the user keeps, and the button that keeps the one that is shown. */
export function useCollect(guide: { name: string; cityname: () => string; steps: () => WorkStep[]; position: () => number }) {
  const page = usePage()
  const user = useUser()
  const positionOf = (id: Id) => guide.steps().findIndex(step => same(step.id, id))
  const fieldsOf = (id: Id) => ({ name: guide.name, title: guide.steps()[positionOf(id)]!.name, cityname: guide.cityname() })

  async function toLogin() {
    if (await page.live(systemDialog({ title: '请登录', content: '当前用户未登录，请登录' }))) void open(LOGIN)
  }

  return useKeeping({
    user: () => user.value,
    id: () => guide.steps()[guide.position()]?.id,
    ids: () => guide.steps().map(({ id }) => id),
    may: () => loggedIn() || void toLogin(),
    check: id => guideCollected(fieldsOf(id)),
    add: id => addGuide({ ...fieldsOf(id), chouse: positionOf(id), title_id: id }),
    remove: async (_, kept) => removeGuide(await kept(), identity()),
    words: ['收藏成功，可在我的-我的收藏中查看', '取消收藏'],
  })
}
