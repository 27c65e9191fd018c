/*
 * Turns the article texts into the ordered list of channels from which each city's shelf is
 * written. The texts are parsed once, when the module loads, into classes of drafts whose
 * placeholders are still open. They are filled later for each city.
 */
import { education } from '../content/articles/education.ts'
import { epidemic } from '../content/articles/epidemic.ts'
import { guides } from '../content/articles/guides.ts'
import { hpv } from '../content/articles/hpv.ts'
import { insurance } from '../content/articles/insurance.ts'
import { jobs } from '../content/articles/jobs.ts'
import { leisure } from '../content/articles/leisure.ts'
import { life } from '../content/articles/life.ts'
import { local } from '../content/articles/local.ts'
import { questions } from '../content/articles/questions.ts'
import { transport } from '../content/articles/transport.ts'
import { guidesIn, newsIn, questionsIn, type Draft } from './drafts.ts'

/** A channel of articles that every city has. */
export interface Plan {
  /**
   * Class and column ids build on it: channel 11 has the class 1101, whose first column is 110101.
   */
  id: number
  name: string
  pagetype: string
  /** Its columns are the city's districts. */
  byDistrict?: boolean
  /**
   * `size` is an upper limit: a class gets fewer articles if its drafts run out of unused titles.
   */
  classes: { name: string; size: number; drafts: Draft[] }[]
}

export const GUIDES = 67
export const EPIDEMIC = 18

/** A channel of news. `sizes` has the number of articles for each class. */
const news = (id: number, name: string, pagetype: string, text: string, sizes: number[], byDistrict = false): Plan => ({
  id,
  name,
  pagetype,
  byDistrict,
  classes: newsIn(text).map(([name, drafts], index) => ({ name, drafts, size: sizes[index]! })),
})

const oneEach = (classes: (readonly [string, Draft[]])[]) => classes.map(([name, drafts]) => ({ name, drafts, size: drafts.length }))

/**
 * Article ids count through the channels in this order, so inserting a channel or changing a size
 * can shift the ids of later articles, which users keep.
 */
export const plans: Plan[] = [
  news(11, '本地资讯', 'news', local, [22, 15, 7, 3]),
  { id: GUIDES, name: '办事指南', pagetype: 'vtl', classes: oneEach(guidesIn(guides)) },
  news(12, '交通出行', 'traffic', transport, [22, 15, 7]),
  news(13, '教育入学', 'edu', education, [15, 7, 6, 5], true),
  news(14, '生活服务', 'life', life, [5, 15, 7]),
  news(15, '社保医保', 'life', insurance, [6, 11, 3]),
  news(16, '休闲活动', 'tour', leisure, [25, 15, 15]),
  news(17, '求职就业', 'job', jobs, [15, 5]),
  ...questions.map(({ id, name, theme, text }) => ({ id, name, pagetype: 'wenda', classes: oneEach(questionsIn(text, theme)) })),
  news(EPIDEMIC, '疫情防控', 'news', epidemic, [8, 5, 6, 7, 5, 11]),
  news(19, '健康科普', 'life', hpv, [18]),
]
