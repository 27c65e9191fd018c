import { computed, shallowRef, watch } from 'vue'
import { storage, type StoredKey } from '@/platform'
import { mayShow, type Closed } from '@/util/jobs'

type Key = Extract<StoredKey, `closeData${string}`>

/** Whether to show a card or question that the user can close. The storage counts under `key` how often that has happened. */
export function usePopup(key: () => Key) {
  const read = (): Closed => storage.get(key()) || { count: 0, lastClose: 0 }
  const closed = shallowRef(read())
  watch(key, () => (closed.value = read()))
  const shouldShowPopup = computed(() => mayShow(closed.value))
  function closePopup() {
    closed.value = { count: read().count + 1, lastClose: Date.now() }
    storage.set(key(), closed.value)
  }
  return { shouldShowPopup, closePopup }
}
