import { recordOf } from '@/util/records'
import type { Fields } from '@/util/request'
import { ask, noMeans } from './ask'
import { provincesOf } from './cities'

const topic = {
  title: '',
  bgimg: '',
  /** Each has news of its own. */
  keyword: [''],
  list: [{ title: '' }],
  /** Stands at the end, as HTML. */
  daofen: { content: '' },
}
export type CityTopic = typeof topic

/** The service says no to a topic that it doesn't have. */
const about = async (slug: string, fields: Fields = {}) =>
  (await ask('zhuanti_all.php', { action: slug, type: 'city', ...fields }).catch(noMeans({ data: undefined }))).data

/** The cities for which there is a topic. */
export const cityTopicPlaces = async (slug: string) => provincesOf(await about(slug))

/** What there is to know about one matter in a city; null where there is nothing. */
export async function cityTopic(slug: string, citycode: string): Promise<CityTopic | null> {
  const data = await about(slug, { citycode })
  return data?.title ? recordOf(data, topic) : null
}
