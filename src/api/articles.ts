import type { ArticleRef } from '@/util/navigate'
import { listOf, mustList, recordOf, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { answerOf, rowsAnswered } from './ask'

/** One row of any article list. */
export interface ArticleItem {
  id: string | number
  title: string
  /** Time of publication, as it is shown. */
  publictime: string
  /** The same in the lists of the life channel. */
  addtime?: string
  /** The same in the news about exams. */
  time?: string
  /** Address of the row's picture; empty without one. */
  images: string
  /** The article's site type: "vtl" for an affairs guide, "wenda" for Q&A. */
  pagetype: string
  citycode?: string
  /** The source of the article. */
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

/** A link in an article's text, with the article that it opens. */
export interface ArticleLink {
  /** The address exactly as in the text. */
  url: string
  /** The id of the linked article; 0 if the link opens something else. */
  id: string | number
  type: string
  /** The city of the linked article. If empty, it is the city of the article with the link. */
  city?: string
}

/** HTML with its links. */
export interface ArticleText {
  content: string
  links?: ArticleLink[]
}

/** One case of an affairs guide, such as "首次办理". */
export interface GuideCondition {
  cname: string
  /** `c0` is its title when `cname` is empty. */
  condition?: { c0?: string }
  /** The text is in the first element. */
  detail: ArticleText[]
}

/** The site of an article list: its type and city code from the address of the page, and the city's name if it is known. */
export interface ListSite extends Pick<ArticleRef, 'type' | 'city'> {
  cityname?: string
}

/** The city code for requests about guides. The guides of 深圳 have their own site, "vtl". */
const guideCity = (citycode: string) => (citycode === 'sz' ? 'vtl' : citycode)

/** The city code for requests about articles of a site type. */
export function articleCity(type: string, citycode: string) {
  if (type === 'wenda') return 'wenda'
  return type === 'vtl' ? guideCity(citycode) : citycode
}

/** The news about a keyword, as the service of topics answers them. If an entry has no article, `murl` is its web address. */
export const keywordNews = (rows: unknown): ArticleItem[] =>
  listOf(rows, { title: '', publictime: '', arr: { id: '', type: '', citycode: '', url: '' } }).map(
    ({ title, publictime, arr: { id, type, citycode, url } }) => ({
      id,
      title,
      publictime,
      images: '',
      pagetype: type,
      citycode,
      murl: url,
    }),
  )

/** The defaults for the rows of article lists, for `listOf`. */
export const articleRow: Required<ArticleItem> = {
  id: '',
  title: '',
  publictime: '',
  addtime: '',
  time: '',
  images: '',
  pagetype: '',
  citycode: '',
  write: '',
  murl: '',
}
const column: Column = { id: '', classname: '', pagetype: '' }
const channel: Channel = { id: '', wapname: '', pagetype: '', classlist: [column], infolist: [articleRow] }
const text = { content: '', links: [{ url: '', id: '', type: '', city: '' }] }
const article = {
  id: '' as Id,
  title: '',
  /** The text is in the first element. */
  content: [text] as ArticleText[],
  murl: '',
  /** Keywords, separated by ",". */
  tag: '',
  /** The main keyword; may be empty. */
  keywords: '',
  publictime: '',
  write: '',
  /** The lead paragraph; may be empty. */
  guide: '',
  /** The channel. */
  sitename: '',
  siteid: '' as Id,
  classid: '' as Id,
  classname: '',
  images: '',
  pagetype: '',
  author: '',
}
export type ArticleContent = typeof article

const asked = (action: string, fields: Fields) => request<any>('index.php', { action, ...fields }, 'GET')
const ask = (action: string, fields: Fields) => answerOf<any>(asked(action, fields))

/** An empty reply gives an empty list. Throws if any other reply is no list. */
const rows = async <T>(action: string, fields: Fields, defaults: T) => mustList(await rowsAnswered(asked(action, fields)), defaults)
const articles = (fields: Fields) => rows('list', fields, articleRow)

/** An article with its text; null when it has been deleted. */
export async function articleContent({ id, type, city }: ArticleRef): Promise<ArticleContent | null> {
  const reply = asked('content', { citycode: articleCity(type, city), id, path: 'article' })
  const { status, data } = await reply
  if (status === 200 && data === '') return null
  const found = await answerOf<any>(reply)
  if (!Array.isArray(found.content)) throw new Error('the reply is no article')
  return recordOf(found, article)
}

/** Five articles of the same channel that fit an article's main keyword. */
export const relatedArticles = (
  { type, city, cityname }: ListSite,
  { siteid, keywords }: Pick<ArticleContent, 'siteid' | 'keywords'>,
  notid: string | number,
) => articles({ citycode: articleCity(type, city), pagesize: 5, siteid, keywords, city: cityname, notid, path: 'article' })

/** The five latest articles of a channel. */
export const newestArticles = ({ type, city, cityname }: ListSite, siteid: string | number) =>
  articles({ citycode: articleCity(type, city), pagesize: 5, siteid, path: 'article', city: cityname })

/** A page of 15 articles of a whole channel. */
export const channelArticles = ({ type, city, cityname }: ListSite, siteid: string | number, page: number) =>
  articles({ citycode: articleCity(type, city), city: cityname, pagesize: 15, siteid, page })

/** A page of 15 articles of one class or column. */
export const classArticles = ({ type, city, cityname }: ListSite, classid: string | number, page: number) =>
  articles({ citycode: articleCity(type, city), city: cityname, pagesize: 15, classid, page })

/** A page of 10 guides of a category or column. */
export const guideArticles = ({ type, city }: ListSite, classid: string | number, page: number) =>
  articles({ citycode: articleCity(type, city), city: '', pagesize: 10, classid, page })

/** The news channels of a city, each with its four latest articles. */
export const channels = async (citycode: string) => mustList(await ask('indexlist', { citycode, pagesize: 4 }), channel)

/** The channels of the Q&A site, each with its five latest entries. */
export const questionChannels = (cityname: string) => rows('indexlist', { citycode: 'wenda', city: cityname, pagesize: 5 }, channel)

export const guideCategories = (citycode: string) =>
  rows<GuideCategory>(
    'sitelist',
    { citycode: guideCity(citycode), pagesize: 4, vtl: 1 },
    { ...column, classlist: [column], infolist: [articleRow] },
  )

/** The classes of a channel. */
export const classesOf = ({ type, city }: ListSite, siteid: string | number) =>
  rows('classlist', { citycode: articleCity(type, city), siteid }, column)

/** The columns below a class. */
export const columnsOf = ({ type, city }: ListSite, classid: string | number) =>
  rows('classlist', { citycode: articleCity(type, city), classid }, column)

export const columnName = async ({ type, city }: ListSite, classid: string | number) =>
  recordOf(await ask('classinfo', { citycode: articleCity(type, city), classid }), column).classname

/** How search results are ordered: by relevance, or the newest first. */
export type Order = '' | 'time'

export interface Search {
  keywords: string
  page: number
  ordertype?: Order
}

/** A page of 10 news of a city. */
export const searchNews = (city: string, citycode: string, { keywords, page, ordertype = '' }: Search) =>
  articles({ city, citycode, keywords, pagesize: 10, page, ordertype })

/** A page of 10 guides of a city. */
export const searchGuides = (citycode: string, { keywords, page, ordertype = '' }: Search) =>
  articles({ vtl: 1, pagesize: 10, page, citycode: guideCity(citycode), keywords, ordertype })

/** A page of 10 questions. */
export const searchQuestions = (city: string, { keywords, page, ordertype = '' }: Search) =>
  articles({ city, citycode: 'wenda', keywords, page, pagesize: 10, ordertype })

/** A page of 30 news of a city. */
export const moreNews = (citycode: string, { keywords, page }: Search) => articles({ citycode, pagesize: 30, keywords, page })

/** A page of 30 guides of a city. */
export const moreGuides = (citycode: string, { keywords, page }: Search) =>
  articles({ citycode: guideCity(citycode), pagesize: 30, vtl: 1, page, keywords })

/** The cases of the guide that fits a keyword. */
export async function guideConditions(citycode: string, keywords: string) {
  const { condition } = await ask('vtlsearch', { citycode, type: 'search', keywords })
  return listOf(condition, { cname: '', condition: { c0: '' }, detail: [text] })
}

/** Whether a keyword is about the epidemic. */
export async function isEpidemicKeyword(citycode: string, keywords: string) {
  const { show } = await ask('yqsearch', { citycode, keywords })
  return Boolean(show) && show !== '0'
}

/** The words of a search text, to highlight them in the results. */
export const highlightWords = async (keywords: string) => mustList(await rowsAnswered(request('fenci.php', { keywords }, 'GET')), '')

/** A page of 15 articles that the life channel recommends. */
export const lifeArticles = (city: string, citycode: string, page: number) => articles({ citycode, city, pagesize: 15, page })

/** The news of a city that fit a keyword. */
export const inforMation = (citycode: string, keywords: string, fields: Fields = {}) => articles({ citycode, keywords, ...fields })

const ranked = async (fields: Fields) => mustList(await rowsAnswered(request('phb.php', fields, 'GET')), articleRow)

/** A city's hot news in rank order. */
export const hotRanking = (citycode: string) => ranked({ citycode })

/** The same, but never from a cache. */
export const hotNews = (citycode: string) => ranked({ citycode, time: `time${Date.now()}` })

/** One reading of an article, for the statistics. */
interface ReadingRecord {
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
