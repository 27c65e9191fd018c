import type { Place } from '../answers/cities.ts'
import { subjects } from '../content/assistant.ts'
import { knowledgeOf, type Entry } from './knowledge.ts'
import { essence, isSame, pairsOf } from './words.ts'

interface Found {
  entry: Entry
  /** How much of the question the entry speaks of, from 0 to 1. */
  fit: number
  /** How much of the entry's title the question names. */
  exact: number
}

/** What was written as an answer goes before the news, and a mere way to a service comes last. */
const PREFERRED: Record<Entry['kind'], number> = { guide: 0.1, case: 0.1, question: 0.1, news: 0, service: -0.3 }
const score = ({ entry, fit, exact }: Found) => fit + exact / 4 + PREFERRED[entry.kind]

const isThere = (entry: Entry) => !('article' in entry) || entry.article.draft.text !== ''

/** Entries that speak of a question, the best first. One that names a matter is not about another one. */
export function rank(place: Place, question: string): Found[] {
  const { entries, weight } = knowledgeOf(place)
  const asked = essence(question, place.cityname)
  const pairs = [...pairsOf(asked)]
  const named = subjects.filter(subject => asked.includes(subject))
  const sum = (pairs: Iterable<string>, counts: (pair: string) => number = () => 1) =>
    [...pairs].reduce((sum, pair) => sum + weight(pair) * counts(pair), 0)
  const whole = sum(pairs)
  return entries
    .filter(({ entry, essence }) => isThere(entry) && named.every(subject => essence.includes(subject)))
    .map(({ entry, title, about }) => ({
      entry,
      fit: sum(pairs, pair => (title.has(pair) ? 1 : about.has(pair) ? 0.55 : 0)) / whole,
      exact: sum(pairs.filter(pair => title.has(pair))) / sum(title),
    }))
    .filter(({ fit }) => fit > 0)
    .toSorted((a, b) => score(b) - score(a))
}

/** Below this, admitting not to know is better than a guess. Where the question names a matter, there is less to guess. */
const ENOUGH = 0.48
const ENOUGH_OF_A_MATTER = 0.3

/** The entry that answers a question, or several that do it equally well; none when nobody knows. */
export function find(place: Place, question: string): Entry[] {
  const { entries } = knowledgeOf(place)
  const own = entries.find(({ entry }) => isSame(entry.title, question))
  if (own) return [own.entry]

  const asked = essence(question, place.cityname)
  const subject = subjects.find(subject => asked.includes(subject))
  const enough = rank(place, question).filter(({ fit }) => fit >= (subject ? ENOUGH_OF_A_MATTER : ENOUGH))
  const [best, next] = enough
  if (subject) {
    // What is said about the matter has to be about the rest of the question, too: else its guide asks back.
    const rest = [...pairsOf(asked.replace(subject, ''))]
    const isAnswered = best && (!rest.length || rest.some(pair => essence(best.entry.title, place.cityname).includes(pair)))
    const guide = entries.find(({ entry, essence }) => entry.kind === 'guide' && essence.includes(subject))
    if (guide && !isAnswered) return [guide.entry]
  }
  const alike = best && next && best.exact < 0.5 && score(next) > score(best) - 0.05
  return (alike ? enough.filter(({ fit }) => fit > best.fit - 0.02) : enough.slice(0, 1)).map(({ entry }) => entry)
}
