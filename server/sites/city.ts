import { fillerToday } from '../articles/fill.ts'
import { toHtml } from '../articles/markup.ts'
import { row as articleRow } from '../articles/record.ts'
import { searchArticles } from '../articles/search.ts'
import { catalogue, homeGrids, linked, servicesNamed, topics, type Service } from '../content/catalogue.ts'
import { lookupText } from '../content/lookups.ts'
import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import { localise, mobileSite, placeOf, places, type Place } from '../places/cities.ts'
import { officePage } from '../places/services.ts'
import { appPage, callable, escapeHtml, hero, link, picture, titled, type Site } from './page.ts'
import { articlesIn, storyList, storyText } from './stories.ts'

/** The city of a host such as "m.gz.korvena.com" or "www.gz-library.example"; the site of 深圳 has no label. */
export const cityOf = (host: string) => placeOf(host.split(/[.-]/).find(label => places.some(({ citycode }) => citycode === label)))

const services = [...Object.values(catalogue).flat(), ...topics, ...Object.values(homeGrids).flat(), ...linked]

/**
 * A link to a service. In the app it opens the usual page. In a browser it opens the service's web page, or if there is none, the best
 * article about it.
 */
function entry(city: Place, [name, title, , , path]: Service, text: string, classes = '') {
  if (/^\/?pages\//.test(path))
    return link(articleRow(searchArticles(articlesIn(city), name, '')[0]!).murl!, text, classes, localise(path.replace(/^\/?/, '/'), city))
  const address = mobileSite(city.citycode, path)
  return link(address, text, classes, appPage('pages/webview/webview', { path: address, title: localise(title, city), stitle: name }))
}
const tile = (city: Place, service: Service) => entry(city, service, picture(icon(service[2])) + service[0])
const row = (city: Place, service: Service) => entry(city, service, `${titled(service[0], service[3])}›`, 'row')

export const cityHome = (city: Place): Site => ({
  title: `${city.cityname}本地生活`,
  body: `${hero(scene('park', city.citycode, true), `你好，${city.cityname}`, '办事、出行、上学、看病，一站查清楚')}
<section class="card grid">${servicesNamed('不动产登记 医保服务 升学指南 公交到站 火车票 停水通知 垃圾分类 热线电话')
    .map(service => tile(city, service))
    .join('')}</section>
<section class="card">${link(mobileSite(city.citycode, '/banshi/'), `${titled('办事指南', '条件、材料、地点，出门前看一眼')}›`, 'row')}</section>
${storyList('大家在看', articlesIn(city).slice(0, 8))}`,
})

export const education = (city: Place): Site => ({
  title: `${city.cityname}教育`,
  body: `${hero(scene('school', city.citycode, true), `${city.cityname}教育`, '从入园到高考，每个阶段要做的事')}
<section class="card"><h2>按阶段查看</h2>${servicesNamed('幼儿园报名 小一报名 积分入学 初一报名 中考报名 高考报名')
    .map(service => row(city, service))
    .join('')}</section>
${storyList('家长在看', articlesIn(city, '教育入学').slice(0, 6))}`,
})

/** The text about a service as HTML. It is missing if there is none. */
export function lookup(city: Place, name: string, path: string) {
  const text = lookupText(name)
  return text && toHtml(fillerToday(city, path)(text), '', () => undefined).content
}

/** The offices that users visit for a service. */
const OFFICES: Record<string, string> = {
  疫苗预约: '社区卫生服务中心',
  预约挂号: '医院',
  附近药店: '药店',
  养老服务: '街道办',
  敬老优惠: '街道办',
}
function nearby(city: Place, office: string) {
  const page = `/${officePage(city, office)}`
  return link(`/#${page}`, `附近的${office}`, 'button', page)
}

/** The web page of a service, if it has this path: the text about it, or else the city's guide. */
export function service(city: Place, path: string): Site | undefined {
  const found = services.find(service => service[4] === path)
  if (!found) return
  const [name, title, symbol, description] = found
  const written = lookup(city, name, path)
  const guides = written
    ? []
    : searchArticles(articlesIn(city, '办事指南'), name, '').filter(({ title }) => title.includes(name.slice(0, 2)))
  const text = written ?? (guides[0] && storyText(guides[0]))
  if (!text) return
  const akin = written ? searchArticles(articlesIn(city), name, '') : guides.slice(1)
  const others = akin.filter(({ draft }, at) => akin.findIndex(other => other.draft === draft) === at)
  return {
    title: name,
    body: `<section class="card service">${picture(icon(symbol))}<h1>${escapeHtml(localise(title, city))}</h1><p class="faint">${description}</p></section>
${OFFICES[name] ? nearby(city, OFFICES[name]) : ''}
<article class="card prose">${callable(text)}</article>
${others.length ? storyList('相关阅读', others.slice(0, 4)) : storyList('大家在看', articlesIn(city).slice(0, 4))}`,
    css: '.service{text-align:center}.service img{width:72px;margin:6px 0 10px}',
  }
}
