import { centreOf } from '../places/centres.ts'
import type { Place } from '../answers/cities.ts'
import { factsOf } from '../content/facts.ts'
import { MALL_INTROS, MALLS, MERCHANTS, VENUE_KINDS, type Category } from '../content/tour.ts'
import { sightsOf } from '../content/tourism.ts'
import { dice } from '../dice.ts'
import type { Theme } from '../drawing/themes.ts'

/** A mall or a place to play. */
export interface Spot {
  id: number
  name: string
  address: string
  /** The district's id, as the pickers know it. */
  areaid: number
  category: Category
  kind: string
  theme: Theme
  intro: string
}

const short = (district: string) => (district.length > 2 ? district.replace(/(回族区|合作区|新区|[区县市])$/, '') : district)
const MALL_KINDS = ['购物中心', '街区', '折扣广场']

/** The malls of a city and its places to play. Its last district has none. */
export function spotsOf(place: Place): Spot[] {
  const { citycode, cityname, districts } = place
  const served = districts.slice(0, -1)
  const roads = factsOf(citycode).road!
  const stand = (at: number, name: string) => {
    const district = served[at % served.length] ?? ''
    return {
      areaid: district ? districts.indexOf(district) + 1 : 0,
      short: short(district || cityname),
      address: `${district || cityname}${roads[at % roads.length]}${dice(citycode + name).between(6, 388)}号`,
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
    }
  })
  const merchants = MERCHANTS.map(([category, kind, name, theme, intro], at): Spot => {
    const { address, areaid } = stand(at + 2, name)
    return { id: 201 + at, name, address, areaid, category, kind, theme, intro }
  })
  const venues = sightsOf(citycode).flatMap(({ name, address, kind }, at): Spot[] => {
    const [word, intro] = VENUE_KINDS[kind ?? ''] ?? []
    return word
      ? [
          {
            id: 301 + at,
            name,
            address,
            areaid: districts.findIndex(district => address.startsWith(district)) + 1,
            category: 'artVenue',
            kind: word,
            theme: 'culture',
            intro: intro!,
          },
        ]
      : []
  })
  return [...malls, ...merchants, ...venues]
}

export const kindsOf = (place: Place, category: string) =>
  [
    ...new Set(
      spotsOf(place)
        .filter(spot => spot.category === category)
        .map(({ kind }) => kind),
    ),
  ].map((classname, at) => ({ id: at + 1, classname }))

export function pointOf({ citycode }: Place, { name }: Spot) {
  const [longitude, latitude] = centreOf(citycode)
  const { between } = dice(citycode + name)
  return { lng: (longitude + between(-90, 90) / 1000).toFixed(6), lat: (latitude + between(-70, 70) / 1000).toFixed(6) }
}
