import { settings } from '@/app/settings'
import type { Method } from '@/platform'
import type { CityRef } from '@/util/city'
import type { UserCenterEnvelope } from '@/util/otherServices'
import { counted, listOf, mustHold, recordOf, same } from '@/util/records'
import { sendJson, type Fields } from '@/util/request'
import { mobileSite } from '@/util/sites'
import { answerOf } from './ask'
import { cardsOf, type FeedCard } from './feed'

interface Asking {
  method?: Method
  /** The fields to put into the address, with any method. */
  query?: Record<string, string>
  headers?: Record<string, string>
  /** Whether an answer is good; if not, it is a refusal. By default, an answer with `data` is good even without the code of success. */
  accepts?: (body: UserCenterEnvelope) => boolean
}

const succeeds = ({ code }: UserCenterEnvelope) => same(code, 100000)
const tells = (body: UserCenterEnvelope) => succeeds(body) || Boolean(body.data)

/** Asks the service for weekends and benefits, which runs only on host A. The code 100000 means success. */
export function askTour(path: string, fields: Fields = {}, { method = 'POST', query = {}, headers = {}, accepts = tells }: Asking = {}) {
  const address = `${settings.hostA}/tour/${path}`
  const asked = Object.keys(query).length ? `${address}?${new URLSearchParams(query)}` : address
  return answerOf(sendJson<UserCenterEnvelope>(asked, fields, method, headers), accepts)
}

const dataOf = async (...asked: Parameters<typeof askTour>) => (await askTour(...asked)).data
const openly = (path: string, citycode: string, fields?: Fields, query = {}) =>
  dataOf(`openapi/api/v1/${path}`, fields, { query: { city: citycode, ...query } })

/** Something that members get for free or cheaper. Times are in Unix seconds; 0 if there is none. */
export const benefitRecord = {
  id: '',
  /** 1: for all members, 2: for followers only. */
  type: 0,
  name: '',
  image: '',
  /** What it is worth, and what a member pays, in yuan. */
  value1: '',
  value2: '',
  placeNum: 0,
  enterNum: 0,
  signNum: 0,
  /** 1: by a draw, 2: with an immediate result, 3: to buy. */
  selectType: 0,
  /** The id of its offer on the city's mobile site. */
  goodsId: 0,
  activityEndTime: 0,
}
export type Benefit = typeof benefitRecord

/** Something for the weekend: a sight, an event, an offer or a tip. */
const entry = {
  /** Its article; 0 for none. */
  infoId: '',
  /** If there is no article: a web address or a path on the city's mobile site. */
  url: '',
  image: '',
  infoName: '',
  heighlight: '',
  /** "景点", "活动", "团购", "榜单", "特惠", "赛事" or something else. */
  infoType: '',
  time: '',
  infotab: { dazheComList: '', activity: { price: '' } },
  jingdianInfo: { comAddr: '', km: '' },
  youhuiNews: {
    couponValue1: '',
    couponValue2: '',
    discount: '',
    /** "自营" for offers of the app's makers. */
    channel: '',
    collectStartTime: '',
    collectEndTime: '',
    collectOfflineTime: '',
    merchantInfoList: [{ image: '', name: '', url: '' }],
  },
  tiyusaishi: { cg: '', zhibo: '' },
}
export type TourEntry = typeof entry

/** An event in a mall. */
const activity = {
  name: '',
  image: '',
  /** How many stars it has. */
  recommend: 0,
  infotab: { id: '' },
  activityDate: '',
  timeStr: '',
  /** `lng` and `lat` are in BD-09. */
  venueInfo: { name: '', lng: '', lat: '', areaid: '' },
  heighlight: '',
}
export type MallActivity = typeof activity

/** A mall or a merchant in a list. */
const mallRecord = {
  id: '',
  comName: '',
  comLogoSmall: '',
  comLogo: '',
  comAddr: '',
  comIntro: '',
  isMall: false,
  benefitList: [benefitRecord],
  youhuiList: [{ id: '', title: '', couponValue1: '', couponValue2: '' }],
  infotabList: [{ id: '', title: '' }],
}
export type Mall = typeof mallRecord

const tenant = { image: '', infoName: '' }
const place = {
  merchantDetail: { infoName: '', merchant: { comName: '', comLogo: '', comYytime: '', comAddr: '', comJd: '', comWd: '' } },
  benefitList: [benefitRecord],
  youhuiList: [entry],
  shoppingYouhuiList: [entry],
  meisiYouhuiList: [entry],
  qinziYouhuiList: [entry],
  mallActivityList: [activity],
  merchantList: [tenant],
  shoppingMerchantList: [tenant],
  meisiMerchantList: [tenant],
  qinziMerchantList: [tenant],
  infotabList: [entry],
  shoppingInfotabList: [entry],
  meishiInfotabList: [entry],
}
/** All that a mall or a merchant has to offer. */
export type TourPlace = typeof place
export type Tenant = typeof tenant

const coupon = { id: '', infoId: '', cover: '', title: '', couponValue1: '' }
/** Something to buy on the city's mobile site. */
export type TourCoupon = typeof coupon

const home = {
  weekRecommendList: [entry],
  youhuiList: [coupon],
  yanxueList: [coupon],
  benefitList: [benefitRecord],
  freeActivityList: [entry],
  /** Topics of the season: `t2` is the label. `t3` and `t1` give the name of its list: "jieri" and "duanwu" make "jieriDuanwuList". */
  jierizt: [{ t1: '', t2: '', t3: '' }],
}
export type TourHome = typeof home & {
  /** Whether the city has leisure pages, and pages of malls. */
  leisure: boolean
  malls: boolean
  /** The entries of a list, by the name of its field. */
  list: (name: string) => TourEntry[]
}

const district = { id: '', cityname: '' }
export type TourDistrict = typeof district

const pageOf = <T>(data: unknown, defaults: T) => {
  const { records, total } = recordOf(data, { records: [] as unknown[], total: 0 })
  return counted(listOf(records, defaults), total)
}

export const tourCities = async (): Promise<CityRef[]> =>
  mustHold(await dataOf('openapi/api/v1/home/cities', {}, { method: 'GET' }), { cityname: '', citycode: '' })

export async function tourHome(citycode: string): Promise<TourHome> {
  const data = recordOf(await openly('home/index', citycode, { classify: 'recommend' }), {} as Record<string, unknown>)
  const { weekRecommendList, youhuiList, yanxueList, benefitList, freeActivityList, jierizt } = recordOf(data, home)
  return {
    weekRecommendList,
    youhuiList,
    yanxueList,
    benefitList,
    freeActivityList,
    jierizt,
    leisure: Boolean(data.xxISEnabled),
    malls: Boolean(data.hdISEnabled),
    list: name => listOf(Object.hasOwn(data, name) ? data[name] : undefined, entry),
  }
}

interface GuideWeek {
  cards: FeedCard[]
  /** The id of the account, for `olderGuides`. */
  account: string
}

/** Reads the cards of official accounts. They are one level deeper than in other replies. */
function guideWeek({ data }: UserCenterEnvelope): GuideWeek {
  const { newestGonglueList, gotourGzhId } = recordOf(data, { newestGonglueList: {} as unknown, gotourGzhId: '' })
  const cards = Object.values(newestGonglueList ?? {}).flatMap(cardsOf)
  const dated = { sendTime: '', publishDate: '' }
  return {
    account: gotourGzhId,
    cards: cards.map(card =>
      card.map(article => ({
        ...article,
        send_time: recordOf(article, dated).sendTime,
        publish_date: recordOf(article, dated).publishDate,
      })),
    ),
  }
}

export const latestGuides = async (citycode: string) =>
  guideWeek(await askTour('api/v1/home/newestGonglue', {}, { query: { city: citycode }, accepts: succeeds }))

/** The cards that an account sent in an earlier week. Days are YYYYMMDD, and `start_date` is the later one. */
export async function olderGuides(citycode: string, gzh_id: string, start_date: string, end_date: string) {
  const week = { view: 1, start_date, end_date, gzh_id }
  return guideWeek(await answerOf(sendJson<UserCenterEnvelope>(mobileSite(citycode, '/index.php', 'https'), week, 'GET'), succeeds))
}

export async function searchTour(citycode: string, name: string) {
  const found = recordOf(await openly('home/search', citycode, { name }), {
    searchFuliList: [benefitRecord],
    searchActivityList: [{ ...entry, price: '' }],
    searchMallActivityList: [activity],
    searchMallList: [{ ...mallRecord, isMall: true }],
  })
  // Only this answer has the price in a field `price`.
  const searchActivityList = found.searchActivityList.map(({ price, ...entry }): TourEntry =>
    price ? { ...entry, infotab: { ...entry.infotab, activity: { price } } } : entry,
  )
  const { searchFuliList, searchMallActivityList, searchMallList } = found
  return { searchFuliList, searchActivityList, searchMallActivityList, searchMallList }
}

export async function studyTours(cityname: string): Promise<TourCoupon[]> {
  const { jingxuanData } = recordOf(await dataOf('api/v1/home/jingxuan', { cityname }), { jingxuanData: { records: [coupon] } })
  return jingxuanData.records
}

export const mallActivities = async (citycode: string) =>
  recordOf(await openly('leisure/mallActivityList', citycode), {
    showMallActivity: undefined as unknown,
    showGoodPlace: undefined as unknown,
    showRecommendMall: undefined as unknown,
    cityAreaList: [district],
    mallActivityList: [activity],
  })

/** The name, districts and classes of a leisure page. "index" is the page above all categories. */
export async function leisurePage(citycode: string, pageClassify = 'index', classid?: string) {
  const asked = { pageClassify, ...(classid === undefined ? {} : { classid }) }
  return recordOf(await openly('leisure/pageBaseData', citycode, { city: citycode, ...asked }, asked), {
    addrAreaList: [district],
    pageName: '',
    subClassList: [{ id: '', classname: '' }],
  })
}

const PAGE = 10
const listed = (path: string, citycode: string, page: number, items: Fields) =>
  openly(`leisure/${path}/page`, citycode, { page, pageSize: PAGE, items })

export const goodPlaces = async (citycode: string, page: number, pageClassify: string) =>
  pageOf(await listed('goodPlace', citycode, page, { pageClassify }), entry)

/** Malls and merchants of a category: in one district or, without its id, in all. */
export const recommendedMalls = async (
  citycode: string,
  page: number,
  { pageClassify, areaid = '', classid = '' }: { pageClassify: string; areaid?: string; classid?: string },
) => pageOf(await listed('recommendMerchant', citycode, page, { pageClassify, areaid, ...(classid ? { classid } : {}) }), mallRecord)

/** A mall or a merchant; null if the service doesn't know it, or has no name for it. */
export async function tourPlace(citycode: string, id: string, kind: 'mall' | 'merchant'): Promise<TourPlace | null> {
  const found = recordOf(await openly(`leisure/${kind}Detail/${encodeURIComponent(id)}`, citycode), place)
  const { infoName, merchant } = found.merchantDetail
  const name = infoName || merchant.comName
  return name ? { ...found, merchantDetail: { infoName: name, merchant } } : null
}
