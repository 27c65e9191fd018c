/*
 * Answers requests for work guides: the cities that have them, the guides of a category, and the
 * cases of a guide with all their details. When the module loads, the texts in
 * `content/workGuides.ts` are parsed once into `written`, by guide and case. `stepsOf` then finds
 * the cases of a guide in a city, and `blockOf` joins each article with those notes, the city's
 * offices, questions and news. `caseWith` goes the other way, from an id to its case, and must
 * follow the ids that `stepsOf` gives.
 */
import type { Material, Question, StepBlock, WorkGuideItem } from '../../src/api/workGuides.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { ok, type Answers } from '../answer.ts'
import { parts, type Draft } from '../articles/drafts.ts'
import { toHtml } from '../articles/markup.ts'
import { GUIDES } from '../articles/plan.ts'
import { row, textOf } from '../articles/record.ts'
import { articleOf, shelfOf, type Article } from '../articles/shelf.ts'
import { pictured, stepsIn } from '../articles/steps.ts'
import { NOT_YET } from '../content/catalogue.ts'
import { workGuides as texts } from '../content/workGuides.ts'
import { places, placeOf, type Place } from '../places/cities.ts'
import { officesOf } from '../places/offices.ts'
import { casesOf } from './articles.ts'

/** The details of a guide or of one of its cases, see `content/workGuides.ts`. */
interface Notes {
  materials: Material[]
  /** Ways to apply, with their steps. */
  ways: { name: string; steps: string }[]
  questions: Question[]
}

/**
 * Targets that start with a slash belong to our own site and get its domain; others stay as they
 * are.
 */
const follow = (target: string) => ({ url: target.startsWith('/') ? `https://www.${SITE_DOMAIN}${target}` : target, id: 0, type: '' })
const html = (text: string) => toHtml(text, text.slice(0, 12), follow).content

function notesIn(text: string): Notes {
  const notes: Notes = { materials: [], ways: [], questions: [] }
  for (const line of text.split('\n').filter(Boolean)) {
    // A line without a mark doesn't match, so `mark` is undefined and the last two branches decide
    // what the line is.
    const [, mark, rest = ''] = line.match(/^(- |\? |\d+\. )(.*)$/) ?? []
    // An unmarked line continues the answer of the last question, or names a new way if there is
    // no question yet. So the ways must stand before the questions, and the name of a way before
    // its numbered steps.
    const asked = notes.questions.at(-1)
    if (mark === '- ') {
      // The line `- 照片 | 两张 | 首次,补办` gives a title, a description and two situations. Without the
      // third part `manualAddTap` stays undefined, which `materialOf` reads as needed in all
      // situations.
      const [title = '', about = '', situations] = rest.split(' | ')
      notes.materials.push({ title, valueHtml: html(about), manualAddTap: situations?.split(',') })
    } else if (mark === '? ') notes.questions.push({ title: rest, valueHtml: '' })
    else if (mark) notes.ways.at(-1)!.steps += `${line}\n`
    else if (asked) asked.valueHtml += html(line)
    else notes.ways.push({ name: line, steps: '' })
  }
  return notes
}

const written = new Map(
  parts(texts, '##').map(([guide, text]) => {
    // The lookahead splits before each `# ` heading and leaves it in the text, where `parts` needs
    // it to find the name of the case. What stands before the first heading holds for all cases.
    const [forAll = '', ...cases] = text.split(/\n(?=# )/)
    return [
      guide,
      {
        forAll: notesIn(forAll),
        cases: new Map(cases.flatMap(text => parts(text, '#').map(([name, rest]) => [name, notesIn(rest)] as const))),
      },
    ] as const
  }),
)

/** Guides that also show their steps as pictures. */
const WITH_PICTURES = ['居住证', '结婚登记', '公积金提取']
/** Cases that are in the list already, but have no content yet. */
const COMING: Record<string, string> = { 台湾通行证: '遗失补发' }

const EMPTY: StepBlock = { term: '', flow: '', tuwen: '', address: '', cost: '', problem: '', news: '', material: '', robot: '' }

/** The process: the steps of the case with pictures, or if it has none, the ways to apply. */
function flowOf(draft: Draft, steps: string[], { ways }: Notes): Pick<StepBlock, 'flow' | 'tuwen'> {
  // Type 1 has one content, type 2 a list of named ones. The steps are numbered again from 1, so
  // that `html` gets them as a list.
  if (steps.length)
    return {
      flow: { type: 1, content: { valueHtml: html(steps.map((step, at) => `${at + 1}. ${step}`).join('\n')) } },
      tuwen: { content: pictured(steps, draft) },
    }
  if (!ways.length) return { flow: '', tuwen: '' }
  const content = ways.map(({ name, steps }) => ({ name, valueHtml: html(steps) as string | ReturnType<typeof pictured> }))
  if (!WITH_PICTURES.includes(draft.column!)) return { flow: { type: 2, content }, tuwen: '' }
  // Only the first way is drawn. The same pictures go into the list as 看图办 and into `tuwen`.
  const pictures = pictured(stepsIn(ways[0]!.steps), draft)
  return { flow: { type: 2, content: [...content, { name: '看图办', valueHtml: pictures }] }, tuwen: { content: pictures } }
}

/** Time and cost from the text of the guide. If there are several lines, each has its name. */
function costOf(forAll: string): StepBlock['cost'] {
  // Finds lines such as `**费用**：免费`, but leaves out those about places, downloads and phone
  // numbers. A single line keeps its name within the text; with several, the name becomes a field
  // of its own.
  const lines = [...forAll.matchAll(/^\*\*(.+?)\*\*：(.+)$/gm)].filter(([, name]) => !/在哪里|下载|电话/.test(name!))
  if (!lines.length) return ''
  if (lines.length === 1) return { type: 1, content: { valueHtml: html(lines[0]![0]) } }
  return { type: 2, content: lines.map(([, name, text]) => ({ name: name!, valueHtml: html(text!) })) }
}

function materialOf(own: Notes | undefined, forAll: Notes): StepBlock['material'] {
  const content = [...(own?.materials ?? []), ...forAll.materials]
  if (!content.length) return ''
  // The set keeps each situation once, in the order of first use, with the materials of the case
  // before those for all cases.
  const situations = [...new Set(content.flatMap(({ manualAddTap = [] }) => manualAddTap))]
  if (!situations.length) return { tags: null, content }
  // A document that names no situation is needed in all of them.
  return {
    tags: situations.map(name => ({ name })),
    content: content.map(material => ({ ...material, manualAddTap: material.manualAddTap ?? situations })),
  }
}

function blockOf(article: Article): StepBlock {
  const { draft, place, fill } = article
  const guide = draft.column!
  // Each guide with cases needs a `##` part of exactly this name in the content, or the lookups
  // below fail.
  const notes = written.get(guide)!
  // Conditions and steps stand before this heading, time and cost after it. Without the heading,
  // `forAll` is empty and the block has no cost.
  const [text = '', forAll = ''] = fill(draft.text).split('\n## 办理信息\n')
  const steps = stepsIn(text)
  // The numbered steps are removed here, because `flowOf` shows them.
  const condition = text.replace(/^\d+\. .+\n?/gm, '')
  const { articles } = shelfOf(place)
  const asked = articles.filter(({ site, title }) => site === 'wenda' && title.includes(guide))
  // News are articles with a text that are neither questions nor guides. A tag may be part of the
  // guide's name or contain it, so both 居住 and 居住证办理 fit 居住证.
  const speaks = ({ site, sections, draft }: Article) =>
    site !== 'wenda' && sections[0]!.id !== GUIDES && draft.text && draft.tags.some(tag => guide.includes(tag) || tag.includes(guide))
  const news = articles.filter(speaks)
  const offices = officesOf(place, draft.source)
  const questions = [
    ...notes.forAll.questions,
    ...asked.map((article): Question => ({ title: article.title, valueHtml: textOf(article).content })),
  ]
  return {
    term: { type: 1, content: { valueHtml: html(`**${fill(draft.lead)}**\n${condition}`) } },
    ...flowOf(draft, steps, notes.forAll),
    address: offices.length ? { art_data: offices } : '',
    cost: costOf(forAll),
    problem: questions.length ? { content: questions } : '',
    news: news.length ? { art_data: news.slice(0, 6).map(row) } : '',
    material: materialOf(notes.cases.get(draft.case!), notes.forAll),
    robot: questions.length ? { content: `${guide}还有哪里不明白？告诉我您的情况，我来找答案。` } : '',
  }
}

/** The cases of a guide in a city. */
export function stepsOf(place: Place, name: string): WorkGuideItem[] {
  if (NOT_YET[name]?.includes(place.citycode)) return []
  const cases = casesOf(place, name).filter(({ draft }) => draft.column === name)
  const pid = cases[0]?.sections.at(-1)!.id ?? 0
  const steps = cases.map((article): WorkGuideItem => ({
    id: article.id,
    pid,
    name: article.fill(article.draft.case!).replace(/公积金$/, ''),
    block: blockOf(article),
  }))
  // A coming case has no article, so its id is that of the first case times 10, and `caseWith`
  // divides by 10 to find the guide again. It is added only if the city has other cases of the
  // guide.
  return COMING[name] && steps.length ? [...steps, { id: cases[0]!.id * 10, pid, name: COMING[name], block: EMPTY }] : steps
}

/** Finds a case by its id, also one that has no content yet. */
export function caseWith(id: string | number) {
  // The exact id goes first. If only id / 10 finds an article, as 1230 finds 123, the request
  // means the coming case, which is returned without an article.
  const article = articleOf(Number(id)) ?? articleOf(Number(id) / 10)
  const guide = article?.draft.case && article.draft.column
  if (!guide) return
  const name = article.id === Number(id) ? article.fill(article.draft.case!) : COMING[guide]
  return name
    ? {
        id: Number(id),
        label: `${guide}-${name}`,
        citycode: article.place.citycode,
        article: article.id === Number(id) ? article : undefined,
      }
    : undefined
}

/** Cities that have guides, but aren't in the list of cities yet. */
const UNLISTED = ['cc', 'lz', 'ty']

function items(place: Place, category = '') {
  const section = shelfOf(place)
    .channels.find(({ id }) => id === GUIDES)!
    .below.find(({ name }) => name === category)
  // An unknown category gives an empty list.
  return (section?.below ?? [])
    .filter(({ name }) => !NOT_YET[name]?.includes(place.citycode))
    .map(({ name }) => ({ name, cityname: place.cityname }))
}

const done = <T>(data: T) => ({ code: 0, message: 'SUCCESS', data })
const STRUCT = '/qmr/qmr/api/v1/index/struct'

export const workGuides: Answers = {
  'robot_new.php get_cityname': ({ citycode }) => ok({ cityname: placeOf(citycode).cityname }),
  'banshi.php citylist_new': () =>
    ok(
      Object.fromEntries(
        places.filter(({ citycode }) => !UNLISTED.includes(citycode)).map(({ citycode, cityname }) => [citycode, cityname]),
      ),
    ),
  // In this request `name` is a guide, in the next one a category.
  [`${STRUCT}/offices/info`]: ({ cityname, name }) => done(stepsOf(placeOf(cityname), name)),
  [`${STRUCT}/offices/cate/lists`]: ({ cityname, name }) => done({ list: items(placeOf(cityname), name) }),
}
