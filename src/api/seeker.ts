import { storage } from '@/platform'
import { same } from '@/util/text'
import { askRecruiting } from './recruiting'

/** The fields by which the recruitment service knows a job seeker, read anew for every request. */
export const seeker = () => ({ user_id: storage.get('user_id'), token: storage.get('token') })

export function hasSession() {
  const { user_id, token } = seeker()
  return Boolean(user_id && token)
}

/** Whether the stored session still holds. Where it doesn't, `request` has opened the login page already. */
export async function checkLogin() {
  if (!hasSession()) return false
  const reply = await askRecruiting<{ status?: number }>('is_login', seeker())
  return !same(reply?.data?.status, 1001)
}
