import { storage } from '@/platform'
import { mustList, recordOf, same, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { identity, loggedIn } from '@/util/session'
import { answerOf, hasField, outcomeOf, type Outcome } from './ask'
import { removal, verified } from './lost'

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
  /** A second name, if the server has no news under the first. */
  otherwise?: string
}

/** What a service knows about the push messages for a subject. */
export interface News<S> {
  subject: S
  /** The user can subscribe. */
  offered: boolean
  subscribed: boolean
  /** The title and the id of the offer. */
  title?: string
  id?: Id
}

/** A service that sends push messages. */
export interface NewsService<S> {
  look: (subject: S) => Promise<News<S>>
  add: (news: News<S>) => Promise<Outcome>
  remove: (news: News<S>) => Promise<Outcome>
}

const ask = (action: string, fields: Fields = {}) =>
  answerOf(request('zhuanti_sub.php', { action, ...identity(), ...fields }), hasField('status'))

export const subscriptions = async () =>
  mustList<SubscriptionRecord>((await ask('list')).data, { id: '', city: '', title: '', path: '', param_id: '' })

export const unsubscribe = removal((id: Id) => outcomeOf(ask('del', { id }), ({ data }) => same(data?.status, 0)), subscriptions)

/** Whether the user can subscribe to news about a subject, and the id and title of the offer. */
async function newsOffer(subject: NewsSubject) {
  const asked = request('zhuanti_sub.php', { action: 'check_show', openid: storage.get('openid'), ...subject })
  const { data } = await answerOf(asked, hasField('show'))
  const { show, info } = recordOf(data, { show: '' as unknown, info: { id: '', title: '' } })
  return { ...info, offered: Boolean(show) && !same(show, 0) }
}

const about = ({ subject: { param_id }, id }: News<NewsSubject>) => ({ sub_id: id, ...(param_id !== undefined && { param_id }) })

/** Whether the user has subscribed to an offer, and the subscription's id. */
async function newsSubscription(news: News<NewsSubject>) {
  const { data } = await ask('check', about(news))
  const { status, info } = recordOf(data, { status: '', info: { id: '' } })
  return { subscribed: same(status, 1), id: info.id }
}

const DONE: Outcome = { done: true, message: '' }

/** News about topics, jobs and exams. A change first looks whether it is there already: an earlier answer may have got lost. */
export const topicNews: NewsService<NewsSubject> = {
  async look({ otherwise, ...subject }) {
    let offer = await newsOffer(subject)
    if (!offer.offered && otherwise) offer = await newsOffer({ ...subject, name: otherwise })
    const news = { subject, ...offer, subscribed: false }
    return offer.offered && loggedIn() ? { ...news, subscribed: (await newsSubscription(news)).subscribed } : news
  },
  add: verified(
    async news => {
      if ((await newsSubscription(news)).subscribed) return DONE
      return outcomeOf(ask('add', { cid: storage.get('clientid'), ...about(news) }), ({ data }) => same(data?.status, 1))
    },
    async news => (await newsSubscription(news)).subscribed,
  ),
  async remove(news) {
    const { subscribed, id } = await newsSubscription(news)
    return subscribed ? unsubscribe(id) : DONE
  },
}
