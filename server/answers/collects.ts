import type { GuideCollect, TopicCollect } from '../../src/api/collects.ts'
import { same, type Id } from '../../src/util/records.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { placeOf } from '../places/cities.ts'
import { drop } from '../state.ts'
import { byName, ofEachUser, resident, userWith } from '../users.ts'
import { stepsOf } from './workGuides.ts'

const TOPICS: TopicCollect[] = [
  { id: 1, name: '深圳居住证办理', zt_id: 12, citycode: 'sz', cityname: '深圳' },
  { id: 2, name: '广州积分入户', zt_id: 27, citycode: 'gz', cityname: '广州' },
]
const topics = ofEachUser('topics', ({ uid }) => (uid === resident.uid ? [...TOPICS] : []))

/** The guides that the user of the simulated phone has kept: city, guide and position of the case. */
const KEPT = [
  ['sz', '港澳通行证', 1],
  ['sz', '公积金提取', 0],
  ['gz', '居住证', 0],
] as const

const guides = ofEachUser('errands', ({ uid }): GuideCollect[] =>
  (uid === resident.uid ? KEPT : []).map(([citycode, name, chouse], at) => {
    const place = placeOf(citycode)
    const { id: title_id, name: title } = stepsOf(place, name)[chouse]!
    return { id: at + 1, name, title, chouse, title_id, cityname: place.cityname }
  }),
)

const nextId = (rows: { id: Id }[]) => 1 + Math.max(0, ...rows.map(({ id }) => Number(id)))

export const collects: Answers = {
  'zhuanti_collect.php list': byName(user => ok(topics(user))),
  'zhuanti_collect.php check': byName((user, { zt_id, cityname }) => {
    const found = topics(user).find(topic => same(topic.zt_id, zt_id) && topic.cityname === cityname)
    return ok(found ? { status: 1, info: { id: found.id } } : { status: 0 })
  }),
  'zhuanti_collect.php add': byName((user, { name, zt_id, citycode, cityname }) => {
    const id = nextId(topics(user))
    topics(user).unshift({ id, name, zt_id, citycode, cityname })
    return ok({ status: 1, collect_id: id })
  }),
  'zhuanti_collect.php del': byName((user, { id }) => ok({ status: drop(topics(user), id) ? 0 : 1 })),

  'banshi_collect.php list': byName(user => ok(guides(user))),
  // These two requests have only one id of the user.
  'banshi_collect.php check': ({ user_id, name, title, cityname }) => {
    const user = userWith({ uid: user_id })
    const found = user && guides(user).find(guide => guide.name === name && guide.title === title && guide.cityname === cityname)
    return ok(found ? { status: 1, id: found.id } : { status: 0 })
  },
  'banshi_collect.php del': ({ openid, id }) => {
    const user = userWith({ openid })
    return user && drop(guides(user), id) ? ok([]) : refused('这条收藏已经不在了')
  },
  'banshi_collect.php add': byName((user, { name, title, chouse, title_id, cityname }) => {
    guides(user).unshift({ id: nextId(guides(user)), name, title, chouse, title_id, cityname })
    return ok([], '收藏成功')
  }),
}
