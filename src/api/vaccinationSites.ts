import { listOf, recordOf } from '@/util/records'
import { askTopics, noMeans } from './ask'

/** Where people get vaccinated; all but the name may be empty. */
const site = { outpName: '', outpDay: '', outpAddress: '', outpPhone: '' }
export type VaccinationSite = typeof site

/** The first sites of a city; `undefined` where it has no list of them, which an empty one is. */
export async function vaccinationSites(citycode: string): Promise<VaccinationSite[] | undefined> {
  const { list } = recordOf(await askTopics('xinguanjiezhong', { citycode }), { list: undefined as unknown })
  return Array.isArray(list) ? listOf(list, site) : undefined
}

/** The sites that follow the first ones, from page 1 on. */
export const furtherVaccinationSites = async (citycode: string, page: number) =>
  listOf(await askTopics('xinguanjiezhong_page', { citycode, page, keywords: '' }), site)

/** A search that is refused has found nothing. */
export const searchVaccinationSites = async (citycode: string, keywords: string) =>
  listOf(await askTopics('xinguanjiezhong_page', { citycode, page: '', keywords }).catch(noMeans([])), site)
