import { places, type Place } from '../places/cities.ts'
import { plans } from './plan.ts'
import { NO_ARTICLE, referenceTo, shelfOf, type Article } from './shelf.ts'

const topics = plans.flatMap(({ classes }) => classes.flatMap(({ drafts }) => drafts.flatMap(({ tags }) => tags)))
const known = [...new Set([...topics, ...places.map(({ cityname }) => cityname)])]
  .filter(word => word && !word.includes('{'))
  .toSorted((a, b) => b.length - a.length)
const knownWords = new RegExp(known.join('|'), 'g')

/** Words that fit many subjects, so they don't say which one is meant. */
const GENERAL = ['报名', '预约', '免费', '优惠', '补贴']

/** The words of a search text that are tags or cities. If it has none, or only words of `GENERAL`, the whole text. */
export function wordsOf(text: string) {
  const words = [...new Set(text.match(knownWords))]
  const whole = text.trim()
  return words.some(word => word === whole || !GENERAL.includes(word)) ? words : [whole].filter(Boolean)
}

/**
 * Finds the articles with the whole text, or if there are none, with all its known words: the best first, or the newest.
 * `meant` are the articles that fit the meaning of the text. They come before articles that only mention its words. If there are such
 * articles, and the known words are less than half of the text, articles with only these words are left out.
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
  /** A word counts most in the title, less in the subject, and not at all in the text. */
  const fit = ({ title, subject }: (typeof entries)[number]) =>
    words.reduce((sum, word) => sum + (title.includes(word) ? 2 : subject.includes(word) ? 1 : 0), 0)
  const rows = found.toSorted((a, b) => fit(b) - fit(a)).map(({ article }) => article)
  const named = rows.filter(({ title }) => meant.length && title.includes(text.trim()))
  const all = [...new Set([...named, ...meant.filter(article => articles.includes(article)), ...rows])]
  return ordertype === 'time' ? all.toSorted((a, b) => +b.published - +a.published) : all
}

/** The reference to a city's best article for these words, if possible to one about the district. */
export function articleAbout(place: Place, words: string, district = '') {
  const all = searchArticles(shelfOf(place).articles, words, '')
  const found = all.find(({ title }) => title.includes(district)) ?? all[0]
  return found ? referenceTo(found) : NO_ARTICLE
}
