/*
 * Gives the telephone numbers of a city together with its rules for leaving, which are taken from
 * `rulesBetween` so that both pages agree.
 */
import type { PolicyPhones } from '../../src/api/policy.ts'
import { ok, type Answers } from '../answer.ts'
import { isNeighbour, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { cityOf, rulesBetween } from './policy.ts'

const ALL_DAY = '全天24小时'

/** Telephone numbers for questions about the rules of a city. */
const hotlines = (place: Place) => [
  { name: `${place.cityname}政务服务热线`, tel: '12345', shijian: ALL_DAY },
  { name: '卫生健康热线', tel: '12320', shijian: '每天 8:00-22:00' },
  { name: `${place.cityname}疾控中心`, tel: phoneOf(place, '疾控中心'), shijian: ALL_DAY },
  ...place.districts
    .slice(0, 5)
    .map(district => `${district}疫情防控热线`)
    .map(name => ({ name, tel: phoneOf(place, name), shijian: ALL_DAY })),
]

export const policyPhones: Answers = {
  'zhuanti.php geli_tel': ({ citycode }) => {
    const place = cityOf(citycode)
    // The city is both departure and destination. With no district given, the text can name all
    // closed districts instead of answering for one.
    const {
      leavecity,
      chu_leave: { yaodian, daoyu },
    } = rulesBetween({ citycode: place.citycode, arrive: place.citycode, leavequ: '', arrivequ: '' })
    // For a neighbour the list of numbers is empty, but the rules are still given.
    return ok({ tel: isNeighbour(citycode) ? [] : hotlines(place), leavecity, chu_leave: { yaodian, daoyu } } satisfies PolicyPhones)
  },
}
