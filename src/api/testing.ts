import { recordOf, type Id } from '@/util/records'
import { askTopics, askTopicsOnB } from './ask'
import { mustHoldProvinces } from './cities'

const article = { id: '' as Id, type: '', citycode: '' }
/** A section with its title, its first lines, and an article or a web address that tells more. */
const note = { block: '', daoyu: '', id: '' as Id, type: '', url: '' }
const topic = {
  /** What is checked where; `url` is the whole policy. Only the first entry counts. */
  yaoqiu: [{ url: '', remark: [''] }],
  /** Articles with maps of the sites. */
  map: [{ title: '', rid: '' as Id, rtype: '', url: '' }],
  /** Where the queues can be seen. */
  queen: [{ title: '', result_url: '' }],
  /** Ways to book, each with its address, its article, or both; the id 0 stands for none. */
  yuyue: [{ order_way: '', order_url: '', id: '' as Id, type: '' }],
  /** Where results are found; an entry with a `url` has a guide. */
  result: [{ title: '', result_url: '', url: '', id: '' as Id, type: '' }],
  /** What to know about results; only the first entry counts. */
  attention: [{ block: '', daoyu: '' }],
  msg: note,
  didian: note,
  tiaojian: note,
  feiyong: note,
  /** Questions; the first one's `block` is the title of all. */
  wenda: [{ block: '', title: '', id: '' as Id, type: '', url: '' }],
}
const group = {
  /** Where results are found. */
  result: '',
  url_arr: article,
}

export type TestingNote = typeof note
export type TestingTopicRecord = typeof topic

export interface SiteGroup extends Readonly<typeof group> {
  /** Whether the group's sites can be looked for. */
  method: boolean
}
export interface TestingSiteGroups {
  /** Sites that are open day and night, and those with results within six hours; missing where a city has none. */
  hesuan?: SiteGroup
  hesuan_six?: SiteGroup
  /** Sites for a few days, with the article that names them. */
  linshi: { addr_arr: typeof article }
}

/** All that a city tells about tests. */
export const testingTopic = async (citycode: string): Promise<TestingTopicRecord> =>
  recordOf(await askTopicsOnB('hesuanshuju', { citycode }), topic)

const isFilled = (value: unknown) => Boolean(value) && !(Array.isArray(value) && !value.length)
const groupOf = (value: any): SiteGroup | undefined =>
  isFilled(value) ? { ...recordOf(value, group), method: isFilled(value.method) } : undefined

/** The sites of a city by how long they are open and how soon they know. */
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
