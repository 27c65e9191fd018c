import { placeOf, places, type Place } from '../cities.ts'
import { features } from '../content/articles/features.ts'
import { dice } from '../dice.ts'
import { newsIn, type Draft } from './drafts.ts'
import { filler, fits, namesOf } from './fill.ts'
import { plans, type Plan } from './plan.ts'

/** A channel, a class of it, or a column below that. */
export interface Section {
  id: number
  name: string
  pagetype: string
  below: Section[]
}

export interface Article {
  id: number
  place: Place
  /** The city code under which the article is asked for. */
  site: string
  title: string
  published: Date
  draft: Draft
  /** From the channel down to the column. */
  sections: Section[]
  fill: (text: string) => string
}

export interface Shelf {
  channels: Section[]
  /** The newest first. */
  articles: Article[]
}

const HOUR = 3_600_000
const FIRST_ID = 2_000_000
const IDS_OF_A_PLACE = 1000

/** Between eight in the morning and ten at night, the first ones today or yesterday. */
function publication(order: number, size: number, seed: string) {
  const { between } = dice(seed)
  const now = Date.now()
  const day = new Date(now - Math.floor((order * Math.max(30, size)) / Math.max(size, 1)) * 24 * HOUR)
  const moment = day.setHours(between(8, 21), between(0, 59), 0, 0)
  return new Date(moment < now ? moment : moment - 24 * HOUR)
}

const siteOf = ({ pagetype }: Plan, { citycode }: Place) => {
  if (pagetype === 'wenda') return 'wenda'
  return pagetype === 'vtl' && citycode === 'sz' ? 'vtl' : citycode
}

function write(place: Place): Shelf {
  const names = namesOf(place)
  const own = newsIn(`=== 周末去哪儿\n${features[place.citycode] ?? ''}`)[0]![1]
  const articles: Article[] = []
  const titles = new Set<string>()
  const firstId = FIRST_ID + places.indexOf(place) * IDS_OF_A_PLACE

  const channels = plans.map(plan => {
    const { id, pagetype } = plan
    const channel: Section = { id, name: plan.name, pagetype, below: [] }
    plan.classes.forEach(({ name, size, drafts: all }, index) => {
      const classId = id * 100 + index + 1
      const drafts = [...(name === '周末去哪儿' ? own : []), ...all].filter(({ titles, text }) => fits([...titles, text].join(), names))
      const columns = plan.byDistrict ? names.district! : [...new Set(drafts.flatMap(({ column = [] }) => column))]
      const below = columns.map((name, column): Section => ({ id: classId * 100 + column + 1, name, pagetype, below: [] }))
      const section: Section = { id: classId, name, pagetype, below }
      channel.below.push(section)

      // Titles differ by the names in them; a text whose names are used up is left to the others.
      for (let order = 0, attempt = 0; order < size && attempt < 50 * size; attempt++) {
        const draft = drafts[attempt % drafts.length]!
        const seed = `${place.citycode}/${classId}/${attempt}`
        const published = publication(order, size, seed)
        const fill = filler(place, seed, published)
        const title = fill(draft.titles[Math.floor(attempt / drafts.length) % draft.titles.length]!)
        if (titles.has(title)) continue
        titles.add(title)
        order++
        const column = below.filter(({ name }) => name === (plan.byDistrict ? fill('{district}') : draft.column))
        articles.push({ id: firstId + articles.length, place, site: siteOf(plan, place), title, published, draft, sections: [channel, section, ...column], fill })
      }
    })
    return channel
  })
  return { channels, articles: articles.toSorted((a, b) => +b.published - +a.published) }
}

const shelves = new Map<Place, Shelf>()

/** All that is written about a city. It is written when somebody asks for it first, and stays as it is. */
export function shelfOf(place: Place) {
  const shelf = shelves.get(place) ?? write(place)
  shelves.set(place, shelf)
  return shelf
}

/** Everything on the site of a city code; the Q&A site keeps apart what has been asked about each city. */
export function siteArticles(citycode: string, cityname?: string) {
  const place = placeOf(citycode === 'wenda' ? cityname : citycode)
  return shelfOf(place).articles.filter(({ site }) => site === citycode)
}

export function articleOf(id: number) {
  const place = places[Math.floor((id - FIRST_ID) / IDS_OF_A_PLACE)]
  return place && shelfOf(place).articles.find(article => article.id === id)
}

const withAllBelow = (sections: Section[]): Section[] => sections.flatMap(section => [section, ...withAllBelow(section.below)])

/** A channel, class or column by its id. */
export const sectionOf = (citycode: string, id: string | number) => withAllBelow(shelfOf(placeOf(citycode)).channels).find(section => String(section.id) === String(id))
