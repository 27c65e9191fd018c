import type { SignIn } from '../services'
import { note } from './log'
import { profile } from './profile'

/** Notes the act, and fails where the phone's user has no such thing to give. */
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
    // The local back end finds the same account by it.
    code: async () => given(profile.signIn, { step: 'code' }).openId.replace(/^o-/, ''),
    async profile(reason) {
      const { nickName, avatarUrl } = given(profile.signIn, { step: 'profile', reason })
      return { userInfo: { nickName, avatarUrl }, encryptedData: btoa(encodeURIComponent(nickName)), iv: 'desk' }
    },
    phone: async () => given(profile.phoneNumber, { step: 'phone' }),
  },
}
