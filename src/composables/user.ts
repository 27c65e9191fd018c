import { ref } from 'vue'
import { onShow, storage } from '@/platform'
import { loggedIn } from '@/util/session'

const signedIn = () => (loggedIn() ? String(storage.get('user_id')) : '')

/** Who is signed in, as of the page's latest show; empty with nobody. A key for questions about what is a user's own. */
export function useUser() {
  const user = ref(signedIn())
  onShow(() => void (user.value = signedIn()))
  return user
}
