import type { Place } from '../answers/cities.ts'
import { mobileSite } from '../answers/cities.ts'
import { ENTRIES, sightsOf, type Sight } from '../content/tourism.ts'
import { scene } from '../drawing/pictures.ts'
import { dealsOf, studyToursOf } from '../tour/entries.ts'
import { escapeHtml, hero, link, picture, prose, type Site } from './page.ts'
import { articlesIn, storyList } from './stories.ts'

const css = '.price{color:#c24600;font-size:20px;font-weight:700}.price s{margin-left:8px;color:#7b7d88;font-size:14px;font-weight:400}'
const price = ({ price, before }: { price: number; before: number }) =>
  `<p class="price">￥${price}${before ? `<s>￥${before}</s>` : ''}</p>`

const goods = (city: Place) => [...dealsOf(city), ...studyToursOf()]

const shop = (city: Place): Site => ({
  title: `${city.cityname}特惠优选`,
  css,
  body: `${hero(scene('shopping', city.citycode, true), '特惠优选', '街坊们正在买的吃喝玩乐')}
<section class="card">${goods(city)
    .map(one =>
      link(
        mobileSite(city.citycode, `/youhui/detail${one.id}.htm`),
        `<span><b>${escapeHtml(one.title)}</b>${price(one)}</span>${picture(scene(one.theme, one.title))}`,
        'row',
      ),
    )
    .join('')}</section>`,
})

const TERMS = `
# 怎么用
付款后收到一条带券码的短信，到店给店员看就行。周末和节假日都能用。
# 什么时候能退
- 没有使用的券随时可以退，钱原路退回；
- 过期没有使用的，第二天自动退款。
# 出发之前
热门时段请提前一天打电话给店里留位置。`

function offer(city: Place, id: string): Site | undefined {
  const found = goods(city).find(one => String(one.id) === id)
  if (!found) return
  return {
    title: found.title,
    css,
    body: `${hero(scene(found.theme, found.title, true), escapeHtml(found.title), `${city.cityname}通用`)}
<section class="card">${price(found)}<p class="faint">已有${found.id * 3 - 700}人购买，随时可退</p></section>
<article class="card prose">${prose(TERMS)}</article>`,
  }
}

const row = (city: Place, { name, address, kind }: Sight, at: number) =>
  link(
    mobileSite(city.citycode, `/tour/jingdian/${at + 1}.htm`),
    `<span><b>${name}</b><br><small class="faint">${address}</small></span>${picture(scene(kind ? 'culture' : 'park', name))}`,
    'row',
  )

const sightList =
  (title: string, text: string) =>
  (city: Place): Site => ({
    title: city.cityname + title,
    body: `${hero(scene('park', city.citycode, true), city.cityname + title, text)}
<section class="card">${sightsOf(city.citycode)
      .map((sight, at) => row(city, sight, at))
      .join('')}</section>`,
  })

function sight(city: Place, position: number): Site | undefined {
  const found = sightsOf(city.citycode)[position - 1]
  if (!found) return
  const { name, address, entry, price, kind } = found
  return {
    title: name,
    body: `${hero(scene(kind ? 'culture' : 'park', name, true), name, address)}
<section class="card"><h2>怎么进</h2><p>${ENTRIES[entry]}${price ? `，票价${price}元，学生和老人半价` : ''}</p></section>
${storyList('顺路还能看', articlesIn(city, '休闲活动').slice(position, position + 5))}`,
  }
}

const outings = (city: Place): Site => ({
  title: `${city.cityname}热门活动`,
  body: `${hero(scene('festival', city.citycode, true), `${city.cityname}热门活动`, '这个周末值得出门的理由')}${storyList('正在发生', articlesIn(city, '休闲活动').slice(0, 16))}`,
})

const lists: Record<string, (city: Place) => Site> = {
  '/youhui/': shop,
  '/xiuxian/': outings,
  '/jingdian/': sightList('景点大全', '收好这一份，不怕没地方去'),
  '/tour/jingdian/': sightList('景点和周边', '当天来回，不用请假'),
  '/tour/lvyouditu/': sightList('旅游地图', '按地址找，顺路多逛一个'),
}

/** The pages about going out, and what is sold there. */
export function outing(city: Place, path: string): Site | undefined {
  if (Object.hasOwn(lists, path)) return lists[path]!(city)
  const [, id] = path.match(/^\/youhui\/detail(\d+)\.htm$/) ?? []
  const [, position] = path.match(/^\/tour\/jingdian\/(\d+)\.htm$/) ?? []
  return id ? offer(city, id) : position ? sight(city, Number(position)) : undefined
}
