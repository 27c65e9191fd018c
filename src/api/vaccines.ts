import { canOpen } from '@/util/navigate'
import { mustList, recordOf, same, type Id } from '@/util/records'
import { askTopics, ifRefused } from './ask'

const article = { id: '' as Id, type: '', citycode: '' }
/** An item about vaccines. It opens an article (its own or the one in `arr`) or a web address. */
export const vaccineItem = { title: '', url: '', ...article, arr: article }
export type VaccineItem = typeof vaccineItem

const doses = {
  /** How many percent of the doses have been given. The bar shows it. */
  rate: '',
  /** The doses given so far, as the text on the bar, and the text at the end of its scale. */
  jiezhong: '',
  total: '',
  /** What the figures mean. */
  remarks: '',
  /** The end of the period that they cover. */
  shijian: '',
}
const rule = { title: '', url: '' }
const topic = {
  /** The latest progress. */
  info: [vaccineItem],
  jz_all: doses,
  jz_city: doses,
  /** News. The title of the first one also tells who has to be isolated. */
  renqun: [{ ...vaccineItem, daoyu: '' }],
  /** The risk level of the city, and "middle", "height" or another word for its colour. */
  dengji: [''],
  /** The rules for people who come to the city, about isolation and about registering, each with its source. */
  fancheng: { daoyu: '', url: '', dengji: '', dj_url: '' },
  /** The rules for people who leave the city, as HTML, and their source. */
  chucheng: { daoyu: '', url: '' },
  /** The web page with all rules of travelling. */
  gelizhengce: '',
  shijian: [rule],
  tiaojian: [rule],
  laiyuan: [rule],
}

export type DoseStatistics = typeof doses

/** The article of a notice about one shot, such as "第一针". */
interface ShotNotice {
  shot: string
  article: VaccineItem
}
/** A kind of vaccine that the city offers. */
export interface DoseEntry {
  kind: '一针剂' | '两针剂' | '三针剂'
  /** Its name. */
  type: string
  desc: string
  /** Notices of its arrival, and of a shortage. */
  arrived: ShotNotice[]
  lacking: ShotNotice[]
}
export type VaccineTopicRecord = typeof topic & {
  /** The kinds that the city offers. */
  jiezhong: DoseEntry[]
}

const isSet = (value: unknown) => Boolean(value) && !same(value, 0)
const SHOTS = { one: '第一针', two: '第二针', three: '第三针' }

/** The notices for each shot. Without a notice about the first shot, the others are ignored. */
function noticesIn(entry: Record<string, unknown>, kind: 'dao_notice' | 'que_notice'): ShotNotice[] {
  if (!isSet(entry[`${kind}_one`])) return []
  return Object.entries(SHOTS)
    .filter(([key]) => isSet(entry[`${kind}_${key}`]))
    .map(([key, shot]) => ({ shot, article: recordOf(entry[`${kind}_${key}_arr`], vaccineItem) }))
    .filter(({ article }) => canOpen(article))
}

const kindsIn = (jiezhong: Record<string, unknown>): DoseEntry[] =>
  (['一针剂', '两针剂', '三针剂'] as const).flatMap(kind => {
    const entry = recordOf(jiezhong[kind], { flag: undefined as unknown, type: '', desc: '' })
    return isSet(entry.flag)
      ? { kind, type: entry.type, desc: entry.desc, arrived: noticesIn(entry, 'dao_notice'), lacking: noticesIn(entry, 'que_notice') }
      : []
  })

/** All about the vaccines against the epidemic in a city. */
export async function vaccineTopic(citycode: string): Promise<VaccineTopicRecord> {
  const data = recordOf(await askTopics('xinguanyimiao', { citycode }), { ...topic, jiezhong: {} })
  return { ...data, jiezhong: kindsIn(data.jiezhong) }
}

/** Whether a city has a topic of its own. */
export async function hasVaccineTopic(citycode: string) {
  const found = await askTopics('xinguanyimiao', { citycode }).catch(ifRefused({}))
  const { shijian } = recordOf(found, { shijian: [] as unknown[] })
  return shijian.length > 0
}

/** The articles about vaccines that most people read. */
export const popularVaccineNews = async (citycode: string): Promise<VaccineItem[]> =>
  mustList(await askTopics('xinguanzixun', { citycode }), vaccineItem)
