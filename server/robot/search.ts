import type { ServiceEntry } from '../../src/util/navigate.ts'
import type { Article } from '../articles/shelf.ts'
import type { Place } from '../places/cities.ts'
import { everyServiceIn, guidePage } from '../places/services.ts'
import { allCalled, find, nearest } from './find.ts'
import type { Entry } from './knowledge.ts'

/** What a search text means: all of which it gives a sign, and what answers it; where nobody knows, what comes close. */
function meant(place: Place, text: string) {
  const sure = [...new Set([...allCalled(place, text), ...find(place, text)])]
  return sure.length ? sure : nearest(place, text)
}

function waysTo(place: Place, entry: Entry): ServiceEntry[] {
  if (entry.kind === 'service') return [entry.service]
  if (entry.kind === 'outing') return [{ title: entry.title, path: entry.link.path }]
  if (entry.kind === 'case') return [{ title: entry.title, path: guidePage(place, entry.article.draft.column!, entry.article.id) }]
  if (entry.kind !== 'guide') return []
  const path = guidePage(place, entry.cases[0]!.article.draft.column!)
  return [everyServiceIn(place).find(service => service.path === path) ?? { title: entry.title, path }]
}

export const servicesMeant = (place: Place, text: string) => meant(place, text).flatMap(entry => waysTo(place, entry))

export const articlesMeant = (place: Place, text: string) =>
  meant(place, text).flatMap((entry): Article[] =>
    entry.kind === 'guide' ? entry.cases.map(({ article }) => article) : 'article' in entry ? [entry.article] : [],
  )
