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
  /** The `citycode` in requests for the article: that of its city, "wenda" for the Q&A site, or "vtl" for the guides of 深圳. */
  site: string
  title: string
  published: Date
  draft: Draft
  /** From the channel down to the column. */
  sections: Section[]
  fill: (text: string) => string
}

/** The reference to an article in answers of the API. */
export const referenceTo = ({ id, place, sections }: Article) => ({ id, type: sections[0]!.pagetype, citycode: place.citycode })

/** The reference if there is no article. */
export const NO_ARTICLE = { id: 0, type: '', citycode: '' }

interface Shelf {
  channels: Section[]
  /** The newest first. */
  articles: Article[]
}

const ids = idsByCity(2_000_000, 1000)

/** A random time between eight in the morning and ten in the evening, so many days ago. */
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

/** Writes the articles of a class. All titles differ by the names in them. A text whose names are used up gets no more articles. */
function writeClass(
  place: Place,
  names: Names,
  { size, drafts }: Plan['classes'][number],
  [channel, section]: [Section, Section],
  /** The used titles. The number is the age in days from which a title can be used again. */
  titles: Map<string, number>,
) {
  const usable = drafts.filter(draft => suits(draft, place, names))
  const articles: Omit<Article, 'id'>[] = []
  for (let attempt = 0; articles.length < size && attempt < 50 * size; attempt++) {
    const draft = usable[attempt % usable.length]!
    const heading = draft.titles[Math.floor(attempt / usable.length) % draft.titles.length]!
    const seed = `${place.citycode}/${section.id}/${attempt}`
    const daysAgo = Math.floor((articles.length * 30) / size) // the articles of a class are spread over thirty days
    const published = publication(daysAgo, seed)
    const district = filler(place, names, seed, published)('{district}')
    const isLocal = (heading + draft.lead + draft.text).includes('{district}')
    // A text about a district only names roads of that district.
    const known = isLocal ? namesOf(place, district) : names
    // The numbers depend on the first title, so they are the same under all titles of a text.
    const subject = filler(place, known, seed, published)(draft.titles[0]!.replace(/\{\d+-\d+\}/g, ''))
    const fill = filler(place, known, seed, published, place.citycode + subject)
    // The same title can come again for another weekend, eight days later. The comparison ignores the dates: otherwise the list of
    // articles, and so their ids, would depend on the day, but users keep these ids.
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

/** All articles of a city. They are written at the first request, and don't change after that. */
export function shelfOf(place: Place) {
  const shelf = shelves.get(place) ?? write(place)
  shelves.set(place, shelf)
  return shelf
}

/** The articles of a site. The Q&A site has separate articles for each city, so it needs a `cityname`. */
export function siteArticles(citycode: string, cityname?: string) {
  const place = placeOf(citycode === 'wenda' ? cityname : citycode)
  return shelfOf(place).articles.filter(({ site }) => site === citycode)
}

/** Articles about malls that the app opens by these fixed ids. */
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
