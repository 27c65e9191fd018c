import { storage, type SignInResult } from '@/platform'
import { request3, requestVTL } from '@/util/otherServices'
import { mustList, recordOf, same, type Id } from '@/util/records'
import type { Envelope } from '@/util/request'
import { answerOf, ask, askPosts, askUserCentre, codedOutcome, outcomeOf, Refusal, type Outcome } from './ask'
import { verified } from './lost'

type UserInfo = SignInResult['userInfo']

const saysCode = ({ code }: { code?: unknown }) => Boolean(code)

/** The phone number of the account: empty if it has none, `undefined` without a session. Throws if the user centre can't tell. */
export async function boundPhone(): Promise<string | undefined> {
  const { code, data } = await answerOf(request3('ucenter/api/v1/user/bindStatus'), saysCode)
  return same(code, 100000) ? recordOf(data, { mobile: '' }).mobile : undefined
}

const isBound = async (phone: string) => (await boundPhone()) === phone

export const sendPhoneCode = (mobile: string) => outcomeOf(ask('user.php', { action: 'send_code', mobile }, 'GET'))

/** Checks the code that a phone number has received. Returns the id that `bindPhone` and `changePhone` need for this number. */
export async function confirmPhone(mobile: string, yzm: string) {
  const body = await ask('user.php', { action: 'h5_login', mobile, yzm })
  const { user_id } = recordOf(body.data, { user_id: '' })
  if (!user_id) throw new Refusal(body.message, body)
  return user_id
}

/** Binds a confirmed phone number to the account. */
export const bindPhone = verified(
  (phone: string, uid: Id) => outcomeOf(askUserCentre('ucenter/api/v1/user/mobileBind', { phone, uid }), () => true),
  isBound,
)

/** Replaces the account's phone number by a confirmed one. */
export const changePhone = verified(
  (_phone: string, uid: Id) => codedOutcome(answerOf(request3('ucenter/api/v1/user/h5MobileChange', { uid }), saysCode)),
  isBound,
)

/** Sends the user's name and picture to the posts service, which shows them beside posts. */
export const tellPosts = ({ openId, avatarUrl, nickName }: UserInfo) =>
  askPosts('user/info', { openid: openId, avatar: avatarUrl, nickname: nickName }, 'PUT')

/** The token of the session in which closing the account got no answer. The session was valid before. */
let unheard: string | undefined

/** Closes the account for good. This also ends the session. So after a lost answer, an ended session proves that it is closed. */
export async function closeAccount(): Promise<Outcome> {
  const token = String(storage.get('token'))
  const isGood = () => boundPhone().then(phone => phone !== undefined)
  const wasGood = await isGood().catch(() => undefined)
  if (wasGood === false && unheard === token) return { done: true, message: '' }
  const outcome = await outcomeOf(ask('user.php', { action: 'logout' }, 'GET', true))
  if (!outcome.unsure) unheard = undefined
  else if (wasGood) unheard = token
  const isGone = unheard === token && !(await isGood().catch(() => true))
  return isGone ? { done: true, message: '' } : outcome
}

const signIn = (action: string, userInfo: UserInfo) => ask('user.php', { action, userInfo: JSON.stringify(userInfo) })

/** The main API's own sign-ins; only the developers' page uses them. */
export const applogin = (userInfo: UserInfo): Promise<Envelope<{ user_id: Id } | undefined>> => signIn('applogin', userInfo)
export const applelogin = (userInfo: UserInfo): Promise<Envelope<{ user_id: Id; token: string } | undefined>> =>
  signIn('applelogin', userInfo)

/** An order of the user on the affairs platform. */
export interface AffairsOrder {
  order_product: { goods_name: string }[]
  ys_amount: Id
}

export async function affairsOrders() {
  const asked = requestVTL('/order/orderList', 'POST', { id: storage.get('vtl_userid'), order_state: 0, page: 1, limit: 10 })
  const { data } = await answerOf(asked, ({ code }) => same(code, 0))
  return mustList<AffairsOrder>(data?.data, { order_product: [{ goods_name: '' }], ys_amount: '' })
}
