import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

const platform = {
  cityname: '',
  plat: '',
  /** Where the record can be looked up; empty where that isn't on the web. */
  url: '',
  /** The article that explains how; empty without one. */
  zhinan: '',
}
const group = { count: '', list: [platform] }

export type RecordPlatform = typeof platform
/** The platforms of a city. */
export type RecordPlatformGroup = typeof group

/** The platforms on which people look up their vaccinations, by the name of the city; one answer holds all cities that have some. */
export async function recordPlatforms(): Promise<Record<string, RecordPlatformGroup>> {
  const cities = Object.entries(recordOf<object>(await askTopics('jiezhongjilu', { citycode: 'gz' }), {}))
  return Object.fromEntries(
    cities.map(([name, platforms]) => [name, recordOf(platforms, group)] as const).filter(([, { list }]) => list.length),
  )
}

/** The article behind the address of a guide; without an id there is none. */
export async function recordGuide({ cityname, zhinan, url }: RecordPlatform) {
  const { arr } = recordOf(await askTopics('get_id_type', { city: cityname, url: zhinan || url }), {
    arr: { id: '' as Id, type: '', citycode: '' },
  })
  return arr
}

/** The city whose platforms these are. */
export const cityOfGroup = ({ list }: RecordPlatformGroup) => list[0]?.cityname ?? ''
