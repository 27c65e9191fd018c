import { randomUUID } from 'node:crypto'
import { settings } from '../../src/app/settings.ts'
import type { SessionIds } from '../../src/util/otherServices.ts'
import { isMobile } from '../../src/util/text.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, refused, type Answers, type AppRequest } from '../answer.ts'
import { leaveMarket } from '../jobs/postings.ts'
import { keep } from '../state.ts'
import { signIn, signOff, userWith, withSession, type User } from '../users.ts'
import { removePosts } from './posts.ts'

const USER_CENTRE = '/ucenter/api/v1'
const PLATFORM = new URL(settings.affairsPlatform).pathname

const done = (data: unknown) => ({ code: 100000, message: '成功', data })
const failed = (message: string) => ({ code: 100001, message, data: {} })

const begin = (openid: unknown) => {
  if (!openid) return failed('登录失败，请稍后再试')
  const { token, ptoken, uid, puid } = signIn(String(openid))
  return done({ token, ptoken, uid, puid } satisfies SessionIds)
}

/** The requests to the user centre and to the affairs platform have their session in a header. */
const inUserCentre =
  (answer: (user: User, fields: AppRequest['fields']) => unknown): Answers[string] =>
  (fields, { headers: { ptoken, token } }) => {
    const user = userWith({ ptoken, token })
    return user ? answer(user, fields) : failed('登录已过期，请重新登录')
  }

const onPlatform =
  (answer: (user: User) => unknown): Answers[string] =>
  (_, { headers }) => {
    const user = userWith({ vtlToken: headers.authorization?.replace('Bearer ', '') })
    return user ? { code: 0, data: answer(user) } : { code: 100006, data: {} }
  }

const openIdOf = (userInfo: string) => {
  try {
    return String(JSON.parse(userInfo).openId)
  } catch {
    return ''
  }
}

const goods = [
  { goods_id: 31, goods_name: '居住证签注代办', price: '39.00' },
  { goods_id: 32, goods_name: '积分入户材料预审', price: '99.00' },
  { goods_id: 33, goods_name: '公积金提取一对一指导', price: '29.00' },
]

/**
 * The telephone numbers that users have confirmed with a code, by the `user_id` that `h5_login` has returned. This id is random, because
 * everybody who knows it can read the number.
 */
const confirmed = keep('confirmed numbers', () => new Map<string, string>())
/** The month in which each user last changed the number. */
const changed = keep('changed numbers', () => new Map<number, string>())

export const account: Answers = {
  [`${USER_CENTRE}/login/appLogin`]: ({ openId }) => begin(openId),
  [`${USER_CENTRE}/login/xcxLogin`]: ({ code }) => done({ openid: `o-${code}`, sessionKey: `k-${code}`, unionid: `u-${code}` }),
  [`${USER_CENTRE}/login/xcxUserInfo`]: ({ openid }) => begin(openid),
  [`${USER_CENTRE}/user/bindStatus`]: inUserCentre(({ mobile }) => done({ binded: Number(Boolean(mobile)), mobile })),
  [`${USER_CENTRE}/user/mobileBind`]: inUserCentre((user, { phone }) => {
    if (!isMobile(String(phone))) return failed('手机号无效')
    user.mobile = String(phone)
    return done({})
  }),
  // `uid` is from `h5_login`: the number that was confirmed there becomes the user's number.
  [`${USER_CENTRE}/user/h5MobileChange`]: inUserCentre((user, { uid }) => {
    const mobile = confirmed.now.get(String(uid))
    if (!mobile) return { code: 200301, message: '待绑定的h5手机号无效', data: {} }
    if (mobile === user.mobile) return { code: 200303, message: '不能与原手机号一样', data: {} }
    const month = timestamp(Date.now() / 1000, 'Y-M')
    if (changed.now.get(user.uid) === month) return { code: 200300, message: '修改频率过高', data: {} }
    changed.now.set(user.uid, month)
    user.mobile = mobile
    return done({})
  }),
  'user.php is_store_phone': withSession(({ mobile }) => ok({ is_phone: Number(Boolean(mobile)) })),
  // The simulated phone sends the number itself as the code. The request has no session, so it can't replace the number of another user.
  'user.php store_phone': ({ user_id, code }) => {
    const user = userWith({ uid: user_id })
    if (!user || !isMobile(String(code)) || ![code, ''].includes(user.mobile)) return refused('手机授权失败,请重试')
    user.mobile = String(code)
    return ok([])
  },

  'user.php send_code': ({ mobile }) => (isMobile(String(mobile)) ? ok([], '验证码已发送') : refused('手机号无效')),
  // Nobody gets a text message here, so every code is right, except for this one.
  'user.php h5_login': ({ mobile, yzm }) => {
    if (yzm === '000000' || !isMobile(String(mobile))) return refused('验证码错误或已过期')
    const user_id = randomUUID()
    confirmed.now.set(user_id, String(mobile))
    return ok({ user_id })
  },
  'user.php logout': withSession(user => {
    leaveMarket(user)
    removePosts(user)
    signOff(user)
    return ok([], '账号已注销')
  }),
  'user.php applogin': ({ userInfo }) => ok({ user_id: signIn(openIdOf(userInfo)).uid }),
  'user.php applelogin': ({ userInfo }) => {
    const { uid, token } = signIn(openIdOf(userInfo))
    return ok({ user_id: uid, token })
  },

  '/qmr/': () => ({ code: 0, message: 'SUCCESS', data: [] }),

  [`${PLATFORM}/common/convertToken`]: (_, { headers: { ptoken } }) => {
    const user = userWith({ ptoken })
    return user ? { code: 0, data: { token: user.vtlToken, customer_id: user.puid } } : { code: 100006, data: {} }
  },
  [`${PLATFORM}/order/orderList`]: onPlatform(() => ({
    total: 2,
    data: goods.slice(0, 2).map(({ goods_name, price }) => ({ order_product: [{ goods_name }], ys_amount: price })),
  })),
  [`${PLATFORM}/user/goods`]: onPlatform(() => goods),
}
