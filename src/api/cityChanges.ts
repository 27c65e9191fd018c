import { storage } from '@/platform'
import { recordOf } from '@/util/records'
import { loggedIn } from '@/util/session'
import { ask, outcomeOf } from './ask'
import { verified } from './lost'
import type { NewsService } from './subscriptions'

/** A subject of push messages about the epidemic. */
export interface ChangeSubject {
  /** 1: the risk level of a city, 2: its figures, 3: the risk levels of its areas, 4: the HPV vaccine. */
  sub_type: number
  /** "全国" for the figures of the whole country. */
  cityname: string
}

/** The service's answers if the user is subscribed, and after the subscription has ended. */
const SUBSCRIBED = ['已经订阅', '订阅成功', '已订阅']
const CANCELLED = '取消成功'

/** This service answers with a text in `data.info`. */
async function told(action: 'check' | 'add' | 'cancel', { sub_type, cityname }: ChangeSubject) {
  const { data } = await ask('zhuanti_sub_block.php', { action, openid: storage.get('openid'), sub_type, city_name: cityname })
  return { message: recordOf(data, { info: '' }).info }
}

async function isSubscribed(subject: ChangeSubject) {
  const { message } = await told('check', subject)
  if (!message) throw new Error('the service says nothing about the subscription')
  return SUBSCRIBED.includes(message)
}

/** Tells when figures, risk levels or vaccines change in a city. Everybody can subscribe. */
export const cityChanges: NewsService<ChangeSubject> = {
  look: async subject => ({ subject, offered: true, subscribed: loggedIn() && (await isSubscribed(subject)) }),
  add: ({ subject }) => outcomeOf(told('add', subject), ({ message }) => SUBSCRIBED.includes(message)),
  remove: verified(
    ({ subject }) => outcomeOf(told('cancel', subject), ({ message }) => message === CANCELLED),
    async ({ subject }) => !(await isSubscribed(subject)),
  ),
}
