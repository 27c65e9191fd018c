import { recordOf } from '@/util/records'
import type { Fields } from '@/util/request'
import { ask, ifRefused } from './ask'
import { provincesOf } from './cities'

const topic = {
  title: '',
  bgimg: '',
  /** The page shows news for each keyword. */
  keyword: [''],
  list: [{ title: '' }],
  /** The last text of the page, as HTML. */
  daofen: { content: '' },
}
export type CityTopic = typeof topic

/** The service refuses a topic that it doesn't have. */
const about = async (slug: string, fields: Fields = {}) =>
  (await ask('zhuanti_all.php', { action: slug, type: 'city', ...fields }).catch(ifRefused({ data: undefined }))).data

/** The cities that have this topic. */
export const cityTopicPlaces = async (slug: string) => provincesOf(await about(slug))

/** A topic in a city; null if the city doesn't have it. */
export async function cityTopic(slug: string, citycode: string): Promise<CityTopic | null> {
  const data = await about(slug, { citycode })
  return data?.title ? recordOf(data, topic) : null
}
