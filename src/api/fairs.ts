import { bodyOf, request, type Fields } from '@/util/request'
import { listOf } from '@/util/text'

/** A job fair. What is empty is not known. */
export interface JobFairRecord {
  name: string
  /** When, in words. */
  date_at: string
  /** Who holds it, and who recruits there. */
  zb_company: string
  zp_company: string
  addr: string
  zp_num: string
  /** How to register and where to watch: a web address or words. */
  baoming: string
  zhibo: string
  /** The page about it. */
  url: string
}

const FAIR: JobFairRecord = { name: '', date_at: '', zb_company: '', zp_company: '', addr: '', zp_num: '', baoming: '', zhibo: '', url: '' }

export async function jobFairs(city: string, fields: Fields) {
  const reply = await request('qywx/zph.php', { city, ...fields }, 'GET')
  return listOf(bodyOf(reply)?.data, FAIR)
}

export const isLink = (text: string) => text.includes('http')
