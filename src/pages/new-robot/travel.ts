import { countTravel, type RobotReply, type SpecialPlace, type TravelAnswer } from '@/api/robot'
import { open } from '@/platform'
import type { CityRef } from '@/util/city'
import { card, timeless, type Card, type PolicyEntry } from './items'

const RISKS = ['低风险地区政策', '中风险地区政策', '高风险地区政策']
const KEY_POINTS = { 'other-btn1': 'cremark', 'other-btn2': 'wremark', 'other-btn3': 'toremark', 'other-btn4': 'ttremark' } as const

/** The rules of the destination. */
export function policyEntries({ leavecity }: TravelAnswer): PolicyEntry[] {
  const rules = leavecity[0]
  const gov = rules?.gov ?? []
  const byRisk = gov.slice(0, RISKS.length).map(({ content }, index) => ({ title: RISKS[index]!, contentInfo: content }))
  const others = gov.flatMap(({ title, content, class: name }) => {
    const points = KEY_POINTS[name as keyof typeof KEY_POINTS]
    return points ? [{ title, contentInfo: content, orderInfo: rules![points] }] : []
  })
  return [...byRisk, ...others, ...(rules?.dengji ? [{ title: '登记/报备规定', contentInfo: rules.dengji, orderInfo: [] }] : [])]
}

/** The cards with the rules between two cities, or with those of a chosen place, and two tips. */
export const travelCards = (geli_data: TravelAnswer, { cityname, citycode }: CityRef, place?: SpecialPlace): Card[] => [
  card('standardgoout', { geli_data, arriveInfo: place ? '' : policyEntries(geli_data), specialPlace: place ?? '' }),
  card('standartip1', { city: cityname, citycode }),
  card('standartip2', {}),
]

/** The cards for a reply about travelling. If some places have their own rules, the first card asks which one is meant. */
export const repliedTravelCards = ({ geli_data, geli_special }: RobotReply, city: CityRef): Card[] =>
  geli_special ? [timeless('special', { specialPlaceArr: geli_special, geli_data: geli_data! })] : travelCards(geli_data!, city)

// ---- the pages about travelling ----

/** Opens the telephone numbers for questions about leaving the one city or entering the other. */
export function openPhones({ chufa_citycode, arrive_citycode }: TravelAnswer, type: 'from' | 'go') {
  const entering = { citycode: arrive_citycode, fromcitycode: chufa_citycode, type, dfshow: 1, zfshow: 1, gfshow: 1, remark: 0, id: 0 }
  void open('pages/project/gelizhengce/telephone/telephone', type === 'from' ? { citycode: chufa_citycode, type } : entering)
}

/** Opens all travel rules. `asking` is the user's city. */
export function openHub({ leavecity, chufa_citycode, arrive_citycode }: TravelAnswer, asking: string) {
  countTravel(asking).catch(() => {})
  const { leavecity: city = '', cityname: goCityName = '' } = leavecity[0] ?? {}
  const known = city && chufa_citycode
  const journey = { city, citycode: chufa_citycode, fromQu: '全部', arriveQu: '全部', goCityCode: arrive_citycode, goCityName }
  void open('pages/project/xinxingfeiyan/xinxingfeiyan', { move: 1, ...(known && journey) })
}

export function openRiskLevels({ city, citycode }: CityOfTip) {
  countTravel(city).catch(() => {})
  void open('pages/project/fengxiandengji/fengxiandengji', { city, citycode })
}
type CityOfTip = Pick<Card<'standartip1'>, 'city' | 'citycode'>
