import type { MessengerProfile } from '@/platform'
import type { SessionIds } from '@/util/otherServices'
import { mustRecord, same } from '@/util/records'
import { ask, askUserCentre, ifRefused, outcomeOf } from './ask'
import { seeker } from './seeker'

/** The user's ids in the messenger. `sessionKey` decrypts what the messenger has encrypted: never store it on the phone. */
export interface MessengerIds {
  openid: string
  sessionKey: string
  unionid: string
}

const BUSINESS = 'zp1'

export async function messengerIds(code: string): Promise<MessengerIds> {
  const { data } = await askUserCentre('ucenter/api/v1/login/xcxLogin', { busiCode: BUSINESS, code })
  return mustRecord(data, { openid: '', sessionKey: '', unionid: '' })
}

/** Opens a session for the user of the messenger; `undefined` if the user centre gives none. */
export async function messengerSession({ openid, sessionKey, unionid }: MessengerIds, { encryptedData, iv }: MessengerProfile) {
  const fields = { action: 'userInfo', session_key: sessionKey, openid, unionid, encryptedData, iv, busiCode: BUSINESS }
  const { data } = await askUserCentre('ucenter/api/v1/login/xcxUserInfo', fields)
  return data?.token ? (data as SessionIds) : undefined
}

/** Whether the account has a phone number. */
export const hasPhone = async () =>
  same((await ask('user.php', { action: 'is_store_phone', ...seeker(), t: Date.now() }, 'GET')).data?.is_phone, 1)

/** Stores the phone number for a code of the messenger. The service accepts codes only from this version of the mini program. */
export const storePhone = (code: string) =>
  outcomeOf(ask('user.php', { platform: 'wx', version: '22.07.07', action: 'store_phone', code, user_id: seeker().user_id, type: 'job' }))

/** Tells the user centre to bind the phone number that the main API has stored, if no number is bound yet. */
export async function bindStoredPhone() {
  const reply = await askUserCentre('ucenter/api/v1/user/bindStatus').catch(ifRefused(undefined))
  if (!same(reply?.data?.binded, 1)) await askUserCentre('ucenter/api/v1/user/mobileBind', { uid: seeker().user_id })
}
