import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import { escapeHtml, hero, picture, type Site } from './page.ts'

/** The app's page that a shared link or QR code names, with its query as JSON text. */
function pageAddress({ path = '', query = '' }: Record<string, string>) {
  if (!/^\/?pages(\/[\w-]+)+$/.test(path)) return 'pages/index/index'
  try {
    const fields = Object.entries(JSON.parse(query)).map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    return `${path.replace(/^\//, '')}?${fields.join('&')}`
  } catch {
    return path.replace(/^\//, '')
  }
}

const FEATURES = [
  ['newspaper', '本地资讯', '只看与你的城市有关的消息'],
  ['clipboard', '办事指南', '条件、材料、地点，一页说清'],
  ['robot', '智能问答', '直接提问，马上得到答案'],
  ['briefcase', '找工作', '附近的好职位和招聘会'],
] as const

/** Inside the app the button asks the app to open the page; in a browser it starts the app there. */
const OPEN = `
let app
addEventListener('message',event=>{if(event.source===parent)app=event.ports[0]})
document.querySelector('.button').onclick=event=>{if(parent===window)return
event.preventDefault();app?.postMessage({open:'/'+event.target.dataset.page})}`

export function landing(fields: Record<string, string>): Site {
  const page = escapeHtml(pageAddress(fields))
  return {
    title: 'Korvena',
    body: `<header><img src="/logo.svg" alt=""><b>Korvena</b><p class="faint">爱上Korvena 生活会更好</p></header>
${hero(scene('sea', 'landing', true), '一座城市，一个入口', '资讯、办事、出行和工作，都在这里')}
<a class="button" href="/#/${page}" data-page="${page}">在Korvena中打开</a>
<section class="card">${FEATURES.map(([symbol, name, text]) => `<div class="row">${picture(icon(symbol), 'symbol')}<span><b>${name}</b><br><small class="faint">${text}</small></span></div>`).join('')}</section>`,
    css: 'header{padding:18px 0 4px;text-align:center}header img{display:block;width:72px;margin:0 auto 8px}header b{font-size:22px}.row .symbol{width:46px;height:46px}',
    script: OPEN,
  }
}
