import { storage } from '@/platform'
import { mustList, recordOf, same, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { identity } from '@/util/session'
import { answerOf, outcomeOf, tellsIn } from './ask'
import { removal } from './lost'

/** One of the user's push subscriptions. */
export interface SubscriptionRecord {
  id: Id
  /** A city's name. */
  city: string
  title: string
  /** The page that offers it. If it ends in "?id=", add `param_id`. */
  path: string
  param_id: Id
}

/** The subject of the news that a page offers. */
export interface NewsSubject {
  /** The offer's name on the server. */
  name: string
  /** "全国" for news of the whole country. */
  cityname: string
  /** A child topic's id. */
  id?: Id
  /** The id of an item that has its own news, such as a company. */
  param_id?: Id
}

const ask = (action: string, fields: Fields = {}) =>
  answerOf(request('zhuanti_sub.php', { action, ...identity(), ...fields }), tellsIn('status'))

export const subscriptions = async () =>
  mustList<SubscriptionRecord>((await ask('list')).data, { id: '', city: '', title: '', path: '', param_id: '' })

export const unsubscribe = removal((id: Id) => outcomeOf(ask('del', { id }), ({ data }) => same(data?.status, 0)), subscriptions)

/** Whether the user can subscribe to news about a subject, and the id and title of the offer. */
export async function newsOffer(subject: NewsSubject) {
  const asked = request('zhuanti_sub.php', { action: 'check_show', openid: storage.get('openid'), ...subject })
  const { data } = await answerOf(asked, tellsIn('show'))
  const { show, info } = recordOf(data, { show: '' as unknown, info: { id: '', title: '' } })
  return { ...info, offered: Boolean(show) && !same(show, 0) }
}

const ofItem = ({ param_id }: NewsSubject) => (param_id === undefined ? {} : { param_id })

/** Whether the user has subscribed to an offer, and the subscription's id. */
export async function newsSubscription(subject: NewsSubject, sub_id: Id) {
  const { data } = await ask('check', { sub_id, ...ofItem(subject) })
  const { status, info } = recordOf(data, { status: '', info: { id: '' } })
  return { subscribed: same(status, 1), id: info.id }
}

export const subscribeToNews = (subject: NewsSubject, sub_id: Id) =>
  outcomeOf(ask('add', { cid: storage.get('clientid'), sub_id, ...ofItem(subject) }), ({ data }) => same(data?.status, 1))
