import type { Position } from '@/platform'
import { mustList, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** A place where tests are taken. What it doesn't tell is empty. */
const site = {
  network: '',
  address: '',
  /** In GCJ-02. */
  lon: '',
  lat: '',
  /** Numbers, often with words about them. */
  tel: '',
  /** Opening hours, perhaps in several lines. */
  datetime: '',
  area: '',
  /** Tells how to book. */
  yuyue: '',
  /** Where to book, under the name `type`. */
  inlet: '',
  type: '',
  /** What kind of site it is, in the service's words. */
  block: '',
}
const article = { url: '', id: '' as Id, type: '', citycode: '' }
/** What there is to read about temporary sampling; empty addresses stand for nothing. */
const sampling = { result: article, addr: article, method: article }
const queue = { title: '', result_url: '' }

export type TestingSite = typeof site
export type SamplingArticles = typeof sampling
export type TestQueue = typeof queue

export interface TestingSites {
  list: TestingSite[]
  /** The city's service for certificates; empty where it has none. */
  rukou: string
  linshi: SamplingArticles
  /** How long people are waiting at the moment. */
  queue_list: TestQueue[]
}

/** What the sites can be narrowed to, any of it together. */
export const SITE_TAGS = ['免费检测', '全天可做核酸', '6小时可出结果', '临时检测'] as const

interface SiteQuery {
  citycode: string
  /** How many sites are wanted, from the first one on. */
  limit: number
  keywords?: string
  /** A district; without one the whole city counts. */
  district?: string
  /** The nearest sites come first, as far as it is known where the phone is. */
  near?: boolean
  position?: Position
  /** Positions in `SITE_TAGS`. */
  tags?: number[]
}

/** The service wants every field, in this order. */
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

/** The site nearest to a position; without one nobody can tell. */
export const nearestTestingSite = async (citycode: string, position?: Position): Promise<TestingSite | undefined> =>
  position && (await ask(citycode, '', 1, '', position)).list[0]
