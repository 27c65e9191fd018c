import type { VaccinationSite } from '../../src/api/vaccinationSites.ts'
import { ok, type Answers } from '../answer.ts'
import { namesOf } from '../articles/fill.ts'
import { streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { addressOf, hospitalsOf } from '../places/addresses.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { says } from '../says.ts'

/** Cities whose sites stand on the mobile site only. */
const WITHOUT_LIST = ['dg', 'gy', 'ty', 'zs']
const PAGE = 10

const DAYS = [
  '周一至周五 8:00-11:30，14:00-17:00',
  '周一、周三、周五 8:30-11:30',
  '周二、周四 14:00-17:00，周六 8:30-11:30',
  '周一至周日 9:00-17:30',
  '周六、周日 9:00-12:00，14:00-17:00',
]

/** Where a city vaccinates: its hospitals first, then the health centres near people's homes. */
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
    // It has neither a telephone nor days of its own.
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
  // Page 1 follows the first sites; a search finds all at once.
  'zhuanti.php xinguanjiezhong_page': ({ citycode, page, keywords = '' }) => {
    const found = sitesOf(placeOf(citycode)).filter(({ outpName, outpAddress }) => says(keywords, outpName, outpAddress))
    return ok(page ? found.slice(page * PAGE, (Number(page) + 1) * PAGE) : found)
  },
}
