import { DEALS, MERCHANTS, STUDY_TOURS, TENANTS } from '../content/tour.ts'
import type { Theme } from '../drawing/themes.ts'
import { localise, type Place } from '../places/cities.ts'
import { isOf, shopFor, shopsOf, type Spot } from './spots.ts'

const brands = [...MERCHANTS.map(([, , name]) => name), ...Object.values(TENANTS).flat()]

/** The offers on a city's mobile site, with their brand and their shop. */
export function dealsOf(place: Place) {
  const shops = shopsOf(place)
  return DEALS.map(([title, theme, kind, price, before], at) => ({
    id: 501 + at,
    title: localise(title, place),
    theme,
    kind,
    price,
    before,
    brand: brands.find(name => isOf(title, name)),
    shop: shopFor(shops, title, at),
  }))
}
export type Deal = ReturnType<typeof dealsOf>[number]

/** Whether an offer is valid in a mall: it is from this mall, or from a chain with a shop in every mall. */
export const holdsAt = (mall: number, { shop, brand = '', kind }: Deal) =>
  shop.id === mall || (kind && (TENANTS[kind] as string[]).includes(brand))

/** Something to buy; a study tour has neither brand nor shop. */
export interface Goods {
  id: number
  title: string
  theme: Theme
  price: number
  before: number
  brand?: string
  shop?: Spot
}
export const studyTours = STUDY_TOURS.map(([title, theme, price], at): Goods => ({ id: 601 + at, title, theme, price, before: 0 }))
