import type { ServiceEntry } from '../../src/util/navigate.ts'
import { EPIDEMIC, GUIDES } from '../articles/plan.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import type { Place } from '../answers/cities.ts'
import { servicesIn } from '../answers/services.ts'
import { essence, pairsOf } from './words.ts'

/**
 * Something that the assistant can answer: a guide with its cases, one of these, a question of the Q&A site, an article, or a
 * service. By its `title` one asks for exactly this.
 */
export type Entry = { kind: 'guide'; title: string; cases: Written[] } | { kind: 'service'; title: string; service: ServiceEntry } | Written
export interface Written {
  kind: 'case' | 'question' | 'news'
  title: string
  article: Article
}

interface Indexed {
  entry: Entry
  essence: string
  title: Set<string>
  about: Set<string>
}

function caseOf(article: Article): Written {
  const [guide, name] = [article.draft.column!, article.fill(article.draft.case!)]
  const says = (part: string) => name.includes(part)
  return { kind: 'case', title: says(guide.slice(0, 3)) || says(guide.slice(-3)) ? name : `${guide}：${name}`, article }
}

function entriesOf(place: Place): Entry[] {
  const { articles } = shelfOf(place)
  const cases = articles.filter(({ draft }) => draft.case).toSorted((a, b) => a.id - b.id)
  const guides = [...new Set(cases.map(({ draft }) => draft.column!))].map(guide => ({
    kind: 'guide' as const,
    title: `${guide.replace('办理', '')}怎么办理？`,
    cases: cases.filter(({ draft }) => draft.column === guide).map(caseOf),
  }))
  // The epidemic has answers of its own.
  const others = articles.filter(({ sections }) => ![GUIDES, EPIDEMIC].includes(sections[0]!.id))
  return [
    ...guides.filter(({ cases }) => cases.length > 1),
    ...guides.flatMap(({ cases }) => cases),
    ...others.map((article): Written => ({ kind: article.site === 'wenda' ? 'question' : 'news', title: article.title, article })),
    ...servicesIn(place).map(service => ({ kind: 'service' as const, title: service.title!, service })),
  ]
}

function aboutOf(entry: Entry) {
  if (entry.kind === 'guide') return ''
  if (entry.kind === 'service') return `${entry.service.stitle}，${entry.service.description}`
  const { draft, fill } = entry.article
  return fill([draft.lead, ...draft.tags, draft.text.slice(0, 80)].join('，'))
}

function index(place: Place) {
  const entries = entriesOf(place).map((entry): Indexed => {
    const about = essence(entry.title, place.cityname)
    return { entry, essence: about, title: pairsOf(about), about: pairsOf(essence(aboutOf(entry), place.cityname)) }
  })
  const seen = new Map<string, number>()
  for (const { title, about } of entries) for (const pair of new Set([...title, ...about])) seen.set(pair, (seen.get(pair) ?? 0) + 1)
  /** How rare a pair is: what stands everywhere says nothing, and what stands nowhere may be a way of speaking. */
  const weight = (pair: string) => Math.log(1 + entries.length / (seen.get(pair) ?? 3))
  return { entries, weight }
}

const known = new Map<Place, ReturnType<typeof index>>()

/** What the assistant knows about a city; it reads everything once. */
export function knowledgeOf(place: Place) {
  const knowledge = known.get(place) ?? index(place)
  known.set(place, knowledge)
  return knowledge
}
