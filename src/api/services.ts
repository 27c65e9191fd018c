import type { ServiceEntry } from '@/util/navigate'
import { listOf, mustList, recordOf, same, type Id } from '@/util/records'
import { bodyOf, request, type Fields } from '@/util/request'
import { articleRow, type ArticleContent } from './articles'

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
  /** The group that says more about the keyword. */
  id: string | number
}

const entry: Required<ServiceEntry> = { title: '', stitle: '', logo: '', description: '', path: '', ys_id: '', appid: '' }

const tools = async (fields: Fields) => bodyOf(await request('service.php', { action: 'tools', ...fields }))

/** The service grid of a city's home page; the two layouts have grids of their own. */
export const homeServices = async (city: string, newerLayout: boolean) =>
  mustList((await tools({ city, keywords: '', type: newerLayout ? '金刚位' : '热门办事' }))?.data, entry)

/** All services of a category, such as "政务办事" or "交通查询". */
export const servicesOf = async (city: string, type: string) => mustList((await tools({ city, keywords: '', type }))?.data, entry)

/** What a topic offers to do at once. */
export const topicServices = async (city: string, topic: string) =>
  listOf((await tools({ city, keywords: topic, type: 'zhuanti' }))?.data, entry)

/** All services that fit a search. */
export const findServices = async (city: string, keywords: string) =>
  mustList((await tools({ city, keywords, type: 'search' }))?.data, entry)

/** A page of 10 topics or services that fit a search. */
export async function searchServices(city: string, keywords: string, app_type: '专题' | '服务', page: number) {
  const reply = await tools({ city, type: 'search', keywords, size: 10, page, app_type })
  return same(reply?.state, 0) ? [] : mustList(reply?.data, entry)
}

/** The services that fit an article's main keyword. */
export const articleServices = async (city: string, { keywords, pagetype }: Pick<ArticleContent, 'keywords' | 'pagetype'>, articleId: Id) =>
  mustList((await tools({ city, keywords, type: 'detail', size: 5, path: 'article', valueid: articleId, pagetype }))?.data, entry)

/** The picture tiles of the newer home layout. */
export async function homeTiles(cityname: string) {
  const reply = await request('service.php', { action: 'home_tese_list', cityname }, 'GET')
  return mustList(reply.data?.data, entry)
}

export async function examScores(cityname: string) {
  const reply = await request('service.php', { action: 'gaokao_chengji', cityname }, 'GET')
  return mustList<ExamScore>(reply.data?.data, { stime: '', method: '', rukou: '', deal: '' })
}

export async function banners(city: string, block = '首页', blockvalue = '') {
  const reply = await request('service.php', { action: 'lunbo', city, block, blockvalue })
  return listOf(reply.data?.data, { ...entry, pic: '' })
}

/** Articles that many people of a city read at the moment. */
export async function popularArticles(city: string, citycode: string) {
  const reply = await request('service.php', { action: 'index', city, citycode })
  return listOf(reply.data?.data?.hot, articleRow)
}

/** What the people of a city search for. */
export async function hotWords(city: string) {
  const reply = await request('service.php', { action: 'hotwords', city })
  return listOf(bodyOf(reply)?.data, { ci: '' }).flatMap(({ ci }) => ci || [])
}

/** What the city's services say about a keyword; with a group, all that the group says about it. */
export async function keywordContent(citycode: string, keyword: string, group?: string | number): Promise<KeywordContent> {
  const fields = { citycode, action: 'weixin_keyword', keyword, ...(group === undefined ? {} : { group_id: group }) }
  const reply = await request('service.php', fields, 'GET')
  return recordOf(reply.data?.data, { content: '', id: '' })
}
