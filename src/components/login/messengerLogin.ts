import { ref } from 'vue'
import { bindStoredPhone, hasPhone, messengerIds, messengerSession, storePhone, type MessengerIds } from '@/api/messenger'
import { countSeeker } from '@/api/seeker'
import { hideLoading, showLoading, signIn, storage, toast, usePage } from '@/platform'
import { keepSession } from '@/util/otherServices'

/** Whether the messenger signs people in without a page of its own. */
export const hasMessengerLogin = Boolean(signIn.miniProgram)

/** Signs a job seeker in with the messenger, where it does, without leaving the page; an account without a phone number gets the messenger's. */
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
    // The page learns of the session as it does when a login page has closed above it.
    for (const shown of page.hooks.show ?? []) shown()
    done()
  }

  function reset() {
    agreed.value = asksPhone.value = false
  }

  return { asksPhone, agreed, loading, begin: () => begin().catch(() => {}), login, bindPhone, reset }
}
