import { request, type Envelope, type Fields } from '@/util/request'
import { identity } from '@/util/session'
import { listOf, same, type Id } from '@/util/text'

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

const ask = async <T>(action: string, fields: Fields = {}) =>
  (await request<Envelope<T>>('zhuanti_sub.php', { action, ...identity(), ...fields })).data.data

export const subscriptions = async () => listOf<SubscriptionRecord>(await ask('list'))

/** Answers whether the subscription is gone. */
export const unsubscribe = async (id: Id) => same((await ask<{ status: Id }>('del', { id }))?.status, 0)
