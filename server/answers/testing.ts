/*
 * Builds the page about tests in a city and the smaller groups of links to it. Both start from a
 * place and leave out the parts that `WITHOUT` lists for its city code, each with the empty form
 * that belongs to that part. Texts are filled in for the city, links point to its mobile site, and
 * ids come from epidemic articles. The queues are the first two from `around`, which also serves
 * the list of places.
 */
import type { SiteGroup, TestingNote, TestingSiteGroups, TestingTopicRecord } from '../../src/api/testing.ts'
import { ok, type Answers } from '../answer.ts'
import { fillerToday } from '../articles/fill.ts'
import { ABOUT_RESULTS, CHANNELS, NOTES, REQUIREMENTS, RESULTS } from '../content/testing.ts'
import { dice } from '../dice.ts'
import { epidemicArticle, epidemicNews } from '../epidemic/news.ts'
import { mobileSite, placeOf, places, type Place } from '../places/cities.ts'
import { provinceList } from '../places/provinces.ts'
import { around } from './testingSites.ts'

/** The parts of the page that are missing in some cities. */
const WITHOUT = {
  requirements: ['zs', 'km'],
  maps: ['dg', 'fs', 'gy'],
  queues: ['zh', 'zs', 'lz'],
  aboutResults: ['dg', 'ty'],
  dayAndNight: ['zs', 'huizhou'],
  sixHours: ['zs', 'fs', 'lz'],
  temporary: ['zs', 'bj'],
}

/**
 * One key for each city, such as `tests gz`, serves both the requirements and the other texts of
 * the page.
 */
const fillerOf = (place: Place) => fillerToday(place, `tests ${place.citycode}`)
/** Where people in a city must show a test, and how old it may be. */
export const requirementsOf = (place: Place) => dice(place.citycode).pick(REQUIREMENTS).map(fillerOf(place))

/** The page about tests in a city. The API has several forms for a missing part: an empty text, an empty list or null. */
function topicOf(place: Place): Record<keyof TestingTopicRecord, unknown> {
  const { citycode } = place
  const lacks = (part: keyof typeof WITHOUT) => WITHOUT[part].includes(citycode)
  const fill = fillerOf(place)
  // Empty words skip the lookup and give id 0 with an empty type. Only these two fields are passed
  // on, because the result is spread into other records.
  const about = (words: string) => {
    const { id, type } = words ? epidemicArticle(place, words) : { id: 0, type: '' }
    return { id, type }
  }
  const site = (path: string) => mobileSite(citycode, `/news/hesuanjiance/${path}`)
  const note = ({ block, daoyu, words }: (typeof NOTES)['msg']): TestingNote => ({ block: fill(block), daoyu, ...about(words), url: '' })
  const map = about('采样点')
  // An entry of `result` has its address in `result_url` if it is online and otherwise in `url`,
  // while the other field stays empty. `wenda` takes only news with a full-width question mark
  // somewhere after 核酸 in the title, and each of them needs at least one section for its type.
  return {
    yaoqiu: lacks('requirements') ? '' : [{ url: site('yaoqiu/'), remark: requirementsOf(place) }],
    map: lacks('maps') ? [] : [{ title: fill('{city}核酸采样点地图'), rid: map.id, rtype: map.type, url: '' }],
    queen: lacks('queues') ? null : around(place).queue_list.slice(0, 2),
    yuyue: CHANNELS.map(({ name, online, words }) => ({
      order_way: fill(name),
      order_url: online ? site(`guahao/?site=${encodeURIComponent(fill(name))}`) : '',
      ...about(words),
    })),
    result: RESULTS.map(({ name, online, words }) => ({
      title: fill(name),
      result_url: online ? site('zhengming/') : '',
      url: online ? '' : site('zhengming/'),
      ...about(words),
    })),
    attention: lacks('aboutResults') ? '' : [{ block: ABOUT_RESULTS.title, daoyu: ABOUT_RESULTS.text }],
    msg: note(NOTES.msg),
    didian: note(NOTES.didian),
    tiaojian: note(NOTES.tiaojian),
    feiyong: citycode === 'sh' ? '' : note(NOTES.feiyong),
    wenda: epidemicNews(place, '核酸')
      .filter(({ title }) => /核酸.*？/.test(title))
      .map(({ id, title, sections }) => ({ block: '大家常问', title, id, type: sections[0]!.pagetype, url: '' })),
  }
}

/**
 * The values are unknown because a missing part may be a text or an empty object. The keys are
 * still checked, so no group can be forgotten.
 */
type Groups = Record<keyof TestingSiteGroups, unknown>

function groupsOf(place: Place) {
  const { citycode } = place
  const lacks = (part: keyof typeof WITHOUT) => WITHOUT[part].includes(citycode)
  const group = (words: string): Omit<SiteGroup, 'method'> => ({
    result: mobileSite(citycode, '/news/hesuanjiance/zhengming/'),
    url_arr: epidemicArticle(place, words),
  })
  // For example, zs lacks all three parts and gets two empty texts and an empty `addr_arr`, while
  // bj lacks only the last.
  return {
    hesuan: lacks('dayAndNight') ? '' : { method: 1, ...group('采样点') },
    hesuan_six: lacks('sixHours') ? '' : group('核酸证明'),
    linshi: { addr_arr: lacks('temporary') ? {} : epidemicArticle(place, '采样点') },
  } satisfies Groups
}

/**
 * With type 'city' the answer is the list of provinces, and the city code isn't used.
 */
export const testing: Answers = {
  'zhuanti.php hesuanshuju': ({ citycode }) => ok(topicOf(placeOf(citycode))),
  'zhuanti.php hesuan': ({ citycode, type }) => ok(type === 'city' ? { city: provinceList(places) } : groupsOf(placeOf(citycode))),
}
