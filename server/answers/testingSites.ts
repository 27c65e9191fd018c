/*
 * Lists the places for tests in a city, filtered and sorted by distance on request, with links
 * about certificates, queues and temporary places. The places of all cities are built once when
 * the module loads and kept by city code. Each request then selects from these shared records,
 * cuts out one page and adds the result of `around`. The filters look at `offers`, which stays on
 * the server, and not at the shorter text in `block`.
 */
import type { TestingSite, TestingSites } from '../../src/api/testingSites.ts'
import { ok, type Answers } from '../answer.ts'
import { namesOf } from '../articles/fill.ts'
import { streetsOf } from '../content/streets.ts'
import { SITES, type SiteKind } from '../content/testingSites.ts'
import { dice } from '../dice.ts'
import { epidemicArticle } from '../epidemic/news.ts'
import { addressOf, hospitalsOf } from '../places/addresses.ts'
import { forPhones, pointIn } from '../places/centres.ts'
import { mobileSite, placeOf, places, type Place } from '../places/cities.ts'
import { phoneOf } from '../places/phones.ts'
import { says } from '../says.ts'

/** A place for tests with all that it offers. Its record has words for only a part of that, in `block`. */
interface Standing {
  site: TestingSite
  offers: string
}

/** The text for `block`. The API has texts for these kinds only. */
function kindOf(offers: string) {
  // The combination must come before the single kinds, or a place with both would get the text for
  // 全天 alone. After that the first match wins, so a temporary place that is also free counts as
  // 临时.
  if (offers.includes('全天') && offers.includes('六小时')) return '24小时可做核酸检测机构，6小时出核酸检测结果机构'
  if (offers.includes('临时')) return '临时检测机构'
  if (offers.includes('免费')) return '免费检测机构'
  if (offers.includes('全天')) return '24小时可做核酸检测机构'
  return offers.includes('六小时') ? '6小时出核酸检测结果机构' : ''
}

/** The address of a web page about a place for tests. */
const pageAbout = ({ citycode }: Place, page: string, site: string) =>
  mobileSite(citycode, `/news/hesuanjiance/${page}/?site=${encodeURIComponent(site)}`)

function build(place: Place): Standing[] {
  const { shuffle, pick } = dice(`testing ${place.citycode}`)
  const districts = shuffle(namesOf(place).district!)
  const hospitals = hospitalsOf(place)

  return SITES.map(({ name, offers, hours, phone, booking }: SiteKind, at) => {
    // 'hospital2' gives index 1. A name without a number gives NaN as index and so no hospital,
    // and the lines below fall back to the name from the template.
    const hospital = hospitals[Number(name.match(/hospital(\d)/)?.[1]) - 1]
    // Other places take the shuffled districts in turn: with 3 districts, the place at index 4
    // gets the district at index 1.
    const district = hospital?.district ?? districts[at % districts.length]!
    const street = pick(streetsOf(place, district))
    const network = hospital?.name ?? name.replace('{city}', place.cityname).replace('{district}', district).replace('{street}', street)
    const { longitude, latitude } = forPhones(pointIn(place, district, network))
    // The full name of the city is removed from the address before it is put in front, so it
    // doesn't appear twice. `area` stays empty for a city without districts.
    const site: TestingSite = {
      network,
      address: place.fullname + addressOf(place, district, network).replace(place.fullname, ''),
      lon: longitude.toFixed(6),
      lat: latitude.toFixed(6),
      tel: phone.replaceAll('{phone}', phoneOf(place, network, district)),
      datetime: hours,
      area: place.districts.length ? district : '',
      yuyue: booking && pageAbout(place, 'yuyue', network),
      inlet: booking && pageAbout(place, 'guahao', network),
      type: booking,
      block: kindOf(offers),
    }
    return { site, offers }
  })
}
/**
 * Requests share these records. `filter`, `slice` and `toSorted` return new arrays, so the stored
 * order stays as it was built.
 */
const sites = new Map(places.map(place => [place.citycode, build(place)]))
export const testingSitesIn = ({ citycode }: Place) => sites.get(citycode)!.map(({ site }) => site)

/**
 * Differences between the cities: some have no page for certificates, the number of places with a page about their queue differs, and so do
 * the links about temporary places.
 */
const WITHOUT_CERTIFICATES = ['zs', 'zh']
/**
 * Read with `??`, so the 0 here and the empty text below count as settings and don't fall through
 * to the dice.
 */
const QUEUES: Record<string, number> = { sz: 4, bj: 3, gz: 1, zh: 0 }
const SAMPLING: Record<string, string> = { sz: 'result addr method', gz: 'addr', zh: '' }

/** All parts of the answer except for the list of places. */
export function around(place: Place): Omit<TestingSites, 'list'> {
  const { citycode } = place
  const { between, pick } = dice(`sampling ${citycode}`)
  const told = SAMPLING[citycode] ?? pick(['result addr', 'addr method', 'addr', ''])
  // The three links share one article and differ only in whether they have a `url`.
  const article = (name: string) => ({
    url: told.includes(name) ? mobileSite(citycode, '/news/hesuanjiance/all.php') : '',
    ...epidemicArticle(place, '采样点'),
  })
  return {
    rukou: WITHOUT_CERTIFICATES.includes(citycode) ? '' : mobileSite(citycode, '/news/hesuanjiance/zhengming/'),
    linshi: { result: article('result'), addr: article('addr'), method: article('method') },
    queue_list: sites
      .get(citycode)!
      .slice(0, QUEUES[citycode] ?? between(0, 3))
      .map(({ site }) => ({ title: site.network, result_url: pageAbout(place, 'paidui', site.network) })),
  }
}

const FLAGS = { mf_type: '免费', qt_type: '全天', six_type: '六小时', ls_type: '临时' }

function find({ citycode, keywords = '', qu = '', offset = 0, limit = 5, lng, lat, ...fields }: Record<string, any>) {
  const place = placeOf(citycode)
  // A missing flag becomes NaN and '0' becomes 0, so neither filters. With `mf_type` and
  // `six_type` both '1', a place must offer 免费 and 六小时.
  const wanted = Object.entries(FLAGS).flatMap(([flag, offer]) => (Number(fields[flag]) ? [offer] : []))
  const found = sites
    .get(place.citycode)!
    .filter(({ offers }) => wanted.every(offer => offers.includes(offer)))
    .map(({ site }) => site)
    .filter(({ area }) => !qu.trim() || area === qu)
    .filter(({ network, address }) => says(keywords, network, address))
  // A degree of longitude shrinks with the cosine of the latitude: at 60 degrees it counts half.
  // The result is in degrees and serves only for comparing.
  const distance = ({ lon, lat: north }: TestingSite) =>
    Math.hypot((Number(lon) - lng) * Math.cos((lat * Math.PI) / 180), Number(north) - lat)
  // Without a usable position the places keep their order. Sorting comes before the cut, so the
  // first page has the nearest ones.
  const list = Number(lng) && Number(lat) ? found.toSorted((a, b) => distance(a) - distance(b)) : found
  // Request fields can be texts, and '5' + '5' would be '55'. As numbers they cut from 5 to 10.
  return ok({ list: list.slice(Number(offset), Number(offset) + Number(limit)), ...around(place) } satisfies TestingSites)
}

export const testingSites: Answers = { 'zhuanti.php jcdidian': find }
