/*
 * Compares answers that come from different modules but must tell the same story: the travel
 * rules, the list of risk levels, the phone page and the assistant. Both tests run for each place.
 */
import { expect, test } from 'vitest'
import type { Answers } from '../answer.ts'
import { placeOf, places } from '../places/cities.ts'
import { reply } from '../robot/replies.ts'
import { epidemic } from './epidemic.ts'
import { policy } from './policy.ts'
import { policyPhones } from './policyPhones.ts'

/**
 * These answers read only the fields, so no request is passed.
 */
const ask = (answers: Answers, name: string, fields: object) =>
  (answers[`zhuanti.php ${name}`]!(fields as Record<string, string>, undefined!) as { data: any }).data

test.each(places)('the travel rules of $cityname name exactly the risk levels that its areas have', ({ citycode }) => {
  const levels: string[] = ask(epidemic, 'yqdengji', { citycode }).dengji.map(({ level }: { level: string }) => level)
  const named: string = ask(policy, 'geli_all_new', { citycode, arrive: citycode, leavequ: '全部', arrivequ: '全部' }).leave_level_city
  // Each risk level must be named exactly when the epidemic answer lists it, so both a missing and
  // a surplus level fail.
  expect([named.includes('高'), named.includes('中')]).toEqual([levels.includes('高风险'), levels.includes('中风险')])
})

test.each(places)('the advice for leaving $cityname names the districts that are closed', ({ citycode, cityname, districts }) => {
  const leaving = (leavequ: string) => ask(policy, 'geli_all_new', { citycode, arrive: citycode, leavequ, arrivequ: '全部' })
  const closed = districts.filter(district => leaving(district).chucheng === '禁止出城')
  const { daoyu } = ask(policyPhones, 'geli_tel', { citycode }).chu_leave
  // Both lists are filtered from `districts`, so their order agrees.
  expect(districts.filter(district => daoyu.includes(district))).toEqual(closed)
  // 广州 needs another destination, since the journey must lead to a different city.
  const { geli_data } = reply(placeOf(citycode), `从${cityname}到${cityname === '广州' ? '深圳' : '广州'}要报备吗`)!
  expect(geli_data!.chu_leave.daoyu, "the assistant's answer begins with today's rules").toMatch(/^现在出行不需要核酸证明，也不用报备。/)
})
