import { storage } from '@/platform'
import { isMeant, type CityRef } from '@/util/city'
import type { Province } from '@/util/provinces'
import { listOf, mustHold, recordOf } from '@/util/records'
import { requestEarly } from '@/util/request'
import { answerOf, ask, askTopics, ifRefused } from './ask'

export interface City extends CityRef {
  /** The initial letter under which the city is listed. */
  letter: string
  /** 1: the newer home layout. */
  upgrade: number | string
  /** 1: the chat assistant is offered. */
  kf: number | string
}

interface CityList {
  allcity: City[]
  /** The cities that match the keyword; all cities without a keyword. */
  cityRes: City[]
  /** Groups by initial letter, in the order in which the letters first occur. */
  cityData: Record<string, City[]>
}

export interface CityConfig {
  robot: string
  /** An example question for the chat assistant. */
  robot_words: string
  /** The text of the home page's search box. */
  search_words: string
  qrcode: string
}

const cityRef: CityRef = { cityname: '', citycode: '' }

/** Without its name or its code a city can't be shown. */
const isWhole = ({ cityname, citycode }: CityRef) => Boolean(cityname && citycode)

/** The requests of this moment. A page and its bottom bar need the list at the same time, so they share one request. */
const asking = new Map<1 | '', ReturnType<typeof requestEarly>>()

function askCities(filter: 1 | '') {
  const shared = asking.get(filter)
  if (shared) return shared
  const asked = requestEarly('city.php', { action: 'list', filter })
  asking.set(filter, asked)
  const forget = () => asking.delete(filter)
  setTimeout(forget)
  asked.then(forget, forget)
  return asked
}

/** The cities that the app serves; `fromZp` asks for those of the recruitment section. */
export async function cityList(keyword = '', { fromZp = false } = {}): Promise<CityList> {
  const { data } = await answerOf(askCities(fromZp ? 1 : ''))
  const allcity = mustHold<City>(data, { ...cityRef, letter: '', upgrade: '', kf: '' }).filter(isWhole)
  const cityData: Record<string, City[]> = {}
  for (const city of allcity) (cityData[city.letter] ??= []).push(city)
  return { allcity, cityRes: allcity.filter(({ cityname }) => isMeant(keyword.trim(), cityname)), cityData }
}

export async function cityConfig(citycode = ''): Promise<CityConfig> {
  const { data } = await ask('city.php', { action: 'config', citycode: citycode || storage.get('citycode') })
  return recordOf(data, { robot: '', robot_words: '', search_words: '', qrcode: '' })
}

export async function hotCities({ fromZp = false } = {}): Promise<CityRef[]> {
  const { data } = await ask('city.php', { action: 'hot', filter: fromZp ? 1 : '' }, 'GET')
  return listOf(data, cityRef).filter(isWhole)
}

/** A district, for the filters of jobs. */
interface Area {
  id: string
  cityname: string
}

/** A city's districts, if it has any. The service answers only to this `platform` and `version`. */
export async function areas(citycode: string): Promise<Area[]> {
  const asked = ask('city.php', { platform: 'wx', version: '22.07.07', action: 'city_area', citycode })
  return listOf((await asked.catch(ifRefused({ data: [] }))).data, { id: '', cityname: '' })
}

export const districts = async (citycode: string) => (await areas(citycode)).map(({ cityname }) => cityname)

/** The capital of a province, if the app serves it. */
export async function capital(province: string): Promise<CityRef | undefined> {
  const { data } = await ask('city.php', { action: 'capital', pname: province }, 'GET').catch(ifRefused({ data: {} }))
  const city = recordOf(data, cityRef)
  return isWhole(city) ? city : undefined
}

/**
 * The provinces and cities of a topic. The services give them as a list or inside `city`, and name a city by `cityname` and
 * `citycode` or by `value` and `code`.
 */
export function provincesOf(reply: unknown): Province[] {
  if (!Array.isArray(reply)) {
    const { city } = recordOf(reply, { city: undefined as unknown })
    return city ? provincesOf(city) : []
  }
  return listOf(reply, { province: '', value: '', citylist: [{ cityname: '', citycode: '', value: '', code: '' }] }).map(
    ({ province, value, citylist }) => {
      const name = province || value
      return {
        text: name,
        value: name,
        children: citylist.map(city => ({ text: city.cityname || city.value, value: city.citycode || city.code })),
      }
    },
  )
}

/** Like `provincesOf`, but throws if there are none. */
export function mustHoldProvinces(reply: unknown): Province[] {
  const provinces = provincesOf(reply)
  if (!provinces.length) throw new Error('the provinces have not come')
  return provinces
}

/** The provinces and cities that the service of topics knows. */
export const topicProvinces = async () => mustHoldProvinces(await askTopics('get_city'))

/** Finds the code of a city by its name. */
export async function cityCode(city: string): Promise<string | undefined> {
  const { data } = await ask('citycode.php', { action: 'city', city }).catch(ifRefused({ data: [] }))
  return listOf(data, { citycode: '' })[0]?.citycode
}
