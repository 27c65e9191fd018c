import { asking } from '../content/assistant.ts'
import { categories } from '../content/events.ts'
import { later } from '../days.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { belongsTo, eventsOf, weekendsOf, type Event } from '../tour/events.ts'
import { activitiesOf } from '../tour/malls.ts'
import { sightsOf, type Sight } from '../tour/sights.ts'
import { spotsOf } from '../tour/spots.ts'

/** An answer about going out: one sight, or a list such as all free sights. */
export interface Outing {
  kind: 'outing'
  title: string
  /** The name of the sight or of the list. */
  name: string
  /** HTML. */
  answer: string
  link: { name: string; path: string }
  /** The page with all details. */
  page: string
}

/** When and where an event is, and what it costs. */
const factsOf = ({ period, hours, place, price }: Event) => `${period} ${hours}，${place}，${price}`
const row = (name: string, text: string) => `<p><b>${name}</b>：${text.replaceAll('\n', '；')}</p>`

function sightOf({ citycode }: Place, { name, tickets, hours, address, way, note, booking, page }: Sight): Outing {
  return {
    kind: 'outing',
    title: `${name}的门票与开放时间`,
    name,
    answer:
      row('门票', `${tickets}（${way}）`) + row('开放时间', hours) + row('地址', address) + (note && !booking ? `<p>${note}</p>` : ''),
    link: booking ? { name: '马上预约', path: booking } : { name: '看看详情', path: mobileSite(citycode, page) },
    page: mobileSite(citycode, page),
  }
}

/**
 * Whether a question names a sight and says little else. "大慈恩寺（大雁塔）" has two names, users write 浙江博物馆 for 浙江省博物馆, and "西湖区"
 * is a district.
 */
export function isAboutSight(question: string, { cityname }: Place, name: string) {
  const names = name
    .split(/[（）]/)
    .filter(Boolean)
    .join('|')
    .replaceAll('省', '省?')
  const said = question.match(new RegExp(`(?:${names})(?![区路街站])`))?.[0]
  return (
    said !== undefined &&
    question
      .replace(said, '')
      .replace(cityname, '')
      .replace(asking, '')
      .replace(/[^\p{L}]/gu, '').length < 5
  )
}

export function outingsOf(place: Place): Outing[] {
  const { citycode, cityname } = place
  const sights = sightsOf(place)
  const free = sights.filter(({ price }) => price === '免费')
  const events = eventsOf(place)
  const all = { name: '看全部活动', path: `pages/tools/hdcx/hdcx?citycode=${citycode}&cityname=${cityname}` }
  const list = (name: string, title: string, rows: string[], link = all): Outing[] =>
    rows.length ? [{ kind: 'outing', title, name, answer: rows.slice(0, 8).join(''), link, page: link.path }] : []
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
        `${cityname}近期有哪些${category}活动？`,
        events.filter(event => belongsTo(event, category)).map(event => row(event.title, factsOf(event))),
      ),
    ),
    ...list(
      '室内乐园',
      `${cityname}有哪些室内乐园？`,
      spotsOf(place).flatMap(({ kind, name, address, hours, intro }) =>
        kind === '室内乐园' ? [row(name, `${address}，${hours}，${intro}`)] : [],
      ),
      { name: '看全部乐园', path: `pages/topicality2/tour/playleisure/indexSon/indexSon?type=qinziPark&city=${citycode}` },
    ),
    ...list(
      '商场活动',
      `${cityname}的商场有什么活动？`,
      activitiesOf(place).flatMap(({ name, timeStr }) => (timeStr ? [row(String(name), String(timeStr))] : [])),
      { name: '看商场活动', path: `pages/topicality2/tour/mallactivity/index/index?city=${citycode}` },
    ),
  ]
}

const forChildren = /孩|娃|宝宝|小朋友|孙子|孙女/

/** Words in a question, and the words that a sight or an event must have to fit them. */
const WISHES: [asked: RegExp, met: RegExp][] = [
  [forChildren, /亲子/],
  [/室内|下雨|下雪/, /馆|厅|剧场|中心/],
  [/免费|花钱|要钱/, /免费/],
  [/晚|夜/, /—(19|2\d):|全天/],
  [/今[天晚]/, /今天/],
  [/明[天晚]/, /明天/],
]

/** Sorts the things by how many wishes in the question they fit, and leaves out those that fit none, if others do. */
function asAsked<T>(things: T[], question: string, tell: (thing: T) => string[]) {
  const wishes = WISHES.flatMap(([asked, met]) => (asked.test(question) ? [met] : []))
  const fit = (thing: T) => wishes.filter(met => met.test(tell(thing).join())).length
  const sorted = things.toSorted((a, b) => fit(b) - fit(a))
  return sorted.filter(thing => fit(thing) || !fit(sorted[0]!))
}

const listed = (events: Event[], question: string) =>
  asAsked(events, question, ({ place, price, hours, tags, starts, ends = Infinity }) => [
    place,
    price,
    hours,
    ...tags,
    starts < later(new Date(), 1) ? '今天' : '',
    starts < later(new Date(), 2) && ends > later(new Date(), 1) ? '明天' : '',
  ])
    .slice(0, 4)
    .map(event => `- **${event.title}**：${factsOf(event)}`)
    .join('\n')

/** What malls offer to children. "毛孩子" are pets. Who asks for Sunday doesn't need what is only on Saturdays. */
function activitiesForChildren(place: Place, question: string) {
  const isForSunday = later(new Date(), /明[天晚]/.test(question) ? 1 : 0).getDay() === 0
  return activitiesOf(place)
    .filter(({ name, heighlight }) => /亲子|绘本|(?<!毛)孩子/.test(`${name}${heighlight}`))
    .filter(({ timeStr }) => !isForSunday || !String(timeStr).startsWith('周六 '))
    .map(({ name, timeStr, heighlight }) => `\n- **${name}**：${timeStr}，${heighlight}`)
    .join('')
}

const namesOf = (sights: Sight[]) =>
  sights
    .slice(0, 5)
    .map(({ name }) => name)
    .join('、')

/** What to do in a city now, by the name of the service that shows more. The text is empty if nothing is known. */
export const outingsNow: Record<string, (place: Place, question: string) => string> = {
  周末去哪儿: (place, question) => {
    const [next] = weekendsOf({ starts: new Date(), ends: undefined })
    const free = sightsOf(place).filter(({ price }) => price === '免费')
    const events = listed(
      eventsOf(place).filter(event => weekendsOf(event)[0] === next),
      question,
    )
    const sights = asAsked(free, question, ({ name, hours }) => [name, hours])
    const activities = forChildren.test(question) ? activitiesForChildren(place, question) : ''
    return (events && `这个周末有：\n${events}${activities}\n`) + (free.length ? `不想花钱的，去${namesOf(sights)}走走。` : '')
  },
  近期活动: (place, question) =>
    listed(
      eventsOf(place).toSorted((a, b) => +a.starts - +b.starts),
      question,
    ),
  景点预约: place => {
    const sights = sightsOf(place)
    const booked = namesOf(sights.filter(({ isBooked }) => isBooked))
    const bought = namesOf(sights.filter(({ isBooked, isBought }) => isBought && !isBooked))
    const open = namesOf(sights.filter(({ isBooked, isBought }) => !isBooked && !isBought))
    return [
      booked && `**要提前约的**：${booked}等，多数提前一到七天放票，带身份证入场。`,
      bought && `**先在网上买票的**：${bought}等，买了票就不用再约。`,
      open && `**直接去的**：${open}等。`,
    ]
      .filter(Boolean)
      .join('\n')
  },
}
