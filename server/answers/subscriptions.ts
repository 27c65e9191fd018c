import type { SubscriptionRecord } from '../../src/api/subscriptions.ts'
import { same, type Id } from '../../src/util/records.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { examWith } from '../jobs/exams.ts'
import { companyWith, companyWords } from '../jobs/market.ts'
import { drop, keep } from '../state.ts'
import { byName, ofEachUser, resident } from '../users.ts'

const TOPIC = 'pages/topicality/subtopic/subtopic?id='

/**
 * For each subscription: the page that offers it. If users can also subscribe to single items: the page of an item, and how to find the
 * item's name.
 */
const PAGES: Record<string, [page: string, ofItem?: string, named?: (item: Id) => string | undefined]> = {
  招聘订阅: ['pages/zpMine/index/index'],
  国考订阅: ['pages/life/guokao/index/index'],
  招聘会订阅: ['pages/life/zhaopinhui/zhaopinhui'],
  企业招聘订阅: ['pages/life/zhengqiPage/zhengqiPage', 'pages/life/company/company?id=', id => companyWith(id)?.com_name],
  职位订阅: ['pages/life/search/index', 'pages/life/search/index?id=', id => companyWords.find(word => same(word.id, id))?.name],
  考公考编订阅: ['pages/topicality/kgkb/index'],
  考试公告订阅: ['pages/topicality/kgkb/detail', 'pages/topicality/kgkb/detail?id=', id => examWith(id)?.exam.h1_title],
  校园招聘订阅: ['pages/topicality/xiaozhao/index'],
  育儿补贴: ['pages/project/yuerbutie/yuerbutie'],
}

/** Subscriptions that two cities with a small job market don't offer. */
const ABOUT_JOBS = ['职位订阅', '企业招聘订阅', '招聘订阅']
const WITHOUT_JOBS = ['珠海', '惠州']

/** Subscriptions about matters that are the same in all cities. */
const NATIONWIDE = ['育儿补贴']

type Offer = Omit<SubscriptionRecord, 'id'>
type Fields = Record<string, string>

function offerOf({ name = '', cityname = '', id = '', param_id = '' }: Fields): Offer {
  const [page, ofItem] = PAGES[name] ?? [id ? TOPIC : 'pages/topicality/zhuanti/zhuanti']
  const item = id || param_id
  return { city: NATIONWIDE.includes(name) ? '全国' : cityname, title: name, path: (item && ofItem) || page, param_id: item }
}

/** Puts the name of the exam, company or search into the title, so that users can distinguish several of them. */
function titled(record: SubscriptionRecord) {
  const item = record.param_id && PAGES[record.title]?.[2]?.(record.param_id)
  return item ? { ...record, title: `${item}：${record.title.replace('订阅', '')}` } : record
}

const alike = (a: Offer) => (b: Offer) => a.path === b.path && a.city === b.city && String(a.param_id) === String(b.param_id)

/** The subscriptions that pages have asked about. The id of an offer is its position in this list, from 1 on. */
const offers = keep('offers of news', (): Offer[] => [])

const SUBSCRIBED: SubscriptionRecord[] = [
  { id: 1, city: '深圳', title: '居住证办理进度与新政', path: TOPIC, param_id: 12 },
  { id: 2, city: '深圳', title: '招聘会订阅', path: 'pages/life/zhaopinhui/zhaopinhui', param_id: '' },
  { id: 3, city: '广州', title: '考试公告订阅', path: 'pages/topicality/kgkb/detail?id=', param_id: 305 },
  { id: 4, city: '全国', title: '国考订阅', path: 'pages/life/guokao/index/index', param_id: '' },
]
const subscribed = ofEachUser('subscriptions', ({ uid }) => (uid === resident.uid ? [...SUBSCRIBED] : []))

export const subscriptions: Answers = {
  'zhuanti_sub.php list': byName(user => ok(subscribed(user).map(titled))),
  'zhuanti_sub.php del': byName((user, { id }) => ok({ status: drop(subscribed(user), id) ? 0 : 1 })),
  'zhuanti_sub.php check_show': fields => {
    const offer = offerOf(fields)
    if (!offer.title || (ABOUT_JOBS.includes(offer.title) && WITHOUT_JOBS.includes(offer.city))) return ok({ show: 0, info: [] })
    if (!offers.now.some(alike(offer))) offers.now.push(offer)
    const caption = PAGES[offer.title] ? '有新消息，第一时间提醒你' : `订阅${offer.title}，政策有变化马上知道`
    return ok({ show: 1, info: { id: offers.now.findIndex(alike(offer)) + 1, title: caption } })
  },
  'zhuanti_sub.php check': byName((user, { sub_id }) => {
    const offer = offers.now[sub_id - 1]
    const record = offer && subscribed(user).find(alike(offer))
    return ok({ status: record ? 1 : 0, info: { id: record?.id ?? '' } })
  }),
  'zhuanti_sub.php add': byName((user, { sub_id }) => {
    const offer = offers.now[sub_id - 1]
    if (!offer) return refused('没有找到该订阅')
    const mine = subscribed(user)
    if (!mine.some(alike(offer))) mine.push({ id: Math.max(0, ...mine.map(({ id }) => Number(id))) + 1, ...offer })
    return ok({ status: 1 })
  }),
}
