import { storage, type SignInResult } from '@/platform'
import { request3, requestQMR, requestVTL } from '@/util/otherServices'
import { listOf, recordOf, same, type Id } from '@/util/records'
import { bodyOf, request, type Envelope } from '@/util/request'

type UserInfo = SignInResult['userInfo']

/** The phone number bound to the account: empty without one, missing without a session. Fails when the user centre does not say. */
export async function boundPhone(): Promise<string | undefined> {
  const { status, data } = await request3<{ mobile?: string }>('ucenter/api/v1/user/bindStatus')
  if (status !== 200 || !data?.code) throw new Error('the user centre has no answer')
  return same(data.code, 100000) ? recordOf(data.data, { mobile: '' }).mobile : undefined
}

/** Has a code sent to a phone number. */
export const sendPhoneCode = async (mobile: string) => bodyOf(await request('user.php', { action: 'send_code', mobile }, 'GET'))

/** Shows by its code that a phone number is the user's own; `user_id` is what the user centre binds it by. */
export const confirmPhone = async (mobile: string, yzm: string) =>
  bodyOf(await request<Envelope<{ user_id: Id } | undefined>>('user.php', { action: 'h5_login', mobile, yzm }))

/** Binds a confirmed phone number to the account; answers whether it is bound now. */
export async function bindPhone(phone: string, uid: Id) {
  const reply = await request3('ucenter/api/v1/user/mobileBind', { phone, uid })
  return same(bodyOf(reply)?.code, 100000)
}

/** Moves the account to a confirmed phone number; gives the user centre's word on it. */
export const changePhone = async (uid: Id) => String(bodyOf(await request3('ucenter/api/v1/user/h5MobileChange', { uid }))?.code ?? '')

/** How the user is shown beside posts. */
export const tellPosts = ({ openId, avatarUrl, nickName }: UserInfo) =>
  requestQMR('user/info', { openid: openId, avatar: avatarUrl, nickname: nickName }, 'PUT')

/** Closes the account for good. */
export async function closeAccount() {
  const reply = await request('user.php', { action: 'logout' }, 'GET', true)
  return reply.data
}

const signIn = async <T>(action: string, userInfo: UserInfo) =>
  (await request<Envelope<T | undefined>>('user.php', { action, userInfo: JSON.stringify(userInfo) })).data

/** The main API's own sign-ins; only the developers' page uses them. */
export const applogin = (userInfo: UserInfo) => signIn<{ user_id: Id }>('applogin', userInfo)
export const applelogin = (userInfo: UserInfo) => signIn<{ user_id: Id; token: string }>('applelogin', userInfo)

/** What somebody has ordered on the affairs platform. */
export interface AffairsOrder {
  order_product: { goods_name: string }[]
  ys_amount: Id
}

export async function affairsOrders() {
  const reply = await requestVTL('/order/orderList', 'POST', { id: storage.get('vtl_userid'), order_state: 0, page: 1, limit: 10 })
  return listOf<AffairsOrder>(reply.data?.data?.data, { order_product: [{ goods_name: '' }], ys_amount: '' })
}
