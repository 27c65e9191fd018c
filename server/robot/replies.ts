import type { QuestionRef, RobotAnswer, RobotArticle, RobotReply, TravelAnswer } from '../../src/api/robot.ts'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { content, textOf } from '../articles/record.ts'
import type { Article } from '../articles/shelf.ts'
import { pictured, stepsIn } from '../articles/steps.ts'
import { localise, places, type Place } from '../answers/cities.ts'
import { examples, talk, travel, weatherWords, wishes } from '../content/assistant.ts'
import { servicesIn } from '../answers/services.ts'
import { weatherIn } from '../answers/weather.ts'
import { lookup } from '../sites/city.ts'
import { cityMeant, find, nearest } from './find.ts'
import { forAllCases, knowledgeOf, type Entry, type Guide, type Written } from './knowledge.ts'
import { official } from './words.ts'

const answer = (title: string, fields: Partial<RobotAnswer> & { answer: string }): RobotAnswer => ({
  id: [...title].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 1_000_000, 7),
  title,
  supplement: null,
  problem_cj: null,
  problem_tj: null,
  staff_status: '0',
  tuwen: null,
  ...fields,
})

/** The work guide of a case. */
const pageOf = ({ id, draft, place }: Article) => `pages/work-strategy/index/index?name=${draft.column}&id=${id}&citycode=${place.citycode}`

/** The service in which one can do what a guide explains; that is not the guide again. */
function serviceFor(place: Place, guide: string) {
  const matter = official(guide.replace('办理', ''), place.cityname).slice(0, 3)
  return servicesIn(place).find(
    ({ title = '', path }) => !path.includes('work-strategy') && official(title, place.cityname).includes(matter),
  )
}

/** Numbered lines as pictures, one for each step. */
function stepsOf({ draft, fill }: Article) {
  const steps = stepsIn(fill(draft.text))
  return steps.length ? { content: pictured(steps, draft) } : null
}

/** What an article says, as an answer: first what matters. */
export function saying(article: Article) {
  const lead = article.fill(article.draft.lead)
  return `${lead && `<p><b>${lead}</b></p>`}${textOf(article).content}`
}

export function articleRef(article: Article): RobotArticle {
  const { id, place, sections, title, draft, fill } = article
  return {
    id,
    citycode: place.citycode,
    type: sections[0]!.pagetype,
    title,
    guide: fill(draft.lead),
    publictime: content(article).publictime,
  }
}

/** Others of the same kind and of the same guide or channel. */
function neighbours(place: Place, { kind, article }: Written) {
  const shelf = ({ sections, draft }: Article) => draft.column ?? sections[0]!.name
  return knowledgeOf(place)
    .entries.flatMap(({ entry }) =>
      entry.kind === kind && entry.article !== article && shelf(entry.article) === shelf(article) ? [entry.title] : [],
    )
    .slice(0, 4)
}

/** Of what holds for all cases of a guide, the lines that somebody asks for: "费用：120元。" */
export function factsAsked({ cases }: Guide, question: string) {
  const wanted = wishes.flatMap(([asked, wanted]) => (asked.test(question) ? [wanted] : []))
  return [...forAllCases(cases[0]!.article).matchAll(/^\*\*(.+)\*\*(：.+)$/gm)]
    .filter(([, name]) => wanted.some(wanted => wanted.test(name!)))
    .map(([, name, text]) => `<p><b>${name}</b>${text}</p>`)
    .join('')
}

/** What the page of a service tells, or at least what it is for. */
export const leading = (place: Place, { stitle, description, path }: ServiceEntry) =>
  (path.startsWith('http') && lookup(place, stitle!, new URL(path).pathname)) || `<p>${description}，点下面的按钮就能进入。</p>`

function replyOf(place: Place, entry: Entry, question: string): RobotReply {
  const { title } = entry
  if (entry.kind === 'guide') {
    const cases = entry.cases.map(({ title }) => title)
    return {
      pro_info: answer(title, {
        answer: `${factsAsked(entry, question)}<p>${entry.cases[0]!.article.draft.column}分几种情况，您是哪一种？</p>`,
        problem_tj: cases,
        staff_status: '1',
      }),
    }
  }
  if (entry.kind === 'service')
    return {
      pro_info: answer(title, { answer: leading(place, entry.service), supplement: [{ name: '马上办理', path: entry.service.path }] }),
    }
  const { article } = entry
  if (entry.kind === 'news') return { art_info: articleRef(article) }
  const others = neighbours(place, entry)
  const problem_cj = others.length ? others : null
  if (entry.kind === 'question') return { pro_info: answer(title, { answer: saying(article), problem_cj }) }
  const service = serviceFor(place, article.draft.column!)
  const supplement = [{ name: '完整指南', path: pageOf(article) }, ...(service ? [{ name: '马上办理', path: service.path }] : [])]
  return { pro_info: answer(title, { answer: saying(article), supplement, problem_cj, tuwen: stepsOf(article) }) }
}

export const refOf = (entry: Entry, index: number): QuestionRef =>
  entry.kind === 'news'
    ? { id: entry.article.id, title: entry.title, type: entry.article.sections[0]!.pagetype }
    : { id: index + 1, title: entry.title }

// ---- what is no matter of guides and articles ----

const codeOf = (name: string) => places.find(({ cityname }) => cityname === name)?.citycode ?? ''

/** Rules between two cities. Those of 广州 differ at some places. */
function rulesBetween(from: string, to: string) {
  const write = (text: string) => text.replaceAll('{from}', from).replaceAll('{to}', to)
  const paragraph = (text: string) => `<p>${write(text)}</p>`
  const gov = [
    ...travel.risks.map(text => ({ title: '', class: '', content: paragraph(text) })),
    { title: '到达以后', class: 'other-btn1', content: paragraph('有疑问随时拨打12345，由当地社区回复。') },
  ]
  const geli_data: TravelAnswer = {
    leavecity: [{ leavecity: from, cityname: to, gov, cremark: travel.onArrival, dengji: paragraph(travel.registering) }],
    chu_leave: { daoyu: write(travel.leaving), yaodian: [] },
    chufa_citycode: codeOf(from),
    arrive_citycode: codeOf(to),
  }
  const geli_special =
    to === '广州'
      ? travel.places.map(([area, addr, rule]) => ({
          area: area!,
          addr: addr!,
          remark: ['提前准备好证件', '', '听从现场工作人员安排'],
          zhengce: `<p>${rule}</p>`,
        }))
      : null
  return { geli_data, geli_special }
}

const travelTitle = (from: string, to: string) => `从${from}到${to}的出行政策`

/** From where to where somebody asks about the rules, in the app's own words or in everyday ones. */
function journeyIn(question: string, here: string) {
  const [, leaving, arriving] = question.match(/^从(.+?)到(.+?)的?出行政策/) ?? []
  if (leaving && arriving) return { from: leaving, to: arriving }
  if (!/出行政策|报备|隔离|核酸|健康码/.test(question)) return
  const after = (words: string) => places.find(({ cityname }) => new RegExp(`[${words}]${cityname}`).test(question))?.cityname
  const from = after('从') ?? here
  const to = after('去到回')
  if (to && to !== from) return { from, to }
}

function travelReply({ cityname }: Place, question: string, suggested: boolean): RobotReply | undefined {
  if (question === '出行政策')
    return {
      pro_list: places
        .filter(place => place.cityname !== cityname)
        .slice(0, 11)
        .map(({ cityname: to }, id) => ({ id: id + 1, title: travelTitle(cityname, to) })),
    }
  const journey = journeyIn(question, cityname)
  if (journey) {
    const { from, to } = journey
    const rules = rulesBetween(from, to)
    if (!suggested) return rules
    const { chu_leave, leavecity } = rules.geli_data
    return {
      pro_info: answer(travelTitle(from, to), {
        answer: `<p>${chu_leave.daoyu}</p>${leavecity[0]!.gov!.map(({ content }) => content).join('')}${leavecity[0]!.dengji}`,
      }),
    }
  }
}

/** Whether one needs a test to go out, for whoever names no journey. */
function rulesOnTheWay({ cityname }: Place): RobotReply {
  const near = places.find(place => place.cityname !== cityname && place.citycode === (cityname === '广州' ? 'sz' : 'gz'))!
  return {
    pro_info: answer('出门还要做核酸、隔离吗？', {
      answer: '<p>多数城市已经不再查验核酸证明，也不需要隔离。从中、高风险地区出发的，出门前看一眼目的地的规定。</p>',
    }),
    is_geli: 1,
    ...rulesBetween(cityname, near.cityname),
  }
}

const menuLink = (question: string) => `<a href="weixin://bizmsgmenu?msgmenucontent=${question}&amp;msgmenuid=1">${question}</a>`

/** The day that somebody asks about, and how many days it is until then. */
function dayIn(question: string): [name: string, ahead: number] {
  if (question.includes('后天')) return ['后天', 2]
  if (/明[天早晚]/.test(question)) return ['明天', 1]
  const weekday = question
    .match(/(?:周|星期|礼拜)([日一二三四五六天末])/)?.[1]
    ?.replace('天', '日')
    .replace('末', '六')
  return weekday ? [`周${weekday}`, ('日一二三四五六'.indexOf(weekday) - new Date().getDay() + 7) % 7] : ['今天', 0]
}

/** What is no matter of guides and articles: the weather, and a friendly word. */
function smallTalk(place: Place, question: string): RobotAnswer | undefined {
  if (weatherWords.test(question)) {
    const [day, ahead] = dayIn(question)
    const { sky, advice } = weatherIn(place, ahead)
    return answer(`${place.cityname}${day}天气怎么样？`, {
      answer: `<p><b>${day}${sky}。</b></p><p>${advice}</p>`,
      supplement: [{ name: '看未来几天', path: 'pages/tools/weather/index/index' }],
    })
  }
  const word = talk.find(({ words }) => words.test(question))
  if (word)
    return answer(word.title, {
      answer: `<p>${localise(word.answer, place)}</p><p>试试问我：${examples.map(menuLink).join('、')}</p>`,
    })
}

/** Whoever goes on asking about another city has to name it. */
const namedFrom =
  (here: Place, { cityname }: Place) =>
  (title: string) =>
    cityname === here.cityname || title.includes(cityname) ? title : cityname + title

function elsewhere(named: (title: string) => string, reply: RobotReply): RobotReply {
  const { pro_info, ...lists } = reply
  if (pro_info) {
    const { title, problem_tj, problem_cj } = pro_info
    return {
      pro_info: {
        ...pro_info,
        title: named(title),
        problem_tj: problem_tj?.map(named) ?? null,
        problem_cj: problem_cj?.map(named) ?? null,
      },
    }
  }
  return Object.fromEntries(
    Object.entries(lists).map(([part, list]) => [
      part,
      Array.isArray(list) ? list.map((entry: QuestionRef) => ({ ...entry, title: named(entry.title) })) : list,
    ]),
  )
}

/** What a question means: a friendly word or the weather, else entries. An article about the weather is found by its whole title. */
export function understand(place: Place, question: string) {
  const entries = find(place, question)
  return { entries, talk: entries[0]?.title === question ? undefined : smallTalk(place, question) }
}

function answered(place: Place, question: string, suggested: boolean): RobotReply | undefined {
  const { entries, talk } = understand(place, question)
  const [best] = entries
  if (talk) return { pro_info: talk }
  if (!best) return
  if (suggested || entries.length === 1) return replyOf(place, best, question)
  const list = entries.slice(0, 11).map(refOf)
  const articles = list.filter(({ type }) => type).length
  return { [articles === list.length ? 'art_list' : articles ? 'mix_list' : 'pro_list']: list }
}

/** What the assistant answers; nothing when it doesn't know. A question that it suggested itself gets an answer or an article. */
export function reply(here: Place, question: string, suggested = false): RobotReply | undefined {
  const special = travelReply(here, question, suggested) ?? (/^[^哪]*[要用].{0,2}核酸/.test(question) ? rulesOnTheWay(here) : undefined)
  if (special) return special
  const place = cityMeant(here, question)
  const own = answered(place, question, suggested)
  return !own || place === here ? own : elsewhere(namedFrom(here, place), own)
}

/** Entries of a city as links that ask for them. */
export const choices = (here: Place, place: Place, entries: Entry[]) =>
  entries.map(({ title }) => `<p>${menuLink(namedFrom(here, place)(title))}</p>`).join('')

/** What is said where nothing is known: what comes closest can be tapped. */
export function apology(here: Place, question: string) {
  const place = cityMeant(here, question)
  const close = nearest(place, question)
  if (close.length) return `<p>这个问题我还没有学会。意思最近的是：</p>${choices(here, place, close)}`
  return `抱歉，没有找到和“${question.replace(/[<>&]/g, '')}”有关的内容。\r\n\r\n换个说法再试试，比如“居住证”。`
}
