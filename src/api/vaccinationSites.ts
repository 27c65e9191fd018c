import { listOf, recordOf, same } from '@/util/records'
import { bodyOf, request, type Fields } from '@/util/request'

/** Where people get vaccinated; all but the name may be empty. */
const site = { outpName: '', outpDay: '', outpAddress: '', outpPhone: '' }
export type VaccinationSite = typeof site

async function ask(action: string, fields: Fields) {
  const body = bodyOf(await request('zhuanti.php', { action, ...fields }))
  if (!same(body?.state, 1)) throw new Error('the service has no sites')
  return body.data
}

/** The first sites of a city; `undefined` where it has no list of them, which an empty one is. */
export async function vaccinationSites(citycode: string): Promise<VaccinationSite[] | undefined> {
  const { list } = recordOf(await ask('xinguanjiezhong', { citycode }), { list: undefined as unknown })
  return Array.isArray(list) ? listOf(list, site) : undefined
}

/** The sites that follow the first ones, from page 1 on. */
export const furtherVaccinationSites = async (citycode: string, page: number) =>
  listOf(await ask('xinguanjiezhong_page', { citycode, page, keywords: '' }), site)

export const searchVaccinationSites = async (citycode: string, keywords: string) =>
  listOf(await ask('xinguanjiezhong_page', { citycode, page: '', keywords }), site)
