import { storage } from '@/platform'
import { recordOf } from '@/util/records'
import { ask, outcomeOf, type Outcome } from './ask'
import { settled } from './lost'

/** Changes of the epidemic of which a city's people are told. */
export interface BlockSubject {
  /** 1: the risk level of a city, 2: its figures, 3: the risk levels of its areas, 4: the HPV vaccine. */
  sub_type: 1 | 2 | 3 | 4
  /** "全国" for the figures of the whole country. */
  city_name: string
}

/** Says that a subscription is new. */
export const ADDED = '订阅成功'
/** What the service says to one who is subscribed, and to one who is no longer. */
const SUBSCRIBED = ['已经订阅', ADDED, '已订阅']
const CANCELLED = '取消成功'

/** This service answers in words. */
async function told(action: 'check' | 'add' | 'cancel', subject: BlockSubject) {
  const { data } = await ask('zhuanti_sub_block.php', { action, openid: storage.get('openid'), ...subject })
  return { message: recordOf(data, { info: '' }).info }
}

/** Whether the user is told of these changes. */
export async function toldOfChanges(subject: BlockSubject) {
  const { message } = await told('check', subject)
  if (!message) throw new Error('the service says nothing about the subscription')
  return SUBSCRIBED.includes(message)
}

export const subscribeToChanges = (subject: BlockSubject): Promise<Outcome> =>
  outcomeOf(told('add', subject), ({ message }) => SUBSCRIBED.includes(message))

export const unsubscribeFromChanges = settled(
  (subject: BlockSubject) => outcomeOf(told('cancel', subject), ({ message }) => message === CANCELLED),
  async subject => !(await toldOfChanges(subject)),
)
