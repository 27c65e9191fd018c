import type { TourPlace } from '../../src/api/tour.ts'
import { daysAgo as dayBefore } from '../../src/util/time.ts'
import type { Answers } from '../answer.ts'
import { placeOf, places, type Place } from './cities.ts'
import { CATEGORIES, type Category } from '../content/tour.ts'
import { weekOf } from './feed.ts'
import { cityOf } from '../sites/city.ts'
import { benefitsOf, shown } from '../tour/benefits.ts'
import { coupon, dealsOf, events, guides, offers, sights, studyToursOf } from '../tour/entries.ts'
import { activitiesOf, mallRow, placeDetail } from '../tour/places.ts'
import { kindsOf, spotsOf } from '../tour/spots.ts'

const daysAgo = (days: number) => dayBefore(days).replaceAll('-', '')
const done = (data: unknown) => ({ code: '100000', message: '成功', data })

/** Cities in which little or nothing has been arranged yet. 南京 tells of its malls in an article. */
const QUIET = ['ty']
const FREE_ONLY = ['zh']
const WITHOUT_MALLS = [...QUIET, 'nj']

/** What the season offers: from this month on (1 to 12), the key of its list, its label and what the list's name begins with. */
const SEASONS: [month: number, key: string, label: string, prefix: string][] = [
  [1, 'caizhai', '新春采摘', 'zhuanti'],
  [4, '520', '520', 'jieri'],
  [5, 'duanwu', '端午', 'jieri'],
  [7, 'tiyusaishi', '夏日赛事', 'zhuanti'],
  [11, 'caizhai', '采摘季', 'zhuanti'],
]

const matches = (place: Place) =>
  guides(place, ['sports']).map((guide, at) => ({
    ...guide,
    infoId: 0,
    url: '/xiuxian/',
    infoType: '赛事',
    time: '本周六 15:00',
    tiyusaishi: { cg: `${place.cityname}市体育中心`, zhibo: at % 2 ? '' : '/xiuxian/' },
  }))

/** One of each in turn, as long as there are any. */
const mixed = <T>(...lists: T[][]) =>
  Array.from({ length: Math.max(...lists.map(({ length }) => length)) }, (_, at) => lists.flatMap(list => list.slice(at, at + 1))).flat()

function home(place: Place) {
  const { citycode } = place
  if (QUIET.includes(citycode)) return {}
  const all = { sights: sights(place), events: events(place), tips: guides(place), offers: offers(place), matches: matches(place) }
  const month = new Date().getMonth() + 1
  const [, t1, t2, t3] = SEASONS.findLast(([from]) => from <= month)!
  const season = t1 === 'tiyusaishi' ? all.matches : guides(place, t1 === '520' ? ['sea', 'food'] : ['park', 'sea'])
  const groupDeal = { ...all.offers[1]!, infoType: '团购', infotab: { activity: { price: '198/398元' } } }
  const ranking = { ...guides(place, ['food'])[0]!, infoType: '榜单' }
  return {
    xxISEnabled: 1,
    hdISEnabled: WITHOUT_MALLS.includes(citycode) ? 0 : 1,
    weekRecommendList: [all.sights[0], all.events[0], groupDeal, ranking, all.tips[1]],
    jierizt: [{ t1, t2, t3 }],
    [`${t3}${t1[0]!.toUpperCase()}${t1.slice(1)}List`]: season.slice(0, 8),
    recommendList: mixed(
      all.tips.slice(2, 8),
      all.sights.slice(1, 5),
      all.events.slice(1, 5),
      all.offers.slice(0, 3),
      all.matches.slice(0, 1),
    ),
    scenicGuideList: all.sights,
    foodGuideList: guides(place, ['food']).slice(0, 12),
    shoppingGuideList: offers(place).filter((_, at) => dealsOf(place)[at]!.kind === 'shopping'),
    activityGuideList: all.events.slice(0, 12),
    youhuiFlowList: all.offers,
    ...(month === 9 || month === 10 ? { jieriGuoqingList: all.sights.slice(0, 8) } : {}),
    youhuiList: FREE_ONLY.includes(citycode) ? [] : dealsOf(place).slice(0, 4).map(coupon),
    yanxueList: tours(place).slice(0, 3),
    benefitList: benefitsOf(place).slice(0, 5).map(shown),
    freeActivityList: all.events.slice(0, 3).map(event => ({ ...event, infotab: { activity: { price: '免费' } } })),
  }
}

const tours = ({ citycode }: Place) =>
  ([...QUIET, ...FREE_ONLY].includes(citycode)
    ? []
    : studyToursOf().slice(0, citycode === 'dg' ? 1 : citycode === 'gz' ? 0 : undefined)
  ).map(coupon)

const paged = <T>(rows: T[], page: unknown) => ({
  records: rows.slice((Number(page) - 1) * 10, Number(page) * 10),
  total: String(rows.length),
})
const districtsOf = ({ districts }: Place) => districts.map((cityname, id) => ({ id: id + 1, cityname }))

function goodPlaces(place: Place, category: string) {
  if (category === 'index') return mixed(sights(place), guides(place)).slice(0, 25)
  return guides(place, CATEGORIES[category as Category]?.themes ?? [])
}

function search(place: Place, name: string) {
  const wanted = name.trim()
  const fits = (...texts: unknown[]) => wanted && texts.join().includes(wanted)
  return {
    searchFuliList: benefitsOf(place)
      .filter(({ name, draft }) => fits(name, draft.content))
      .map(shown),
    searchActivityList: [...sights(place), ...guides(place)]
      .filter(({ infoName, heighlight }) => fits(infoName, heighlight))
      .map((entry, at) => ({ ...entry, price: at % 3 ? '' : '免费' })),
    searchMallActivityList: activitiesOf(place).filter(({ name, heighlight }) => fits(name, heighlight)),
    searchMallList: spotsOf(place)
      .filter(({ category, name, address, intro }) => category === 'mall' && fits(name, address, intro))
      .map(spot => mallRow(place, spot)),
  }
}

const OPEN = '/tour/openapi/api/v1'
/** An answer about the city that the address names. */
const inCity =
  (answer: (place: Place, fields: Record<string, any>) => unknown): Answers[string] =>
  (fields, { url }) =>
    done(answer(placeOf(url.searchParams.get('city') ?? ''), fields))

const detail: Answers[string] = ({ city }, { path }) =>
  done(placeDetail(placeOf(city), Number(path.split('/').at(-1))) satisfies { [K in keyof TourPlace]?: unknown } | undefined)

export const tour: Answers = {
  [`${OPEN}/home/cities`]: () =>
    done(places.filter(({ citycode }) => !QUIET.includes(citycode)).map(({ cityname, citycode }) => ({ cityname, citycode }))),
  [`${OPEN}/home/index`]: inCity(home),
  [`${OPEN}/home/search`]: inCity((place, { name = '' }) => search(place, String(name))),
  '/tour/api/v1/home/newestGonglue': inCity(place => (QUIET.includes(place.citycode) ? {} : weekOf(place, daysAgo(6), daysAgo(0)))),
  // Earlier weeks, the later day first.
  '/index.php': ({ start_date, end_date }, { url }) => done(weekOf(cityOf(url.host), end_date, start_date)),
  '/tour/api/v1/home/jingxuan': ({ cityname }) => done({ jingxuanData: { records: tours(placeOf(cityname)) } }),
  [`${OPEN}/leisure/mallActivityList`]: inCity(place =>
    WITHOUT_MALLS.includes(place.citycode)
      ? {}
      : {
          showMallActivity: 1,
          showGoodPlace: 1,
          showRecommendMall: 1,
          cityAreaList: districtsOf(place),
          mallActivityList: activitiesOf(place),
        },
  ),
  [`${OPEN}/leisure/pageBaseData`]: inCity((place, { pageClassify }) => ({
    addrAreaList: districtsOf(place),
    pageName: CATEGORIES[pageClassify as Category]?.name ?? '',
    subClassList: kindsOf(place, pageClassify),
  })),
  [`${OPEN}/leisure/goodPlace/page`]: inCity((place, { page, items }) => paged(goodPlaces(place, items.pageClassify), page)),
  [`${OPEN}/leisure/recommendMerchant/page`]: inCity((place, { page, items: { pageClassify, areaid, classid } }) => {
    const spots = spotsOf(place)
    const all =
      pageClassify === 'index'
        ? mixed(
            spots.filter(({ category }) => category === 'mall'),
            spots.filter(({ category }) => category !== 'mall'),
          )
        : spots.filter(({ category }) => category === pageClassify)
    const kind = kindsOf(place, pageClassify).find(({ id }) => String(id) === String(classid))?.classname
    const found = paged(
      all.filter(spot => (!areaid || String(spot.areaid) === String(areaid)) && (!classid || spot.kind === kind)),
      page,
    )
    return { ...found, records: found.records.map(spot => mallRow(place, spot)) }
  }),
  [`${OPEN}/leisure/mallDetail/`]: detail,
  [`${OPEN}/leisure/merchantDetail/`]: detail,
}
