import { boundPhone } from '@/api/account'
import { hideLoading, showLoading, storage, toast, usePage, type SignInProvider } from '@/platform'
import { requestLogin } from '@/util/otherServices'
import { same } from '@/util/records'
import { useSignIn } from './useSignIn'

/** The result of a login. */
interface Outcome {
  /** Whether there is a session now. If not, `message` says why. */
  opened: boolean
  message: string
  /** The phone number of the account. Empty if there is none, missing if the user centre hasn't answered. */
  phone?: string
}

/** Asks for the phone number of the account. If there is one, the storage remembers that. */
export async function lookForPhone() {
  const phone = await boundPhone()
  if (phone) storage.set('isAuth_phone', true)
  return phone
}

/**
 * Signs in with the messenger or with Apple, and opens a session. Gives `undefined` if the user has cancelled, or if no answer has come.
 * Then the page stays open for another try.
 */
export function useLogin() {
  const page = usePage()
  const signInWith = useSignIn()
  let busy = false

  async function login(provider: SignInProvider): Promise<Outcome | undefined> {
    const record = await signInWith(provider)
    if (!record) return
    showLoading('正在登录')
    const reply = await page.live(requestLogin(record, provider === 'apple' ? 'krv3' : 'krv2')).catch(() => undefined)
    if (reply?.status !== 200 || !reply.data?.code) {
      toast('登录失败，请稍后再试')
      return
    }
    const { code, message } = reply.data
    const opened = same(code, 100000)
    const phone = opened ? await page.live(lookForPhone()).catch(() => undefined) : undefined
    hideLoading()
    return { opened, message, phone }
  }

  return async (provider: SignInProvider) => {
    if (busy) return
    busy = true
    const outcome = await login(provider)
    busy = false
    return outcome
  }
}
