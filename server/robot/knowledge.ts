import { GUIDES } from '../articles/plan.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import type { Place } from '../cities.ts'
import { essence, pairsOf } from './words.ts'

/** Something that the assistant can answer: a guide with its cases, one of them, a question of the Q&A site, or an article. */
export interface Entry {
  kind: 'guide' | 'case' | 'question' | 'news'
  /** What one asks to get exactly this. */
  title: string
  article: Article
  /** Of a guide. */
  cases: Entry[]
}

interface Indexed {
  entry: Entry
  essence: string
  title: Set<string>
  about: Set<string>
}

export interface Knowledge {
  entries: Indexed[]
  /** How rare a pair is: what stands everywhere says nothing. */
  weight: (pair: string) => number
}

const single = (kind: Entry['kind'], title: string, article: Article): Entry => ({ kind, title, article, cases: [] })

function caseOf(article: Article) {
  const [guide, name] = [article.draft.column!, article.fill(article.draft.case!)]
  const says = (part: string) => name.includes(part)
  return single('case', says(guide.slice(0, 3)) || says(guide.slice(-3)) ? name : `${guide}：${name}`, article)
}

function entriesOf(place: Place): Entry[] {
  const articles = shelfOf(place).articles
  const cases = articles.filter(({ draft }) => draft.case).toSorted((a, b) => a.id - b.id)
  const guides = [...new Set(cases.map(({ draft }) => draft.column!))].map((guide): Entry => {
    const own = cases.filter(({ draft }) => draft.column === guide)
    return { ...single('guide', `${guide.replace('办理', '')}怎么办理？`, own[0]!), cases: own.map(caseOf) }
  })
  const others = articles.filter(({ sections }) => sections[0]!.id !== GUIDES)
  return [
    ...guides.filter(({ cases }) => cases.length > 1),
    ...guides.flatMap(({ cases }) => cases),
    ...others.map(article => single(article.site === 'wenda' ? 'question' : 'news', article.title, article)),
  ]
}

function index(place: Place): Knowledge {
  const entries = entriesOf(place).map(entry => {
    const { draft, fill } = entry.article
    const of = (text: string) => essence(text, place.cityname)
    return { entry, essence: of(entry.title), title: pairsOf(of(entry.title)), about: pairsOf(of(entry.kind === 'guide' ? '' : fill(draft.lead + draft.tags.join('') + draft.text.slice(0, 80)))) }
  })
  const seen = new Map<string, number>()
  for (const { title, about } of entries) for (const pair of new Set([...title, ...about])) seen.set(pair, (seen.get(pair) ?? 0) + 1)
  return { entries, weight: pair => Math.log(1 + entries.length / (seen.get(pair) ?? 0.5)) }
}

const known = new Map<Place, Knowledge>()

/** What the assistant knows about a city; it reads everything once. */
export function knowledgeOf(place: Place) {
  if (!known.has(place)) known.set(place, index(place))
  return known.get(place)!
}
