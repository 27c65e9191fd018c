/*
 * Lists a user's subscriptions and deletes one by its id. Both answers work on `subscribed(user)`,
 * and a deletion has status 0 if `drop` reports success, otherwise 1.
 */
import type { SubscriptionRecord } from '../src/api/subscriptions.ts'
import { ok, type Answers } from './answer.ts'
import { drop } from './state.ts'
import { byName, ofEachUser } from './users.ts'

/**
 * A function makes the records, so each call of it gives a new array.
 */
const subscribed = ofEachUser((): SubscriptionRecord[] => [
  { id: 1, city: '深圳', title: '居住证办理进度与新政', path: 'pages/topicality/subtopic/subtopic?id=', param_id: 12 },
  { id: 2, city: '深圳', title: '招聘会订阅', path: 'pages/life/zhaopinhui/zhaopinhui', param_id: '' },
  { id: 3, city: '广州', title: '考试公告订阅', path: 'pages/topicality/kgkb/detail?id=', param_id: 305 },
  { id: 4, city: '全国', title: '国考订阅', path: 'pages/life/guokao/index/index', param_id: '' },
])

export const subscriptions: Answers = {
  'zhuanti_sub.php list': byName(user => ok(subscribed(user))),
  'zhuanti_sub.php del': byName((user, { id }) => ok({ status: drop(subscribed(user), id) ? 0 : 1 })),
}
