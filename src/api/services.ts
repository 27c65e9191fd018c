import type { ServiceEntry } from '@/util/navigate'
import { request, type Envelope, type Fields } from '@/util/request'
import { listOf, mustList, same, type Id } from '@/util/text'
import type { ArticleContent, ArticleItem } from './articles'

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

const tools = async (fields: Fields) => (await request<Envelope<ServiceEntry[]>>('service.php', { action: 'tools', ...fields })).data

/** The service grid of a city's home page; the two layouts have grids of their own. */
export const homeServices = async (city: string, newerLayout: boolean) => mustList<ServiceEntry>((await tools({ city, keywords: '', type: newerLayout ? '金刚位' : '热门办事' }))?.data)

/** All services of a category, such as "政务办事" or "交通查询". */
export const servicesOf = async (city: string, type: string) => listOf<ServiceEntry>((await tools({ city, keywords: '', type }))?.data)

/** All services that fit a search. */
export const findServices = async (city: string, keywords: string) => listOf<ServiceEntry>((await tools({ city, keywords, type: 'search' }))?.data)

/** A page of 10 topics or services that fit a search. */
export async function searchServices(city: string, keywords: string, app_type: '专题' | '服务', page: number) {
  const reply = await tools({ city, type: 'search', keywords, size: 10, page, app_type })
  return same(reply?.state, 1) ? listOf<ServiceEntry>(reply.data) : []
}

/** The services that fit an article's main keyword. */
export const articleServices = async (city: string, { keywords, pagetype }: Pick<ArticleContent, 'keywords' | 'pagetype'>, articleId: Id) =>
  mustList<ServiceEntry>((await tools({ city, keywords, type: 'detail', size: 5, path: 'article', valueid: articleId, pagetype }))?.data)

/** The picture tiles of the newer home layout. */
export async function homeTiles(cityname: string) {
  const reply = await request<Envelope<ServiceEntry[]>>('service.php', { action: 'home_tese_list', cityname }, 'GET')
  return mustList<ServiceEntry>(reply.data?.data)
}

export async function examScores(cityname: string) {
  const reply = await request<Envelope<ExamScore[]>>('service.php', { action: 'gaokao_chengji', cityname }, 'GET')
  return mustList<ExamScore>(reply.data?.data)
}

export async function banners(city: string, block = '首页', blockvalue = '') {
  const reply = await request<Envelope<Banner[]>>('service.php', { action: 'lunbo', city, block, blockvalue })
  return listOf<Banner>(reply.data?.data)
}

/** Articles that many people of a city read at the moment. */
export async function popularArticles(city: string, citycode: string) {
  const reply = await request<Envelope<{ hot?: ArticleItem[] }>>('service.php', { action: 'index', city, citycode })
  return listOf<ArticleItem>(reply.data?.data?.hot)
}

/** What the people of a city search for. */
export async function hotWords(city: string) {
  const reply = await request<Envelope<{ ci: string }[]>>('service.php', { action: 'hotwords', city })
  return listOf<{ ci: string }>(reply.data?.data).map(word => word.ci)
}

/** What the city's services say about a keyword; with a group, all that the group says about it. */
export async function keywordContent(citycode: string, keyword: string, group?: string | number): Promise<KeywordContent> {
  const fields = { citycode, action: 'weixin_keyword', keyword, ...(group === undefined ? {} : { group_id: group }) }
  const reply = await request<Envelope<Partial<KeywordContent>>>('service.php', fields, 'GET')
  const { content = '', id = '' } = reply.data?.data ?? {}
  return { content, id }
}
