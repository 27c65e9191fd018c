import type { TravelPolicy } from '../src/api/policy.ts'
import { ok, type Answers } from './answer.ts'
import { NEIGHBOURS, places } from './cities.ts'
import { provinceList } from './provinces.ts'

/** Cities that one should not leave, and those that one enters only on a condition. */
const LEAVING: Record<string, string> = { lz: '非必要不出城', hk: '凭核酸证明出城' }
const ENTERING: Record<string, string> = { bj: '凭 48 小时核酸证明进城', lz: '暂缓进城', hk: '需提前申报', mo: '凭核酸证明进城' }

const city = provinceList([...places, ...NEIGHBOURS.map(place => ({ ...place, province: place.cityname }))])
const qu = Object.fromEntries(places.map(({ cityname, districts }) => [cityname, { qu: Object.fromEntries(districts.map((name, index) => [index + 1, name])) }]))

export const policy: Answers = {
  'zhuanti.php geli_all_new': ({ citycode, arrive }) => {
    const answer: TravelPolicy = { chucheng: LEAVING[citycode] ?? '可出城', jincheng: ENTERING[arrive] ?? '可进城', cityname: { city }, qu }
    return ok(answer)
  },
}
