import { SITE_DOMAIN } from '@/app/settings'
import { address } from '@/platform'

/** The prefix of a city's mobile site, such as "gz.". Empty for 深圳 and without a city. The code may come from a link, so it is checked. */
export const siteLinkPrefix = (citycode: string) => (/^[a-z0-9-]+$/i.test(citycode) && citycode !== 'sz' ? `${citycode}.` : '')

/** An address on a city's mobile site. Shared links use http. */
export const mobileSite = (citycode: string, path: string, scheme: 'http' | 'https' = 'http') =>
  `${scheme}://m.${siteLinkPrefix(citycode)}${SITE_DOMAIN}${path}`

/** The city code in an address of a mobile site. The site of 深圳 has none in its address. */
export function siteCity(address: string) {
  const label = address.split('.')[1] ?? ''
  return SITE_DOMAIN.startsWith(`${label}.`) ? 'sz' : label
}

/** The page of the main site that presents the app and opens it. */
export const LANDING = `http://www.${SITE_DOMAIN}/app/m.html`
export const TRAVEL_LANDING = `${LANDING}?travel`

/** The text of a QR code that opens a page of the app. */
export const landingLink = (path: string, query: object) => `${LANDING}?path=${path}&query=${JSON.stringify(query)}`

/** The address of an article page of the app. */
export const articlePath = (id: string | number, type: string, city: string) => address('pages/article/detail/detail', { id, type, city })
