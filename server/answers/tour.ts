/*
 * Answers the requests of the pages about going out in a city: home page, search, guide lists,
 * malls, merchants and their details. Where the query of the address names the city, inCity turns
 * it into a Place, calls the handler and wraps the result with `done`. The handlers select from
 * the deals, events, sights, tips and spots of that place and turn them into rows with the helpers
 * from the tour modules. Nothing is kept between requests, so each answer is built anew.
 */
import { same } from '../../src/util/records.ts'
import { daysAgo as dayBefore } from '../../src/util/time.ts'
import { pageOf, type Answers } from '../answer.ts'
import { CATEGORIES, KINDS, type Category } from '../content/tour.ts'
import { areasOf, placeOf, places, type Place } from '../places/cities.ts'
import { searchText } from '../robot/search.ts'
import { says } from '../says.ts'
import { cityOf } from '../sites/city.ts'
import { benefitsOf, openBenefits, shown } from '../tour/benefits.ts'
import { dealsOf, studyTours } from '../tour/deals.ts'
import { coupon, event, offer, sight, tip, tipsOf } from '../tour/entries.ts'
import { eventsOf } from '../tour/events.ts'
import { activitiesOf, mallRow, placeDetail } from '../tour/malls.ts'
import { sightsOf } from '../tour/sights.ts'
import { kindsOf, shopsOf, spotsOf, type Spot } from '../tour/spots.ts'
import { weekOf } from './feed.ts'

/**
 * Drops the hyphens of the day, so that 2024-03-05 becomes 20240305. weekOf gets both ends of the
 * current week in this form.
 */
const daysAgo = (days: number) => dayBefore(days).replaceAll('-', '')
const done = (data: unknown) => ({ code: '100000', message: '成功', data })

/** Cities without any content, cities where nothing is sold, and cities without pages about malls. The malls of 南京 are in an article. */
const QUIET = ['ty']
/**
 * Here home leaves out the deals and tours, but keeps events, tips and sights.
 */
const FREE_ONLY = ['zh']
/**
 * The quiet cities are spread into this list, so a city added there loses its mall pages as well.
 * home sets hdISEnabled to 0 by it, and mallActivityList answers with an empty object.
 */
const WITHOUT_MALLS = [...QUIET, 'nj']

/**
 * The special list of each season: its first month (1 to 12), the key of the list, its label, the beginning of the field's name, and what
 * belongs to it.
 */
const SEASONS: [month: number, key: string, label: string, prefix: string, fits: RegExp][] = [
  [1, 'caizhai', '新春采摘', 'zhuanti', /采摘|草莓/],
  [4, '520', '520', 'jieri', /双人|日落|电影/],
  [5, 'duanwu', '端午', 'jieri', /公园|湖|湾/],
  [7, 'tiyusaishi', '夏日赛事', 'zhuanti', /赛事/],
  [11, 'caizhai', '采摘季', 'zhuanti', /采摘|草莓/],
]

/** Mixes lists: first the first entry of each, then the second ones, and so on. */
const mixed = <T>(...lists: T[][]) =>
  Array.from({ length: Math.max(...lists.map(({ length }) => length)) }, (_, at) => lists.flatMap(list => list.slice(at, at + 1))).flat()

function home(place: Place) {
  const { citycode } = place
  // Returns before any list is read, so the checks that the code below leaves out, such as the one
  // on food[0], don't matter for a quiet city.
  if (QUIET.includes(citycode)) return {}
  // An empty list here also empties the offers, the coupons and the deals in the shopping guide,
  // because all of them start from `deals`.
  const deals = FREE_ONLY.includes(citycode) ? [] : dealsOf(place)
  const happening = eventsOf(place)
  // The place must have at least one food tip if it has any tips: the weekly list reads the infoId
  // of the first one without a check.
  const food = tipsOf(place, ['food']).map(tip)
  // These lists are complete, because the search for the season goes through all of them. The
  // fields of the answer cut their own slices.
  const all = { offers: deals.map(offer), events: happening.map(event), tips: tipsOf(place).map(tip), sights: sightsOf(place).map(sight) }
  // getMonth counts from 0, while SEASONS counts from 1.
  const month = new Date().getMonth() + 1
  // SEASONS must stay sorted by month, since the last entry that has begun wins: in August the
  // entries from 1, 4, 5 and 7 have begun, so the one from 7 applies. The entry from month 1 makes
  // sure that there is a result all year.
  const [, t1, t2, t3, fits] = SEASONS.findLast(([from]) => from <= month)!
  const season = Object.values(all)
    .flat()
    .filter(({ infoType, infoName }) => fits.test(`${infoType}${infoName}`))
  // The name of the season's list is put together from the prefix and the key with a capital:
  // zhuanti and caizhai give zhuantiCaizhaiList, jieri and 520 give jieri520List. `jierizt` has
  // the same key and prefix as t1 and t3, so both must come from the same entry of SEASONS.
  return {
    xxISEnabled: 1,
    hdISEnabled: WITHOUT_MALLS.includes(citycode) ? 0 : 1,
    weekRecommendList: [
      all.sights[0],
      all.events[0],
      ...all.offers.slice(1, 2).map(one => ({ ...one, infoType: '团购' })),
      { ...food[0], infoType: '榜单' },
      all.tips.find(({ infoId }) => infoId !== food[0]!.infoId),
    ],
    jierizt: [{ t1, t2, t3 }],
    [`${t3}${t1[0]!.toUpperCase()}${t1.slice(1)}List`]: season.slice(0, 8),
    recommendList: mixed(all.tips.slice(2, 8), all.sights.slice(1, 5), all.events.slice(1, 5), all.offers.slice(0, 3)),
    scenicGuideList: all.sights,
    foodGuideList: food.slice(0, 12),
    shoppingGuideList: [...tipsOf(place, ['shopping']).map(tip), ...deals.filter(({ kind }) => kind === 'shopping').map(offer)],
    activityGuideList: all.events.slice(0, 12),
    youhuiFlowList: all.offers,
    ...(month === 9 || month === 10 ? { jieriGuoqingList: all.sights.slice(0, 8) } : {}),
    youhuiList: deals.slice(0, 4).map(coupon),
    yanxueList: tours(place).slice(0, 3),
    benefitList: openBenefits(place).slice(0, 5).map(shown),
    freeActivityList: happening
      .filter(({ price }) => price === '免费')
      .slice(0, 3)
      .map(event),
  }
}

/**
 * The number of tours depends on the city: none for ty, zh and gz, one for dg, and all for the
 * others, because slice with an undefined end cuts nothing.
 */
const tours = ({ citycode }: Place) =>
  ([...QUIET, ...FREE_ONLY].includes(citycode) ? [] : studyTours.slice(0, citycode === 'dg' ? 1 : citycode === 'gz' ? 0 : undefined)).map(
    coupon,
  )

/**
 * `total` counts the rows before paging and is a string, so it stays the same whichever page is
 * asked for.
 */
const paged = <T>(rows: T[], page: unknown) => ({
  records: pageOf(rows, page),
  total: String(rows.length),
})

function goodPlaces(place: Place, category: string) {
  // Tips and sights take turns until one of the lists runs out, then the rest of the other
  // follows, up to 25 rows.
  if (category === 'index') return mixed(tipsOf(place, ['shopping', 'food']).map(tip), sightsOf(place).map(sight)).slice(0, 25)
  // An unknown category has no themes, so tipsOf gets an empty list instead of undefined.
  return tipsOf(place, CATEGORIES[category as Category]?.themes ?? []).map(tip)
}

/** The malls and merchants of a category: in one district or in all, of one class or of all. */
function merchants(place: Place, { pageClassify, areaid, classid }: Record<string, any>) {
  const spots = spotsOf(place)
  const isMall = ({ category }: Spot) => category === 'mall'
  // For index, malls and other spots take turns, so that the first page shows both. Any other
  // value selects the spots of exactly that category.
  const all =
    pageClassify === 'index'
      ? mixed(
          spots.filter(isMall),
          spots.filter(spot => !isMall(spot)),
        )
      : spots.filter(({ category }) => category === pageClassify)
  // The request has the id of a class, but a spot has the class name as its kind, so the id is
  // translated first. With an unknown id `kind` is undefined, and then no spot that has a kind
  // passes the filter below.
  const kind = kindsOf(place, pageClassify).find(({ id }) => same(id, classid))?.classname
  return all.filter(spot => (!areaid || same(spot.areaid, areaid)) && (!classid || spot.kind === kind)).map(spot => mallRow(place, spot))
}

/** Finds everything about going out that has all the words in its texts or its kind. */
function searchOutings(place: Place, name: string) {
  const short = (text: string) => text.replaceAll('省', '') // users write 浙江博物馆 for 浙江省博物馆
  const words = short(searchText(place, name))
  // Gives 1 or 0 for sorting: results with the words in their name come first. The sort is stable,
  // so within both groups the order remains events, sights, deals, tips.
  const inName = ({ infoName }: ReturnType<typeof tip>) => Number(says(words, short(String(infoName))))
  // JSON turns nested values into one text, so the words may be spread over several fields. The
  // kind is part of that text, which lets 景点 match sights that don't have the word themselves.
  // Without words nothing fits, so an empty search has no results.
  const fits = (...about: unknown[]) => words !== '' && says(words, short(JSON.stringify(about)))
  return {
    searchFuliList: benefitsOf(place)
      .filter(({ name, draft }) => fits('福利', name, draft.content, draft.select === 3 ? '购买' : '免费'))
      .map(shown),
    searchActivityList: [
      ...eventsOf(place)
        .filter(found => fits('活动', found))
        .map(event),
      ...sightsOf(place)
        .filter(found => fits('景点', found))
        .map(sight),
      ...dealsOf(place)
        .filter(({ title, brand, shop, kind }) => fits('特惠', title, brand, shop.name, shop.address, KINDS[kind]))
        .map(offer),
      ...tipsOf(place)
        .filter(({ title, draft, fill }) => fits('攻略', title, fill(draft.lead), draft.tags))
        .map(tip),
    ].toSorted((a, b) => inName(b) - inName(a)),
    searchMallActivityList: activitiesOf(place).filter(found => fits('商场活动', found)),
    searchMallList: shopsOf(place)
      .filter(found => fits(CATEGORIES[found.category].name, found))
      .map(shop => mallRow(place, shop)),
  }
}

const OPEN = '/tour/openapi/api/v1'
/** Wraps an answer about a city. The query of the address names the city. */
const inCity =
  (answer: (place: Place, fields: Record<string, any>) => unknown): Answers[string] =>
  (fields, { url }) =>
    done(answer(placeOf(url.searchParams.get('city') ?? ''), fields))

/**
 * The last part of the path is the number of the entry: a path that ends in /mallDetail/12 gives
 * 12. The city comes from the fields here, not from the query.
 */
const detail: Answers[string] = ({ city }, { path }) => done(placeDetail(placeOf(city), Number(path.split('/').at(-1))))

/**
 * weekOf takes the earlier day first. The current week goes from six days ago to today, and
 * `/index.php` passes end_date before start_date for the same reason.
 */
export const tour: Answers = {
  // Quiet cities aren't offered, since home would have only an empty object for them.
  [`${OPEN}/home/cities`]: () =>
    done(places.filter(({ citycode }) => !QUIET.includes(citycode)).map(({ cityname, citycode }) => ({ cityname, citycode }))),
  [`${OPEN}/home/index`]: inCity(home),
  [`${OPEN}/home/search`]: inCity((place, { name = '' }) => searchOutings(place, String(name))),
  '/tour/api/v1/home/newestGonglue': inCity(place => (QUIET.includes(place.citycode) ? {} : weekOf(place, daysAgo(6), daysAgo(0)))),
  // For earlier weeks. `start_date` is the later day.
  '/index.php': ({ start_date, end_date }, { url }) => done(weekOf(cityOf(url.host), end_date, start_date)),
  '/tour/api/v1/home/jingxuan': ({ cityname }) => done({ jingxuanData: { records: tours(placeOf(cityname)) } }),
  [`${OPEN}/leisure/mallActivityList`]: inCity(place =>
    WITHOUT_MALLS.includes(place.citycode)
      ? {}
      : {
          showMallActivity: 1,
          showGoodPlace: 1,
          showRecommendMall: 1,
          cityAreaList: areasOf(place),
          mallActivityList: activitiesOf(place),
        },
  ),
  [`${OPEN}/leisure/pageBaseData`]: inCity((place, { pageClassify }) => ({
    addrAreaList: areasOf(place),
    pageName: CATEGORIES[pageClassify as Category]?.name ?? '',
    subClassList: kindsOf(place, pageClassify),
  })),
  [`${OPEN}/leisure/goodPlace/page`]: inCity((place, { page, items }) => paged(goodPlaces(place, items.pageClassify), page)),
  [`${OPEN}/leisure/recommendMerchant/page`]: inCity((place, { page, items }) => paged(merchants(place, items), page)),
  [`${OPEN}/leisure/mallDetail/`]: detail,
  [`${OPEN}/leisure/merchantDetail/`]: detail,
}
