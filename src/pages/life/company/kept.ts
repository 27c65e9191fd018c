import { computed, ref } from 'vue'
import { dropCompany, isCompanyKept, keepCompany } from '@/api/companies'
import { useSend, wasDone } from '@/composables/page'
import { needed, useReply } from '@/composables/reply'
import { ensureLogin, useSeeker } from '@/composables/seeker'
import { toast } from '@/platform'

/** Whether the seeker keeps a company, and the star that changes it. */
export function useKeptCompany(id: () => string) {
  const me = useSeeker()
  const send = useSend()
  const kept = useReply(
    () => [id(), me.id] as const,
    async ([id, user]) => Boolean(user) && isCompanyKept(id),
  )
  void kept.ask()

  /** Strangers sign in over the page. */
  const asksLogin = ref(false)

  async function collect() {
    if (!me.id) return void (asksLogin.value = true)
    const seen = kept.data.value
    if (!(await send(ensureLogin))) return
    const before = await send(() => needed(kept))
    if (before === undefined || (before && !seen)) return // the tap came before that was known
    if (!wasDone(await send(() => (before ? dropCompany : keepCompany)(id())))) return
    kept.data.value = !before
    toast(before ? '已取消收藏' : '收藏成功')
  }
  /** Whoever has signed in for the star keeps the company. */
  async function keepNow() {
    if ((await send(() => needed(kept))) === false) await collect()
  }
  return { isCollect: computed(() => Boolean(kept.data.value)), collect, asksLogin, keepNow }
}
