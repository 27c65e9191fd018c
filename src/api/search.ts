import { listOf } from '@/util/records'
import { identity } from '@/util/session'
import { ask, ifRefused, outcomeOf } from './ask'

/** A row of a ranked list of the search page. */
export interface RankedRow {
  title: string
  /** A web address or the path of a page. */
  path: string
  /** In the list of recommendations: a topic or a service; news have none. */
  type?: '' | '专题' | '服务'
  /** Marks the news in the list of recommendations. */
  is_hot?: number | string
  id?: string | number
}

/** What users in a city look for most: recommendations, topics or services. */
export async function ranking(cityname: string, list: 'tuijian' | 'zhuanti' | 'fuwu') {
  const { data } = await ask('search_rank.php', { action: list, cityname }, 'GET')
  return listOf<RankedRow>(data, { title: '', path: '', type: '', id: '' })
}

const history = (option: string, fields: object = {}) => ask('user.php', { action: 'search', option, ...identity(), ...fields })

/** What the user has searched for, newest first; null if the service stores no history for the user. */
export const searchHistory = (citycode: string): Promise<string[] | null> =>
  history('list', { citycode }).then(({ data }) => listOf(data, { value: '' }).map(entry => entry.value), ifRefused(null))

export const rememberSearch = (citycode: string, value: string) => outcomeOf(history('add', { citycode, value }))
export const forgetSearch = (value: string) => outcomeOf(history('del_one', { value }))
export const forgetSearches = () => outcomeOf(history('del'))
