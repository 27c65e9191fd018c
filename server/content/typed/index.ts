import { daily } from './daily.ts'
import { driving } from './driving.ts'
import { emergencies } from './emergencies.ts'
import { family } from './family.ts'
import { health } from './health.ts'
import { home } from './home.ts'
import { housing } from './housing.ts'
import { insurance } from './insurance.ts'
import { leisure } from './leisure.ts'
import { others } from './others.ts'
import { papers } from './papers.ts'
import { school } from './school.ts'
import { transit } from './transit.ts'
import { work } from './work.ts'

/** So begins the name of what nothing here helps with. */
export const NOTHING = '没有：'

/**
 * What residents say, by the name of what helps them: a guide, one of its cases, a service, something to go to, or a tag or title
 * of a text. "#" begins a name; the words in which people speak of it and what somebody has asked stand below, as they typed it.
 * Whoever is misunderstood gets a line where it belongs.
 */
export const typed = new Map(
  [emergencies, papers, family, insurance, health, housing, driving, transit, school, work, home, leisure, daily, others].flatMap(texts =>
    texts
      .split('\n# ')
      .slice(1)
      .map(text => [text.slice(0, text.indexOf('\n')), text.slice(text.indexOf('\n') + 1)] as const),
  ),
)
