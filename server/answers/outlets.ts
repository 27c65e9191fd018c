/*
 * Searches the offices of a city, suggests words for a search, and gathers guides for a service. A
 * search filters by district and words, then adds distances, sorts by them and cuts out one page.
 * Guides combine articles about the matter of a service with online services of the same city. An
 * id is looked up among the offices first and then among the companies.
 */
import type { FoundOutlet, OutletRecord } from '../../src/api/outlets.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, type Answers } from '../answer.ts'
import { wordsOf } from '../articles/search.ts'
import { referenceTo, shelfOf, type Article } from '../articles/shelf.ts'
import { hotWords } from '../content/outlets.ts'
import { companyWith } from '../jobs/market.ts'
import { forPhones } from '../places/centres.ts'
import { placeOf, places } from '../places/cities.ts'
import { outletBy, outletsOf } from '../places/outlets.ts'
import { servicesIn } from '../places/services.ts'
import { says } from '../says.ts'

/** The distance in kilometres from a position in GCJ-02. */
function distanceTo({ com_wd, com_jd }: OutletRecord, lat: unknown, lnt: unknown) {
  // A missing or zero coordinate of the user gives no distance at all, and so does an office
  // without `com_wd`.
  if (!Number(lat) || !Number(lnt) || !com_wd) return
  const { longitude, latitude } = forPhones({ longitude: Number(com_jd), latitude: Number(com_wd) })
  // A degree of latitude is taken as 111.2 km. A degree of longitude shrinks with the cosine of
  // the latitude: at 60° it is 55.6 km.
  const north = (latitude - Number(lat)) * 111.2
  const east = (longitude - Number(lnt)) * 111.2 * Math.cos((Number(lat) * Math.PI) / 180)
  return Math.hypot(north, east)
}

function find({ city = '', county = '', type, keywords = '', lat, lnt, page = '1' }: Record<string, string>) {
  const place = places.find(({ cityname, fullname }) => [cityname, fullname].includes(city))
  const holds = ({ com_name, classname, work, service }: OutletRecord) =>
    says(keywords, ...(same(type, 2) ? [work, ...service.map(({ title }) => title)] : [com_name, classname]))
  // Offices without a distance go last. Two of them give `Infinity - Infinity`, which is NaN, and
  // `|| 0` makes them equal so that they keep their order.
  const found = (place ? outletsOf(place) : [])
    .filter(({ district, outlet }) => (county === '全部' || !county || district === county) && holds(outlet))
    .map(({ outlet }) => ({ ...outlet, distance: distanceTo(outlet, lat, lnt) }))
    .toSorted((a, b) => (a.distance ?? Infinity) - (b.distance ?? Infinity) || 0)
  // Distances become text only after sorting, which needs numbers.
  const search = pageOf(found, page).map((outlet): FoundOutlet => ({ ...outlet, distance: outlet.distance?.toFixed(4) ?? '' }))
  // An empty page is refused only if something was found, so that the app learns it is past the
  // end. A search without results answers with an empty list and a count of 0.
  return search.length || !found.length ? { ...ok({ search }), count: found.length } : refused('没有更多数据了')
}

function guides({ classname = '', citycode }: Record<string, string>) {
  const place = placeOf(citycode)
  // For the service "居住证申领", all articles about "居住证" are useful.
  const matter = classname.replace(/(首次)?(申请|申领|办理|预约|登记|续签|换领|补办|核准|提取|转移)$/, '') || classname
  // Only the subject of an article counts, not everything that its text mentions.
  const speaks = ({ site, title, draft }: Article) => {
    const subject = site === 'wenda' || draft.case ? title : draft.tags.join()
    return draft.text && wordsOf(matter).every(word => subject.includes(word))
  }
  // The full name in the title counts 2 and a case 1, so a matching title outranks a case whose
  // title doesn't match.
  const fit = ({ title, draft }: Article) => 2 * Number(title.includes(classname)) + Number(Boolean(draft.case))
  const articles = shelfOf(place)
    .articles.filter(speaks)
    .toSorted((a, b) => fit(b) - fit(a))
  const online = servicesIn(place).filter(({ title, path }) => title!.includes(matter) && path.startsWith('http'))
  return [
    ...articles.slice(0, 8).map(article => ({ sname: article.title, arr: referenceTo(article) })),
    ...online.map(({ title, path }) => ({ sname: title, path })),
  ]
}

export const outlets: Answers = {
  'network.php search': find,
  'network.php hot': ({ type }) => (hotWords[type] ?? []).map(ci => ({ ci })),
  'network.php child': guides,
  'network.php service': ({ id }) => {
    const found = outletBy(id) ?? companyWith(id)
    return found ? [found] : []
  },
}
