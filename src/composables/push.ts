import { countPushTap } from '@/api/statistics'
import { SITE_DOMAIN } from '@/app/settings'
import { address, device, open, push } from '@/platform'
import { articlePath } from '@/util/sites'

const ARTICLES = [`wenda.${SITE_DOMAIN}/`, ...['tour', 'news', 'life', 'vtlDetail'].map(folder => `${SITE_DOMAIN}/${folder}/`)]

/** Addresses that begin so name no city. They belong to 深圳. */
const NO_CITY = ['www', SITE_DOMAIN.split('.')[0]!]

/** The page for an article's web address, such as "https://gz.korvena.com/news/1234567.shtm". */
function articleOf(link: string) {
  const place = link.split('//')[1]!
  const [first, second] = place.split('.')
  const site = (first === 'm' ? second : first)!
  const file = place.split('/').pop()!.split('.')[0]!
  const id = file.includes('content') ? file.split('content')[1]! : file
  if (site === 'vtl') return articlePath(id, 'vtl', 'sz')
  if (site === 'wenda') return articlePath(id, 'wenda', 'wenda')
  return articlePath(id, 'article', NO_CITY.includes(site) ? 'sz' : site)
}

/** The page that opens for the link of a push message: an article, a web page, or the page that the link names. */
export function pageOfLink(link: string, platform = device.platform) {
  if (/https?:\/\//.test(link))
    return ARTICLES.some(mark => link.includes(mark)) ? articleOf(link) : address('pages/webview/ztwebview', { path: link })
  if (!link.includes('pages/')) return 'pages/index/index'
  const path = link.includes('/pages/') ? link : `/${link}`
  return platform === 'ios' ? path.replace('"', '') : path
}

let listening = false

/** Shows push messages as notifications, and opens their page after a tap. The first home page calls it, and it works until the app ends. */
export function listenToPushes() {
  if (listening) return
  listening = true
  const ios = device.platform === 'ios'

  push.onMessage(({ type, title = '', content = '', payload = '' }) => {
    if (!ios || (type === 'receive' && title && content && payload)) push.notify({ title, content, payload })
  })
  push.onTap(payload => {
    const [message = '', link = ''] = payload.split('@')
    if (message !== 'robot') countPushTap(message).catch(() => {})
    void open(pageOfLink(ios ? link.replace('}', '') : link))
  })
}
