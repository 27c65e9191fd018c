/*
 * Sends the list that `provinceList` makes of all places, and the address of the `goufangzige`
 * page of one city.
 */
import { ok, type Answers } from '../answer.ts'
import { mobileSite, placeOf, places } from '../places/cities.ts'
import { provinceList } from '../places/provinces.ts'

export const housing: Answers = {
  'zhuanti.php gfzg_city': () => ok({ city: { city: provinceList(places) } }),
  'zhuanti.php gfzg_info': ({ city }) => ok({ info: { url: mobileSite(placeOf(city).citycode, '/news/goufangzige/') } }),
}
