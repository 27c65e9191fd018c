import { listOf, same } from '@/util/records'
import { bodyOf, request } from '@/util/request'
import { identity } from '@/util/session'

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

/** What the people of a city look for: recommendations, topics or services. */
export async function ranking(cityname: string, list: 'tuijian' | 'zhuanti' | 'fuwu') {
  const reply = await request('search_rank.php', { action: list, cityname }, 'GET')
  return listOf<RankedRow>(bodyOf(reply)?.data, { title: '', path: '', type: '', id: '' })
}

const history = (option: string, fields: object = {}) => request('user.php', { action: 'search', option, ...identity(), ...fields })

/** What the user has searched for, newest first; nothing at all when the service keeps no history for the user. */
export async function searchHistory(citycode: string) {
  const { data: reply } = await history('list', { citycode })
  return same(reply?.state, 1) ? listOf(reply.data, { value: '' }).map(entry => entry.value) : undefined
}

export const rememberSearch = (citycode: string, value: string) => history('add', { citycode, value })
export const forgetSearch = (value: string) => history('del_one', { value })
export const forgetSearches = () => history('del')
