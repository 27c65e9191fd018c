import type { VaccinationSite } from '../../src/api/vaccinationSites.ts'
import { ok, type Answers } from '../answer.ts'
import { namesOf } from '../articles/fill.ts'
import { streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { addressOf, hospitalsOf } from '../places/addresses.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { says } from '../says.ts'

/** Cities whose clinics are only listed on the mobile site. */
const WITHOUT_LIST = ['dg', 'gy', 'ty', 'zs']
const PAGE = 10

const DAYS = [
  '周一至周五 8:00-11:30，14:00-17:00',
  '周一、周三、周五 8:30-11:30',
  '周二、周四 14:00-17:00，周六 8:30-11:30',
  '周一至周日 9:00-17:30',
  '周六、周日 9:00-12:00，14:00-17:00',
]

/** The clinics of a city: first its hospitals, then the health centres. */
export function sitesOf(place: Place): VaccinationSite[] {
  const { pick, shuffle } = dice(`vaccination ${place.citycode}`)
  const site = (office: string, district: string, outpName = office): VaccinationSite => ({
    outpName,
    outpDay: pick(DAYS),
    outpAddress: addressOf(place, district, office),
    outpPhone: phoneOf(place, office, district),
  })
  const centres = namesOf(place).district!.flatMap(district =>
    shuffle(streetsOf(place, district))
      .slice(0, 3)
      .map(street => site(`${street}社区卫生服务中心`, district, `${district}${street}社区卫生服务中心`)),
  )
  const [first, second, ...others] = shuffle(centres)
  return [
    ...hospitalsOf(place).map(({ name, district }) => site(name, district, `${name}预防接种门诊`)),
    // A vaccination bus has neither a telephone nor fixed days.
    { outpName: `${place.cityname}流动接种车`, outpDay: '', outpAddress: `每天的停靠点见${place.cityname}疾控中心通知`, outpPhone: '' },
    { ...first!, outpDay: '' },
    { ...second!, outpPhone: '' },
    ...others,
  ]
}

export const vaccinationSites: Answers = {
  'zhuanti.php xinguanjiezhong': ({ citycode }) => {
    const place = placeOf(citycode)
    return ok(WITHOUT_LIST.includes(place.citycode) ? {} : { list: sitesOf(place).slice(0, PAGE) })
  },
  // Page 1 continues the list above. A search has no page and gives all results at once.
  'zhuanti.php xinguanjiezhong_page': ({ citycode, page, keywords = '' }) => {
    const found = sitesOf(placeOf(citycode)).filter(({ outpName, outpAddress }) => says(keywords, outpName, outpAddress))
    return ok(page ? found.slice(page * PAGE, (Number(page) + 1) * PAGE) : found)
  },
}
