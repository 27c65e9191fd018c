import { recordOf, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'
import { answerOf, ifRefused } from './ask'
import { mustHoldProvinces } from './cities'

/** The article of an entry. Without an id there is none. */
const article = { id: '' as Id, type: '', citycode: '' }
/** A place that vaccinates. Unknown fields are empty. */
const place = {
  name: '',
  addr: '',
  /** Latitude and longitude. */
  wd: '',
  jd: '',
  tel: '',
  /** The name of the online service for booking. */
  platform: '',
  /** When booking opens. */
  yy_time: '',
  /** The number of appointments. */
  minge: '',
  /** Who can book. */
  condition: '',
  /** The article that explains how to book. */
  course_arr: article,
  /** The web page for booking. */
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

/** This service tells only by its `message` whether it has an answer. */
async function ask(fields: Fields) {
  const asked = request('zhuanti.php', { action: 'jiujiayimiao', ...fields }, 'GET')
  return (await answerOf(asked, ({ message }) => message === 'success')).data
}

export const hpvCities = async (citycode: string) => mustHoldProvinces(await ask({ citycode, type: 'city' }))

/** A city's information about HPV vaccinations. If the service refuses, there is none. */
export async function hpvTopic(citycode: string): Promise<HpvTopic> {
  const found = recordOf(await ask({ citycode }).catch(ifRefused({})), topic)
  for (const { place } of [found.website, found.calldata, found.onsitedate])
    for (const one of place) if (one.yy_time === NO_TIME) one.yy_time = ''
  return found
}
