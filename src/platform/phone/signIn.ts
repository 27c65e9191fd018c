import { SignInWithApple } from '@capacitor-community/apple-sign-in'
import { Capacitor } from '@capacitor/core'
import { send } from '../http'
import type { SignIn, SignInProvider, SignInResult } from '../services'
import { packageName } from '../web/runtime'
import { accounts } from './accounts'
import { randomId } from './id'
import { askWechat, hasWechat, orReturn } from './wechat'

/** The user's profile from WeChat, as our server sends it. */
interface Profile {
  openid?: string
  unionid?: string
  nickname?: string
  headimgurl?: string
}

async function withWechat(): Promise<SignInResult> {
  const state = randomId()
  const answer = await orReturn(askWechat(messenger => messenger.auth({ scope: 'snsapi_userinfo', state })))
  if (answer.state !== state) throw new Error('an answer to another question')
  const { data } = await send<Profile>(accounts.wechatProfile, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ code: answer.code }),
  })
  if (!data.openid) throw new Error('nobody signed in')
  return { userInfo: { openId: data.openid, unionId: data.unionid, nickName: data.nickname ?? '', avatarUrl: data.headimgurl ?? '' } }
}

async function withApple(): Promise<SignInResult> {
  const { response } = await SignInWithApple.authorize({ clientId: packageName, redirectURI: '' })
  if (!response.user) throw new Error('nobody signed in')
  return { userInfo: { openId: response.user, nickName: '', avatarUrl: '' } }
}

const providers: Record<SignInProvider, { offered: () => boolean; signIn: () => Promise<SignInResult> }> = {
  wechat: { offered: () => hasWechat() && Boolean(accounts.wechatProfile), signIn: withWechat },
  apple: { offered: () => accounts.apple && Capacitor.getPlatform() === 'ios', signIn: withApple },
}

export const signIn: SignIn = {
  offered: async () => (Object.keys(providers) as SignInProvider[]).filter(name => providers[name].offered()),
  with: name => providers[name].signIn(),
}
