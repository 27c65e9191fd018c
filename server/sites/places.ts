import { settings } from '../../src/app/settings.ts'
import { escapeHtml, picture, prose, type Site } from './page.ts'

/** What a map on the web finds for some words. */
export const placeSearch = (keyword = ''): Site => ({
  title: keyword || '地图搜索',
  body: `<section class="card">${picture(`${settings.mapPictures}?center=${encodeURIComponent(keyword)}`, 'map')}<h1>${escapeHtml(keyword)}</h1><p class="faint">地图上已为你标出位置</p></section>
<article class="card prose">${prose('# 怎么去\n- 地铁和公交：出站后按路口的指示牌走；\n- 开车：周末车位紧张，建议早到或停在附近的公共停车场。')}</article>`,
  css: '.map{width:100%;border-radius:12px;margin-bottom:12px}',
})
