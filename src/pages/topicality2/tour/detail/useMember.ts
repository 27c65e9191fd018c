import { reactive, watch, type Ref } from 'vue'
import { boundPhone } from '@/api/account'
import { benefitResult, type BenefitDetail } from '@/api/benefits'
import { onShow, storage, systemDialog, usePage } from '@/platform'
import { same } from '@/util/records'
import { clearSession } from '@/util/session'
import { hasResult, type Member } from './foot'

/** Adds to a list on the phone what it lacks; answers whether it did. */
export function keepOnce(key: 'stringsCache' | 'fuliCode', value: string) {
  const kept: unknown[] = storage.getList(key)
  const isNew = !kept.some(other => same(other, value))
  if (isNew) storage.set(key, [...kept, value] as string[])
  return isNew
}

/** What a benefit's page knows of its reader: who is signed in, whether they have joined, and how the draw went. */
export function useMember(benefit: Ref<BenefitDetail | null | undefined>) {
  const page = usePage()
  const member = reactive<Member & { phone: string; code: string }>({ isLogin: false, joined: false, waiting: false, phone: '', code: '' })
  let answered = false

  async function findPhone() {
    const token = storage.get('token')
    const phone = await page.live(boundPhone()).catch(() => null)
    if (phone === null || storage.get('token') !== token) return
    if (phone) return void (member.phone = phone)
    clearSession()
    member.isLogin = false
  }

  function take({ code, result }: Awaited<ReturnType<typeof benefitResult>>) {
    answered = Boolean(code) && !same(code, 100006) // whoever signs in again asks again
    if (!same(code, 100000) || !result.lottery) return
    member.joined = true
    member.lottery = result.lottery === 'YES' ? 'won' : 'lost'
    if (member.lottery === 'lost') return
    member.code = result.code
    if (keepOnce('fuliCode', result.code) && result.alert)
      void systemDialog({ title: '温馨提示', content: result.alert, confirmText: '我知道了', showCancel: false })
  }

  /** Asks once for the result, as soon as there may be one and somebody is signed in. */
  async function findResult() {
    const { value } = benefit
    if (!value || answered || member.waiting || !member.isLogin || !hasResult(value)) return
    member.waiting = true
    const reply = await page.live(benefitResult(value.id)).catch(() => undefined)
    member.waiting = false
    if (reply) take(reply)
  }

  onShow(() => {
    member.isLogin = Boolean(storage.get('uid') && storage.get('isAuth_phone'))
    if (member.isLogin) void findPhone()
    void findResult()
  })
  watch(benefit, value => {
    if (value && storage.getList('stringsCache').some(id => same(id, value.id))) member.joined = true
    void findResult()
  })
  return { member, findPhone }
}
