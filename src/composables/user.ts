import { ref } from 'vue'
import { onShow } from '@/platform'
import { signedInUser } from '@/util/session'

/**
 * The id of the user who is signed in, empty without a login. It is read again whenever the page shows. Use it in the key of requests for
 * the user's own data.
 */
export function useUser() {
  const user = ref(signedInUser())
  onShow(() => void (user.value = signedInUser()))
  return user
}
