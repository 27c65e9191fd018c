import { tellPosts } from '@/api/account'
import { bindPushId } from '@/api/statistics'
import { settings } from '@/app/settings'
import { push, signIn, storage, toast, usePage, type SignInProvider, type SignInResult } from '@/platform'

/**
 * Signs in with the messenger or with Apple, and stores the user's profile. The caller then has to open a session. Gives `undefined` if the
 * phone doesn't offer that, or if the user has cancelled.
 */
export function useSignIn() {
  const page = usePage()
  return async (provider: SignInProvider): Promise<SignInResult | undefined> => {
    const offered = await page.live(signIn.offered())
    if (!offered.includes(provider)) {
      if (provider === 'apple') toast('抱歉出错啦～请尝试微信登录')
      return
    }
    const record = await page.live(signIn.with(provider)).catch(() => undefined)
    if (!record) return
    const { userInfo } = record
    const { openId } = userInfo
    if (provider === 'apple') Object.assign(userInfo, { nickName: `iOS用户${openId.slice(0, 6)}`, avatarUrl: settings.appleAvatar })

    storage.set('userInfo', userInfo)
    storage.set('openid', openId)
    storage.set('nickName', userInfo.nickName)
    storage.set('avatarUrl', userInfo.avatarUrl)
    if (provider === 'wechat') tellPosts(userInfo).catch(() => {})
    storage.set('loginUpdateTime', Date.now())
    storage.set('triggerSubcribe', true)
    const clientId = push.clientId?.() // if it comes later, `app/start` stores it
    if (clientId) {
      storage.set('clientid', clientId)
      bindPushId(clientId, openId).catch(() => {})
    }
    return record
  }
}
