import { settings } from '@/app/settings'
import { open } from '@/platform'
import { leaveFor, navContact, navMethod, openWeb } from './navigate'
import { same, type Id } from './records'

const DETAILS = 'pages/stationDetails/index/index'

export const openJob = (id: Id, citycode: string) => open(DETAILS, { citycode, id, is_job: 1 })
export const openNotice = (id: Id, citycode: string) => open(DETAILS, { citycode, id })

/** The text in the QR code of a job's poster: 1 for a job, city, id, whether an employer's page has opened it, and "t" for a share. */
export const posterScene = (citycode: string, id: Id, isQy: boolean) => ['1', citycode, id, isQy, 't'].join('oo')

/** Whether a company has a page. Without one, its id is 0 or missing. */
export const hasPage = (com_id: Id) => Boolean(com_id) && !same(com_id, 0)
/** Opens the page of a company. With `infotab_id`, it begins with that notice. */
export const openCompany = (id: Id, city: string, more: { infotab_id?: Id; com_hangye?: string } = {}) =>
  open('pages/life/company/company', { city, id, ...more })

/** The city where a company offers jobs, else the city in its address: "深圳" for "广东省深圳市南山区". */
export const cityOf = ({ position_info, com_addr }: { position_info: { cityname: string }[]; com_addr: string }) =>
  position_info[0]?.cityname || (com_addr.match(/^(?:[^市]*?(?:省|自治区))?([^市]+)市/)?.[1] ?? '')

/** Returns to the home page of the job market, with the jobs of this city, else of the current one. It opens without tips and questions. */
export const toJobHome = (city = '') => leaveFor('pages/life/jobj/jobj', { ...(city && { city }), noHomeTipsPop: 1, noChangeCity: 1 })

/** Opens a link in the news about work: an article of the messenger, a page of the app, or another web page. */
export async function openJobLink(link: string, title = '') {
  const address = link.trim()
  if (address.includes(settings.messengerArticles)) await openWeb(address)
  else if (address.startsWith('http')) await navContact(title, address)
  else await navMethod({ path: address, title }, false)
}
