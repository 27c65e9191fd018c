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
  /** The moment in Unix seconds; 0 or absent when it is not known. */
  send_time?: number | string
  /** The day as eight digits; counts where the moment is not known. */
  publish_date?: string
}

/** What was sent together. */
export type FeedCard = FeedArticle[]

interface OfficialAccount {
  name: string
  gzh_id: string | number
  /** The account's name in the reply. */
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

/** The cards of a reply lie three levels deep, under names that mean nothing but their order. */
export const cardsOf = (data: unknown): FeedCard[] =>
  members(data)
    .flatMap(members)
    .flatMap(members)
    .map(card => membersOf<FeedArticle>(card, article))
    .filter(card => card.length)

/** What was sent from one day to another (YYYYMMDD, both included): the city's recommendations or those of one account. */
export async function feed(cityname: string, start_date: string, end_date: string, gzh_id?: string | number) {
  const fields = { action: 'home_recom', start_date, end_date, cityname, ...(gzh_id === undefined ? {} : { gzh_id }) }
  return cardsOf((await ask('service.php', fields, 'GET')).data)
}

/** What was sent about work in a city. */
export const jobFeed = async (cityname: string) =>
  cardsOf((await ask('service.php', { action: 'home_recom', type: 'job', cityname }, 'GET')).data)

/** The official accounts of a city. */
export async function officialAccounts(cityname: string): Promise<OfficialAccount[]> {
  const { data } = await ask('network.php', { action: 'get_index_gzh', cityname }, 'GET')
  return Object.entries(data ?? {})
    .map(([key, account]) => ({ key, ...recordOf(account, { name: '', gzh_id: '' }) }))
    .filter(account => account.gzh_id)
}
