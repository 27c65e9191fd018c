import { ref } from 'vue'
import { goodPlaces, recommendedMalls } from '@/api/tour'
import { useCityList, type PageCity } from '@/composables/pageCity'
import { untilCount } from '@/composables/reply'

/** Good places, and recommended malls or merchants, of a category. `filters` apply only to the malls. */
export function useLeisure(place: PageCity, pageClassify: { places: string; malls: string }) {
  const filters = ref({ areaid: '', classid: '' })
  const places = useCityList(place, 'code', (citycode, _, page) => goodPlaces(citycode, page, pageClassify.places), untilCount)
  const malls = useCityList(
    place,
    'code',
    (citycode, chosen, page) => recommendedMalls(citycode, page, { pageClassify: pageClassify.malls, ...chosen }),
    { ...untilCount, key: () => filters.value },
  )
  return { filters, places, malls }
}
