import type { ServiceEntry } from '../../src/util/navigate.ts'
import type { Id } from '../../src/util/records.ts'
import { catalogue, homeGrids, linked, NOT_YET, servicesNamed, topics, type Service } from '../content/catalogue.ts'
import { factsOf } from '../content/facts.ts'
import { outletClasses } from '../content/outlets.ts'
import { sightTable } from '../content/tourism.ts'
import { icon } from '../drawing/icons.ts'
import { localise, mobileSite, type Place } from './cities.ts'
import { metroLines } from './metroLines.ts'
import { topicPlaces } from './provinces.ts'

/** The address for the path of a service: a page of the app, or else a page on the city's mobile site. */
export const target = (path: string, place: Place) => (/^\/?pages\//.test(path) ? localise(path, place) : mobileSite(place.citycode, path))

const entry =
  (place: Place) =>
  ([stitle, title, name, description, path]: Service): ServiceEntry => ({
    title: localise(title, place),
    stitle,
    logo: icon(name),
    description,
    path: target(path, place),
  })

/** False for a text about the subway if the city has none. */
export const exists = (text: string, { citycode }: Place) => !text.includes('地铁') || Boolean(factsOf(citycode).station)

/** Services whose page always shows the same city at first. Only this city offers them. */
const ONLY_IN: Record<string, string> = { 封控管控: 'sz' }

const hasSights = ({ citycode }: Place) => citycode in sightTable
/** Services whose page would be empty in some cities. Only the other cities offer them. */
const HAS: Record<string, (place: Place) => boolean> = {
  地铁线路: place => metroLines(place).length > 0,
  近期活动: hasSights,
  景点预约: hasSights,
}

export const entries = (services: Service[], place: Place) =>
  services
    .filter(
      ([stitle, title, , , path]) =>
        exists(title, place) &&
        (!path.startsWith('pages/currency/currency') || topicPlaces.includes(place)) &&
        !NOT_YET[stitle]?.includes(place.citycode) &&
        (ONLY_IN[stitle] ?? place.citycode) === place.citycode &&
        HAS[stitle]?.(place) !== false,
    )
    .map(entry(place))

/** Removes duplicates, because some services are in two categories. */
const once = (services: Service[]) => [...new Map(services.map(service => [service[1], service])).values()]
const allServices = once(Object.values(catalogue).flat())
export const servicesIn = (place: Place) => entries(allServices, place)

/** The services that a search finds by name, those about work first. */
const findable = once([...servicesNamed('找工作 我要招人 招聘者实名'), ...homeGrids.招聘金刚!, ...allServices])
export const findableIn = (place: Place) => entries(findable, place)

/** The page with the offices or hospitals of a kind. */
export const officePage = ({ cityname, citycode }: Pick<Place, 'cityname' | 'citycode'>, name: string) =>
  `pages/tools/wangdian/select/select?keywords=${name}&type=3&city=${cityname}&citycode=${citycode}`
const offices = [...outletClasses.map(({ classname }) => classname), '医院'].map((name): Service => [
  name,
  `{city}${name}：地址、电话和导航`,
  'round-pushpin',
  '离您近的排在前面，有地址和电话',
  officePage({ cityname: '{city}', citycode: '{code}' }, name),
])

/** All services, also those that only pages and the search offer. */
export const everyServiceIn = (place: Place) => entries([...findable, ...linked, ...offices], place)

/** The page of a guide, perhaps with one of its cases. */
export const guidePage = ({ citycode }: Place, guide: string, id?: Id) =>
  `pages/work-strategy/index/index?name=${guide}&citycode=${citycode}${id ? `&id=${id}` : ''}`

export const guideService = (place: Place, guide: string, id?: Id, title = `{city}${guide.replace('办理', '')}办理指南`) =>
  entries([[guide, title, 'clipboard', '要带的材料和每一步', guidePage(place, guide, id)]], place)

export const topicsIn = (place: Place) => entries(topics, place)
