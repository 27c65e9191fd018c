import { DAY } from '../days.ts'
import { dice } from '../dice.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { idsByCity } from '../places/ids.ts'
import type { Draft } from './drafts.ts'
import { filler, namesOf, suits, type Names } from './fill.ts'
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

/** How services refer to an article. */
export const referenceTo = ({ id, place, sections }: Article) => ({ id, type: sections[0]!.pagetype, citycode: place.citycode })

/** Where there is no article to refer to. */
export const NO_ARTICLE = { id: 0, type: '', citycode: '' }

interface Shelf {
  channels: Section[]
  /** The newest first. */
  articles: Article[]
}

const ids = idsByCity(2_000_000, 1000)

/** On a day so long ago, between eight in the morning and ten at night. */
function publication(daysAgo: number, seed: string) {
  const { between } = dice(seed)
  const day = new Date(Date.now() - daysAgo * DAY)
  const moment = day.setHours(between(8, 21), between(0, 59), 0, 0)
  return new Date(moment < Date.now() ? moment : moment - DAY)
}

function layOut({ id, name, pagetype, classes, byDistrict }: Plan, districts: string[]): Section {
  const section = (id: number, name: string, below: Section[] = []): Section => ({ id, name, pagetype, below })
  const columnsOf = (drafts: Draft[]) => (byDistrict ? districts : [...new Set(drafts.flatMap(({ column = [] }) => column))])
  return section(
    id,
    name,
    classes.map(({ name, drafts }, index) => {
      const classId = id * 100 + index + 1
      return section(
        classId,
        name,
        columnsOf(drafts).map((column, index) => section(classId * 100 + index + 1, column)),
      )
    }),
  )
}

/** The articles of one class. Their titles differ by the names in them; a text whose names are used up is left to the others. */
function writeClass(
  place: Place,
  names: Names,
  { size, drafts }: Plan['classes'][number],
  [channel, section]: [Section, Section],
  /** Those that are used, each with the days ago from which on it may come again. */
  titles: Map<string, number>,
) {
  const usable = drafts.filter(draft => suits(draft, place, names))
  const articles: Omit<Article, 'id'>[] = []
  for (let attempt = 0; articles.length < size && attempt < 50 * size; attempt++) {
    const draft = usable[attempt % usable.length]!
    const heading = draft.titles[Math.floor(attempt / usable.length) % draft.titles.length]!
    const seed = `${place.citycode}/${section.id}/${attempt}`
    const daysAgo = Math.floor((articles.length * 30) / size) // a class is filled over thirty days
    const published = publication(daysAgo, seed)
    const district = filler(place, names, seed, published)('{district}')
    const isLocal = (heading + draft.lead + draft.text).includes('{district}')
    // What happens in a district happens on its own roads.
    const known = isLocal ? namesOf(place, district) : names
    // Whatever its heading is, a text about one matter tells the same numbers.
    const subject = filler(place, known, seed, published)(draft.titles[0]!.replace(/\{\d+-\d+\}/g, ''))
    const fill = filler(place, known, seed, published, place.citycode + subject)
    // Another Saturday makes another title. On which days two articles share one must not matter: people keep their ids.
    const timeless = fill(heading.replace(/\{(sat|sun)\}/g, ''))
    if (daysAgo < (titles.get(timeless) ?? 0)) continue
    titles.set(timeless, /\{(sat|sun)\}/.test(heading) ? daysAgo + 8 : Infinity)
    const columns = section.below.filter(({ name }) => (draft.column ? name === draft.column : !isLocal || name === district))
    articles.push({
      place,
      site: siteOf(channel, place),
      title: fill(heading),
      published,
      draft,
      sections: [channel, section, ...columns],
      fill,
    })
  }
  return articles
}

function siteOf({ pagetype }: Section, { citycode }: Place) {
  if (pagetype === 'wenda') return 'wenda'
  return pagetype === 'vtl' && citycode === 'sz' ? 'vtl' : citycode
}

function write(place: Place): Shelf {
  const names = namesOf(place)
  const titles = new Map<string, number>()
  const channels = plans.map(plan => layOut(plan, names.district!))
  const articles = plans
    .flatMap(({ classes }, i) =>
      classes.flatMap((planned, j) => writeClass(place, names, planned, [channels[i]!, channels[i]!.below[j]!], titles)),
    )
    .map((article, index) => ({ id: ids.idOf(place, index), ...article }))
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

/** Articles about malls to which other services refer by numbers of their own. */
const NUMBERED: Record<number, string> = { 171764: 'nj', 985829: 'sz' }

export function articleOf(id: number) {
  const city = NUMBERED[id]
  if (city) return shelfOf(placeOf(city)).articles.find(({ draft }) => draft.tags.includes('商场'))
  const { place } = ids.read(id)
  return place && shelfOf(place).articles.find(article => article.id === id)
}

const withAllBelow = (sections: Section[]): Section[] => sections.flatMap(section => [section, ...withAllBelow(section.below)])

/** A channel, class or column by its id. */
export const sectionOf = (citycode: string, id: string | number) =>
  withAllBelow(shelfOf(placeOf(citycode)).channels).find(section => String(section.id) === String(id))
