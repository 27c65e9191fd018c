import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

const text = {
  /** When the rules apply, with line breaks. */
  time: '',
  area: '',
  rule_arr: [''],
}
const article = { id: '' as Id, type: '' }
const entry = {
  /** "本地" for the city's own cars. */
  tab: '',
  /** 0: the entry has no rules. */
  type: '' as Id,
  /** The next days, each with the last digits of the plates that may not drive then. */
  the_day: [{ title: '', date: '', week: '', xxweihao: '' }],
  the_week: [{ week: '', tips: '', weekday: [{ day: '', weihao: '' }] }],
  limitText: text,
}
const record = {
  citycode: '',
  /** `end`: Unix seconds after which the record is out of date; 0 for never. */
  display: { end: 0, limitinfo: [entry] },
  showurl_arr: article,
  punish_arr: article,
  question_arr: article,
}

export type LimitText = typeof text
export type Restriction = typeof record

/** The cities that the page offers. */
export { testingCities as restrictedCities } from './testing'

/** Kinds of vehicles for which a city has rules. */
export const vehicleTypes = async (citycode: string) => listOf(await askTopics('category', { citycode }, 'GET'), '')

/** The driving restrictions of a city for one kind of vehicle; null if there are none. */
export async function restriction(citycode: string, category: string): Promise<Restriction | null> {
  const [first] = listOf((await askTopics('xianxingchaxun', { citycode, category }, 'GET'))?.xianxing?.item, {})
  return first ? recordOf(first, record) : null
}
