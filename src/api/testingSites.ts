import type { Position } from '@/platform'
import { mustList, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** A place where people get tested. Unknown fields are empty. */
const site = {
  network: '',
  address: '',
  /** In GCJ-02. */
  lon: '',
  lat: '',
  /** Phone numbers, often with a text about them. */
  tel: '',
  /** Opening hours, perhaps in several lines. */
  datetime: '',
  area: '',
  /** Tells how to book. */
  yuyue: '',
  /** The web address to book at. `type` is the label of its link. */
  inlet: '',
  type: '',
  /** The kind of site, as a text of the service. */
  block: '',
}
const article = { url: '', id: '' as Id, type: '', citycode: '' }
/** Articles about temporary sampling. If one has no `url`, there is none. */
const sampling = { result: article, addr: article, method: article }
const queue = { title: '', result_url: '' }

export type TestingSite = typeof site
export type SamplingArticles = typeof sampling
export type TestQueue = typeof queue

export interface TestingSites {
  list: TestingSite[]
  /** The web address for test certificates of the city; empty if it has none. */
  rukou: string
  linshi: SamplingArticles
  /** Web pages that show the current queues. */
  queue_list: TestQueue[]
}

/** The filters for sites. Users can combine them. */
export const SITE_TAGS = ['免费检测', '全天可做核酸', '6小时可出结果', '临时检测'] as const

interface SiteQuery {
  citycode: string
  /** How many sites to get. The list always begins with the first one. */
  limit: number
  keywords?: string
  /** A district; without it, the whole city. */
  district?: string
  /** Puts the nearest sites first, if `position` is known. */
  near?: boolean
  position?: Position
  /** Indexes in `SITE_TAGS`. */
  tags?: number[]
}

/** The service needs every field, in this order. */
async function ask(
  citycode: string,
  keywords: string,
  limit: number,
  qu: string,
  { longitude, latitude }: Record<keyof Position, number | ''>,
  flags = {},
): Promise<TestingSites> {
  const fields = { citycode, keywords, offset: 0, limit, qu, jg: 1, lng: longitude, lat: latitude, ...flags }
  const data = await askTopics('jcdidian', fields)
  return { ...recordOf(data, { rukou: '', linshi: sampling, queue_list: [queue] }), list: mustList(data?.list, site) }
}

export function testingSites({ citycode, limit, keywords = '', district = ' ', near = false, position, tags = [] }: SiteQuery) {
  const [mf_type, qt_type, six_type, ls_type] = SITE_TAGS.map((_, index) => Number(tags.includes(index)))
  const unknown = near ? 0 : ''
  return ask(citycode, keywords, limit, district, position ?? { longitude: unknown, latitude: unknown }, {
    qt_type,
    mf_type,
    six_type,
    ls_type,
  })
}

/** The site nearest to a position; `undefined` without a position. */
export const nearestTestingSite = async (citycode: string, position?: Position): Promise<TestingSite | undefined> =>
  position && (await ask(citycode, '', 1, '', position)).list[0]
