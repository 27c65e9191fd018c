import { shallowRef } from 'vue'
import { onShow } from '@/platform'
import { signedInUser } from '@/util/session'

/**
 * Something about the user that is stored on the phone: `const words = useStored(() => storage.getList('history'))`. It is read again
 * whenever the page shows, because somebody may have signed out or in above it.
 */
export function useStored<T>(read: () => T) {
  const value = shallowRef(read())
  onShow(() => void (value.value = read()))
  return value
}

/** The id of the user who is signed in, empty without a login. Use it in the key of requests for the user's own data. */
export const useUser = () => useStored(signedInUser)
