import { storage } from '@/platform'
import { mustList, recordOf, same, type Id } from '@/util/records'
import { bodyOf, request, type Fields } from '@/util/request'
import { identity } from '@/util/session'

/** One of the user's push subscriptions. */
export interface SubscriptionRecord {
  id: Id
  /** A city's name. */
  city: string
  title: string
  /** The page that offers it; where it ends in "?id=", `param_id` completes the address. */
  path: string
  param_id: Id
}

/** What a page offers news about. */
export interface NewsSubject {
  /** The offer's name on the server. */
  name: string
  /** "全国" for news of the whole country. */
  cityname: string
  /** A child topic's id. */
  id?: Id
  /** Of an item with an offer of its own, such as a company. */
  param_id?: Id
}

const ask = async (action: string, fields: Fields = {}) =>
  bodyOf(await request('zhuanti_sub.php', { action, ...identity(), ...fields }))?.data

export const subscriptions = async () =>
  mustList<SubscriptionRecord>(await ask('list'), { id: '', city: '', title: '', path: '', param_id: '' })

/** Answers whether the subscription is gone. */
export const unsubscribe = async (id: Id) => same((await ask('del', { id }))?.status, 0)

/** Whether news about a subject can be subscribed to, and under which id and caption. */
export async function newsOffer(subject: NewsSubject) {
  const reply = await request('zhuanti_sub.php', { action: 'check_show', openid: storage.get('openid'), ...subject })
  const { show, info } = recordOf(bodyOf(reply)?.data, { show: '' as unknown, info: { id: '', title: '' } })
  return { ...info, offered: Boolean(show) && !same(show, 0) }
}

const ofItem = ({ param_id }: NewsSubject) => (param_id === undefined ? {} : { param_id })

/** Whether the user has subscribed to an offer, and the subscription's id. */
export async function newsSubscription(subject: NewsSubject, sub_id: Id) {
  const { status, info } = recordOf(await ask('check', { sub_id, ...ofItem(subject) }), { status: '', info: { id: '' } })
  return { subscribed: same(status, 1), id: info.id }
}

/** Answers whether the user is subscribed now. */
export const subscribeToNews = async (subject: NewsSubject, sub_id: Id) =>
  same((await ask('add', { cid: storage.get('clientid'), sub_id, ...ofItem(subject) }))?.status, 1)
