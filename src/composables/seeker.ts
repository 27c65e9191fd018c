import { provide, shallowReactive } from 'vue'
import { checkLogin, hasSession, seeker } from '@/api/seeker'
import { onShow, open, storage } from '@/platform'
import { SEEKER_LOGIN, loginPage } from '@/util/session'

const read = () => ({
  /** The user's id; empty for a stranger. */
  id: hasSession() ? String(seeker().user_id) : '',
  /** A phone number is bound. */
  bound: Boolean(seeker().user_id && storage.get('isAuth_phone')),
})

/**
 * The job seeker who is signed in, read at every show of the page. As part of a question's key it has everything that belongs
 * to a seeker asked anew after a login: `useReply(() => [job.id, me.id], ...)`.
 */
export function useSeeker() {
  const me = shallowReactive(read())
  provide(loginPage, SEEKER_LOGIN)
  onShow(() => void Object.assign(me, read()))
  return me
}

/**
 * Whether a job seeker is signed in. Strangers, and those whose session has ended, are led to one login page; the seekers' own
 * one also asks for a phone number.
 */
export async function ensureLogin(login = SEEKER_LOGIN) {
  if (hasSession() && (login !== SEEKER_LOGIN || read().bound)) return checkLogin()
  void open(login)
  return false
}
