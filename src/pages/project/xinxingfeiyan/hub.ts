import type { Query } from '@/platform'
import type { Journey } from './tabs/TravelPolicyTab.vue'

/** The journey that the hub's address names; one that names both cities comes from the assistant. */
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

/** What large print adds to the sizes of texts. */
export const sizesIn = (large: boolean) =>
  large ? { fontSize: 8, fontSize2: 6, fontSize3: 4 } : { fontSize: 0, fontSize2: 0, fontSize3: 0 }
