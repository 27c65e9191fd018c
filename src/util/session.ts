import { computed, shallowReactive, watch, type InjectionKey } from 'vue'
import { useStore } from '@/app/store'
import { device, onShow, open, storage, systemDialog, usePage, type Page, type StoredKey } from '@/platform'
import { showModal } from './modal'

export const LOGIN = 'pages/mine/login'
/** Where `<SignedOut>` leads, on pages that have a login page of their own. */
export const loginPage: InjectionKey<string> = Symbol('login page')

const KEYS: StoredKey[] = ['user_id', 'uid', 'login', 'token', 'puid', 'ptoken', 'collectCue', 'isAuth_phone']

/** Forgets the session; who the user was (`openid`, `userInfo`) stays. */
export const clearSession = () => storage.remove(...KEYS)

export const loggedIn = () => storage.get('login') === true

/** The fields by which the services know the user, read anew for every request. */
export const identity = () => ({ openid: storage.get('openid'), user_id: storage.get('user_id') })

/** Pages whose questions were refused because nobody is signed in. */
const refused = shallowReactive(new WeakSet<Page>())
export const refuse = (page: Page) => void refused.add(page)
export const isRefused = (page: Page) => refused.has(page)

/** What tells of a form whether it holds input that would get lost with its page. */
const forms = new WeakMap<Page, () => boolean>()
/** A session that ends leaves the page where it is as long as `holds()`. */
export const keepInput = (holds: () => boolean) => void forms.set(usePage(), holds)
export const holdsInput = (page: Page) => forms.get(page)?.() ?? false

/**
 * Whether the page lacks a session for what it shows: then `<SignedOut>` stands in its place. `load` runs once the page shows
 * with a session again. `<Awaited>` and `<RowList>` do all this by themselves.
 */
export function useSignedOut(load: () => unknown = () => {}) {
  const page = usePage()
  const signedOut = computed(() => isRefused(page))
  onShow(() => void (storage.get('token') && refused.delete(page)))
  watch(signedOut, out => out || load())
  return signedOut
}

/** Tells a user who is not signed in that this needs a login, and opens the login page on a yes. Answers whether it was one. */
export async function askLogin(query?: Record<string, unknown>) {
  const concent = '请先登录哦~'
  const confirmVal = '立即登录'
  const yes =
    device.platform === 'ios'
      ? systemDialog({ title: '温馨提示', content: concent, confirmText: confirmVal, confirmColor: '#4873ff', cancelColor: '#939393' })
      : showModal({ concent, confirmVal, confirmSize: useStore().fontType }).then(
          () => true,
          () => false,
        )
  const goes = (await yes) === true
  if (goes) void open(LOGIN, query)
  return goes
}
