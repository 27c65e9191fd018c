import { reactive, watch, type Ref } from 'vue'
import { boundPhone } from '@/api/account'
import { benefitResult, type BenefitDetail } from '@/api/benefits'
import { useReply } from '@/composables/reply'
import { onShow, storage, systemDialog } from '@/platform'
import { same, type Id } from '@/util/records'
import { clearSession } from '@/util/session'
import { hasEnded } from '../components/member'
import { hasResult, type Member } from './foot'

/** Adds a value to a list on the phone, unless the list has it. Returns whether the value was new. */
function keepOnce(key: 'stringsCache' | 'fuliCode', value: string) {
  const kept: unknown[] = storage.getList(key)
  const isNew = !kept.some(other => same(other, value))
  if (isNew) storage.set(key, [...kept, value] as string[])
  return isNew
}

/** The phone stores which user takes part in which benefit. */
const joinedAs = (id: Id) => `${storage.get('uid')}/${id}`
export const rememberJoined = (id: Id) => keepOnce('stringsCache', joinedAs(id))

const STRANGER = { isLogin: false, joined: false, lottery: undefined, phone: '', code: '' }

/**
 * What a benefit's page knows about its user: whether they are signed in, whether they take part, and the result of the draw, which
 * `result` loads.
 */
export function useMember(benefit: Ref<BenefitDetail | null | undefined>) {
  const member = reactive<Member & { phone: string; code: string }>({ ...STRANGER })
  let uid = storage.get('uid')

  function signOut() {
    clearSession()
    member.isLogin = false
  }

  const bound = useReply(async () => ({ token: storage.get('token'), phone: await boundPhone() }), {
    follow({ token, phone }) {
      if (storage.get('token') !== token) return
      if (phone) member.phone = phone
      else signOut()
    },
  })

  let answered = false
  const result = useReply(async () => ({ token: storage.get('token'), ...(await benefitResult(benefit.value!.id)) }), {
    follow({ token, code, result }) {
      if (storage.get('token') !== token) return
      if (hasEnded(code)) return signOut()
      answered = true
      if (!same(code, 100000) || !result.lottery) return
      member.joined = true
      member.lottery = result.lottery === 'YES' ? 'won' : 'lost'
      if (member.lottery === 'lost') return
      member.code = result.code
      if (keepOnce('fuliCode', result.code) && result.alert)
        void systemDialog({ title: '温馨提示', content: result.alert, confirmText: '我知道了', showCancel: false })
    },
  })

  /** Loads the result once, as soon as there may be one and the user is signed in. */
  function lookUp() {
    const { value } = benefit
    if (!value || !member.isLogin) return
    if (storage.getList('stringsCache').includes(joinedAs(value.id))) member.joined = true
    if (hasResult(value) && !answered) result.renew()
  }

  onShow(() => {
    if (!same(uid, storage.get('uid'))) {
      uid = storage.get('uid')
      Object.assign(member, STRANGER)
      answered = false
    }
    member.isLogin = Boolean(uid && storage.get('isAuth_phone'))
    if (member.isLogin) void bound.ask()
    lookUp()
  })
  watch(benefit, lookUp)
  /** Taking part has failed for an unknown reason. This checks the session and the phone number. */
  const refused = (code: string) => (hasEnded(code) ? signOut() : bound.ask())
  return { member, findPhone: bound.ask, refused, result }
}
