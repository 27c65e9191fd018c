import { computed, ref, watch } from 'vue'
import type { Trip } from '@/components/travel/trip'

/** For a card that shows one end of a trip at a time. For a new trip, it begins with the departure. */
export function useOneEnd(trip: () => Trip) {
  const end = ref<'from' | 'to'>('from')
  watch(
    () => `${trip().from.citycode} ${trip().to?.citycode}`,
    () => (end.value = 'from'),
    { flush: 'sync' },
  )
  return {
    end,
    shown: computed(() => trip()[end.value] ?? trip().from),
    /** The city at the other end. */
    other: computed(() => (end.value === 'from' ? trip().to : trip().from)),
    turn: () => (end.value = end.value === 'from' ? 'to' : 'from'),
  }
}
