import { categories } from '../content/events.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { eventsOf } from '../tour/events.ts'
import { activitiesOf } from '../tour/places.ts'
import { sightsOf, type Sight } from '../tour/sights.ts'

/** Something about going out: one sight, or all that is on of a kind. */
export interface Outing {
  kind: 'outing'
  title: string
  /** A sight, a category of events or what else people ask for. */
  name: string
  /** HTML. */
  answer: string
  link: { name: string; path: string }
}

const row = (name: string, text: string) => `<p><b>${name}</b>：${text.replaceAll('\n', '；')}</p>`

function sightOf({ citycode }: Place, { name, tickets, hours, address, way, note, booking, page }: Sight): Outing {
  return {
    kind: 'outing',
    title: `${name}的门票与开放时间`,
    name,
    answer: row('门票', `${tickets}（${way}）`) + row('开放时间', hours) + row('地址', address) + (note && `<p>${note}</p>`),
    link: booking ? { name: '马上预约', path: booking } : { name: '看看详情', path: mobileSite(citycode, page) },
  }
}

export function outingsOf(place: Place): Outing[] {
  const { citycode, cityname } = place
  const sights = sightsOf(place)
  const free = sights.filter(({ price }) => price === '免费')
  const events = eventsOf(place)
  const all = { name: '看全部活动', path: `pages/tools/hdcx/hdcx?citycode=${citycode}&cityname=${cityname}` }
  const list = (name: string, title: string, rows: string[], link = all): Outing[] =>
    rows.length ? [{ kind: 'outing', title, name, answer: rows.slice(0, 8).join(''), link }] : []
  return [
    ...sights.map(sight => sightOf(place, sight)),
    ...list(
      '免费景点',
      `${cityname}有哪些免费的景点和公园？`,
      free.map(({ name, address, hint }) => row(name, `${address}，${hint}`)),
      { name: '看全部景点', path: `pages/project/lvyouzhuanti/lvyouzhuanti?city=${citycode}` },
    ),
    ...categories.flatMap(category =>
      list(
        category,
        `${cityname}近期有哪些${category}？`,
        events
          .filter(event => event.category === category)
          .map(({ title, period, place, price }) => row(title, `${period}，${place}，${price}`)),
      ),
    ),
    ...list(
      '商场活动',
      `${cityname}的商场有什么活动？`,
      activitiesOf(place).flatMap(({ name, timeStr }) => (timeStr ? [row(String(name), String(timeStr))] : [])),
      { name: '看商场活动', path: `pages/topicality2/tour/mallactivity/index/index?city=${citycode}` },
    ),
  ]
}
