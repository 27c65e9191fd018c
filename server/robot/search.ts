import type { ServiceEntry } from '../../src/util/navigate.ts'
import type { Article } from '../articles/shelf.ts'
import { icon } from '../drawing/icons.ts'
import type { Place } from '../places/cities.ts'
import { everyServiceIn, guideService } from '../places/services.ts'
import { sightNames } from '../tour/sights.ts'
import { find, isUrgent, meaningIn } from './find.ts'
import type { Entry } from './knowledge.ts'
import { doctorsFor } from './replies.ts'
import { mended } from './typing.ts'

/** Corrects a search text, and removes the name of the own city. But 深圳湾 stays, because it is another name. */
export function searchText({ cityname }: Place, typed: string) {
  const text = mended(typed).trim()
  return text.replace(new RegExp(`${cityname}(?!湾)`, 'g'), '').trim() || text
}

/** The entries for a search text: first the answer, then all that are likely. */
function entriesMeant(place: Place, typed: string) {
  // Without its city, 广州塔 would be any tower.
  const isSight = sightNames(place).some(name => typed.includes(name))
  const { answers, likely } = meaningIn(place, isSight ? typed : searchText(place, typed))
  return answers.length > 1 ? likely : [...new Set([...answers, ...likely])]
}

/** The pages that an entry leads to. An emergency always has one, because the search shows the first line of an answer only below a page. */
function waysTo(place: Place, entry: Entry): ServiceEntry[] {
  if (entry.kind === 'service') return [entry.service]
  if (entry.kind === 'outing') return [{ title: entry.title, logo: icon('ferris-wheel'), path: entry.page }]
  if (entry.kind === 'case') return guideService(place, entry.article.draft.column!, entry.article.id, entry.title)
  const doctors = (doctorsFor(entry) ?? []).map(({ name, path }) => ({ title: name, path }))
  if (isUrgent(entry) && !doctors.length) return everyServiceIn(place).filter(({ stitle }) => stitle === '热线电话')
  const ways: ServiceEntry[] = entry.kind === 'guide' ? guideService(place, entry.cases[0]!.article.draft.column!) : doctors
  // The city may offer the same page under another name.
  return ways.map(way => everyServiceIn(place).find(({ path }) => path === way.path) ?? way)
}

export const servicesMeant = (place: Place, typed: string) => entriesMeant(place, typed).flatMap(entry => waysTo(place, entry))

export const articlesMeant = (place: Place, typed: string) =>
  entriesMeant(place, typed).flatMap((entry): Article[] =>
    entry.kind === 'guide' ? entry.cases.map(({ article }) => article) : 'article' in entry ? [entry.article] : [],
  )

/** The case of a guide that a search text is about, or the guide's first case. */
export function caseMeant(place: Place, text: string) {
  const [best] = find(place, searchText(place, text))
  if (best?.kind === 'guide') return best.cases[0]!.article
  return best?.kind === 'case' ? best.article : undefined
}
