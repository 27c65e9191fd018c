import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

const info = {
  /** When one can apply. */
  time: '',
  /** Names the way to the application, which may not be open yet: then it has no address. */
  rukou_text: '',
  rukou_url: '',
  /** An article that explains the application and stands in place of its address; without an id there is none. */
  id: '' as Id,
  type: '',
  /** What to prepare; its lines and blanks count. */
  text: '',
}
export type SubsidyApplicationInfo = typeof info

/** The only city that tells how to apply. */
export const SUBSIDY_CITY = { cityname: '深圳', citycode: 'sz' }

export const subsidyInfo = async (): Promise<SubsidyApplicationInfo> =>
  recordOf(await askTopics('yuerbutie', { citycode: SUBSIDY_CITY.citycode }, 'GET'), info)
