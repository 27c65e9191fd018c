import { settings } from '@/app/settings'
import { open, relaunch } from '@/platform'
import { navContact, navMethod, openWeb } from './navigate'
import { same, type Id } from './records'

const DETAILS = 'pages/stationDetails/index/index'

export const openJob = (id: Id, citycode: string) => open(DETAILS, { citycode, id, is_job: 1 })
export const openNotice = (id: Id, citycode: string) => open(DETAILS, { citycode, id })

/** What the code of a job's poster says: a job, its city, its id, not from the employer's page, and that it was shared. */
export const posterScene = (citycode: string, id: Id, isQy: boolean) => ['1', citycode, id, isQy, 't'].join('oo')

/** Units without a page have the id 0 or none. */
export const hasPage = (com_id: Id) => Boolean(com_id) && !same(com_id, 0)
/** An employer's page; with `infotab_id` it begins with that notice. */
export const openCompany = (id: Id, city: string, more: { infotab_id?: Id; com_hangye?: string } = {}) =>
  open('pages/life/company/company', { city, id, ...more })

/** Where a company offers jobs, else the city in its address: "深圳" for "广东省深圳市南山区". */
export const cityOf = ({ position_info, com_addr }: { position_info: { cityname: string }[]; com_addr: string }) =>
  position_info[0]?.cityname || (com_addr.match(/^(?:[^市]*?(?:省|自治区))?([^市]+)市/)?.[1] ?? '')

/** The recruitment home from inside the section, with the jobs of the city that was looked at, else of the current one. It asks nothing. */
export const toJobHome = (city = '') => relaunch('pages/life/jobj/jobj', { ...(city && { city }), noHomeTipsPop: 1, noChangeCity: 1 })

/** A link of the news about work: articles of the messenger's accounts, pages of the app, other web pages. */
export async function openJobLink(link: string, title = '') {
  const address = link.trim()
  if (address.includes(settings.messengerArticles)) await openWeb(address)
  else if (address.startsWith('http')) await navContact(title, address)
  else await navMethod({ path: address, title }, false)
}
