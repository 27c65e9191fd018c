import type { CityRef } from '@/util/city'
import { leadsOn } from '@/util/navigate'
import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics, askTopicsOnB } from './ask'

export interface PolicyQuestion {
  /** Code of the departure city. */
  citycode: string
  /** Code of the destination; that of the departure while there is none. */
  arrive: string
  /** Districts of both; "全部" for the whole city. */
  leavequ: string
  arrivequ: string
}

/** What a record says of its article; `hasArticle` tells whether there is one. */
const article = { id: '' as Id, type: '', citycode: '' }
const rule = {
  class: '',
  title: '',
  /** HTML. */
  content: '',
}
/** The rules for whoever comes to a city. */
const side = {
  leavecity: '',
  /** A tip about the risk. */
  fengxian: '',
  /** For those who come from areas of low, medium and high risk, in this order; a class marks rules for some people only. */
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
  /** Empty where nothing is known about the destination. */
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
export const hasArticle = ({ id, citycode }: PolicyArticle) => leadsOn({ id }) && Boolean(citycode)
export type PolicySide = typeof side
export type TravelPolicy = typeof policy & {
  /** Districts by the name of their city. */
  qu: Record<string, { qu: Record<string, string> }>
}

/** Rules by city. The place of a rule in its list tells for whom it is: one that is missing leaves a gap. */
const sidesOf = (value: unknown): PolicySide[] =>
  listOf(value, { ...side, gov: [] as unknown[] }).map(side => ({ ...side, gov: side.gov.map(entry => recordOf(entry, rule)) }))

/** The rules of travelling between two cities, with all cities to choose from. */
export async function travelPolicy(question: PolicyQuestion): Promise<TravelPolicy> {
  const reply = await askTopicsOnB('geli_all_new', { type: 'city', ...question })
  return { ...recordOf(reply, { ...policy, qu: {} }), leavecity: sidesOf(reply?.leavecity) }
}

/** These questions know a whole city by an empty district. */
const narrowed = ({ leavequ, arrivequ, ...question }: PolicyQuestion) => ({
  ...question,
  leavequ: leavequ === '全部' ? '' : leavequ,
  arrivequ: arrivequ === '全部' ? '' : arrivequ,
})

const area = {
  id: '' as Id,
  /** A district or less; "全市" or "全省" for all of it. */
  area: '',
}
export type SpecialArea = typeof area

export interface SpecialAreas {
  /** 0: the ordinary rules apply, 1: those of an area, 2: nobody may leave. */
  remark?: number
  /** Areas of the departure with rules of their own, where there are any to choose from. */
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
  /** Since when; "0" where that isn't known. */
  update_at: '',
  remarks: [''],
  url_arr: article,
}
export type SpecialPolicy = typeof special

/** The rules of an area; null where it has none. */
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

/** Warnings about the weather at both ends of a trip; without a destination `arrive` is empty. One without a description is none. */
export const warnings = async (question: PolicyQuestion): Promise<{ chufa: Warning; mudi: Warning }> =>
  recordOf(await askTopicsOnB('yujing', narrowed(question), 'GET'), { chufa: warning, mudi: warning })

const notice = { daoyu: '', arr: article }
export type PolicyNotice = typeof notice

/** What a city announces to travellers. */
export const policyNotice = async (citycode: string): Promise<PolicyNotice> =>
  recordOf(await askTopics('geli_notice', { citycode }), notice)

const phones = {
  /** Whom to call, and when somebody answers. */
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

/** Whom to call about the rules of a city, with the rules; `leave` is where one comes from. */
export async function policyPhones(citycode: string, leave: string): Promise<PolicyPhones> {
  const reply = await askTopicsOnB('geli_tel', { citycode, leave })
  return { ...recordOf(reply, phones), leavecity: sidesOf(reply?.leavecity) }
}

const transport = { 标题: '', /** HTML. */ 描述: '', arr: article }
const modes = { title: [''], list: {} as Record<string, unknown> }

/** What holds in planes, trains and so on: first between cities, then within one. A mode in both stands there twice, with the rules within the city. */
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

/** The article for those who come from abroad, at both ends of a trip, where there is one; without a destination `arrive` is empty. */
export async function isolationRules(trip: { citycode: string; arrive: string }) {
  const reply = await askTopics('geli_all_new', trip)
  const { chufa_geli, daoda_geli } = recordOf(reply, { chufa_geli: [isolation], daoda_geli: [isolation] })
  const first = (articles: (typeof isolation)[]) => articles.slice(0, 1).filter(({ id }) => id)
  return { from: first(chufa_geli), to: first(daoda_geli) }
}
