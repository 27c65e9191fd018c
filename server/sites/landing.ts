import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import { appPage, hero, link, picture, titled, type Site } from './page.ts'

/** The app's page that a shared link or QR code names, with its query as JSON text. The link of a work guide has its name and its city. */
function pageAddress({ path = '', query = '', name, citycode = '' }: Record<string, string>) {
  if (name) return appPage('pages/work-strategy/index/index', { name, citycode })
  if (!/^\/?pages(\/[\w-]+)+$/.test(path)) return '/pages/index/index'
  const page = path.replace(/^\//, '')
  try {
    return appPage(page, JSON.parse(query))
  } catch {
    return `/${page}`
  }
}

const FEATURES = [
  ['newspaper', '本地资讯', '只看与你的城市有关的消息'],
  ['clipboard', '办事指南', '条件、材料、地点，一页说清'],
  ['robot', '智能问答', '直接提问，马上得到答案'],
  ['briefcase', '找工作', '附近的好职位和招聘会'],
] as const

/** A button that opens a page of the app. In a browser it starts the app there. */
const opener = (page: string) => link(`/#${page}`, '在Korvena中打开', 'button', page)

/** Adds a button to a web page. It opens the page of the app about the same subject. */
export const withApp = (site: Site, path: string, fields: Record<string, unknown>): Site => ({
  ...site,
  body: site.body + opener(appPage(path, fields)),
})

export const landing = (fields: Record<string, string>): Site => ({
  title: 'Korvena',
  body: `<header><img src="/logo.svg" alt=""><b>Korvena</b><p class="faint">爱上Korvena 生活会更好</p></header>
${hero(scene('sea', 'landing', true), '一座城市，一个入口', '资讯、办事、出行和工作，都在这里')}
${opener(pageAddress(fields))}
<section class="card">${FEATURES.map(([symbol, name, text]) => `<div class="row">${picture(icon(symbol), 'symbol')}${titled(name, text)}</div>`).join('')}</section>`,
  css: 'header{padding:18px 0 4px;text-align:center}header img{display:block;width:72px;margin:0 auto 8px}header b{font-size:22px}.row .symbol{width:46px;height:46px}',
})
