import { recordOf } from '@/util/records'
import { bodyOf, request, type Fields } from '@/util/request'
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

const ask = async (slug: string, fields: Fields = {}) =>
  bodyOf(await request('zhuanti_all.php', { action: slug, type: 'city', ...fields }))?.data

/** The cities for which there is a topic. */
export const cityTopicPlaces = async (slug: string) => provincesOf(await ask(slug))

/** What there is to know about one matter in a city; null where there is nothing. */
export async function cityTopic(slug: string, citycode: string): Promise<CityTopic | null> {
  const data = await ask(slug, { citycode })
  return data?.title ? recordOf(data, topic) : null
}
