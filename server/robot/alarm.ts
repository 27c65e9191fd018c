import { emergencies } from '../content/emergencies.ts'
import type { Place } from '../places/cities.ts'
import { knowledgeOf, type Entry } from './knowledge.ts'
import { pairsOf } from './words.ts'

/** Its characters and their pairs: who is frightened has no words that one could foresee. */
const piecesOf = (text: string) => [...new Set([...(text.match(/[\p{L}\p{N}]/gu) ?? []), ...pairsOf(text)])]

/** Emergencies as people have told them, with what helps; and all else that they ask, by its title. */
function learn(place: Place) {
  const entries = knowledgeOf(place).entries.flatMap(({ entry }) => (entry.kind === 'news' ? [] : [entry]))
  const stories = emergencies.flatMap(({ tag, told }) => {
    const help = entries.find(entry => 'article' in entry && entry.article.draft.tags.includes(tag))
    return told.map(text => ({ text, help }))
  })
  const helping = new Set<Entry | undefined>(stories.map(({ help }) => help))
  const others = entries
    .filter(entry => !helping.has(entry))
    .map(({ title }) => ({ text: title.replace(place.cityname, ''), help: undefined }))
  const examples = [...stories, ...others].map(({ text, help }) => ({ help, pieces: piecesOf(text) }))
  const seen = new Map<string, number>()
  for (const piece of examples.flatMap(({ pieces }) => pieces)) seen.set(piece, (seen.get(piece) ?? 0) + 1)
  const weight = (pieces: string[]) => pieces.reduce((sum, piece) => sum + Math.log(examples.length / seen.get(piece)!), 0)
  return { weight, examples: examples.map(example => ({ ...example, whole: weight(example.pieces) + 5 })) }
}

/** What a few characters have in common with anything. */
const NOISE = 0.02

const learnt = new Map<Place, ReturnType<typeof learn>>()

/** What helps in emergencies that others have told alike, the likeliest first; nothing where a question is much more like all else. */
export function helpFor(place: Place, question: string): Entry[] {
  const { examples, weight } = learnt.get(place) ?? learn(place)
  learnt.set(place, { examples, weight })
  const asked = new Set(piecesOf(question))
  const votes = new Map<Entry | undefined, number>()
  for (const { help, pieces, whole } of examples) {
    const alike = weight(pieces.filter(piece => asked.has(piece))) / whole
    votes.set(help, (votes.get(help) ?? 0) + alike ** 3)
  }
  const calm = votes.get(undefined)!
  votes.delete(undefined)
  const alarm = [...votes.values()].reduce((sum, vote) => sum + vote, 0)
  return alarm > Math.max(0.7 * calm, NOISE) ? [...votes].toSorted(([, a], [, b]) => b - a).map(([help]) => help!) : []
}
