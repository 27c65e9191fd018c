import { membersOf, recordOf } from '@/util/records'
import { ask } from './ask'

/** An article that an official account has sent, or a page that the city recommends. */
export interface FeedArticle {
  title: string
  /** A web address or the path of a page. */
  url: string
  img: string
  /** The wide picture of a lead item. */
  img_long?: string
  read_num?: number | string
  /** 1: the lead item of its card. */
  position?: number | string
  /** When it was sent, in Unix seconds; 0 or missing if unknown. */
  send_time?: number | string
  /** The day as YYYYMMDD, used if `send_time` is unknown. */
  publish_date?: string
}

/** Articles that were sent together. */
export type FeedCard = FeedArticle[]

interface OfficialAccount {
  name: string
  gzh_id: string | number
  /** The key of the account in the reply. */
  key: string
}

const article: Required<FeedArticle> = {
  title: '',
  url: '',
  img: '',
  img_long: '',
  read_num: '',
  position: '',
  send_time: '',
  publish_date: '',
}

const members = (value: unknown): unknown[] => (value && typeof value === 'object' ? Object.values(value) : [])

/** The cards of a reply. They are three levels deep, and the keys of the levels have no meaning except their order. */
export const cardsOf = (data: unknown): FeedCard[] =>
  members(data)
    .flatMap(members)
    .flatMap(members)
    .map(card => membersOf<FeedArticle>(card, article))
    .filter(card => card.length)

/** The cards from one day to another (YYYYMMDD, both included): the city's recommendations, or the articles of one account. */
export async function feed(cityname: string, start_date: string, end_date: string, gzh_id?: string | number) {
  const fields = { action: 'home_recom', start_date, end_date, cityname, ...(gzh_id === undefined ? {} : { gzh_id }) }
  return cardsOf((await ask('service.php', fields, 'GET')).data)
}

/** The cards about jobs in a city. */
export const jobFeed = async (cityname: string) =>
  cardsOf((await ask('service.php', { action: 'home_recom', type: 'job', cityname }, 'GET')).data)

export async function officialAccounts(cityname: string): Promise<OfficialAccount[]> {
  const { data } = await ask('network.php', { action: 'get_index_gzh', cityname }, 'GET')
  return Object.entries(data ?? {})
    .map(([key, account]) => ({ key, ...recordOf(account, { name: '', gzh_id: '' }) }))
    .filter(account => account.gzh_id)
}
