import { ref } from 'vue'
import { bindStoredPhone, hasPhone, messengerIds, messengerSession, storePhone, type MessengerIds } from '@/api/messenger'
import { countSeeker } from '@/api/seeker'
import { hideLoading, showLoading, signIn, storage, toast, usePage } from '@/platform'
import { keepSession } from '@/util/otherServices'

/** Whether the messenger can sign in the user without another page. */
export const hasMessengerLogin = Boolean(signIn.miniProgram)

/**
 * Signs in a job seeker with the messenger, without leaving the page. Only if `hasMessengerLogin`. An account without a phone number gets
 * that of the messenger.
 */
export function useMessengerLogin(done: () => void) {
  const page = usePage()
  const messenger = signIn.miniProgram!
  const asksPhone = ref(false)
  const agreed = ref(false)
  const loading = ref(false)
  let ids: MessengerIds | undefined

  async function begin() {
    ids ??= await messengerIds(await messenger.code())
    return ids
  }

  async function signInNow() {
    const profile = await page.live(messenger.profile('用于展示用户信息')).catch(() => undefined)
    if (!profile) return toast('请授权后再登录')
    const session = await page.live(begin().then(ids => messengerSession(ids, profile))).catch(() => undefined)
    if (!session) return toast('登录失败，请检查微信是否更新到最新版')
    const { nickName, avatarUrl } = profile.userInfo
    const openId = ids!.openid
    keepSession(session)
    storage.setAll({ openid: openId, userInfo: { openId, nickName, avatarUrl }, nickName, avatarUrl, loginUpdateTime: Date.now() })
    if (await page.live(hasPhone()).catch(() => false)) finish()
    else asksPhone.value = true
  }

  async function login() {
    if (loading.value) return
    if (!agreed.value) return toast('请先阅读并同意协议')
    loading.value = true
    await signInNow()
    loading.value = false
  }

  async function bindPhone() {
    showLoading('加载中')
    const code = await page.live(messenger.phone()).catch(() => '')
    const kept = code ? await page.live(storePhone(code)) : undefined
    hideLoading()
    if (kept?.done) finish()
    else if (kept) toast(kept.message || '手机授权失败,请重试')
  }

  function finish() {
    storage.set('isAuth_phone', true)
    bindStoredPhone().catch(() => {})
    countSeeker()
    // Runs the page's `onShow`, as if a login page above it had closed.
    for (const shown of page.hooks.show ?? []) shown()
    done()
  }

  function reset() {
    agreed.value = asksPhone.value = false
  }

  return { asksPhone, agreed, loading, begin: () => begin().catch(() => {}), login, bindPhone, reset }
}
