import type { TourismListing, TourismPlace, TourismPlaceDetail } from '../../src/api/tourism.ts'
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { search } from '../articles/search.ts'
import { shelfOf } from '../articles/shelf.ts'
import { mobileSite, placeOf, type Place } from './cities.ts'
import { ENTRIES, FREE, hoursOf, NOTES, PRICES, sightsOf, type Sight } from '../content/tourism.ts'
import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import { provinceTree } from '../places/provinces.ts'

/** By the words under which the lists stand. */
const BOOKINGS: Record<string, string> = { infos: '', free: '免费', yuyue: '需要', noyy: '无需', gpyy: '购票' }
const KINDS = ['bwg', 'msg', 'tsg', 'kjg', 'jng', 'sm', 'qt']
const NO_ARTICLE = { url: '', id: 0, type: '', citycode: '' }

const articles = (place: Place, words: string) => search(shelfOf(place).articles, words, '').map(row)
function article(place: Place, words: string) {
  const [found] = articles(place, words)
  return found ? { url: found.murl, id: found.id, type: found.pagetype, citycode: place.citycode } : NO_ARTICLE
}

const filled = (text: string, { name, price }: Sight) =>
  text
    .replaceAll('{name}', name)
    .replaceAll('{price}', String(price))
    .replaceAll('{half}', String(price / 2))
const idOf = ({ citycode }: Place, at: number) => `${citycode}-${at + 1}`
const picture = ({ name, kind }: Sight) => scene(kind ? 'culture' : 'park', name)

function placeRow(place: Place, sight: Sight, at: number): { [K in keyof TourismPlace]: unknown } {
  const { name, address, entry, price } = sight
  // The larger ones sell and book on pages of their own.
  const booking = mobileSite(place.citycode, `/lvyou/yuyue/?name=${encodeURIComponent(name)}`)
  const bought = entry === 'p' || entry === 'y'
  return {
    jdid: idOf(place, at),
    com_name: name,
    com_addr: address,
    logo: picture(sight),
    yy_type: ENTRIES[entry],
    ljyy: entry === 'y' || (entry === 'r' && at % 2) ? booking : '',
    beizhu: entry === 'r' ? filled(NOTES.booking, sight) : '',
    gprk: bought ? booking : '',
    gptc: price && !bought ? filled(NOTES.gate, sight) : '',
    gplc: bought ? article(place, '门票在哪里买最放心') : NO_ARTICLE,
    yylc: entry === 'r' || entry === 'y' ? article(place, '参观预约怎么操作') : NO_ARTICLE,
  }
}

function listing({ citycode, keyword = '' }: Record<string, string>) {
  const place = placeOf(citycode)
  const sights = sightsOf(place.citycode).map((sight, at) => ({ ...sight, row: placeRow(place, sight, at) }))
  const found = sights.filter(({ name, address }) => `${name}${address}`.includes(keyword))
  const byBooking = (list: typeof found) =>
    Object.fromEntries(
      Object.entries(BOOKINGS).map(([key, word]) => [key, list.filter(({ entry }) => ENTRIES[entry].includes(word)).map(({ row }) => row)]),
    )
  const venues = found.filter(({ kind }) => kind)
  return ok({
    jd_list: byBooking(found.filter(({ kind }) => !kind)),
    cg_list: {
      infos: byBooking(venues),
      ...Object.fromEntries(KINDS.map(kind => [kind, byBooking(venues.filter(sight => sight.kind === kind))])),
    },
    zttz_info: { title: '过年去哪儿', link: `pages/currency/currency?city=${place.citycode}&action=chunjie` },
  } satisfies TourismListing)
}

function detail({ citycode, jdyy_id }: Record<string, string>) {
  const place = placeOf(citycode)
  const at = Number(jdyy_id!.split('-')[1]) - 1
  const sight = sightsOf(place.citycode)[at]
  if (!sight || idOf(place, at) !== jdyy_id) return ok(null)
  const rows = (words: string, count = 3) =>
    articles(place, words)
      .slice(0, count)
      .map(({ id, pagetype: type, title }) => ({ id, type, title }))
  const answer: { [K in keyof TourismPlaceDetail]: unknown } = {
    logo: picture(sight),
    com_name: sight.name,
    com_addr: sight.address,
    com_tel: '12345（旅游咨询请按6）',
    com_yytime: hoursOf(sight),
    com_price: sight.price ? filled(PRICES, sight) : FREE,
    kfxq: article(place, '景点几点去人最少'),
    mpxq: sight.price ? article(place, '门票有哪些优惠') : NO_ARTICLE,
    fuwu: [
      { logo: icon('bus'), stitle: '公交到站', path: mobileSite(place.citycode, '/jiaotong/gongjiao/') },
      { logo: icon('p-button'), stitle: '停车空位', path: mobileSite(place.citycode, '/jiaotong/tingchewei/') },
      { logo: icon('vertical-traffic-light'), stitle: '实时路况', path: mobileSite(place.citycode, '/jiaotong/lukuang/') },
      { logo: icon('telephone-receiver'), stitle: '热线电话', path: mobileSite(place.citycode, '/shenghuo/dianhua/') },
    ],
    ryxz: rows('门票预约'),
    jtzx: rows('公交'),
    ywgl: rows('周末'),
  }
  return ok(answer)
}

export const tourism: Answers = {
  'zhuanti.php lvyou_city': () => ok(provinceTree()),
  'zhuanti.php lvyou_list': listing,
  'zhuanti.php lvyou_detail': detail,
}
