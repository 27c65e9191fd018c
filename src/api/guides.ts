import { listOf, recordOf, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { articleCity, articleRow, type ArticleLink } from './articles'
import { rowsAnswered } from './ask'

/** The guide to an official matter in a city, with its cases. */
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
  /** The text is in the first element. */
  content: { content: string; links: ArticleLink[] }[]
}

/** The part of a guide that is drawn as one long picture. */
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

/** Finds a guide by its id or name; null if the city has none. */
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
