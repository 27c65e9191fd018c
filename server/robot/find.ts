import type { Place } from '../cities.ts'
import { subjects } from '../content/assistant.ts'
import { knowledgeOf, type Entry } from './knowledge.ts'
import { essence, isSame, pairsOf } from './words.ts'

export interface Found {
  entry: Entry
  /** How much of the question the entry speaks of, from 0 to 1. */
  fit: number
  /** How much of the entry's title the question names. */
  exact: number
}

/** What was written as an answer goes before the news. */
const score = ({ entry, fit, exact }: Found) => fit + exact / 4 + (entry.kind === 'news' ? 0 : 0.1)

/** Entries that speak of a question, the best first. One that names a matter is not about another one. */
export function rank(place: Place, question: string): Found[] {
  const { entries, weight } = knowledgeOf(place)
  const asked = essence(question, place.cityname)
  const pairs = [...pairsOf(asked)]
  const named = subjects.filter(subject => asked.includes(subject))
  const sum = (pairs: Iterable<string>, counts: (pair: string) => number = () => 1) => [...pairs].reduce((sum, pair) => sum + weight(pair) * counts(pair), 0)
  const whole = sum(pairs)
  return entries
    .filter(({ entry }) => entry.article.draft.text)
    .filter(({ essence }) => named.every(subject => essence.includes(subject)))
    .map(({ entry, title, about }) => ({
      entry,
      fit: sum(pairs, pair => (title.has(pair) ? 1 : about.has(pair) ? 0.6 : 0)) / whole,
      exact: sum(pairs.filter(pair => title.has(pair))) / sum(title),
    }))
    .filter(({ fit }) => fit > 0)
    .toSorted((a, b) => score(b) - score(a))
}

/** Below this, admitting not to know is better than a guess. */
const ENOUGH = 0.5

/** The entry that answers a question, or several that do it equally well; none when nobody knows. */
export function find(place: Place, question: string): Entry[] {
  const own = knowledgeOf(place).entries.find(({ entry }) => isSame(entry.title, question))
  if (own) return [own.entry]
  const ranked = rank(place, question).filter(({ fit }) => fit >= ENOUGH)
  const [best, next] = ranked
  const alike = best && next && best.exact < 0.5 && score(next) > score(best) - 0.05
  return (alike ? ranked.filter(({ fit }) => fit > best.fit - 0.02) : ranked.slice(0, 1)).map(({ entry }) => entry)
}
