import { storage } from '@/platform'
import { request, type Envelope } from '@/util/request'
import { listOf } from '@/util/text'

export interface City {
  cityname: string
  citycode: string
  /** The initial letter under which the city is listed. */
  letter: string
  /** 1: the newer home layout. */
  upgrade: number | string
  /** 1: the chat assistant is offered. */
  kf: number | string
}

export interface CityList {
  allcity: City[]
  /** The cities whose name contains the keyword; all of them without one. */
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

/** The cities that the app serves; `fromZp` asks for those of the recruitment section. */
export async function cityList(keyword = '', { fromZp = false } = {}): Promise<CityList> {
  const reply = await request<Envelope<City[]>>('city.php', { action: 'list', filter: fromZp ? 1 : '' }, 'GET')
  const allcity = listOf<City>(reply.data?.data)
  const cityData: Record<string, City[]> = {}
  for (const city of allcity) (cityData[city.letter] ??= []).push(city)
  return { allcity, cityRes: allcity.filter(city => city.cityname.includes(keyword)), cityData }
}

export async function cityConfig(citycode = ''): Promise<CityConfig> {
  const reply = await request<Envelope<CityConfig>>('city.php', { action: 'config', citycode: citycode || storage.get('citycode') })
  return reply.data.data
}
