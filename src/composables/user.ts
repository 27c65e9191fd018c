import { shallowRef } from 'vue'
import { onShow } from '@/platform'
import { signedInUser } from '@/util/session'

/**
 * Something that the phone has stored: `const words = useStored(() => storage.getList('history'))`. It is read again whenever the page
 * shows: a page above it may have changed it, and another user may have signed in there.
 */
export function useStored<T>(read: () => T) {
  const value = shallowRef(read())
  onShow(() => void (value.value = read()))
  return value
}

/** The id of the user who is signed in, empty without a login. Use it in the key of requests for the user's own data. */
export const useUser = () => useStored(signedInUser)
