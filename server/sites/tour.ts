/*
 * Makes the pages about sights, events and offers in a city. `outing` is the way in: it tries the
 * fixed list pages, then an offer, then a single sight or event by its number, and returns
 * undefined when nothing fits. The rows of the list pages link to those single pages. `booking`
 * stands apart: it finds an event or a sight by name and builds the form for a visit.
 */
import { settings } from '../../src/app/settings.ts'
import type { AppRequest } from '../answer.ts'
import { comingDays, later } from '../days.ts'
import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import type { Place } from '../places/cities.ts'
import { mobileSite } from '../places/cities.ts'
import { dealsOf, studyTours, type Goods } from '../tour/deals.ts'
import { tipsFor, tipsOf } from '../tour/entries.ts'
import { afterSaturday, eventsOf, weekendsOf, type Event } from '../tour/events.ts'
import { sightsOf, type Sight } from '../tour/sights.ts'
import { formPage, purchase, visit } from './forms.ts'
import { card, escapeHtml, hero, link, picture, prose, titled, type Site } from './page.ts'
import { storyList } from './stories.ts'

/**
 * The text after the slash in `content` is the alternative for screen readers, which tells them
 * that the struck-out number is the original price.
 */
const css =
  '.price{display:flex;flex-wrap:wrap;gap:0 8px;align-items:baseline;color:#c24600;font-size:20px;font-weight:700}.price s{color:#7b7d88;font-size:14px;font-weight:400}.price s::before{content:""/"原价"}'
/**
 * An offer at 88 that cost 128 before shows both numbers. When `before` is 0 or missing, the
 * struck-out part is left out.
 */
const price = ({ price, before }: { price: number; before: number }) =>
  `<p class="price">￥${price}${before ? `<s>￥${before}</s>` : ''}</p>`

/** A row that leads to a page of the city's site. */
const row = (city: Place, path: string, name: string, text: string, image: string) =>
  link(mobileSite(city.citycode, path), titled(escapeHtml(name), text) + picture(image), 'row')
/**
 * Without rows there is no card, so a heading never stands alone.
 */
const section = (title: string, rows: string[]) => (rows.length ? card(title, rows.join('')) : '')

/**
 * The study tours are added for every city. `shop` and `offer` both use this list, so a link made
 * by the one is found by the other. Ids must differ between the two sources, because `offer` takes
 * the first match.
 */
const goods = (city: Place): Goods[] => [...dealsOf(city), ...studyTours]

/** The page with the offers in a city, or with those of one shop. */
const shop = (city: Place, { shop: brand = '' }: AppRequest['fields']): Site => ({
  title: brand || `${city.cityname}特惠优选`,
  css,
  body: `${hero(scene('shopping', city.citycode, true), escapeHtml(brand || '特惠优选'), '街坊们正在买的吃喝玩乐')}
<section class="card">${goods(city)
    .filter(one => !brand || one.brand === brand)
    .map(one =>
      link(
        mobileSite(city.citycode, `/youhui/detail${one.id}.htm`),
        `<span><b>${escapeHtml(one.title)}</b>${price(one)}</span>${picture(scene(one.theme, one.title))}`,
        'row',
      ),
    )
    .join('')}</section>`,
})

/**
 * For offers that have a shop. `offer` takes `TOUR_TERMS` for those without one, where people meet
 * at a place sent by message.
 */
const TERMS = `
# 怎么用
下单后收到一条带券码的短信，到店出示券码再付款。周末和节假日都能用。
# 不去了怎么办
没有用过的券不收钱，过期自动作废。热门时段请提前一天打电话留位置。`

const TOUR_TERMS = `
# 怎么参加
下单后收到一条带券码的短信，集合时出示券码再付款。每个孩子要有一位大人陪着，大人不另收费。
# 不去了怎么办
没有用过的券不收钱。请提前一天回复短信取消，把名额留给别人。`

/** The page of an offer, with its place and the form to order it. */
function offer(city: Place, id: string, fields: AppRequest['fields']): Site | undefined {
  // The id is text from the path, so "7" finds offer 7 but "07" finds nothing.
  const found = goods(city).find(one => String(one.id) === id)
  if (!found) return
  const { brand = '', shop } = found
  // When brand and shop have the same name, it is written once; otherwise the brand follows the
  // shop's name.
  const where = shop ? `到店地址：${shop.name}${brand === shop.name ? '' : brand}，${shop.address}` : '集合地点：出发前一天以短信通知'
  const head = `${hero(scene(found.theme, found.title, true), escapeHtml(found.title), city.cityname)}
<section class="card">${price(found)}<p class="faint">${where}</p></section>
<article class="card prose">${prose(shop ? TERMS : TOUR_TERMS)}</article>`
  const page = formPage(purchase(found.title, head), fields)
  // The head contains a price, so its styles must be joined with those of the form instead of
  // being replaced by them.
  return { ...page, css: css + (page.css ?? '') }
}

/**
 * `row` escapes the name but not the text, so the `<br>` here works as a line break. A free sight
 * shows no price before the way in.
 */
const sightRow = (city: Place, { page, name, address, way, price, picture }: Sight) =>
  row(city, page, name, `${price === '免费' ? '' : `${price}，`}${way}<br>${address}`, picture)

const sightList =
  (title: string, text: string) =>
  (city: Place): Site => ({
    title: city.cityname + title,
    body: `${hero(scene('park', city.citycode, true), city.cityname + title, text)}
${section(
  '去哪儿',
  sightsOf(city).map(sight => sightRow(city, sight)),
)}`,
  })

/** A link to a place on the map. */
const wayTo = (place: string) =>
  link(`${settings.mapSearch}?${new URLSearchParams({ keyword: place })}`, `${picture(icon('round-pushpin'))}怎么去`, 'way')

const lines = (text: string) =>
  text
    .split('\n')
    .map(line => `<p>${line}</p>`)
    .join('')
/**
 * An empty address is returned as it is, so the page gets no button.
 */
const entrance = (address: string, label: string) => address && link(address, label, 'button')

function sight(city: Place, id: number): Site | undefined {
  const all = sightsOf(city)
  // `found` comes out of `all`, so the comparison by identity further down leaves this sight out
  // of its own neighbours. A sight without a district gets no neighbours.
  const found = all.find(sight => sight.id === id)
  if (!found) return
  // `tickets` is shown unless the sight is free, and `note` when there is no link for booking.
  const { name, address, district, way, price, tickets, hours, kind, booking, isBought, note } = found
  const tips = tipsFor(city, name)
  return {
    title: name,
    body: `${hero(scene(kind ? 'culture' : 'park', name, true), name, address)}
<section class="card"><h2>几点开门</h2>${lines(hours)}${wayTo(name)}</section>
<section class="card"><h2>怎么进</h2><p>${way}</p>${price === '免费' ? '' : lines(tickets)}${booking ? '' : lines(note)}</section>
${entrance(booking, isBought ? '去购票' : '去预约')}
${tips.length ? storyList('游玩攻略', tips) : ''}
${section(
  '顺路还能看',
  all.filter(other => other !== found && district && other.district === district).map(sight => sightRow(city, sight)),
)}`,
  }
}

const eventRow = (city: Place, { page, title, period, price, place, picture }: Event) =>
  row(city, page, title, `${period}　${price}<br>${place}`, picture)

/** Books a visit to a sight or an event; tickets are paid at the entrance. */
export function booking(city: Place, fields: AppRequest['fields']) {
  // The name must match a title or a sight exactly. If neither matches, the form is still built,
  // as free and with the coming days.
  const { name = '参观预约' } = fields
  const event = eventsOf(city).find(({ title }) => title === name)
  const sight = sightsOf(city).find(sight => sight.name === name)
  const price = event?.price ?? sight?.price ?? '免费'
  // Without a sight this is undefined, which counts as open, so no day is dropped.
  const isClosed = (day: string) => sight?.hours.includes('周一闭馆') && day.includes('周一')
  // The choice begins tomorrow, because the hours of today may be over. An event that has no other day offers today.
  const days = event
    ? [later(new Date(), 1), new Date()].map(from => weekendsOf(event, from)).find(({ length }) => length)
    : comingDays().filter(day => !isClosed(day))
  // A show offers its own hours as the one choice of time. `days` is undefined if an event has no
  // day left, counted from tomorrow or from today.
  return formPage(visit(name, price, days, event?.isShow ? [event.hours] : undefined), fields)
}

/** The page with the events of this weekend, and later ones. */
function outings(city: Place): Site {
  const all = eventsOf(city)
  // An event that is already running also starts before this limit, so it counts for the weekend.
  // The second section takes the rest by identity, so both must come from the same `all`.
  const weekend = all.filter(({ starts }) => starts < afterSaturday(2, 0))
  const rows = (events: Event[]) => events.map(event => eventRow(city, event))
  // Without events both sections vanish, and up to 12 tips fill the page instead.
  return {
    title: `${city.cityname}热门活动`,
    body: `${hero(scene('festival', city.citycode, true), `${city.cityname}热门活动`, '这个周末值得出门的理由')}
${section('这个周末', rows(weekend))}${section('接下来', rows(all.filter(event => !weekend.includes(event))))}
${all.length ? '' : storyList('周末攻略', tipsOf(city).slice(0, 12))}`,
  }
}

function event(city: Place, id: number): Site | undefined {
  const found = eventsOf(city).find(event => event.id === id)
  if (!found) return
  const { title, period, hours, price, place, text, method, theme, booking, isBought } = found
  return {
    title,
    body: `${hero(scene(theme, title, true), title, place)}
<section class="card"><h2>${period}</h2><p><b>${hours}</b>　${place}</p><p>${text}</p>${wayTo(place)}</section>
<section class="card"><h2>${price}</h2><p>${method}</p></section>
${entrance(booking, isBought ? '去购票' : '去预约')}`,
  }
}

const lists: Record<string, (city: Place, fields: AppRequest['fields']) => Site> = {
  '/youhui/': shop,
  '/xiuxian/': outings,
  '/jingdian/': sightList('景点大全', '收好这一份，不怕没地方去'),
  '/tour/jingdian/': sightList('景点和周边', '当天来回，不用请假'),
  '/tour/lvyouditu/': sightList('旅游地图', '按地址找，顺路多逛一个'),
}

/**
 * The keys must equal the folders that the pattern in `outing` captures. A new kind of page needs
 * a change in both places.
 */
const pages: Record<string, (city: Place, id: number) => Site | undefined> = { '/tour/jingdian/': sight, '/xiuxian/': event }

/** The pages about going out, and about offers. */
export function outing(city: Place, path: string, fields: AppRequest['fields']): Site | undefined {
  // Checks own keys, so that an inherited name such as `toString` isn't taken for a page.
  if (Object.hasOwn(lists, path)) return lists[path]!(city, fields)
  const [, sold] = path.match(/^\/youhui\/detail(\d+)\.htm$/) ?? []
  if (sold) return offer(city, sold, fields)
  // `/xiuxian/42.htm` gives the folder `/xiuxian/` and the id "42", so `event` looks for 42.
  // Without a match the folder has no entry, and the result is undefined.
  const [, folder = '', id] = path.match(/^(\/tour\/jingdian\/|\/xiuxian\/)(\d+)\.htm$/) ?? []
  return pages[folder]?.(city, Number(id))
}
