import { storage } from '@/platform'
import { recordOf } from '@/util/records'
import { ask, outcomeOf, type Outcome } from './ask'
import { settled } from './lost'

/** A subject of push messages about the epidemic. */
export interface BlockSubject {
  /** 1: the risk level of a city, 2: its figures, 3: the risk levels of its areas, 4: the HPV vaccine. */
  sub_type: 1 | 2 | 3 | 4
  /** "全国" for the figures of the whole country. */
  city_name: string
}

/** The service's answer to a new subscription. */
export const ADDED = '订阅成功'
/** The service's answers if the user is subscribed, and after the subscription has ended. */
const SUBSCRIBED = ['已经订阅', ADDED, '已订阅']
const CANCELLED = '取消成功'

/** This service answers with a text in `data.info`. */
async function told(action: 'check' | 'add' | 'cancel', subject: BlockSubject) {
  const { data } = await ask('zhuanti_sub_block.php', { action, openid: storage.get('openid'), ...subject })
  return { message: recordOf(data, { info: '' }).info }
}

/** Whether the user is subscribed to these messages. */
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
