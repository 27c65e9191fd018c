import { MALL_INTROS, MALLS, MERCHANTS, type Category } from '../content/tour.ts'
import type { Theme } from '../drawing/themes.ts'
import { addressOf, shortName } from '../places/addresses.ts'
import { pointIn } from '../places/centres.ts'
import type { Place } from '../places/cities.ts'
import { sightsOf } from './sights.ts'

/** A mall or a place to play. */
export interface Spot {
  id: number
  name: string
  address: string
  /** The id of the district, see `areasOf`. */
  areaid: number
  category: Category
  kind: string
  theme: Theme
  intro: string
  hours: string
}

const MALL_KINDS = ['购物中心', '街区', '折扣广场']

const HOURS = {
  mall: '10:00—22:00',
  play: '11:00—23:00',
  qinziPark: '9:30—18:30',
  sports: '9:00—22:00',
  artVenue: '10:00—22:00',
} satisfies Record<Category, string>

/** The malls and the places to play of a city. Its last district has none. */
export function shopsOf(place: Place): Spot[] {
  const { cityname, fullname, districts } = place
  const served = districts.slice(0, -1)
  const stand = (at: number, name: string) => {
    const district = served[at % served.length] ?? ''
    return {
      areaid: district ? districts.indexOf(district) + 1 : 0,
      short: shortName(district || cityname),
      address: addressOf(place, district || fullname, name),
    }
  }
  const malls = MALLS.map((name, at): Spot => {
    const { short, ...where } = stand(at, name)
    return {
      id: 101 + at,
      name: short + name,
      ...where,
      category: 'mall',
      kind: MALL_KINDS[at % 3]!,
      theme: 'shopping',
      intro: MALL_INTROS[at % MALL_INTROS.length]!,
      hours: HOURS.mall,
    }
  })
  const merchants = MERCHANTS.map(([category, kind, name, theme, intro], at): Spot => {
    const { address, areaid } = stand(at + 2, name)
    return { id: 201 + at, name, address, areaid, category, kind, theme, intro, hours: HOURS[category] }
  })
  return [...malls, ...merchants]
}

/** Whether a title names a shop: "云间汤泉双人日场票" names "云间汤泉". */
export const isOf = (title: string, name: string) => title.includes(name.slice(0, 4))

/** The shop of an offer: the one that its title names, or else a mall. */
export const shopFor = (shops: Spot[], title: string, at: number) => shops.find(({ name }) => isOf(title, name)) ?? shops[at % 6]!

/** All malls, places to play and venues of a city. */
export function spotsOf(place: Place): Spot[] {
  const venues = sightsOf(place)
    .filter(({ kind }) => kind)
    .map(({ id, name, address, district = '', type, hint, hours }): Spot => ({
      id: 300 + id,
      name,
      address,
      areaid: place.districts.indexOf(district) + 1,
      category: 'artVenue',
      kind: type,
      theme: 'culture',
      intro: hint,
      hours: hours.split('\n')[0]!,
    }))
  return [...shopsOf(place), ...venues]
}

export const kindsOf = (place: Place, category: string) =>
  [
    ...new Set(
      spotsOf(place)
        .filter(spot => spot.category === category)
        .map(({ kind }) => kind),
    ),
  ].map((classname, at) => ({ id: at + 1, classname }))

export function pointOf(place: Place, { name, areaid }: Spot) {
  const { longitude, latitude } = pointIn(place, place.districts[areaid - 1] ?? '', name)
  return { lng: longitude.toFixed(6), lat: latitude.toFixed(6) }
}
