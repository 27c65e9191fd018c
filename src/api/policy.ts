import type { CityRef } from '@/util/city'
import { canOpen } from '@/util/navigate'
import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics, askTopicsOnB } from './ask'

export interface PolicyQuestion {
  /** Code of the departure city. */
  citycode: string
  /** Code of the destination. Without a destination, it is that of the departure. */
  arrive: string
  /** Districts of both; "全部" for the whole city. */
  leavequ: string
  arrivequ: string
}

/** The article of an entry; `hasArticle` tells whether there is one. */
const article = { id: '' as Id, type: '', citycode: '' }
const rule = {
  class: '',
  title: '',
  /** HTML. */
  content: '',
}
/** The rules for people who come to a city. */
const side = {
  leavecity: '',
  /** A tip about the risk. */
  fengxian: '',
  /** Rules for people from areas of low, medium and high risk, in this order. Then rules with a `class`, which are only for some people. */
  gov: [rule],
  /** Key points of the rules by risk, then of those with the classes "other-btn1" to "other-btn4". */
  dremark: [''],
  zremark: [''],
  gremark: [''],
  cremark: [''],
  wremark: [''],
  toremark: [''],
  ttremark: [''],
  /** How to register, as HTML, with its article. */
  dengji: '',
  dj_arr: article,
  arr: article,
}
/** Rules for those who come from abroad. */
const isolation = { cityname: '', id: '' as Id, title: '', daoyu: '', arr: article }
const policy = {
  /** Whether one may leave the departure: "可出城" or another text. */
  chucheng: '',
  /** Whether one may enter the destination: "可进城" or another text. */
  jincheng: '',
  leavecity: [side],
  /** Empty if nothing is known about the destination. */
  arrivecity: [{}],
  leave_level_city: '',
  /** "low", "middle" or "height". */
  leave_level_city_dengji: '',
  arrive_level_city: '',
  chu_leave: {
    /** HTML. */
    daoyu: '',
    yaodian: [''],
    arr: article,
  },
  chu_arrive: { arr: article },
  chufa_geli: [isolation],
  daoda_geli: [isolation],
  cityname: { province: '', city: [{ province: '', citylist: [{ cityname: '', citycode: '' } as CityRef] }] },
}

export type PolicyArticle = typeof article
/** An article without its city can't be opened. */
export const hasArticle = ({ id, citycode }: PolicyArticle) => canOpen({ id }) && Boolean(citycode)
export type PolicySide = typeof side
export type TravelPolicy = typeof policy & {
  /** Districts by the name of their city. */
  qu: Record<string, { qu: Record<string, string> }>
}

/** The rules by city. The index of a rule in `gov` tells for whom it is, so a missing rule becomes an empty one. */
const sidesOf = (value: unknown): PolicySide[] =>
  listOf(value, { ...side, gov: [] as unknown[] }).map(side => ({ ...side, gov: side.gov.map(entry => recordOf(entry, rule)) }))

/** The rules of travelling between two cities, with all cities to choose from. */
export async function travelPolicy(question: PolicyQuestion): Promise<TravelPolicy> {
  const reply = await askTopicsOnB('geli_all_new', { type: 'city', ...question })
  return { ...recordOf(reply, { ...policy, qu: {} }), leavecity: sidesOf(reply?.leavecity) }
}

/** For these requests, an empty district means the whole city. */
const narrowed = ({ leavequ, arrivequ, ...question }: PolicyQuestion) => ({
  ...question,
  leavequ: leavequ === '全部' ? '' : leavequ,
  arrivequ: arrivequ === '全部' ? '' : arrivequ,
})

const area = {
  id: '' as Id,
  /** A district or a part of it; "全市" or "全省" means the whole city or province. */
  area: '',
}
export type SpecialArea = typeof area

export interface SpecialAreas {
  /** 0: the ordinary rules apply, 1: areas have their own rules, 2: people may not leave the city, or with `data`, some areas of it. */
  remark?: number
  /** The areas of the departure that have their own rules; null if there are none to choose from. */
  data: SpecialArea[] | null
}

export async function specialAreas(question: PolicyQuestion): Promise<SpecialAreas> {
  const { remark, data } = recordOf(await askTopicsOnB('geli_all_zhongdian', narrowed(question)), {
    remark: undefined as unknown,
    data: null as unknown,
  })
  return { remark: typeof remark === 'number' ? remark : undefined, data: Array.isArray(data) ? listOf(data, area) : null }
}

const special = {
  /** HTML. */
  zhengce: '',
  /** Since when the rules apply; "0" if unknown. */
  update_at: '',
  remarks: [''],
  url_arr: article,
}
export type SpecialPolicy = typeof special

/** The rules of an area; null if it has none. */
export async function specialPolicy(id: Id): Promise<SpecialPolicy | null> {
  const data = await askTopicsOnB('geli_all_zc', { id })
  return data ? recordOf(data, special) : null
}

const warning = {
  /** "yellow", "blue", "red", "orange" or another colour. */
  severity: '',
  eventType_CN: '',
  headline: '',
  description: '',
  effective: '',
}
export type Warning = typeof warning

/**
 * The weather warnings for the departure and the destination. Without a destination, pass an empty `arrive`. An empty description
 * means that there is no warning.
 */
export const warnings = async (question: PolicyQuestion): Promise<{ chufa: Warning; mudi: Warning }> =>
  recordOf(await askTopicsOnB('yujing', narrowed(question), 'GET'), { chufa: warning, mudi: warning })

const notice = { daoyu: '', arr: article }
export type PolicyNotice = typeof notice

/** What a city announces to travellers. */
export const policyNotice = async (citycode: string): Promise<PolicyNotice> =>
  recordOf(await askTopics('geli_notice', { citycode }), notice)

const phones = {
  /** The phone numbers to call, and their hours. */
  tel: [{ name: '', tel: '', shijian: '' }],
  chu_leave: {
    yaodian: [''],
    /** HTML. */
    daoyu: '',
  },
}
export type PolicyPhones = typeof phones & {
  /** The rules for entering the city; only the first entry counts. */
  leavecity: PolicySide[]
}

/** The phone numbers for questions about a city's rules, and the rules. `leave` is the code of the departure. */
export async function policyPhones(citycode: string, leave: string): Promise<PolicyPhones> {
  const reply = await askTopicsOnB('geli_tel', { citycode, leave })
  return { ...recordOf(reply, phones), leavecity: sidesOf(reply?.leavecity) }
}

const transport = { 标题: '', /** HTML. */ 描述: '', arr: article }
const modes = { title: [''], list: {} as Record<string, unknown> }

/**
 * The rules in planes, trains and so on: first for trips between cities, then for trips within the city. A mode in both lists
 * appears twice, both times with the rules within the city.
 */
export async function transportRules(citycode: string) {
  const { yidi, bendi } = recordOf(await askTopics('jinchuzhengce', { citycode }), {
    yidi: modes,
    bendi: modes,
  })
  const rules = { ...yidi.list, ...bendi.list }
  return [...yidi.title, ...bendi.title].flatMap(name =>
    listOf(rules[name], transport)
      .slice(0, 1)
      .map(rule => ({ name, rule })),
  )
}

/** The articles for people from abroad, for the departure and the destination. Without a destination, pass an empty `arrive`. */
export async function isolationRules(trip: { citycode: string; arrive: string }) {
  const reply = await askTopics('geli_all_new', trip)
  const { chufa_geli, daoda_geli } = recordOf(reply, { chufa_geli: [isolation], daoda_geli: [isolation] })
  const first = (articles: (typeof isolation)[]) => articles.slice(0, 1).filter(({ id }) => id)
  return { from: first(chufa_geli), to: first(daoda_geli) }
}
