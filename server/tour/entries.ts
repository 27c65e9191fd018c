import type { TourCoupon, TourEntry } from '../../src/api/tour.ts'
import type { Draft } from '../articles/drafts.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import { DAY } from '../days.ts'
import { avatar, scene } from '../drawing/pictures.ts'
import type { Theme } from '../drawing/themes.ts'
import type { Place } from '../places/cities.ts'
import type { Deal, Goods } from './deals.ts'
import type { Event } from './events.ts'
import type { Sight } from './sights.ts'

/** A record as the API sends it: fields can be missing, or have another type. */
export type Wire<T> = { [K in keyof T]?: unknown }
type Entry = Wire<TourEntry>

/** Articles about certain days aren't tips. `eventsOf` has such events. */
const isDated = ({ titles, text }: Draft) => /\{(sat|sun|day)/.test(titles.join() + text)

/** The articles about leisure that are useful on any day, of all themes or of some. */
export const tipsOf = (place: Place, themes?: Theme[]) =>
  shelfOf(place).articles.filter(
    ({ sections, draft }) => sections[0]!.name === '休闲活动' && draft.text && !isDated(draft) && (!themes || themes.includes(draft.theme)),
  )

/** The tips about a place, but not those about a road with the same name. */
export const tipsFor = (place: Place, name: string) => tipsOf(place).filter(({ title }) => new RegExp(`${name}(?!大道|路)`).test(title))

export const tip = ({ id, title, draft, fill }: Article): Entry => ({
  infoId: id,
  infoType: '攻略',
  infoName: title,
  heighlight: fill(draft.lead),
  image: scene(draft.theme, id, id % 2 === 0),
})

/** Events, sights and offers open a page on the mobile site. The card of a match has its day and its place in separate fields. */
export function event({ category, page, title, period, text, picture, price, place }: Event): Entry {
  const isMatch = category === '运动'
  const [highlight] = text.split('。')
  return {
    infoId: 0,
    url: page,
    infoType: isMatch ? '赛事' : '活动',
    infoName: title,
    heighlight: isMatch ? highlight : `${period}，${highlight}`,
    image: picture,
    infotab: { activity: { price } },
    ...(isMatch && { time: period, tiyusaishi: { cg: place } }),
  }
}

export const sight = ({ page, name, address, hours, hint, price, picture }: Sight): Entry => ({
  infoId: 0,
  url: page,
  infoType: '景点',
  infoName: name,
  image: picture,
  heighlight: hint,
  time: hours.split('\n')[0],
  infotab: { activity: { price } },
  jingdianInfo: { comAddr: address, km: '' },
})

export const offer = ({ id, title, theme, price, before, brand }: Deal): Entry => ({
  infoId: 0,
  url: `/youhui/detail${id}.htm`,
  infoType: '特惠',
  infoName: title,
  image: scene(theme, title, id % 2 === 1),
  heighlight: id % 3 ? '' : '周末和节假日都能用',
  youhuiNews: {
    couponValue1: price,
    couponValue2: before,
    discount: Math.max(0.1, Math.round((price / before) * 100) / 10),
    channel: id % 2 ? '自营' : '',
    collectStartTime: Date.now() - 3 * DAY,
    collectEndTime: id % 2 ? Date.now() + (id % 9) * DAY : '',
    collectOfflineTime: Date.now() + 30 * DAY,
    merchantInfoList:
      brand && id % 4 === 3
        ? [{ name: brand, image: id % 8 === 7 ? avatar(title) : '', url: `/youhui/?shop=${encodeURIComponent(brand)}` }]
        : undefined,
  },
})

export const coupon = ({ id, title, theme, price }: Goods): Wire<TourCoupon> => ({
  id,
  infoId: 0,
  cover: scene(theme, title),
  title,
  couponValue1: price,
})
