import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

const info = {
  /** When one can apply. */
  time: '',
  /** Tells where to apply. `rukou_url` is the address for it, and empty as long as there is none. */
  rukou_text: '',
  rukou_url: '',
  /** An article that explains the application. If it has an id, the button for `rukou_url` opens the article instead. */
  id: '' as Id,
  type: '',
  /** What to prepare. The page keeps its line breaks and spaces. */
  text: '',
}
export type SubsidyApplicationInfo = typeof info

/** The only city with information on how to apply. */
export const SUBSIDY_CITY = { cityname: '深圳', citycode: 'sz' }

export const subsidyInfo = async (): Promise<SubsidyApplicationInfo> =>
  recordOf(await askTopics('yuerbutie', { citycode: SUBSIDY_CITY.citycode }, 'GET'), info)
