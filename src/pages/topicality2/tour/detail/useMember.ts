import { reactive, watch, type Ref } from 'vue'
import { boundPhone } from '@/api/account'
import { benefitResult, type BenefitDetail } from '@/api/benefits'
import { useReply } from '@/composables/reply'
import { onShow, storage, systemDialog } from '@/platform'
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

/** What a benefit's page knows of its reader: who is signed in, whether they have joined, and how the draw went, which `result` asks. */
export function useMember(benefit: Ref<BenefitDetail | null | undefined>) {
  const member = reactive<Member & { phone: string; code: string }>({ isLogin: false, joined: false, phone: '', code: '' })

  const bound = useReply(async () => ({ token: storage.get('token'), phone: await boundPhone() }), {
    follow({ token, phone }) {
      if (storage.get('token') !== token) return
      if (phone) return void (member.phone = phone)
      clearSession()
      member.isLogin = false
    },
  })

  let answered = false
  const result = useReply(() => benefitResult(benefit.value!.id), {
    follow({ code, result }) {
      answered = !same(code, 100006) // whoever signs in again asks again
      if (!same(code, 100000) || !result.lottery) return
      member.joined = true
      member.lottery = result.lottery === 'YES' ? 'won' : 'lost'
      if (member.lottery === 'lost') return
      member.code = result.code
      if (keepOnce('fuliCode', result.code) && result.alert)
        void systemDialog({ title: '温馨提示', content: result.alert, confirmText: '我知道了', showCancel: false })
    },
  })
  /** Asks once for the result, as soon as there may be one and somebody is signed in. */
  function findResult() {
    const { value } = benefit
    if (value && member.isLogin && hasResult(value) && !answered) result.renew()
  }

  onShow(() => {
    member.isLogin = Boolean(storage.get('uid') && storage.get('isAuth_phone'))
    if (member.isLogin) void bound.ask()
    findResult()
  })
  watch(benefit, value => {
    if (value && storage.getList('stringsCache').some(id => same(id, value.id))) member.joined = true
    findResult()
  })
  return { member, findPhone: bound.ask, result }
}
