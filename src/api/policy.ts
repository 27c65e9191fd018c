import type { CityRef } from './cities'
import { requestHostB } from '@/util/request'
import { recordOf } from '@/util/text'

export interface PolicyQuestion {
  /** Code of the departure city. */
  citycode: string
  /** Code of the destination; that of the departure while there is none. */
  arrive: string
  /** Districts of both; "全部" for the whole city. */
  leavequ: string
  arrivequ: string
}

export interface TravelPolicy {
  /** Whether one may leave the departure: "可出城" or another text. */
  chucheng: string
  /** Whether one may enter the destination: "可进城" or another text. */
  jincheng: string
  cityname: { city: { province: string; citylist: CityRef[] }[] }
  /** Districts by the name of their city. */
  qu: Record<string, { qu: Record<string, string> }>
}

/** The rules of travelling between two cities, with all cities to choose from. */
export async function travelPolicy(question: PolicyQuestion): Promise<TravelPolicy> {
  const reply = await requestHostB('zhuanti.php', { action: 'geli_all_new', type: 'city', ...question })
  return recordOf(reply.data?.data, { chucheng: '', jincheng: '', cityname: { city: [{ province: '', citylist: [{ cityname: '', citycode: '' }] }] }, qu: {} })
}
