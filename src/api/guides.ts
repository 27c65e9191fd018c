import { listOf, recordOf, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { articleCity, articleRow, type ArticleLink } from './articles'
import { rowsAnswered } from './ask'

/** How one official matter is handled in a city, case by case. */
export interface Guide {
  /** Its name. */
  h1: string
  /** The introduction. */
  guid: string
  title: string
  /** Its page on the web. */
  url: string
  /** The class of its articles. */
  classid: Id
  condition: GuideCase[]
}

interface GuideCase {
  condition: {
    /** Its label. */
    c0: string
  }
  /** The article that explains it. */
  vtlid: Id
}

export interface GuideText {
  id: Id
  title: string
  /** The first element holds the text. */
  content: { content: string; links: ArticleLink[] }[]
}

/** What the long picture shows of a guide. */
export interface GuidePicture {
  selectCondition: number
  banshizhinan: Guide
  banshineirong: GuideText
  /** The text of the case, as HTML. */
  banshineirongc: string
  /** The labels of the cases. */
  select: string[]
  city: string
  qrcodeURL: string
}

const ask = (action: string, citycode: string, fields: Fields) =>
  rowsAnswered(request('index.php', { citycode: articleCity('vtl', citycode), action, ...fields }, 'GET'))

/** A guide by its id or name; null when the city has none. */
export async function guideOf(citycode: string, guide: { id: Id; h1_name: string }): Promise<Guide | null> {
  const reply = await ask('zt', citycode, guide)
  if (Array.isArray(reply) && !reply.length) return null
  return recordOf<Guide>(reply, { h1: '', guid: '', title: '', url: '', classid: '', condition: [{ condition: { c0: '' }, vtlid: '' }] })
}

export async function guideText(citycode: string, id: Id) {
  const reply = await ask('vtlhtml', citycode, { id })
  return recordOf<GuideText>(reply, { id, title: '', content: [{ content: '', links: [{ url: '', id: 0, type: '' }] }] })
}

/** Five articles of the class that a guide belongs to. */
export const guideArticlesOf = async (citycode: string, classid: Id) =>
  listOf(await ask('list', citycode, { pagesize: 5, classid }), articleRow)
