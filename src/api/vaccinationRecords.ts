import { recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

const platform = {
  cityname: '',
  plat: '',
  /** The web page with the user's record; empty if there is none. */
  url: '',
  /** The address of an article that explains it; empty if there is none. */
  zhinan: '',
}
const group = { count: '', list: [platform] }

export type RecordPlatform = typeof platform
/** The platforms of a city. */
export type RecordPlatformGroup = typeof group

/** The platforms on which people look up their vaccinations, by the name of the city. One answer has the platforms of all cities. */
export async function recordPlatforms(): Promise<Record<string, RecordPlatformGroup>> {
  const cities = Object.entries(recordOf<object>(await askTopics('jiezhongjilu', { citycode: 'gz' }), {}))
  return Object.fromEntries(
    cities.map(([name, platforms]) => [name, recordOf(platforms, group)] as const).filter(([, { list }]) => list.length),
  )
}

/** Finds the article that explains a platform. Without an id there is none. */
export async function recordGuide({ cityname, zhinan, url }: RecordPlatform) {
  const { arr } = recordOf(await askTopics('get_id_type', { city: cityname, url: zhinan || url }), {
    arr: { id: '' as Id, type: '', citycode: '' },
  })
  return arr
}

/** The name of the city of a group. */
export const cityOfGroup = ({ list }: RecordPlatformGroup) => list[0]?.cityname ?? ''
