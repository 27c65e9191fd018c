import { listOf, recordOf, type Id } from '@/util/records'
import { askTopics } from './ask'

/** A place in a street. `dwms` is a remark beside its name, `images` is a picture. Both may be empty. */
const point = { qu: '', xq: '', dwms: '', images: '' }
const zone = { count: '', list: [{ name: '', data: [point] }] }
const measure = { title: '', daoyu: '' }
/** The target of an entry: an article if it has a city code, else a web address. */
const link = { id: '' as Id, type: '', citycode: '', url: '' }

export type ZoneStreet = (typeof zone)['list'][number]
export type ZoneLink = typeof link

/** A city, and one of its districts. */
interface ZonePlace {
  citycode: string
  qu: string
}

/** If the number is 0 or missing, the list is ignored. */
const counted = ({ count, list }: typeof zone) => ({ count, list: Number(count) ? list : [] })

/** The sealed, the controlled and the precaution areas of a city or a district. */
export async function lockdownZones({ citycode, qu }: ZonePlace, keywords: string) {
  const { fk_data, gk_data, ff_data } = recordOf(await askTopics('fgk_list', { citycode, qu, ...(keywords && { keywords }) }), {
    fk_data: zone,
    gk_data: zone,
    ff_data: zone,
  })
  return { fk_data: counted(fk_data), gk_data: counted(gk_data), ff_data: counted(ff_data) }
}

/** The rules in each kind of area. */
export const zoneMeasures = async ({ citycode, qu }: ZonePlace) =>
  recordOf(await askTopics('fgk_text', { citycode, qu }), { fkcs_data: [measure], gkcs_data: [measure], ffcs_data: [measure] })

export const lockdownNotice = async (citycode: string) =>
  recordOf(await askTopics('fgk_notice', { citycode }), { updated_at: '', notice: { msg: '', arr: link } })

export const hotlines = async ({ citycode, qu }: ZonePlace) => listOf(await askTopics('fgk_tel', { citycode, qu }), { name: '', fk: '' })
