/*
 * Lists the railway and metro plans of a city and tells the progress of one of them. The list and
 * the details are tied by the id, which joins city code, family and position with hyphens;
 * `detail` splits it again to find the plan.
 */
import type { Plan, PlanLine } from '../../src/api/plans.ts'
import { ok, type Answers } from '../answer.ts'
import { articleAbout } from '../articles/search.ts'
import { factsOf } from '../content/facts.ts'
import { plansOf, steps, type Built } from '../content/plans.ts'
import { DAY, timeText } from '../days.ts'
import { route } from '../drawing/pictures.ts'
import { mobileSite, placeOf } from '../places/cities.ts'
import { says } from '../says.ts'

type Family = 'rail' | 'metro'
const MONTH = 30 * DAY
/** The pages of the mobile sites about these plans. There are no articles about railways yet. */
const SITES: Record<Family, string> = { rail: '/news/gaotieguihua/', metro: '/news/ditieguihua/' }

const lines =
  (family: Family) =>
  ({ city, keywords = '' }: Record<string, string>) => {
    const { citycode } = placeOf(city)
    const { [family]: built } = plansOf(citycode)
    // Ids are given before filtering, so `at` is the position in the full list that `detail` looks
    // up. A match at position 3 keeps 3, even if it is the only result.
    return ok(
      built
        .map(({ name, progress }, at): PlanLine => ({ id: `${citycode}-${family}-${at}`, name, jindu: progress }))
        .filter(({ name }) => says(keywords, name)),
    )
  }

/** The finished steps of a line, the latest first. If there are more than two, the oldest one has no date. */
function milestones(citycode: string, family: Family, { name, progress }: Built): { [K in keyof Plan['detail'][number]]?: unknown }[] {
  // Progress such as "45%" counts as 45, and text without a leading number counts as 0.
  const done = steps.filter(([from]) => from <= (parseFloat(progress) || 0)).toReversed()
  // The dates are counted back from today, in months of 30 days: 1 for the latest step, then 6,
  // then 11.
  return done.map(([, text, leads], at) => ({
    update_at: at === done.length - 1 && at > 1 ? '' : timeText(new Date(Date.now() - (at * 5 + 1) * MONTH)).slice(0, 10),
    daoyu: text.replace('{name}', name),
    ...(leads && {
      arr:
        leads === 'article' && family === 'metro'
          ? { ...articleAbout(placeOf(citycode), '修地铁'), url: '' }
          : { id: 0, type: '', citycode, url: mobileSite(citycode, SITES[family]) },
    }),
  }))
}

function detail({ id = '' }: Record<string, string>) {
  const [citycode = '', family, at] = id.split('-') as [string, Family, string]
  // An unknown family or position gives undefined, and the answer is then an empty plan.
  const plan = plansOf(placeOf(citycode).citycode)[family]?.[Number(at)]
  if (!plan) return ok({ detail: [], images: '', update_at: '' })
  const { station = [] } = factsOf(citycode)
  return ok({
    detail: milestones(citycode, family, plan),
    images: family === 'metro' && plan.progress !== '前期工作' ? route(plan.name, station) : '',
    update_at: plan.opening,
  })
}

export const plans: Answers = {
  'zhuanti.php gtgh_list': lines('rail'),
  'zhuanti.php dtgh_list': lines('metro'),
  'zhuanti.php gh_detail': detail,
}
