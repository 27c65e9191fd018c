import { listOf, recordOf, type Id } from '@/util/records'
import { bodyOf, request } from '@/util/request'

/** "gtgh_list" names the railway lines that a city plans, "dtgh_list" its metro lines. */
export type PlanKind = 'gtgh_list' | 'dtgh_list'

const line = {
  id: '' as Id,
  name: '',
  /** Such as "65%"; may be words, or nothing. */
  jindu: '',
}
export type PlanLine = typeof line

const plan = {
  /** What has happened, each with the article or the address that tells more. */
  detail: [{ update_at: '', daoyu: '', arr: { id: '' as Id, type: '', citycode: '', url: '' } }],
  /** The picture of the route. */
  images: '',
  /** When it opens: a year, or a date, in which the year "0000" stands for none. */
  update_at: '',
}
export type Plan = typeof plan

export async function planLines(kind: PlanKind, city: string, keywords: string): Promise<PlanLine[]> {
  const reply = await request('zhuanti.php', { action: kind, city, keywords }, 'GET')
  return listOf(bodyOf(reply)?.data, line)
}

export async function planOf(id: Id): Promise<Plan> {
  const reply = await request('zhuanti.php', { action: 'gh_detail', id }, 'GET')
  return recordOf(bodyOf(reply)?.data, plan)
}
