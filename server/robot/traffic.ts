import { tailsOn, theDay } from '../answers/restrictions.ts'
import { asking, travel } from '../content/assistant.ts'
import { lookupText } from '../content/lookups.ts'
import { limits, sentence, visitorsIn } from '../content/restrictions.ts'
import type { Place } from '../places/cities.ts'
import { metroLines, SOME_LINES, trainsFrom, type Line } from '../places/metroLines.ts'
import { exists } from '../places/services.ts'
import { planned } from '../sites/traffic.ts'

/** Today's rules for drivers: which cars may not drive, where and when. */
function limitsToday({ cityname, citycode }: Place) {
  const limited = limits[citycode] ?? {}
  const { tails, local, others, ended } = limited
  if (!others || ended) return `${cityname}${visitorsIn(citycode)}大型活动期间也可能临时管制。`
  return [
    ...(tails ? theDay(limited).map(({ title, xxweihao }) => `**${title}限行尾号**：${xxweihao}`) : []),
    ...(tails ? [`**周一到周五**：${tailsOn(new Date(), limited).join('，')}。${limited.letters}。`] : []),
    ...(local ? [`**本地车**：${sentence(local)}`] : []),
    `**外地车**：${visitorsIn(citycode)}`,
  ].join('\n')
}

const DIGITS = ' 一二三四五六七八九'
const inWords = (number: number) =>
  `${number > 19 ? DIGITS[Math.floor(number / 10)] : ''}${number > 9 ? '十' : ''}${DIGITS[number % 10]!.trim()}`

/** Common words in questions about trains. What is left may be a station. */
const RIDING = /地铁站?|[首末头早晚]班车?|最[后早晚]一?[班趟]车?|[我从到去往在坐回赶的]|[^\p{L}]/gu

/** The stations in a question from which the user starts. A part of the name is enough. */
function stationsIn({ cityname }: Place, lines: Line[], question: string) {
  const all = [...new Set(lines.flatMap(({ stations }) => stations))]
  const short = (name: string) => name.replace('火车', '').replace(/(?<=.{3})站$/, '')
  const said = question.replace('火车', '')
  const whole = all.filter(name => said.includes(short(name)))
  const isMeant = (name: string, other: string) => !other.includes(name) && !new RegExp(`[到去]${short(name)}`).test(said)
  if (whole.length) return whole.filter(name => whole.every(other => other === name || isMeant(name, other)))
  const parts = question.replace(cityname, ' ').replace(asking, ' ').replace(RIDING, ' ').split(' ')
  const alike = all.filter(name => parts.some(part => part.length > 1 && name.includes(part)))
  return alike.length < 4 ? alike : []
}

/** The first and last trains from a station, in both directions of a line. A ring line has no ends, so the next stations name its directions. */
const trainsAt = (station: string) => (line: Line) =>
  line.stations.flatMap((name, at, stations) => {
    if (name !== station) return []
    const [start, end] = [stations[0], stations.at(-1)]
    const ways = start === end ? [stations[at + 1], stations[at - 1]] : [end, start]
    return trainsFrom(line, at).flatMap(({ first, last }, way) =>
      first === '——' ? [] : `- ${line.name}往${ways[way]}：首班${first}，末班${last.split('，')[0]}`,
    )
  })

/** The first and last trains of the stations or lines in a question, or else of all lines. */
function trains(place: Place, question: string) {
  const running = metroLines(place).filter(({ onward }) => onward[0])
  const stations = stationsIn(place, running, question)
  if (stations.length)
    return `${stations.map(name => `**从${name}上车**\n${running.flatMap(trainsAt(name)).join('\n')}`).join('\n')}\n${SOME_LINES}进站之前，再看看站里的时刻表。`
  const named = running.filter(({ name }, _, all) => {
    if (all.length === 1 && !/\S号线/.test(question)) return true
    const number = parseInt(name)
    return number ? new RegExp(`(?<![\\d${DIGITS.trim()}十])(${number}|${inWords(number)})号线`).test(question) : question.includes(name)
  })
  const from = (station: string, [first, last]: string[]) => `- 从${station}开：首班${first}，末班${last!.split('，')[0]}`
  if (named.length)
    return `${named
      .map(({ name, onward, backward, stations }) => `**${name}**\n${from(stations[0]!, onward)}\n${from(stations.at(-1)!, backward)}`)
      .join('\n')}\n${SOME_LINES}中间的车站要晚一些，进站之前看看站里的时刻表。`
  const hours = (train: number) => running.flatMap(({ onward, backward }) => [onward[train]!, backward[train]!.split('，')[0]!]).toSorted()
  const last = hours(1)
  return `早上${hours(0)[0]}起有车。末班车${last[0]}到${last.at(-1)}从起点站开出，各条线不同，中间的车站要晚一些。
${SOME_LINES}要换乘的，先看第二条线的末班车。点下面的按钮，可以一站一站地查。`
}

/** The lines of the stations that a question names, for users who ask how to get there. */
function linesAt(place: Place, question: string) {
  const running = metroLines(place).filter(({ onward }) => onward[0])
  const named = [...new Set(running.flatMap(({ stations }) => stations))].filter(name => name.length > 2 && question.includes(name))
  const lines = (station: string) => running.flatMap(({ name, stations }) => (stations.includes(station) ? [name] : [])).join('、')
  return named.map(station => `**${station}站**：${lines(station)}。\n`).join('')
}

const ended = () => travel.today

/** What users want to know now about a service, by its name. */
export const trafficNow: Record<string, (place: Place, question: string) => string> = {
  出行政策: ended,
  核酸检测: ended,
  健康码: ended,
  限行查询: limitsToday,
  限行规定: limitsToday,
  地铁线路: trains,
  地铁公交: (place, question) => linesAt(place, question) + lookupText('地铁公交'),
  公交到站: (place, question) =>
    `${question.includes('地铁') && !exists('地铁', place) ? `${place.cityname}还没有地铁。` : ''}${lookupText('公交到站')}`,
  地铁规划: place => planned('metro', place),
  高铁规划: place => planned('rail', place),
}
