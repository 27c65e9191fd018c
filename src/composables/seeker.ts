import { provide, shallowReactive } from 'vue'
import { checkLogin, hasSession, seeker } from '@/api/seeker'
import { onShow, open, storage } from '@/platform'
import { SEEKER_LOGIN, loginPage } from '@/util/session'

const read = () => ({
  /** The user's id. Empty without a login. */
  id: hasSession() ? String(seeker().user_id) : '',
  /** A phone number is bound. */
  bound: Boolean(seeker().user_id && storage.get('isAuth_phone')),
})

/**
 * The job seeker who is signed in. It is read again whenever the page shows. Put `me.id` into the key of requests for the seeker's own
 * data: `useReply(() => [job.id, me.id], ...)`. Then they are repeated after a login.
 */
export function useSeeker() {
  const me = shallowReactive(read())
  provide(loginPage, SEEKER_LOGIN)
  onShow(() => void Object.assign(me, read()))
  return me
}

/**
 * Whether a job seeker is signed in. If not, or if the session has ended, it opens the login page. With the usual `login` page, the seeker
 * also needs a phone number.
 */
export async function ensureLogin(login = SEEKER_LOGIN) {
  if (hasSession() && (login !== SEEKER_LOGIN || read().bound)) return checkLogin()
  void open(login)
  return false
}
