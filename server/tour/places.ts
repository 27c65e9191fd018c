/*
 * Makes the rows, activities and page data of malls and other places from the spots of a city.
 * `placeDetail` has three outcomes: a name alone, a short record for a place that isn't a mall,
 * and the full set of lists for a mall. The id decides which lists and pictures stay empty, so a
 * place looks the same at each request. Dates count from the current day and move on with it.
 */
import type { Mall, MallActivity, TourPlace } from '../../src/api/tour.ts'
import type { Place } from '../answers/cities.ts'
import { ACTIVITIES, CATEGORIES, TENANTS, type Category } from '../content/tour.ts'
import { scene } from '../drawing/pictures.ts'
import { benefitsAt, shown } from './benefits.ts'
import { dealsAbout, dealsOf, guides, type Wire } from './entries.ts'
import { pointOf, spotsOf, type Spot } from './spots.ts'

/** Every fifth has no picture, and what goes beyond the first ones is as plain as a name. */
const logo = ({ id, name, theme }: Spot) => (id % 5 === 4 ? '' : scene(theme, name, true))

export function mallRow(place: Place, spot: Spot): Wire<Mall> {
  const { id, name, address, intro, category, theme } = spot
  // A mall has a deal only if its id is divisible by 3: id 105 gets the one with `at` 9, id 103
  // none. Any other place gets the deals whose title begins with the first four characters of its
  // name, or with the whole name if that is shorter.
  const deals = dealsOf(place).filter(({ at, title }) =>
    category === 'mall' ? id % 3 === 0 && at === id % 12 : title.startsWith(name.slice(0, 4)),
  )
  // Guides about food stand in for those about shopping. An even id has none; an odd one skips one
  // or three guides, and has none if the list ends before that.
  const [guide] = id % 2 ? guides(place, [theme === 'shopping' ? 'food' : theme]).slice(id % 4) : []
  return {
    id,
    comName: name,
    comLogoSmall: id % 2 ? logo(spot) : '',
    comLogo: logo(spot),
    comAddr: address,
    comIntro: intro,
    isMall: category === 'mall',
    benefitList: benefitsAt(place, id).map(shown),
    youhuiList: deals.map(({ id, title, price, before }) => ({ id, title, couponValue1: price, couponValue2: before })),
    infotabList: guide ? [{ id: guide.infoId, title: guide.infoName }] : [],
  }
}

/**
 * The date so many days from now, in the time zone of the server. Three days after January 30 it
 * gives 2月2日.
 */
const dayText = (days: number) => {
  const date = new Date(Date.now() + days * 86_400_000)
  return `${date.getMonth() + 1}月${date.getDate()}日`
}

/** What is on in one mall or in all. */
export function activitiesOf(place: Place, only?: number): Wire<MallActivity>[] {
  const malls = spotsOf(place).filter(({ category }) => category === 'mall')
  const articles = guides(place, ['culture', 'festival', 'food'])
  return ACTIVITIES.flatMap(([name, theme, days, recommend, heighlight], at) => {
    // Activities go to the first, third and fifth mall in turn: the one at index 4 gives 8 % 6 =
    // 2, the third mall. A city therefore needs five malls.
    const mall = malls[(at * 2) % 6]!
    if (only && mall.id !== only) return []
    // A plain activity keeps its bare name and has neither article nor venue. One of the two
    // fields is enough to tie it to its mall.
    const plain = !heighlight && !days
    return {
      name: plain ? name : `${mall.name}${name}`,
      image: theme && scene(theme, name, true),
      recommend,
      infotab: plain ? undefined : { id: articles[at]?.infoId },
      activityDate: days ? dayText(days) : undefined,
      timeStr: days && `即日起至${dayText(days)} 10:00—21:00`,
      venueInfo: plain ? undefined : { name: mall.name, ...pointOf(place, mall), areaid: mall.areaid },
      heighlight,
    }
  })
}

/**
 * `satisfies` makes the compiler ask for hours as soon as a category is added.
 */
const HOURS = {
  mall: '10:00—22:00',
  play: '11:00—23:00',
  qinziPark: '9:30—18:30',
  sports: '9:00—22:00',
  artVenue: '9:00—17:00，周一休息',
} satisfies Record<Category, string>

/** The first malls have something of everything; some merchants have no more than a name. */
export function placeDetail(place: Place, id: number): { [K in keyof TourPlace]?: unknown } | undefined {
  const spot = spotsOf(place).find(spot => spot.id === id)
  if (!spot) return
  const { name, address, category, intro, theme } = spot
  // Such a merchant has no `benefitList` or other lists at all, not even empty ones.
  if (!intro && category !== 'mall') return { merchantDetail: { infoName: name, merchant: { comName: name } } }
  const { lng, lat } = pointOf(place, spot)
  const merchantDetail = {
    infoName: name,
    merchant: { comName: name, comLogo: logo(spot), comYytime: HOURS[category], comAddr: address, comJd: lng, comWd: lat },
  }
  const benefitList = benefitsAt(place, id).map(shown)
  // Places that aren't malls leave here, so the code below can count on a mall.
  if (category !== 'mall')
    return {
      merchantDetail,
      benefitList,
      youhuiList: dealsAbout(place, name),
      infotabList: guides(place, [theme, ...CATEGORIES[category].themes]).slice(0, 6),
    }

  const tenants = (kind: keyof typeof TENANTS) =>
    TENANTS[kind].map((infoName, at) => ({ infoName, image: at === 3 ? '' : scene(kind === 'family' ? 'family' : kind, infoName) }))
  // From id 107 on, a mall has no lists of deals, except for food if its id is odd: 107 has them,
  // 108 doesn't. Its family shops and shopping guides are empty too, but `merchantList` is the
  // same for all malls.
  const full = id < 107
  return {
    merchantDetail,
    benefitList,
    youhuiList: full ? dealsAbout(place, '') : [],
    shoppingYouhuiList: full ? dealsAbout(place, 'shopping') : [],
    meisiYouhuiList: full || id % 2 ? dealsAbout(place, 'food') : [],
    qinziYouhuiList: full ? dealsAbout(place, 'family') : [],
    mallActivityList: activitiesOf(place, id),
    merchantList: [...tenants('food').slice(0, 3), ...tenants('shopping').slice(0, 3), ...tenants('family').slice(0, 2)],
    shoppingMerchantList: tenants('shopping'),
    meisiMerchantList: tenants('food'),
    qinziMerchantList: full ? tenants('family') : [],
    infotabList: guides(place, ['festival', 'culture']).slice(0, 6),
    shoppingInfotabList: full ? guides(place, ['park', 'sea']).slice(0, 4) : [],
    meishiInfotabList: guides(place, ['food']).slice(0, 6),
  }
}
