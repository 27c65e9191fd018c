import { SIGHT_HINTS, VENUE_KINDS } from '../content/tour.ts'
import { ENTRIES, FREE, HOURS, NOTES, PRICES, sightTable, type Entry } from '../content/tourism.ts'
import { scene } from '../drawing/pictures.ts'
import { addressOf, shortName } from '../places/addresses.ts'
import { mobileSite, type Place } from '../places/cities.ts'

/** A sight or a venue, as every page tells of it. */
export interface Sight {
  /** Its position among the city's sights, from 1 on. */
  id: number
  name: string
  address: string
  /** Some stand in a county that the city doesn't list. */
  district?: string
  /** Only venues have a kind; "博物馆" or "景区" names it. */
  kind?: string
  type: string
  /** Why or when to go. */
  hint: string
  /** "免费" or "55元", and all that there is to say about tickets. */
  price: string
  tickets: string
  /** The first line is enough for a list. */
  hours: string
  /** "免费，无需预约", as lists say it; whether one has to book, and to buy a ticket before. */
  way: string
  isBooked: boolean
  isBought: boolean
  /** Where one books or buys; nowhere for those that do it on an account of their own, of which the note tells. */
  booking: string
  note: string
  /** Its path on the mobile site. */
  page: string
  picture: string
}

const isWinter = () => [10, 11, 0, 1, 2].includes(new Date().getMonth())

/** What it is like now: parks that sell tickets close earlier in winter. */
function hoursOf(kind: string | undefined, entry: Entry) {
  if (kind) return kind === 'sm' ? HOURS.temple : HOURS.venue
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
  // Of those that only want to be booked, every second one takes bookings on a page.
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

const PARK = /公园|植物园|山|湖|湿地|绿道|岛|潭|瀑/
/** Whether a sight is a place to walk among trees, or at the water. */
export const isPark = ({ name, kind }: Pick<Sight, 'name' | 'kind'>) => !kind && PARK.test(name)

/** The sights of a city; behind the known ones come parks of the districts that have no free one yet. */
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

/** Museums that are free, but want to be booked. */
export const museumsOf = ({ citycode }: Place) =>
  rowsOf(citycode).flatMap(([name, , way, kind]) => (way === 'r' && kind && kind !== 'jng' && /博物|美术|艺术/.test(name) ? name : []))
