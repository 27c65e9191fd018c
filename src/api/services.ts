import type { ServiceEntry } from '@/util/navigate'
import { listOf, mustList, recordOf, type Id } from '@/util/records'
import type { Fields } from '@/util/request'
import { articleRow, type ArticleContent } from './articles'
import { ask, ifRefused } from './ask'

export interface Banner extends ServiceEntry {
  /** The address of its picture. */
  pic: string
}

/** When and how to ask for the results of the college entrance exam. */
export interface ExamScore {
  /** The period in which they can be asked for. */
  stime: string
  method: string
  /** Where to ask. */
  rukou: string
  /** The guide to it. */
  deal: string
}

export interface KeywordContent {
  /** HTML. */
  content: string
  /** The id of the group with the whole text, for `keywordContent`. */
  id: string | number
}

const entry: Required<ServiceEntry> = { title: '', stitle: '', logo: '', description: '', path: '', ys_id: '', appid: '' }

const tools = async (fields: Fields) => mustList((await ask('service.php', { action: 'tools', ...fields })).data, entry)

/** The service grid of a city's home page. Each of the two layouts has another grid. */
export const homeServices = (city: string, newerLayout: boolean) => tools({ city, keywords: '', type: newerLayout ? '金刚位' : '热门办事' })

/** All services of a category, such as "政务办事" or "交通查询". */
export const servicesOf = (city: string, type: string) => tools({ city, keywords: '', type })

/** The services that belong to a topic. */
export const topicServices = (city: string, topic: string) => tools({ city, keywords: topic, type: 'zhuanti' })

/** All services that fit a search. */
export const findServices = (city: string, keywords: string) => tools({ city, keywords, type: 'search' })

/** A page of 10 topics or services that fit a search. If the service refuses, there are no more. */
export const searchServices = (city: string, keywords: string, app_type: '专题' | '服务', page: number) =>
  tools({ city, type: 'search', keywords, size: 10, page, app_type }).catch(ifRefused<ServiceEntry[]>([]))

/** The services that fit an article's main keyword. */
export const articleServices = (city: string, { keywords, pagetype }: Pick<ArticleContent, 'keywords' | 'pagetype'>, articleId: Id) =>
  tools({ city, keywords, type: 'detail', size: 5, path: 'article', valueid: articleId, pagetype })

/** The picture tiles of the newer home layout. */
export const homeTiles = async (cityname: string) =>
  mustList((await ask('service.php', { action: 'home_tese_list', cityname }, 'GET')).data, entry)

export async function examScores(cityname: string) {
  const { data } = await ask('service.php', { action: 'gaokao_chengji', cityname }, 'GET')
  return mustList<ExamScore>(data, { stime: '', method: '', rukou: '', deal: '' })
}

export async function banners(city: string, block = '首页', blockvalue = '') {
  const { data } = await ask('service.php', { action: 'lunbo', city, block, blockvalue })
  return listOf(data, { ...entry, pic: '' })
}

/** Articles that many people of a city read at the moment. */
export async function popularArticles(city: string, citycode: string) {
  const { data } = await ask('service.php', { action: 'index', city, citycode })
  return listOf(data?.hot, articleRow)
}

/** Popular search words in a city. */
export async function hotWords(city: string) {
  const { data } = await ask('service.php', { action: 'hotwords', city })
  return listOf(data, { ci: '' }).flatMap(({ ci }) => ci || [])
}

/** A short text about a keyword in a city. With its `id` as `group`, the whole text. */
export async function keywordContent(citycode: string, keyword: string, group?: string | number): Promise<KeywordContent> {
  const fields = { citycode, action: 'weixin_keyword', keyword, ...(group === undefined ? {} : { group_id: group }) }
  return recordOf((await ask('service.php', fields, 'GET')).data, { content: '', id: '' })
}
