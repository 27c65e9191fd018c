import { counted, listOf, same, type Counted, type Id } from '@/util/records'
import { bodyOf, request } from '@/util/request'

/** A service office or another place where residents get things done. */
export interface OutletRecord {
  id: Id
  com_name: string
  com_addr: string
  /** Its class, "政务服务中心". */
  classname: string
  com_tel: string
  /** Office hours. */
  com_yytime: string
  /** Latitude and longitude in BD-09. */
  com_wd: Id
  com_jd: Id
  /** What it does for people. */
  work: string
  /** Guides to its services. */
  service: { title: string }[]
}

/** An outlet that a search has found, with its distance from the phone in kilometres where both places are known. */
export interface FoundOutlet extends OutletRecord {
  distance: string
}

const outletRecord: OutletRecord = {
  id: '',
  com_name: '',
  com_addr: '',
  classname: '',
  com_tel: '',
  com_yytime: '',
  com_wd: '',
  com_jd: '',
  work: '',
  service: [{ title: '' }],
}

export async function outlet(id: Id): Promise<OutletRecord | undefined> {
  const reply = await request('network.php', { action: 'service', id })
  return listOf(bodyOf(reply), outletRecord)[0]
}

/** What a search looks at: the names of outlets, what they do, or the class that an entry names. */
export type OutletSearch = 1 | 2 | 3

interface OutletQuery {
  /** Province, city and district; "全部" for the whole city. */
  region: readonly [string, string, string]
  type: OutletSearch
  keywords: string
  /** Where the phone is, in GCJ-02. */
  lat: number | ''
  lnt: number | ''
  page: number
}

/** A page of 10 outlets, as the service orders them. */
export async function searchOutlets({ region: [provice, city, county], ...query }: OutletQuery): Promise<Counted<FoundOutlet>> {
  const reply = await request<any>('network.php', { action: 'search', provice, city, county, ...query })
  const body = bodyOf(reply)
  return same(body?.state, 1)
    ? counted(listOf<FoundOutlet>(body.data?.search, { ...outletRecord, distance: '' }), Number(body.count) || 0)
    : counted([], 0)
}

/** What people look for; `type` is "网点" or "业务". */
export async function hotOutletWords(citycode: string, type: string): Promise<string[]> {
  const reply = await request('network.php', { action: 'hot', citycode: citycode || 'sz', type })
  return listOf(bodyOf(reply), { ci: '' }).flatMap(({ ci }) => ci || [])
}

const guideRow = { sname: '', arr: { id: '', type: '', citycode: '' }, path: '' }
/** A guide to a service: an article, else a web address. */
type GuideRow = typeof guideRow

/** The guides to one kind of service in a city. */
export async function serviceGuides(classname: string, citycode: string): Promise<GuideRow[]> {
  const reply = await request('network.php', { action: 'child', classname, citycode })
  return listOf(bodyOf(reply), guideRow)
}
