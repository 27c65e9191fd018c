/*
 * Answers the requests about sights and venues: the tree of cities, the list of one city and the
 * details of one sight. listing and detail both start from sightsOf, and the `jdid` that placeRow
 * puts into a row is what detail expects as `jdyy_id`. Fitting articles are found by searching the
 * city's shelf with fixed questions. Where a row needs one article and the search finds none, it
 * gets an empty reference, so the field is still there.
 */
import type { TourismListing, TourismPlace, TourismPlaceDetail } from '../../src/api/tourism.ts'
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { searchArticles } from '../articles/search.ts'
import { referenceTo, shelfOf } from '../articles/shelf.ts'
import { icon } from '../drawing/icons.ts'
import { mobileSite, placeOf, type Place } from '../places/cities.ts'
import { topicPlaces } from '../places/provinces.ts'
import { provinceTree } from '../places/provinces.ts'
import { says } from '../says.ts'
import { tipsFor } from '../tour/entries.ts'
import { sightsOf, type Sight } from '../tour/sights.ts'

/** The lists by the way to get in. `way` of a sight must have the word of the list. */
const BOOKINGS: Record<string, string> = { infos: '', free: '免费', yuyue: '需要', noyy: '无需', gpyy: '购票' }
/**
 * Each of these becomes a key of cg_list, with its lists by booking, even if the city has no venue
 * of that kind.
 */
const KINDS = ['bwg', 'msg', 'tsg', 'kjg', 'jng', 'sm', 'qt']
const NO_ARTICLE = { url: '', id: 0, type: '', citycode: '' }

const articles = (place: Place, words: string) => searchArticles(shelfOf(place).articles, words, '')
/**
 * Takes only the first result of the search. The fields of referenceTo are spread last, so they
 * win over `url` if they have one too.
 */
function article(place: Place, words: string) {
  const [found] = articles(place, words)
  return found ? { url: row(found).murl, ...referenceTo(found) } : NO_ARTICLE
}

/**
 * The city is part of the id, as in gz-12, so equal numbers in two cities stay apart. detail looks
 * in one city only, so the id must belong to the citycode of the request.
 */
const idOf = ({ citycode }: Place, { id }: Sight) => `${citycode}-${id}`

function placeRow(place: Place, sight: Sight): { [K in keyof TourismPlace]: unknown } {
  const { name, address, price, picture, way, isBooked, isBought, booking, note } = sight
  // `booking` and `note` change their field with the way to get in: booking goes to ljyy for a
  // booked sight and to gprk for a bought one. A sight that has a price but isn't bought has its
  // note in gptc. Fields that don't apply are empty, not missing.
  return {
    jdid: idOf(place, sight),
    com_name: name,
    com_addr: address,
    logo: picture,
    yy_type: way,
    ljyy: isBooked ? booking : '',
    beizhu: isBooked ? note : '',
    gprk: isBought ? booking : '',
    gptc: price !== '免费' && !isBought ? note : '',
    gplc: isBought ? article(place, '门票在哪里买最放心') : NO_ARTICLE,
    yylc: isBooked ? article(place, '参观预约怎么操作') : NO_ARTICLE,
  }
}

function listing({ citycode, keyword = '' }: Record<string, string>) {
  const place = placeOf(citycode)
  const found = sightsOf(place).filter(({ name, address, way }) => says(keyword, name, address, way))
  // Each text includes the empty word, so `infos` has all sights of the list. The others repeat
  // some of them: a `way` with both 免费 and 需要 puts the sight into free and yuyue.
  const byBooking = (list: Sight[]) =>
    Object.fromEntries(
      Object.entries(BOOKINGS).map(([key, word]) => [
        key,
        list.filter(({ way }) => way.includes(word)).map(sight => placeRow(place, sight)),
      ]),
    )
  // A sight with a kind is a venue and goes to cg_list, one without goes to jd_list, so none is in
  // both.
  const venues = found.filter(({ kind }) => kind)
  // includes compares objects by identity, so the topic only appears if placeOf returns the same
  // object that topicPlaces holds.
  return ok({
    jd_list: byBooking(found.filter(({ kind }) => !kind)),
    cg_list: {
      infos: byBooking(venues),
      ...Object.fromEntries(KINDS.map(kind => [kind, byBooking(venues.filter(sight => sight.kind === kind))])),
    },
    ...(topicPlaces.includes(place) && {
      zttz_info: { title: '过年去哪儿', link: `pages/currency/currency?city=${place.citycode}&action=chunjie` },
    }),
  } satisfies TourismListing)
}

function detail({ citycode, jdyy_id }: Record<string, string>) {
  const place = placeOf(citycode)
  const sight = sightsOf(place).find(sight => idOf(place, sight) === jdyy_id)
  // An unknown id is answered with null as the data, not with a refusal.
  if (!sight) return ok(null)
  const { name, address, picture, hours, tickets, price, isBooked } = sight
  // ryxz lists all articles found for its questions, unlike kfxq and mpxq, which hold one
  // reference each.
  const answer: { [K in keyof TourismPlaceDetail]: unknown } = {
    logo: picture,
    com_name: name,
    com_addr: address,
    com_tel: '12345（旅游咨询请按6）',
    com_yytime: hours,
    com_price: isBooked ? `${tickets}\n要提前预约，凭身份证入场` : tickets,
    kfxq: article(place, '景点几点去人最少'),
    mpxq: price === '免费' ? NO_ARTICLE : article(place, '门票有哪些优惠'),
    fuwu: [
      { logo: icon('bus'), stitle: '公交到站', path: mobileSite(place.citycode, '/jiaotong/gongjiao/') },
      { logo: icon('p-button'), stitle: '停车空位', path: mobileSite(place.citycode, '/jiaotong/tingchewei/') },
      { logo: icon('vertical-traffic-light'), stitle: '实时路况', path: mobileSite(place.citycode, '/jiaotong/lukuang/') },
      { logo: icon('telephone-receiver'), stitle: '热线电话', path: mobileSite(place.citycode, '/shenghuo/dianhua/') },
    ],
    ryxz: (isBooked ? ['参观预约怎么操作', '景点约好了去不了'] : ['带的水和食物能进景区'])
      .flatMap(question => articles(place, question))
      .map(article => ({ title: article.title, ...referenceTo(article) })),
    jtzx: [],
    ywgl: tipsFor(place, name).map(article => ({ title: article.title, ...referenceTo(article) })),
  }
  return ok(answer)
}

export const tourism: Answers = {
  'zhuanti.php lvyou_city': () => ok(provinceTree()),
  'zhuanti.php lvyou_list': listing,
  'zhuanti.php lvyou_detail': detail,
}
