import { places, type Place } from '../places/cities.ts'
import { plans } from './plan.ts'
import { NO_ARTICLE, referenceTo, shelfOf, type Article } from './shelf.ts'

const topics = plans.flatMap(({ classes }) => classes.flatMap(({ drafts }) => drafts.flatMap(({ tags }) => tags)))
const known = [...new Set([...topics, ...places.map(({ cityname }) => cityname)])]
  .filter(word => word && !word.includes('{'))
  .toSorted((a, b) => b.length - a.length)
const knownWords = new RegExp(known.join('|'), 'g')

/** What is done in many matters says nothing about which one is meant. */
const GENERAL = ['报名', '预约', '免费', '优惠', '补贴']

/** The words of a search text that the editors know, else the text itself. */
export function wordsOf(text: string) {
  const words = [...new Set(text.match(knownWords))]
  const whole = text.trim()
  return words.some(word => word === whole || !GENERAL.includes(word)) ? words : [whole].filter(Boolean)
}

/**
 * Articles that hold the text, or else all of its words: the best first, or the newest. Those that it means come before a mere
 * mention; what holds one word of a sentence has little to do with it.
 */
export function searchArticles(articles: Article[], text: string, ordertype: string, meant: Article[] = []) {
  const entries = articles.map(article => {
    const { title, place, draft, sections } = article
    const subject = [draft.tags, ...sections.map(({ name }) => name)].join()
    return { article, title, subject, all: [title, place.cityname, draft.lead, draft.text, subject].join() }
  })
  const words = wordsOf(text)
  const isNamed = meant.some(({ title }) => title.includes(text))
  const isSentence = meant.length && !isNamed && 2 * words.join('').length < text.length
  const whole = entries.filter(({ all }) => all.includes(text.trim()))
  const found = whole.length || isSentence ? whole : entries.filter(({ all }) => words.every(word => all.includes(word)))
  /** Better than a mention is one that names the subject, and best one in the title. */
  const fit = ({ title, subject }: (typeof entries)[number]) =>
    words.reduce((sum, word) => sum + (title.includes(word) ? 2 : subject.includes(word) ? 1 : 0), 0)
  const rows = found.toSorted((a, b) => fit(b) - fit(a)).map(({ article }) => article)
  const named = rows.filter(({ title }) => meant.length && title.includes(text.trim()))
  const all = [...new Set([...named, ...meant.filter(article => articles.includes(article)), ...rows])]
  return ordertype === 'time' ? all.toSorted((a, b) => +b.published - +a.published) : all
}

/** How services refer to the article of a city, if possible about a district, that fits these words best. */
export function articleAbout(place: Place, words: string, district = '') {
  const all = searchArticles(shelfOf(place).articles, words, '')
  const found = all.find(({ title }) => title.includes(district)) ?? all[0]
  return found ? referenceTo(found) : NO_ARTICLE
}
