import type { CityRef } from '@/util/city'
import { listOf, mustHold, recordOf, type Id } from '@/util/records'
import type { Fields } from '@/util/request'
import { ask } from './ask'

/** An article. Without an id there is none. */
const article = { id: '' as Id, type: '', citycode: '' }

const event = {
  title: '',
  /** Such as "免费". */
  huodong: [''],
  pic: '',
  /** Start and end, such as "2025-03-26 10:00:00". The end may be empty. */
  actdate: '',
  expiredate: '',
  address: '',
  price: '',
  description: '',
  /** Remarks on booking, and the articles on booking, on the visit and on the way there. */
  order_desc: '',
  yy_arr: article,
  yw_arr: article,
  jt_arr: article,
  method: '',
  ordertime: '',
  tel: '',
  /** The address to book at, and the label of its link. */
  rk_arr: { url: '' },
  type: '',
}

const sight = {
  com_name: '',
  huodong: [''],
  com_logo: '',
  com_yytime: '',
  com_addr: '',
  com_price: '',
  description: '',
  order_desc: '',
  /** Articles on booking, on the visit and on the way there. */
  rk_arr: article,
  youwan_arr: article,
  jt_arr: article,
  order_method: '',
  order_time: '',
  order_url: '',
  com_tel: '',
}

const banner = { id: '' as Id, pic: '', citycode: '', lunbo_arr: { ...article, url: '' } }

export type EventRow = typeof event
export type SightRow = typeof sight
export type EventBanner = typeof banner
export type LinkedArticle = typeof article

const askEvents = async (fields: Fields) => (await ask('huodong.php', { action: 'huodong', type: 'city', ...fields })).data

/** A month: `value` is sent to the service, `month` is its number from 1 to 12. */
export interface Month {
  value: string
  month: number
}

interface EventQuery {
  citycode: string
  /** Empty for all months. */
  mon: string
  /** Words in the title. */
  huodong: string
  /** A category; empty for all. */
  active: string
}

/** The service sends a month as a pair of `value` and number. Everything else is left out. */
function monthOf(pair: unknown): Month | [] {
  const [value, number] = Array.isArray(pair) ? pair : []
  const month = Number(number)
  return value && month >= 1 && month <= 12 ? { value: String(value), month } : []
}

export async function cityEvents(query: EventQuery) {
  const data = await askEvents({ chouse: 1, free: 0, ...query })
  return {
    months: (Array.isArray(data?.month) ? (data.month as unknown[]) : []).flatMap(monthOf),
    categories: listOf(data?.active, ''),
    rows: listOf(data?.data, event),
    banners: listOf(data?.lunbo, banner).filter(({ id }) => id),
  }
}

interface SightQuery {
  citycode: string
  huodong: string
  /** The ids of a district and of a class; empty for all. */
  area: Id
  jingdian: Id
}

export async function citySights(query: SightQuery) {
  const data = await askEvents({ chouse: 2, ...query })
  return {
    areas: listOf(data?.area, { id: '', cityname: '' }),
    /** Some names begin with the name of a group: "景点|公园". Only the last part is shown. */
    classes: listOf(data?.class, { id: '', classname: '' }).map(({ id, classname }) => ({
      id,
      classname: classname.slice(classname.indexOf('|') + 1),
    })),
    rows: listOf(data?.data, sight),
  }
}

/** The cities that have events or sights, by initial letter. */
export async function eventCities(sights: boolean) {
  const data = recordOf(await askEvents({ chouse: sights ? 2 : 1 }), { city: {} as Record<string, unknown> })
  const groups = Object.entries(data.city)
    .map(([letter, cities]) => ({ letter, cities: listOf<CityRef>(cities, { cityname: '', citycode: '' }) }))
    .filter(({ cities }) => cities.length)
    .toSorted((a, b) => a.letter.localeCompare(b.letter))
  return mustHold(groups, { letter: '', cities: [] as CityRef[] })
}
