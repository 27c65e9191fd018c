import type { Benefit, Tenant, TourEntry, TourPlace } from '@/api/tour'

/** A name and the rows under it. */
export interface Tab<T> {
  name: string
  rows: T[]
}
export type Offer = { benefit: Benefit } | { coupon: TourEntry; badge: string }

const named = <T>(tabs: [name: string, rows: T[]][]): Tab<T>[] =>
  tabs.filter(([, rows]) => rows.length).map(([name, rows]) => ({ name, rows }))

const coupons = (rows: TourEntry[], badge: (coupon: TourEntry) => string) => rows.map((coupon): Offer => ({ coupon, badge: badge(coupon) }))
const discount = ({ youhuiNews }: TourEntry) => youhuiNews.discount && `${youhuiNews.discount}折`
const nameOf = ({ infoName }: TourEntry) => infoName

/** What a place offers, by the tabs of its page. A merchant has fewer lists than a mall. */
export const offersOf = (place: TourPlace) =>
  named<Offer>([
    ['专享福利', [...place.benefitList.map((benefit): Offer => ({ benefit })), ...coupons(place.youhuiList, discount)]],
    ['购物', coupons(place.shoppingYouhuiList, nameOf)],
    ['美食', coupons(place.meisiYouhuiList, nameOf)],
    ['亲子', coupons(place.qinziYouhuiList, nameOf)],
  ])

export const tenantsOf = (place: TourPlace) =>
  named<Tenant>([
    ['商家', place.merchantList],
    ['购物', place.shoppingMerchantList],
    ['美食', place.meisiMerchantList],
    ['亲子', place.qinziMerchantList],
  ])

export const guidesOf = (place: TourPlace, kind: 'mall' | 'merchant') =>
  named<TourEntry>([
    [kind === 'mall' ? '攻略' : '推荐攻略', place.infotabList],
    ['购物', place.shoppingInfotabList],
    ['美食', place.meishiInfotabList],
  ])

/** Whether a place has nothing but its name and address. */
export const isBare = (place: TourPlace, kind: 'mall' | 'merchant') =>
  !offersOf(place).length &&
  !guidesOf(place, kind).length &&
  (kind === 'merchant' || (!place.mallActivityList.length && !tenantsOf(place).length))
