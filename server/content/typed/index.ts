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

/** The beginning of names for questions that nothing here can answer. */
export const NOTHING = '没有：'

const areas = [emergencies, papers, family, insurance, health, housing, driving, transit, school, work, home, leisure, daily, others].map(
  texts =>
    texts
      .split('\n# ')
      .slice(1)
      .map(text => [text.slice(0, text.indexOf('\n')), text.slice(text.indexOf('\n') + 1)] as const),
)

/**
 * What residents have typed, by the name of the right answer: a guide, one of its cases, a service, a sight or a list of things to do, or a
 * tag or title of an article.
 * "#" begins a name. Below it are keywords and whole questions, as users have typed them. If the assistant misunderstands a question, add
 * it below the right name.
 */
export const typed = new Map(areas.flat())

/** The number of the file that has a name, such as 0 for emergencies. */
export const areaOf = new Map(areas.flatMap((texts, area) => texts.map(([name]) => [name, area] as const)))
