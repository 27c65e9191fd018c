import { ref } from 'vue'
import { onShow } from '@/platform'
import { signedInUser } from '@/util/session'

/** Who is signed in, as of the page's latest show; empty with nobody. A key for questions about what is a user's own. */
export function useUser() {
  const user = ref(signedInUser())
  onShow(() => void (user.value = signedInUser()))
  return user
}
