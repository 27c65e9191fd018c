import { addGuide, guideCollected, removeGuide } from '@/api/collects'
import type { WorkStep } from '@/api/workGuides'
import { useKeeping } from '@/composables/keeping'
import { useUser } from '@/composables/user'
import { open, systemDialog, usePage } from '@/platform'
import { identity, LOGIN, loggedIn } from '@/util/session'

/** The star that keeps a case of a guide. It works for the case that is shown. */
export function useKeptCases(guide: { name: string; cityname: () => string; steps: () => WorkStep[]; position: () => number }) {
  const page = usePage()
  const user = useUser()
  const cases = () =>
    guide
      .steps()
      .map(({ id: title_id, name: title }, chouse) => ({ name: guide.name, title, cityname: guide.cityname(), chouse, title_id }))

  async function toLogin() {
    if (await page.live(systemDialog({ title: '请登录', content: '当前用户未登录，请登录' }))) void open(LOGIN)
  }

  return useKeeping({
    user: () => user.value,
    thing: () => cases()[guide.position()],
    things: cases,
    may: () => loggedIn() || void toLogin(),
    check: guideCollected,
    add: addGuide,
    remove: async (_, kept) => removeGuide(await kept(), identity()),
    words: ['收藏成功，可在我的-我的收藏中查看', '取消收藏'],
  })
}
