import { ref } from 'vue'
import { goodPlaces, recommendedMalls } from '@/api/tour'
import { useCityList, type PageCity } from '@/composables/pageCity'
import { untilCount } from '@/composables/reply'

/** Good places and recommended malls or merchants of a category, the latter also by district and class. */
export function useLeisure(place: PageCity, pageClassify: { places: string; malls: string }) {
  const areaid = ref('')
  const classid = ref('')
  const places = useCityList(place, 'code', (citycode, page) => goodPlaces(citycode, page, pageClassify.places), untilCount)
  const malls = useCityList(
    place,
    'code',
    () => ({ areaid: areaid.value, classid: classid.value }),
    (citycode, filters, page) => recommendedMalls(citycode, page, { pageClassify: pageClassify.malls, ...filters }),
    untilCount,
  )
  return { areaid, classid, places, malls }
}
