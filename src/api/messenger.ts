import type { MessengerProfile } from '@/platform'
import { request3, type SessionIds } from '@/util/otherServices'
import { recordOf, same, type Id } from '@/util/records'
import { bodyOf, request } from '@/util/request'
import { seeker } from './seeker'

/** How the user centre knows somebody's messenger. `sessionKey` opens what the messenger encrypts, and never stays on the phone. */
export interface MessengerIds {
  openid: string
  sessionKey: string
  unionid: string
}

const BUSINESS = 'zp1'

export async function messengerIds(code: string): Promise<MessengerIds> {
  const reply = bodyOf(await request3('ucenter/api/v1/login/xcxLogin', { busiCode: BUSINESS, code }))
  return recordOf(reply?.data, { openid: '', sessionKey: '', unionid: '' })
}

/** A session for whoever the messenger knows; nothing where it is refused. */
export async function messengerSession(
  { openid, sessionKey, unionid }: MessengerIds,
  { encryptedData, iv }: MessengerProfile,
): Promise<SessionIds | undefined> {
  const fields = { action: 'userInfo', session_key: sessionKey, openid, unionid, encryptedData, iv, busiCode: BUSINESS }
  const reply = bodyOf(await request3<SessionIds>('ucenter/api/v1/login/xcxUserInfo', fields))
  return same(reply?.code, 100000) && reply.data?.token ? reply.data : undefined
}

/** Whether the account has a phone number. */
export async function hasPhone() {
  const { state, data } = bodyOf(await request('user.php', { action: 'is_store_phone', ...seeker(), t: Date.now() }, 'GET'))
  return same(state, 1) && same(data?.is_phone, 1)
}

/** Keeps the number for which the messenger has given a code. The service takes such codes from the mini program of this version only. */
export const storePhone = async (code: string) =>
  bodyOf(
    await request('user.php', { platform: 'wx', version: '22.07.07', action: 'store_phone', code, user_id: seeker().user_id, type: 'job' }),
  )

/** Has the user centre bind the number that the main API knows, where it has none. */
export async function bindStoredPhone() {
  const { code, data } = bodyOf(await request3<{ binded?: Id }>('ucenter/api/v1/user/bindStatus'))
  if (!same(code, 100000) || !same(data?.binded, 1)) await request3('ucenter/api/v1/user/mobileBind', { uid: seeker().user_id })
}
