import { computed, ref, watch } from 'vue'
import type { Trip } from '@/components/travel/trip'

/** For a card that speaks of one end of a trip at a time. Every new trip begins with its departure. */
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
    /** The city that the card can turn to. */
    other: computed(() => (end.value === 'from' ? trip().to : trip().from)),
    turn: () => (end.value = end.value === 'from' ? 'to' : 'from'),
  }
}
