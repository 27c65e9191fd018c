import { SITE_DOMAIN } from '@/app/settings'
import { address } from '@/platform'

/** What selects a city's mobile site: nothing for 深圳 or without a city, else the city code and a point. Codes come from links, too. */
export const siteLinkPrefix = (citycode: string) => (/^[a-z0-9-]+$/i.test(citycode) && citycode !== 'sz' ? `${citycode}.` : '')

/** An address on a city's mobile site; shared links keep http. */
export const mobileSite = (citycode: string, path: string, scheme: 'http' | 'https' = 'http') =>
  `${scheme}://m.${siteLinkPrefix(citycode)}${SITE_DOMAIN}${path}`

/** The city of an address on a mobile site; that of 深圳 begins with the site's own name. */
export function siteCity(address: string) {
  const label = address.split('.')[1] ?? ''
  return SITE_DOMAIN.startsWith(`${label}.`) ? 'sz' : label
}

/** The main site's landing page: it presents the app and leads into it. */
export const LANDING = `http://www.${SITE_DOMAIN}/app/m.html`
export const TRAVEL_LANDING = `${LANDING}?travel`

/** The text of QR codes that lead to a page of the app. */
export const landingLink = (path: string, query: object) => `${LANDING}?path=${path}&query=${JSON.stringify(query)}`

/** The address of an article page of the app. */
export const articlePath = (id: string | number, type: string, city: string) => address('pages/article/detail/detail', { id, type, city })
