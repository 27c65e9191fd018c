import { recordOf, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { answerOf, noMeans } from './ask'
import { mustHoldProvinces } from './cities'

/** What a record says of its article; without an id there is none. */
const article = { id: '' as Id, type: '', citycode: '' }
/** A place that vaccinates; what it doesn't tell is empty. */
const place = {
  name: '',
  addr: '',
  /** Latitude and longitude. */
  wd: '',
  jd: '',
  tel: '',
  /** Where one books online. */
  platform: '',
  /** When appointments are given out. */
  yy_time: '',
  /** How many there are. */
  minge: '',
  /** For whom. */
  condition: '',
  /** Explains how to book. */
  course_arr: article,
  /** The page on which one books. */
  url: '',
}
const channel = { place: [place] }
const reading = { title: '', publictime: '', url_arr: article }
const topic = {
  /** The latest news. */
  xiaoxi: [{ ...article, title: '' }],
  /** Booking online, by phone and on the spot. */
  website: channel,
  calldata: channel,
  onsitedate: channel,
  /** Articles about the vaccines against nine, four and two types of the virus, and about those made in the country. */
  art_list: { jiujia: [reading], sijia: [reading], erjia: [reading], gcym: [reading] },
}

export type AppointmentPlace = typeof place
export type HpvTopic = typeof topic

const NO_TIME = '0000-00-00 00:00:00'

/** This service says yes by its `message`. */
async function ask(fields: Fields) {
  const asked = request('zhuanti.php', { action: 'jiujiayimiao', ...fields }, 'GET')
  return (await answerOf(asked, ({ message }) => message === 'success')).data
}

/** The cities with the topic. */
export const hpvCities = async (citycode: string) => mustHoldProvinces(await ask({ citycode, type: 'city' }))

/** What a city tells about the vaccination against HPV; a no means that it tells nothing. */
export async function hpvTopic(citycode: string): Promise<HpvTopic> {
  const found = recordOf(await ask({ citycode }).catch(noMeans({})), topic)
  for (const { place } of [found.website, found.calldata, found.onsitedate])
    for (const one of place) if (one.yy_time === NO_TIME) one.yy_time = ''
  return found
}
