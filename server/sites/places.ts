/*
 * Builds three pages about places as plain Site objects: a search result, a marked place that
 * fills the screen, and the page of an outlet. The map is a picture whose query carries the
 * centre. The first two need nothing but text and fall back to a general title when it is empty;
 * the outlet page depends on a record and gives undefined without one.
 */
import { settings } from '../../src/app/settings.ts'
import { outletBy } from '../places/outlets.ts'
import { escapeHtml, picture, prose, type Site } from './page.ts'

const css = '.map{width:100%;border-radius:12px;margin-bottom:12px}'

/** The result of a search on an external map. */
export const placeSearch = (keyword = ''): Site => ({
  title: keyword || '地图搜索',
  body: `<section class="card">${picture(`${settings.mapPictures}?center=${encodeURIComponent(keyword)}`, 'map')}<h1>${escapeHtml(keyword)}</h1><p class="faint">地图上已为你标出位置</p></section>
<article class="card prose">${prose('# 怎么去\n- 地铁和公交：在手机地图里搜这个名字，点“公交地铁”，就有坐哪条线、在哪里换；\n- 开车：周末车位紧张，建议早到或停在附近的公共停车场。')}</article>`,
  css,
})

/** A place with its name and address on a map that fills the screen. */
export const markedPlace = ({ location = '', title = '', content = '' }: Record<string, string>): Site => ({
  title: title || '地图',
  body: `${picture(`${settings.mapPictures}?size=780*1400&center=${encodeURIComponent(location)}`, 'ground')}
<section class="card"><h1>${escapeHtml(title)}</h1><p class="faint">${escapeHtml(content)}</p></section>`,
  css: 'main{position:fixed;inset:0;max-width:none;padding:0}.ground{position:absolute;width:100%;height:100%;object-fit:cover}.card{position:absolute;inset:auto 14px 24px}',
})

/** The web page of an outlet, for shared links. */
export function outletPage(path: string): Site | undefined {
  // The id is the part before .shtm: /wangdian/dian/ab-1.shtm gives "ab-1". A path of another form
  // gives an empty id to the lookup.
  const outlet = outletBy(path.match(/^\/wangdian\/dian\/([\w-]+)\.shtm$/)?.[1] ?? '')
  if (!outlet) return
  const { com_name, com_addr, com_tel, com_yytime, com_wd, com_jd, work, service } = outlet
  const map = com_wd && picture(`${settings.mapPictures}?center=${com_wd},${com_jd}`, 'map')
  // An outlet without work or service leaves an empty string or 0 here. The filter in the body
  // drops these before the join, so no heading stands without its text.
  const text = [
    `# 办公时间\n${com_yytime}\n# 电话\n${com_tel}`,
    work && `# 业务范围\n${work}`,
    service.length && `# 办事指南\n${service.map(({ title }) => `- ${title}`).join('\n')}`,
  ]
  return {
    title: com_name,
    body: `<section class="card">${map}<h1>${escapeHtml(com_name)}</h1><p class="faint">${escapeHtml(com_addr)}</p></section><article class="card prose">${prose(text.filter(Boolean).join('\n'))}</article>`,
    css,
  }
}
