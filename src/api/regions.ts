import { listOf, same, type Id } from '@/util/records'
import { request, type Fields } from '@/util/request'

/** A province, a city of it or a district of that, as the outlets know them: by their full names. */
export interface OutletRegion {
  id: Id
  cityname: string
  /** The code of a city. */
  citycode: string
}

async function ask(fields: Fields = {}): Promise<OutletRegion[]> {
  const { data } = await request('network.php', { action: 'get_citys', ...fields })
  if (!same(data?.state, 1)) throw new Error('the service has no regions')
  return listOf(data.data, { id: '', cityname: '', citycode: '' })
}

export const provinceRegions = () => ask()
export const cityRegions = (province: Id) => ask({ proviceid: province })
export const districtRegions = (city: Id) => ask({ cityid: city })
