import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** "gtgh_list" names the railway lines that a city plans, "dtgh_list" its metro lines. */
export type PlanKind = 'gtgh_list' | 'dtgh_list'

const line = {
  id: '' as Id,
  name: '',
  /** The progress, such as "65%"; may be another text, or empty. */
  jindu: '',
}
export type PlanLine = typeof line

const plan = {
  /** The events so far, each with an article or a web address about it. */
  detail: [{ update_at: '', daoyu: '', arr: { id: '' as Id, type: '', citycode: '', url: '' } }],
  /** The picture of the route. */
  images: '',
  /** When it opens: a year or a date. The year "0000" means unknown. */
  update_at: '',
}
export type Plan = typeof plan

export const planLines = async (kind: PlanKind, city: string, keywords: string) =>
  listOf(await askTopics(kind, { city, keywords }, 'GET'), line)

export const planOf = async (id: Id) => recordOf(await askTopics('gh_detail', { id }, 'GET'), plan)
