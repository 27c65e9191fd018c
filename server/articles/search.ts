import { places, type Place } from '../places/cities.ts'
import { plans } from './plan.ts'
import { NO_ARTICLE, referenceTo, shelfOf, type Article } from './shelf.ts'

const topics = plans.flatMap(({ classes }) => classes.flatMap(({ drafts }) => drafts.flatMap(({ tags }) => tags)))
const known = [...new Set([...topics, ...places.map(({ cityname }) => cityname)])]
  .filter(word => word && !word.includes('{'))
  .toSorted((a, b) => b.length - a.length)
const knownWords = new RegExp(known.join('|'), 'g')

/** The words of a search text that the editors know, else the text itself. */
export const wordsOf = (text: string) => [...new Set(text.match(knownWords) ?? [text.trim()])].filter(Boolean)

/** The own city's name says nothing beside other words. */
export const withoutCity = (text: string, { cityname }: Place) => text.replaceAll(cityname, '').trim() || text.trim()

/** Articles that hold the text, or else all of its words: the best first, or the newest. */
export function search(articles: Article[], text: string, ordertype: string) {
  const entries = articles.map(article => {
    const { title, place, draft, sections } = article
    const subject = [draft.tags, ...sections.map(({ name }) => name)].join()
    return { article, title, subject, all: [title, place.cityname, draft.lead, draft.text, subject].join() }
  })
  const words = wordsOf(text)
  const whole = entries.filter(({ all }) => all.includes(text.trim()))
  const found = whole.length ? whole : entries.filter(({ all }) => words.every(word => all.includes(word)))
  /** Better than a mention is one that names the subject, and best one in the title. */
  const fit = ({ title, subject }: (typeof entries)[number]) =>
    words.reduce((sum, word) => sum + (title.includes(word) ? 2 : subject.includes(word) ? 1 : 0), 0)
  return (ordertype === 'time' ? found : found.toSorted((a, b) => fit(b) - fit(a))).map(({ article }) => article)
}

/** How services refer to the article of a city, if possible about a district, that fits these words best. */
export function articleAbout(place: Place, words: string, district = '') {
  const all = search(shelfOf(place).articles, words, '')
  const found = all.find(({ title }) => title.includes(district)) ?? all[0]
  return found ? referenceTo(found) : NO_ARTICLE
}
