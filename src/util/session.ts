import { useStore } from '@/app/store'
import { open, storage, type StoredKey } from '@/platform'
import { showModal } from './modal'

export const LOGIN = 'pages/mine/login'

const KEYS: StoredKey[] = ['user_id', 'uid', 'login', 'token', 'puid', 'ptoken', 'collectCue', 'isAuth_phone']

/** Forgets the session; who the user was (`openid`, `userInfo`) stays. */
export const clearSession = () => storage.remove(...KEYS)

export const loggedIn = () => storage.get('login') === true

/** The fields by which the services know the user, read anew for every request. */
export const identity = () => ({ openid: storage.get('openid'), user_id: storage.get('user_id') })

/** Tells a user who is not signed in that this needs a login, and opens the login page on a yes. */
export function askLogin() {
  showModal({ concent: '请先登录哦~', confirmVal: '立即登录', confirmSize: useStore().fontType }).then(
    () => open(LOGIN),
    () => {},
  )
}
