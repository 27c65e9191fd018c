import { ref } from 'vue'
import { goodPlaces, recommendedMalls } from '@/api/tour'
import { useCityList, type PageCity } from '@/composables/pageCity'
import { untilCount } from '@/composables/reply'

/** Good places, and recommended malls or merchants, of a category. Only the malls can be filtered by district and class. */
export function useLeisure(place: PageCity, pageClassify: { places: string; malls: string }) {
  const areaid = ref('')
  const classid = ref('')
  const places = useCityList(place, 'code', (citycode, _, page) => goodPlaces(citycode, page, pageClassify.places), untilCount)
  const malls = useCityList(
    place,
    'code',
    (citycode, filters, page) => recommendedMalls(citycode, page, { pageClassify: pageClassify.malls, ...filters }),
    { ...untilCount, key: () => ({ areaid: areaid.value, classid: classid.value }) },
  )
  return { areaid, classid, places, malls }
}
