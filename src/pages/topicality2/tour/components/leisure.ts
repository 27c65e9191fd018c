import { ref } from 'vue'
import { goodPlaces, recommendedMalls } from '@/api/tour'
import type { PageCity } from '@/composables/pageCity'
import { untilCount, useList } from '@/composables/reply'

/** Good places and recommended malls or merchants of a category, the latter also by district and class. */
export function useLeisure(place: PageCity, pageClassify: { places: string; malls: string }) {
  const areaid = ref('')
  const classid = ref('')
  const places = useList(
    () => place.key,
    async (_, page) => goodPlaces(await place.code(), page, pageClassify.places),
    untilCount,
  )
  const malls = useList(
    () => ({ areaid: areaid.value, classid: classid.value, city: place.key }),
    async ({ areaid, classid }, page) => recommendedMalls(await place.code(), page, { pageClassify: pageClassify.malls, areaid, classid }),
    untilCount,
  )
  return { areaid, classid, places, malls }
}
