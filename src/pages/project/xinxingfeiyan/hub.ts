import type { Query } from '@/platform'
import type { Journey } from './tabs/TravelPolicyTab.vue'

/** The trip in the address of the epidemic page. If the address has the codes of both cities, the assistant has opened it. */
export function journeyOf({
  citycode = '',
  city = '',
  goCityCode = '',
  goCity = '可选区县',
  fromQu = '',
  goQu = '',
  arriveQu = '',
  goCityName = '',
}: Query): Omit<Journey, 'fontSize' | 'fontSize2' | 'fontSize3'> {
  const asked = goCityCode && citycode
  return {
    sgoCityCode: goCityCode,
    goCity1: goCity,
    fromQu1: fromQu,
    goQu1: goQu,
    robot_from: asked ? citycode : '',
    robot_to: asked ? goCityCode : '',
    robot_fromQu: asked ? fromQu : '',
    robot_goQu: asked ? arriveQu : '',
    robot_goCityName: asked ? goCityName : '',
    robot_fromCityName: asked ? city : '',
  }
}

/** How much larger the texts are in large print. */
export const sizesIn = (large: boolean) =>
  large ? { fontSize: 8, fontSize2: 6, fontSize3: 4 } : { fontSize: 0, fontSize2: 0, fontSize3: 0 }
