import { recordOf, type Id } from '@/util/records'
import { askTopics, askTopicsOnB } from './ask'
import { mustHoldProvinces } from './cities'

const article = { id: '' as Id, type: '', citycode: '' }
/** A section with its title, its first lines, and an article or a web address with more. */
const note = { block: '', daoyu: '', id: '' as Id, type: '', url: '' }
const topic = {
  /** Where people have to show a test result, and how old it may be. `url` has the whole policy. Only the first entry is used. */
  yaoqiu: [{ url: '', remark: [''] }],
  /** Articles with maps of the sites. */
  map: [{ title: '', rid: '' as Id, rtype: '', url: '' }],
  /** Web pages that show the queues. */
  queen: [{ title: '', result_url: '' }],
  /** Ways to book, each with an address, an article, or both. The id 0 means no article. */
  yuyue: [{ order_way: '', order_url: '', id: '' as Id, type: '' }],
  /** Where to find results. An entry has a guide if its `url` is set. */
  result: [{ title: '', result_url: '', url: '', id: '' as Id, type: '' }],
  /** What to know about results. Only the first entry is used. */
  attention: [{ block: '', daoyu: '' }],
  msg: note,
  didian: note,
  tiaojian: note,
  feiyong: note,
  /** Questions; the first one's `block` is the title of all. */
  wenda: [{ block: '', title: '', id: '' as Id, type: '', url: '' }],
}
const group = {
  /** The web page with the results. */
  result: '',
  url_arr: article,
}

export type TestingNote = typeof note
export type TestingTopicRecord = typeof topic

export interface SiteGroup extends Readonly<typeof group> {
  /** Whether users can search for the sites of the group. */
  method: boolean
}
export interface TestingSiteGroups {
  /** Sites that are open day and night, and those with results within six hours; missing if a city has none. */
  hesuan?: SiteGroup
  hesuan_six?: SiteGroup
  /** Temporary sites: the article that lists them. */
  linshi: { addr_arr: typeof article }
}

/** All information of a city about tests. */
export const testingTopic = async (citycode: string): Promise<TestingTopicRecord> =>
  recordOf(await askTopicsOnB('hesuanshuju', { citycode }), topic)

const isFilled = (value: unknown) => Boolean(value) && !(Array.isArray(value) && !value.length)
const groupOf = (value: any): SiteGroup | undefined =>
  isFilled(value) ? { ...recordOf(value, group), method: isFilled(value.method) } : undefined

/** The groups of a city's test sites. */
export async function testingSiteGroups(citycode: string): Promise<TestingSiteGroups> {
  const data = await askTopics('hesuan', { citycode })
  return {
    hesuan: groupOf(data?.hesuan),
    hesuan_six: groupOf(data?.hesuan_six),
    ...recordOf({ linshi: data?.linshi }, { linshi: { addr_arr: article } }),
  }
}

/** The cities that have a page about tests. */
export const testingCities = async (citycode: string) => mustHoldProvinces(await askTopics('hesuan', { type: 'city', citycode }))
