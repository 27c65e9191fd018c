import { listOf } from '@/util/records'
import { newrequest } from '@/util/request'
import { answerOf } from './ask'

/** A banner or an icon entry of the life channel. */
export interface LifeEntry {
  url: string
  appid?: string
  title: string
  image: string
}

/** A messenger group that residents can join. */
export interface ConsultGroup {
  name: string
  abstract: string
  /** Addresses of pictures, separated by ",". */
  qr_code_url: string
}

export interface ConsultExpert {
  avatar: string
  nickname: string
  description: string
  qr_code_url: string
}

async function ask(action: string, fields: { city: string; type?: number }) {
  const { data } = await answerOf(newrequest('qywx/information_platform.php', { action, ...fields }, 'GET'))
  if (!data) throw new Error('the life channel has not answered')
  return data
}

const entries = async (city: string, type: number) =>
  listOf<LifeEntry>((await ask('banner_info', { city, type })).info, { url: '', appid: '', title: '', image: '' })

export const lifeBanners = (city: string) => entries(city, 0)
export const lifeEntries = (city: string) => entries(city, 1)
export const consultGroups = async (city: string) =>
  listOf<ConsultGroup>((await ask('channel_group', { city })).info, { name: '', abstract: '', qr_code_url: '' })

/** The experts of a city; `undefined` if the city has no such list. */
export async function consultExperts(city: string): Promise<ConsultExpert[] | undefined> {
  const list = (await ask('channel_list', { city })).list
  return Array.isArray(list) ? listOf(list, { avatar: '', nickname: '', description: '', qr_code_url: '' }) : undefined
}
