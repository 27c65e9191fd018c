import type { ArticleRef } from '@/util/navigate'
import { request, type Fields } from '@/util/request'
import { listOf, mustList } from '@/util/text'

/** One row of any article list. */
export interface ArticleItem {
  id: string | number
  title: string
  /** Time of publication, as it is shown. */
  publictime: string
  /** Address of the row's picture; empty without one. */
  images: string
  /** The article's site type: "vtl" for an affairs guide, "wenda" for Q&A. */
  pagetype: string
  citycode?: string
  /** Where the article comes from. */
  write?: string
  /** The article's address on the city's mobile site. */
  murl?: string
}

/** A class of a channel, or a column below it. */
export interface Column {
  id: string | number
  classname: string
  pagetype: string
}

export interface Channel {
  id: string | number
  wapname: string
  pagetype: string
  classlist: Column[]
  /** Its latest articles. */
  infolist: ArticleItem[]
}

/** A category of affairs guides. */
export interface GuideCategory extends Column {
  classlist: Column[]
  infolist: ArticleItem[]
}

/** What a link in an article's text leads to. */
export interface ArticleLink {
  /** The address exactly as it stands in the text. */
  url: string
  /** The article behind it; 0 when it is none. */
  id: string | number
  type: string
  /** Empty: the city of the article that holds the link. */
  city?: string
}

/** HTML with its links. */
export interface ArticleText {
  content: string
  links?: ArticleLink[]
}

export interface ArticleContent {
  id: string | number
  title: string
  /** The first element holds the text. */
  content: ArticleText[]
  murl: string
  /** Keywords, separated by ",". */
  tag: string
  /** The main keyword; may be empty. */
  keywords: string
  publictime: string
  write: string
  /** The lead paragraph; may be empty. */
  guide: string
  /** The channel. */
  sitename: string
  siteid: string | number
  classid: string | number
  classname: string
  images: string
  pagetype: string
  author: string
}

/** One case of an affairs guide, such as "首次办理". */
export interface GuideCondition {
  cname: string
  /** `c0` is its title when `cname` is empty. */
  condition?: { c0?: string }
  /** The first element holds the text. */
  detail: ArticleText[]
}

export interface LifeArticle {
  id: string | number
  title: string
  addtime: string
}

/** Where lists of articles come from: the site type and city code that a page was opened with, and the city's name once it is known. */
export interface ListSite extends Pick<ArticleRef, 'type' | 'city'> {
  cityname?: string
}

/** The city code under which guides are kept: those of 深圳 have a site of their own. */
const guideCity = (citycode: string) => (citycode === 'sz' ? 'vtl' : citycode)

/** The city code under which articles of a site type are kept. */
export function articleCity(type: string, citycode: string) {
  if (type === 'wenda') return 'wenda'
  return type === 'vtl' ? guideCity(citycode) : citycode
}

const ask = (action: string, fields: Fields) => request<unknown>('index.php', { action, ...fields }, 'GET')

/** An empty reply has no rows; anything else that is no list has failed. */
const rows = async <T = ArticleItem>(action: string, fields: Fields): Promise<T[]> => {
  const { status, data } = await ask(action, fields)
  return status === 200 && !data ? [] : mustList<T>(data)
}

/** An article with its text; null when it has been deleted. */
export async function articleContent({ id, type, city }: ArticleRef): Promise<ArticleContent | null> {
  const { status, data } = await ask('content', { citycode: articleCity(type, city), id, path: 'article' })
  if (status === 200 && data === '') return null
  const article = data as Partial<ArticleContent> | null
  if (!Array.isArray(article?.content)) throw new Error('the reply is no article')
  return article as ArticleContent
}

/** Five articles of the same channel that fit an article's main keyword. */
export const relatedArticles = ({ type, city, cityname }: ListSite, { siteid, keywords }: Pick<ArticleContent, 'siteid' | 'keywords'>, notid: string | number) =>
  rows('list', { citycode: articleCity(type, city), pagesize: 5, siteid, keywords, city: cityname, notid, path: 'article' })

/** The five latest articles of a channel. */
export const newestArticles = ({ type, city, cityname }: ListSite, siteid: string | number) =>
  rows('list', { citycode: articleCity(type, city), pagesize: 5, siteid, path: 'article', city: cityname })

/** A page of 15 articles of a whole channel. */
export const channelArticles = ({ type, city, cityname }: ListSite, siteid: string | number, page: number) =>
  rows('list', { citycode: articleCity(type, city), city: cityname, pagesize: 15, siteid, page })

/** A page of 15 articles of one class or column. */
export const classArticles = ({ type, city, cityname }: ListSite, classid: string | number, page: number) =>
  rows('list', { citycode: articleCity(type, city), city: cityname, pagesize: 15, classid, page })

/** A page of 10 guides of a category or column. */
export const guideArticles = ({ type, city }: ListSite, classid: string | number, page: number) =>
  rows('list', { citycode: articleCity(type, city), city: '', pagesize: 10, classid, page })

/** The news channels of a city, each with its four latest articles. */
export const channels = async (citycode: string) => mustList<Channel>((await ask('indexlist', { citycode, pagesize: 4 })).data)

/** The channels of the Q&A site, each with its five latest entries. */
export const questionChannels = (cityname: string) => rows<Channel>('indexlist', { citycode: 'wenda', city: cityname, pagesize: 5 })

export const guideCategories = (citycode: string) => rows<GuideCategory>('sitelist', { citycode: guideCity(citycode), pagesize: 4, vtl: 1 })

/** The classes of a channel. */
export const classesOf = ({ type, city }: ListSite, siteid: string | number) => rows<Column>('classlist', { citycode: articleCity(type, city), siteid })

/** The columns below a class. */
export const columnsOf = ({ type, city }: ListSite, classid: string | number) => rows<Column>('classlist', { citycode: articleCity(type, city), classid })

export async function columnName({ type, city }: ListSite, classid: string | number) {
  const { data } = await ask('classinfo', { citycode: articleCity(type, city), classid })
  return (data as Partial<Column> | null)?.classname ?? ''
}

/** How search results are ordered: by relevance, or the newest first. */
export type Order = '' | 'time'

export interface Search {
  keywords: string
  page: number
  ordertype?: Order
}

const found = async (fields: Fields) => mustList<ArticleItem>((await ask('list', fields)).data)

/** A page of 10 news of a city. */
export const searchNews = (city: string, citycode: string, { keywords, page, ordertype = '' }: Search) => found({ city, citycode, keywords, pagesize: 10, page, ordertype })

/** A page of 10 guides of a city. */
export const searchGuides = (citycode: string, { keywords, page, ordertype = '' }: Search) =>
  found({ vtl: 1, pagesize: 10, page, citycode: guideCity(citycode), keywords, ordertype })

/** A page of 10 questions. */
export const searchQuestions = (city: string, { keywords, page, ordertype = '' }: Search) =>
  found({ city, citycode: 'wenda', keywords, page, pagesize: 10, ordertype })

/** A page of 30 news of a city. */
export const moreNews = (citycode: string, { keywords, page }: Search) => found({ citycode, pagesize: 30, keywords, page })

/** A page of 30 guides of a city. */
export const moreGuides = (citycode: string, { keywords, page }: Search) => found({ citycode: guideCity(citycode), pagesize: 30, vtl: 1, page, keywords })

/** The guide that fits a keyword, case by case. */
export async function guideConditions(citycode: string, keywords: string) {
  const { data } = await ask('vtlsearch', { citycode, type: 'search', keywords })
  return listOf<GuideCondition>((data as { condition?: unknown } | null)?.condition)
}

/** Whether a keyword has to do with the epidemic. */
export async function isEpidemicKeyword(citycode: string, keywords: string) {
  const { data } = await ask('yqsearch', { citycode, keywords })
  const show = (data as { show?: unknown } | null)?.show
  return Boolean(show) && show !== '0'
}

/** The words of a search text that are marked in its results. */
export const highlightWords = async (keywords: string) => {
  const reply = await request<unknown>('fenci.php', { keywords }, 'GET').catch(() => undefined)
  return listOf<string>(reply?.data)
}

/** A page of 15 articles that the life channel recommends. */
export const lifeArticles = (city: string, citycode: string, page: number) => rows<LifeArticle>('list', { citycode, city, pagesize: 15, page })

/** The news of a city that fit a keyword. */
export const inforMation = (citycode: string, keywords: string, fields: Fields = {}) => rows('list', { citycode, keywords, ...fields })

const ranked = async (fields: Fields) => mustList<ArticleItem>((await request<unknown>('phb.php', fields, 'GET')).data)

/** A city's hot news in rank order. */
export const hotRanking = (citycode: string) => ranked({ citycode })

/** The same, past everything that keeps replies. */
export const hotNews = (citycode: string) => ranked({ citycode, time: `time${Date.now()}` })

/** One reading of an article. */
export interface ReadingRecord {
  cityname: string
  openid: string
  /** The phone's id at the push service. */
  cid: string
  type: string
  title: string
  article_id: string | number
  /** Whole seconds. */
  duration: number
}

export const reportReading = (record: ReadingRecord) => request('zhuanti_static.php', { action: 'article', ...record })
