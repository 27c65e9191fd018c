import { SIGHT_HINTS, VENUE_KINDS } from '../content/tour.ts'
import { ENTRIES, FREE, HOURS, NOTES, PRICES, sightTable, type Entry } from '../content/tourism.ts'
import { scene } from '../drawing/pictures.ts'
import { addressOf, shortName } from '../places/addresses.ts'
import { mobileSite, type Place } from '../places/cities.ts'

/** A sight or a venue, such as a museum. All pages use these data. */
export interface Sight {
  /** Its position among the city's sights, from 1 on. */
  id: number
  name: string
  address: string
  /** It is missing for sights in a district or county that the city doesn't list. */
  district?: string
  /** The code of a venue's kind. Other sights have none. `type` is the name of the kind: "博物馆" or "景区". */
  kind?: string
  type: string
  /** A reason or a good time to go there. */
  hint: string
  /** `price` is "免费" or "55元", `tickets` has all the prices. */
  price: string
  tickets: string
  /** The first line is enough for a list. */
  hours: string
  /**
   * `way` is a short text such as "免费，无需预约". `isBooked` says that visitors must book, `isBought` that they must buy a ticket before they
   * come.
   */
  way: string
  isBooked: boolean
  isBought: boolean
  /**
   * The address for bookings and tickets. It is empty if nothing is needed before the visit, and for sights that take bookings only in
   * their own WeChat account. `note` explains how to book there, or to buy a ticket at the gate.
   */
  booking: string
  note: string
  /** Its path on the mobile site. */
  page: string
  picture: string
}

const isWinter = () => [10, 11, 0, 1, 2].includes(new Date().getMonth())

/** The current hours. Parks that sell tickets close earlier in winter. */
function hoursOf(kind: string | undefined, entry: Entry) {
  if (kind) return { sm: HOURS.temple, tsg: HOURS.library }[kind] ?? HOURS.venue
  return entry === 'f' ? HOURS.open : isWinter() ? HOURS.winter : HOURS.summer
}

type Row = [name: string, address: string, way: string, kind?: string]
const rowsOf = (citycode: string) => (sightTable[citycode]?.split('|') ?? []).map(text => text.split(',') as Row)

function sight(place: Place, [name, address, way, kind]: Row, at: number): Sight {
  const entry = way[0] as Entry
  const [summer = '', winter = summer] = way.slice(1).split('/')
  const yuan = Number(isWinter() ? winter : summer)
  const filled = (text: string) =>
    text
      .replaceAll('{name}', name)
      .replaceAll('{price}', String(yuan))
      .replaceAll('{half}', String(yuan / 2))
  const isBooked = entry === 'r' || entry === 'y'
  const isBought = entry === 'p' || entry === 'y'
  const [type, hint] = VENUE_KINDS[kind ?? ''] ?? ['景区', SIGHT_HINTS[at % SIGHT_HINTS.length]!]
  // Of the sights with bookings but without tickets, every second one has a web page for them.
  const hasPage = isBought || (isBooked && at % 2 === 1)
  return {
    id: at + 1,
    name,
    address,
    district: place.districts.find(district => address.startsWith(district)),
    kind,
    type,
    hint,
    price: yuan ? `${yuan}元` : '免费',
    tickets: yuan ? filled(PRICES) : FREE,
    hours: hoursOf(kind, entry),
    way: ENTRIES[entry],
    isBooked,
    isBought,
    booking: hasPage ? mobileSite(place.citycode, `/lvyou/yuyue/?name=${encodeURIComponent(name)}`) : '',
    note: isBooked ? filled(NOTES.booking) : yuan && !isBought ? filled(NOTES.gate) : '',
    page: `/tour/jingdian/${at + 1}.htm`,
    picture: scene(kind ? 'culture' : 'park', name),
  }
}

/** Only the names of a city's sights. */
export const sightNames = ({ citycode }: Place) => rowsOf(citycode).map(([name]) => name)

const PARK = /公园|植物园|山|湖|湿地|绿道|岛|潭|瀑/
/** Whether a sight is a park, or a place in nature. */
export const isPark = ({ name, kind }: Pick<Sight, 'name' | 'kind'>) => !kind && PARK.test(name)

/** The sights of a city. Districts without a free park get one at the end of the list. */
export function sightsOf(place: Place): Sight[] {
  const known = rowsOf(place.citycode).map((row, at) => sight(place, row, at))
  if (!known.length) return []
  const parks = place.districts
    .filter(district => !known.some(one => isPark(one) && one.price === '免费' && one.district === district))
    .map((district, at) => {
      const name = `${shortName(district)}公园`
      return sight(place, [name, addressOf(place, district, name), 'f'], known.length + at)
    })
  return [...known, ...parks.filter(({ name }) => !known.some(one => one.name === name))]
}

/** Free museums that need a booking. */
export const museumsOf = ({ citycode }: Place) =>
  rowsOf(citycode).flatMap(([name, , way, kind]) => (way === 'r' && kind && kind !== 'jng' && /博物|美术|艺术/.test(name) ? name : []))
