import type { Article } from '../articles/shelf.ts'
import type { Saying } from '../content/sayings.ts'
import { places, type Place } from '../places/cities.ts'
import { helpFor } from './alarm.ts'
import { knowledgeOf, type Entry, type Written } from './knowledge.ts'
import { bare, official, pairsOf } from './words.ts'

interface Found {
  entry: Entry
  /** How much of the question the entry speaks of, from 0 to 1. */
  fit: number
  /** It is about the rarest word that anybody here knows: its labels say so or, unless it is news, its name. */
  close: boolean
  score: number
}

/** How much a word counts in an entry's name, its labels, its first lines and the rest. */
const PARTS = [1, 0.9, 0.6, 0.3]

/** Whether the day that a title names has passed. */
function isOver({ title, published }: Article) {
  const [, month, day] = title.match(/(\d+)月(\d+)日/) ?? []
  const year = published.getFullYear() + (Number(month) < published.getMonth() + 1 ? 1 : 0)
  return Boolean(day) && +new Date(year, Number(month) - 1, Number(day) + 1) < Date.now()
}

const isThere = (entry: Entry) => !('article' in entry) || (entry.article.draft.text !== '' && !isOver(entry.article))
const textOf = (entry: Entry) => ('article' in entry ? entry.article.draft : entry)

/** Entries that speak of a question, the best first; of those that tell the same, one. */
export function rank(place: Place, question: string): Found[] {
  const { entries, weight, isKnown, wordsOf } = knowledgeOf(place)
  const sum = (pairs: Iterable<string>, counts: (pair: string) => number = () => 1) =>
    [...pairs].reduce((sum, pair) => sum + weight(pair) * counts(pair), 0)
  const read = wordsOf(official(question, place.cityname))
  const words = read.filter(word => word.length > 1).map(pairsOf)
  const pairs = [...new Set(words.flatMap(word => [...word]))]
  const whole = sum(pairs)
  const alone = read.filter(word => word.length === 1)
  const [rarest] = words.filter(word => [...word].every(isKnown)).toSorted((a, b) => sum(b) / b.size - sum(a) / a.size)
  const texts = new Set<unknown>()
  return entries
    .filter(({ entry }) => isThere(entry))
    .map(({ entry, parts }) => {
      const counts = (pair: string) => PARTS[parts.findIndex(part => part.has(pair))] ?? 0
      // Whoever wants to "修手机" isn't helped by all that speaks of "手机".
      const missing = alone.filter(character => ![parts[0]!, parts[1]!].some(part => [...part].some(pair => pair.includes(character))))
      const fit = sum(pairs, counts) / (whole + sum(missing))
      const exact = sum(pairs.filter(pair => parts[0]!.has(pair))) / sum(parts[0]!)
      return {
        entry,
        fit,
        close: !!rarest && [...rarest].every(pair => parts[1]!.has(pair) || (entry.kind !== 'news' && parts[0]!.has(pair))),
        score: fit + exact / 4,
      }
    })
    .filter(({ fit }) => fit > 0)
    .toSorted((a, b) => b.score - a.score)
    .filter(({ entry }) => !texts.has(textOf(entry)) && texts.add(textOf(entry)))
}

/** A sign of fewer characters is only a hint: what a text tells is worth more. */
const HINT = 3
/** Below this, admitting not to know is better than a guess. */
const ENOUGH = 0.75

const titled = (place: Place, question: string) => {
  const title = bare(question, place.cityname)
  return knowledgeOf(place).entries.find(({ entry }) => bare(entry.title, place.cityname) === title)?.entry
}

/** Whoever asks about it can't wait. */
export const isUrgent = (entry: Entry): entry is Written => 'article' in entry && /紧急|防骗/.test(entry.article.sections[1]?.name ?? '')

/** The words in which a question gives one of these signs; of several, those that say most. */
function signIn(sayings: Saying[], question: string) {
  // A long one is mostly what people put between.
  const lengthOf = (words: string[]) => words.reduce((sum, word) => sum + Math.min(word.length, 5), 0)
  return sayings
    .filter(({ unless }) => !unless?.test(question))
    .flatMap(({ signs }) => signs.map(parts => parts.map(part => question.match(part)?.[0] ?? '')))
    .filter(words => words.every(Boolean))
    .map(words => ({ words, length: lengthOf(words) }))
    .toSorted((a, b) => b.length - a.length)[0]
}

/** What a question tells the signs of: emergencies and fraud before all else, then what more of it speaks of. */
function called(place: Place, question: string) {
  const { entries, covers } = knowledgeOf(place)
  return entries
    .flatMap(indexed => {
      const { entry, sayings } = indexed
      const sign = isThere(entry) && signIn(sayings, question)
      if (!sign) return []
      const [word = '', ...others] = sign.words
      // A single word says little where another matter is named beside it.
      const isSure = () => isUrgent(entry) || others.length > 0 || covers(indexed, question.replace(word, ' '))
      return { entry, isSure, length: sign.length }
    })
    .toSorted((a, b) => Number(isUrgent(b.entry)) - Number(isUrgent(a.entry)) || b.length - a.length)
}

/** All that a question may mean. */
export function allCalled(place: Place, question: string) {
  const found = called(place, question)
  const most = Math.max(...found.map(({ length }) => length))
  return found.filter(({ length }) => 2 * length >= most).map(({ entry }) => entry)
}

/** Entries whose texts speak of all that a question does. */
function told(place: Place, question: string): Entry[] {
  // An emergency has its signs; a word that it shares with others is none.
  const [best, ...others] = rank(place, question).filter(({ entry, fit }) => fit > ENOUGH && !isUrgent(entry))
  if (!best) return []
  const alike = others.filter(({ fit }) => fit > best.fit - 0.03)
  // Where a whole guide fits as well as its best case, it asks which case is meant.
  const guides = [best, ...alike].flatMap(({ entry }) => (entry.kind === 'guide' ? [entry] : []))
  if (guides.some(guide => [guide, ...guide.cases].some(entry => entry === best.entry))) return guides
  return [best, ...alike.filter(({ score }) => score > best.score - 0.05)].map(({ entry }) => entry)
}

/** The entry that answers a question, or several that do it equally well; none when nobody knows. */
export function find(place: Place, question: string): Entry[] {
  const own = titled(place, question)
  if (own) return [own]
  const found = called(place, question)
  // Whoever tells which case is theirs isn't asked for it.
  const [first] = found
  const named = found.find(({ entry }) => first?.entry.kind === 'guide' && (first.entry.cases as Entry[]).includes(entry)) ?? first
  const sure = named?.isSure() ? [named.entry] : []
  const isHint = !named || (named.length < HINT && !isUrgent(named.entry))
  const speaking = isHint ? told(place, question) : []
  return speaking.length ? speaking : sure
}

/** What comes close to a question that nobody can answer. */
export function nearest(place: Place, question: string) {
  const isNamed = (entry: Entry) =>
    entry.kind === 'guide' && official(question, place.cityname).includes(entry.cases[0]!.article.draft.column!)
  const near = rank(place, question).flatMap(({ entry, close, fit }) => ((close && fit > 0.5) || isNamed(entry) ? [entry] : []))
  const help = helpFor(place, question)
  near.unshift(...help.splice(0, 2), ...allCalled(place, question))
  near.push(...help)
  const leads = (guide: Entry, entry: Entry) => guide === entry || (guide.kind === 'guide' && (guide.cases as Entry[]).includes(entry))
  return near.filter((entry, at) => !near.slice(0, at).some(other => leads(other, entry) || leads(entry, other))).slice(0, 3)
}

/** What bears the name of a city in many others, such as 中山公园. */
const NAMESAKES = /中山(?=公园|大学|陵|[一二三]院)/g

/** The city that a question is about: another one where it names that; but whoever goes there, or brings something from there, asks what holds here. */
export function cityMeant(here: Place, question: string) {
  const text = question.replace(NAMESAKES, '')
  const others = places.filter(({ cityname }) => text.includes(cityname))
  if (others.includes(here) || titled(here, question)) return here
  const isAbout = ({ cityname }: Place) => new RegExp(`(?<!从|去|回|[转迁].*)${cityname}(?!.?[路街河]|大道|.*(过来|这边|这里))`).test(text)
  return others.find(place => titled(place, question)) ?? others.find(isAbout) ?? here
}
