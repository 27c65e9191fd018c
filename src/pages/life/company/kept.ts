import { ref } from 'vue'
import { dropCompany, isCompanyKept, keepCompany } from '@/api/companies'
import { useKeeping } from '@/composables/keeping'
import { ensureLogin, useSeeker } from '@/composables/seeker'
import { useSend } from '@/composables/send'

/** The star that keeps a company. */
export function useKeptCompany(id: () => string) {
  const me = useSeeker()
  const send = useSend()
  /** Opens the login over the page. */
  const asksLogin = ref(false)
  const { kept, toggle } = useKeeping({
    user: () => me.id,
    thing: id,
    may: () => (me.id ? send(ensureLogin) : void (asksLogin.value = true)),
    check: isCompanyKept,
    add: keepCompany,
    remove: dropCompany,
    words: ['收藏成功', '已取消收藏'],
  })
  /** Keeps the company after the login that a tap on the star has opened. */
  const keep = () => kept.value || toggle()
  return { kept, toggle, asksLogin, keep }
}
