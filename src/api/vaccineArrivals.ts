import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** An article. Without an id there is none. */
const article = { id: '' as Id, type: '', citycode: '' }
const note = {
  desc: '',
  /** The day until which it is valid. */
  update_at: '',
  /** The age group that may come; empty for all. */
  age: '',
}
const dose = {
  type: '',
  /** "1": users can choose it. */
  flag: '',
  dao_notice: { dao_notice_one_arr: article },
  que_notice: { que_notice_one_arr: article },
}
const entry = {
  /** The name of the vaccine, for a booster. */
  type: '',
  dao_notice_one_arr: article,
  dao_notice_two_arr: article,
  dao_notice_three_arr: article,
  que_notice_one_arr: article,
  desc_arr: [note],
}

export type ArrivalNote = typeof note
export type BoosterDoseType = typeof dose
export type DistrictDoseEntry = typeof entry

/** The names of the districts with news about boosters. */
export const arrivalDistricts = async (citycode: string) =>
  listOf(await askTopics('daomiao_qu', { citycode }), { cityname: '' }).map(({ cityname }) => cityname)

export const boosterDoses = async (citycode: string, qu: string): Promise<BoosterDoseType[]> =>
  listOf(await askTopics('daomiao_type', { type: 'jiaqiangzhen', citycode, qu }), dose)

export interface ArrivalInformation {
  /** "0": the notes are current, "1": they are old, "2": there are none. */
  flag: string
  desc: ArrivalNote[]
  /** Advice before and after the shot, as HTML. */
  notice: string
  /** The age groups, to filter the notes. */
  ages: string[]
}

/** The notes about a booster in a district. An empty `age` means every age group. */
export async function arrivalInformation(
  where: { citycode: string; qu: string; keywords: string },
  age: string,
): Promise<ArrivalInformation> {
  const reply = await askTopics('daomiaoxinxi', { ...where, ...(age && { age }) })
  const { flag, desc, list, age: ages } = recordOf(reply, { flag: '', desc: null as unknown, list: { notice: '' }, age: [''] })
  return { flag, desc: listOf(desc, note), notice: list.notice, ages: desc ? ages : [] }
}

export const BOOSTER = '加强针'

/** The doses of one kind in a district: one entry, or one for each booster. */
export interface DoseKind {
  kind: string
  entries: DistrictDoseEntry[]
}

interface ArrivalNoticeBoard {
  notices: ArrivalNote[]
  districts: { name: string; kinds: DoseKind[] }[]
}

/** The service has a separate kind for each booster. Here, all boosters are one kind, after the others. */
function kindsOf(doses: unknown): DoseKind[] {
  const all = Object.entries(recordOf<object>(doses, {})).map(([kind, dose]) => ({ kind, entries: [recordOf(dose, entry)] }))
  const isBooster = ({ kind }: DoseKind) => kind.includes('加强')
  const boosters = all.filter(isBooster).flatMap(({ entries }) => entries)
  return [...all.filter(kind => !isBooster(kind)), ...(boosters.length ? [{ kind: BOOSTER, entries: boosters }] : [])]
}

/** The latest notices of a city, and the vaccines that have arrived in each district whose name contains the keywords. */
export async function arrivalBoard(citycode: string, keywords: string): Promise<ArrivalNoticeBoard> {
  const { notices, list } = recordOf(await askTopics('daomiao_type_list', { citycode, keywords }, 'GET'), { notices: [note], list: {} })
  const districts = Object.entries(list).filter(([name]) => name)
  return { notices, districts: districts.map(([name, doses]) => ({ name, kinds: kindsOf(doses) })) }
}
