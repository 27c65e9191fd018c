import type { SignIn } from '../services'
import { note } from './log'
import { profile } from './profile'

/** Logs the step, and fails if the profile has `null` for it. */
function given<T>(what: T | null, data: object): T {
  note('signIn', data)
  if (what === null) throw new Error('sign-in cancelled')
  return what
}

export const signIn: SignIn = {
  offered: async () => (profile.platform === 'ios' ? ['wechat', 'apple'] : ['wechat']),
  async with(provider) {
    const user = given(profile.signIn, { provider })
    return { userInfo: { ...user, unionId: `u-${user.openId}` } }
  },
  miniProgram: {
    // By this code, the local back end finds the same account as by `openId`.
    code: async () => given(profile.signIn, { step: 'code' }).openId.replace(/^o-/, ''),
    async profile(reason) {
      const { nickName, avatarUrl } = given(profile.signIn, { step: 'profile', reason })
      return { userInfo: { nickName, avatarUrl }, encryptedData: btoa(encodeURIComponent(nickName)), iv: 'desk' }
    },
    phone: async () => given(profile.phoneNumber, { step: 'phone' }),
  },
}
