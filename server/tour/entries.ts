import type { TourCoupon, TourEntry } from '../../src/api/tour.ts'
import { shelfOf } from '../articles/shelf.ts'
import { localise, type Place } from '../answers/cities.ts'
import { DEALS, EVENT_PRICES, SIGHT_HINTS, STUDY_TOURS, VENUE_KINDS, type TENANTS } from '../content/tour.ts'
import { hoursOf, sightsOf } from '../content/tourism.ts'
import { dice } from '../dice.ts'
import type { Theme } from '../drawing/themes.ts'
import { avatar, scene } from '../drawing/pictures.ts'

/** A record as it travels: numbers for texts, and only what there is. */
export type Wire<T> = { [K in keyof T]?: unknown }
type Entry = Wire<TourEntry> & { infoName: string }

/** The articles about leisure, as tips; those of a few themes or all. */
export const guides = (place: Place, themes?: Theme[]): Entry[] =>
  shelfOf(place)
    .articles.filter(({ sections, draft }) => sections[0]!.name === '休闲活动' && draft.text && (!themes || themes.includes(draft.theme)))
    .map(({ id, title, draft, fill }) => ({
      infoId: id,
      infoType: '攻略',
      infoName: title,
      heighlight: fill(draft.lead),
      image: scene(draft.theme, id, id % 2 === 0),
    }))

/** The same as events with a price. */
export const events = (place: Place): Entry[] =>
  guides(place, ['culture', 'festival', 'sports']).map((guide, at) => ({
    ...guide,
    infoType: '活动',
    infotab: { activity: { price: EVENT_PRICES[at % EVENT_PRICES.length] } },
  }))

/** Sights have pages of their own on the mobile site. */
export const sights = (place: Place): Entry[] =>
  sightsOf(place.citycode).map((sight, at) => ({
    infoId: 0,
    url: `/tour/jingdian/${at + 1}.htm`,
    infoType: '景点',
    infoName: sight.name,
    image: scene(sight.kind ? 'culture' : 'park', sight.name, at % 3 === 0),
    heighlight: VENUE_KINDS[sight.kind ?? '']?.[1] ?? SIGHT_HINTS[at % SIGHT_HINTS.length],
    time: hoursOf(sight).split('\n')[0],
    jingdianInfo: { comAddr: sight.address, km: `${dice(sight.name).between(8, 240) / 10}km` },
  }))

/** What the mobile site sells in a city. */
export const dealsOf = (place: Place) =>
  DEALS.map(([title, theme, kind, price, before], at) => ({ at, id: 501 + at, title: localise(title, place), theme, kind, price, before }))
export const studyToursOf = () => STUDY_TOURS.map(([title, theme, price], at) => ({ id: 601 + at, title, theme, price, before: 0 }))

export const coupon = ({ id, title, theme, price }: { id: number; title: string; theme: Theme; price: number }): Wire<TourCoupon> => ({
  id,
  infoId: 0,
  cover: scene(theme, title),
  title,
  couponValue1: price,
})

const DAY = 86_400_000
export const offers = (place: Place): Entry[] =>
  dealsOf(place).map(({ at, id, title, theme, price, before }) => ({
    infoId: 0,
    url: `/youhui/detail${id}.htm`,
    infoType: '特惠',
    infoName: title,
    image: scene(theme, title, at % 2 === 0),
    heighlight: at % 3 ? '' : '周末和节假日都能用，不用预约',
    youhuiNews: {
      couponValue1: price,
      couponValue2: before,
      discount: Math.max(0.1, Math.round((price / before) * 100) / 10),
      channel: at % 2 ? '' : '自营',
      collectStartTime: Date.now() - 3 * DAY,
      collectEndTime: at % 2 ? '' : Date.now() + (9 + at) * DAY,
      collectOfflineTime: Date.now() + 30 * DAY,
      merchantInfoList:
        at % 4 === 2 ? [{ name: title.slice(0, 4), image: at === 2 ? avatar(title) : '', url: `/youhui/?shop=${id}` }] : undefined,
    },
  }))

/** The coupons of one kind, or those that name a place. */
export const dealsAbout = (place: Place, about: keyof typeof TENANTS | (string & {})) => {
  const deals = dealsOf(place)
  return offers(place)
    .filter((_, at) => deals[at]!.kind === about || (about && deals[at]!.title.startsWith(about.slice(0, 4))))
    .map((offer, at) => ({ ...offer, infoId: Number(offer.url!.toString().match(/\d+/)![0]), heighlight: at ? '' : offer.heighlight }))
}
