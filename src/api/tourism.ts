import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'
import { mustHoldProvinces } from './cities'

const article = { url: '', id: '' as Id, type: '', citycode: '' }
const row = { id: '' as Id, type: '', title: '' }
const place = {
  jdid: '' as Id,
  com_name: '',
  com_addr: '',
  logo: '',
  /** Contains the words "免费", "需要", "无需" and "购票" if they are true for the place. */
  yy_type: '',
  /** Where to book, or else a note. */
  ljyy: '',
  beizhu: '',
  /** Where to buy tickets, or else a note. */
  gprk: '',
  gptc: '',
  /** Articles on buying tickets and on booking. */
  gplc: article,
  yylc: article,
}
const detail = {
  logo: '',
  com_name: '',
  com_addr: '',
  com_tel: '',
  /** Opening hours and prices, as HTML. */
  com_yytime: '',
  com_price: '',
  fuwu: [{ logo: '', stitle: '', path: '' }],
  /** Articles on the admission, the way there and the visit. */
  ryxz: [row],
  jtzx: [row],
  ywgl: [row],
}

export type TourismPlace = typeof place
export type TourismArticle = typeof article
export type TourismArticleRow = typeof row
export type TourismPlaceDetail = typeof detail & Record<'kfxq' | 'mpxq', TourismArticle | undefined>

/** The filters by the way of booking and by the kind of venue. `infos` means all. */
export const BOOKINGS = { infos: '全部', free: '免费', yuyue: '需要预约', noyy: '无需预约', gpyy: '购票即预约' }
export const VENUES = { infos: '全部', bwg: '博物馆', msg: '美术馆', tsg: '图书馆', kjg: '科技馆', jng: '纪念馆', sm: '寺庙', qt: '其他' }
export type Booking = keyof typeof BOOKINGS
export type Venue = keyof typeof VENUES

type Lists = Record<string, unknown>
export interface TourismListing {
  /** Sights by the way in which they are booked. */
  jd_list: Lists
  /** The same for each kind of venue. */
  cg_list: Record<string, Lists>
  /** A link to a related topic. */
  zttz_info?: { title: string; link: string }
}

export const tourismCities = async () => mustHoldProvinces(await askTopics('lvyou_city', {}, 'GET'))

export async function tourismListing(citycode: string, keyword: string): Promise<TourismListing> {
  const data = await askTopics('lvyou_list', { citycode, key: 'value', keyword }, 'GET')
  const { jd_list, cg_list } = recordOf(data, { jd_list: {}, cg_list: {} })
  return { jd_list, cg_list, zttz_info: data?.zttz_info && recordOf(data.zttz_info, { title: '', link: '' }) }
}

/** The sights of a listing, or its venues of one kind. */
export const placesOf = ({ jd_list, cg_list }: TourismListing, booking: Booking, venue?: Venue): TourismPlace[] =>
  listOf((venue ? cg_list[venue] : jd_list)?.[booking], place)

export async function tourismPlace(jdyy_id: string, citycode: string): Promise<TourismPlaceDetail | null> {
  const data = await askTopics('lvyou_detail', { jdyy_id, citycode, key: 'value' }, 'GET')
  const linked = (value: unknown) => (value ? recordOf(value, article) : undefined)
  return data?.com_name ? { ...recordOf(data, detail), kfxq: linked(data.kfxq), mpxq: linked(data.mpxq) } : null
}
