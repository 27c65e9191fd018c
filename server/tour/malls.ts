/*
 * Builds the records of malls and merchants: a row for lists, the activities, and the data of a
 * single page. `placeDetail` finds the spot by its id, then adds the lists of `inMall` for a mall,
 * or only tips for another place. Benefits, offers and tips come from the neighbouring modules,
 * and are computed at each call. Some fields are left empty by rules on the id, so the same place
 * has the same gaps each time.
 */
import type { Mall, MallActivity, TourPlace } from '../../src/api/tour.ts'
import { ACTIVITIES, CATEGORIES, TENANTS } from '../content/tour.ts'
import { dayText } from '../days.ts'
import { scene } from '../drawing/pictures.ts'
import type { Place } from '../places/cities.ts'
import { benefitsAt, shown } from './benefits.ts'
import { dealsOf, holdsAt, type Deal } from './deals.ts'
import { offer, tip, tipsFor, tipsOf, type Wire } from './entries.ts'
import { afterSaturday } from './events.ts'
import { pointOf, shopsOf, spotsOf, type Spot } from './spots.ts'

/** The picture of a mall or a merchant. Every fifth one has none. */
const logo = ({ id, name, theme }: Spot) => (id % 5 === 4 ? '' : scene(theme, name, true))

/**
 * Only offers whose own shop is this place. Offers that hold here because of a chain come from
 * `offersOf`.
 */
const dealsAt = (place: Place, id: number) => dealsOf(place).filter(({ shop }) => shop.id === id)
/** On the page of a mall or a merchant, `infoId` is the id of the offer. */
const offered = (deal: Deal) => ({ ...offer(deal), infoId: deal.id })

export function mallRow(place: Place, spot: Spot): Wire<Mall> {
  const { id, name, address, intro, category, theme } = spot
  // Only odd ids have a guide. The rest of the division by 4 is then 1 or 3, so id 105 gets the
  // second tip of its theme and id 107 the fourth, if there are so many.
  const [guide] = id % 2 ? tipsOf(place, [theme]).slice(id % 4) : []
  return {
    id,
    comName: name,
    comLogoSmall: id % 2 ? logo(spot) : '',
    comLogo: logo(spot),
    comAddr: address,
    comIntro: intro,
    isMall: category === 'mall',
    benefitList: benefitsAt(place, id).map(shown),
    youhuiList: dealsAt(place, id).map(({ id, title, price, before }) => ({ id, title, couponValue1: price, couponValue2: before })),
    infotabList: guide ? [{ id: guide.id, title: guide.title }] : [],
  }
}

/** The activities in one mall, or in all malls. */
export function activitiesOf(place: Place, only?: number): Wire<MallActivity>[] {
  const malls = shopsOf(place)
  return ACTIVITIES.flatMap(([name, theme, time, weeks, recommend, heighlight], at) => {
    // The index runs through 0, 2, 4 and starts again, so the city must have at least five shops.
    // It is taken before the filter below, which keeps an activity in the same mall whether one
    // mall is asked for or all.
    const mall = malls[(at * 2) % 6]!
    if (only && mall.id !== only) return []
    const common = { image: theme && scene(theme, name, true), recommend, heighlight }
    // An activity without a time has no date, no venue and no mall in its name.
    if (!time) return { ...common, name }
    // Activities on Saturdays end on a Saturday, all others on the Sunday after it. With 2
    // `weeks`, on Wednesday the 10th, that is the 27th or the 28th.
    const last = dayText(afterSaturday(7 * weeks + (time.startsWith('周六 ') ? 0 : 1), 18))
    return {
      ...common,
      name: `${mall.name}${name}`,
      infotab: { id: tipsFor(place, name)[0]?.id },
      activityDate: last,
      timeStr: `${time}，到${last}为止`,
      venueInfo: { name: mall.name, ...pointOf(place, mall), areaid: mall.areaid },
    }
  })
}

type Detail = { [K in keyof TourPlace]?: unknown }

/** The lists on the page of a mall, except for its offers and benefits. Only the first malls have shops for families. */
function inMall(place: Place, id: number): Detail {
  const tenants = (kind: keyof typeof TENANTS) =>
    TENANTS[kind].map((infoName, at) => ({ infoName, image: at === 3 ? '' : scene(kind, infoName) }))
  // An offer of the mall itself can be in `youhuiList` as well, since `dealsAt` doesn't look at
  // the kind.
  const offersOf = (kind: keyof typeof TENANTS) =>
    dealsOf(place)
      .filter(deal => deal.kind === kind && holdsAt(id, deal))
      .map(offered)
  const [shopping, food, family] = [tenants('shopping'), tenants('food'), tenants('family')]
  // Id 106 is the last with a list of family shops.
  return {
    shoppingYouhuiList: offersOf('shopping'),
    meisiYouhuiList: offersOf('food'),
    qinziYouhuiList: offersOf('family'),
    mallActivityList: activitiesOf(place, id),
    merchantList: [...food.slice(0, 3), ...shopping.slice(0, 3), ...family.slice(0, 2)],
    shoppingMerchantList: shopping,
    meisiMerchantList: food,
    qinziMerchantList: id < 107 ? family : [],
    infotabList: tipsOf(place, ['shopping', 'food']).slice(0, 6).map(tip),
    shoppingInfotabList: tipsOf(place, ['shopping']).map(tip),
    meishiInfotabList: tipsOf(place, ['food']).slice(0, 6).map(tip),
  }
}

/** The data for the page of a mall or a place to play. Some places only have a name. */
export function placeDetail(place: Place, id: number): Detail | undefined {
  const spot = spotsOf(place).find(spot => spot.id === id)
  if (!spot) return
  const { name, address, category, intro, theme, hours } = spot
  // A mall goes on even without an introduction, because `inMall` still has lists for it.
  if (!intro && category !== 'mall') return { merchantDetail: { infoName: name, merchant: { comName: name } } }
  const { lng, lat } = pointOf(place, spot)
  // An art venue gets only tips that have its name in their title. Other places get those of their
  // own theme and of their category.
  const tips = category === 'artVenue' ? tipsFor(place, name) : tipsOf(place, [theme, ...CATEGORIES[category].themes])
  return {
    merchantDetail: {
      infoName: name,
      merchant: { comName: name, comLogo: logo(spot), comYytime: hours, comAddr: address, comJd: lng, comWd: lat },
    },
    benefitList: benefitsAt(place, id).map(shown),
    youhuiList: dealsAt(place, id).map(offered),
    ...(category === 'mall' ? inMall(place, id) : { infotabList: tips.slice(0, 6).map(tip) }),
  }
}
