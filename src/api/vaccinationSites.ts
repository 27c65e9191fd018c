import { listOf, recordOf } from '@/util/records'
import { askTopics, ifRefused } from './ask'

/** A place that vaccinates. All fields except the name may be empty. */
const site = { outpName: '', outpDay: '', outpAddress: '', outpPhone: '' }
export type VaccinationSite = typeof site

/** The first sites of a city. If the city has no list at all, not even an empty one, it is `undefined`. */
export async function vaccinationSites(citycode: string): Promise<VaccinationSite[] | undefined> {
  const { list } = recordOf(await askTopics('xinguanjiezhong', { citycode }), { list: undefined as unknown })
  return Array.isArray(list) ? listOf(list, site) : undefined
}

/** The sites after the first ones. `page` begins at 1. */
export const furtherVaccinationSites = async (citycode: string, page: number) =>
  listOf(await askTopics('xinguanjiezhong_page', { citycode, page, keywords: '' }), site)

/** If the service refuses, the search has found nothing. */
export const searchVaccinationSites = async (citycode: string, keywords: string) =>
  listOf(await askTopics('xinguanjiezhong_page', { citycode, page: '', keywords }).catch(ifRefused([])), site)
