import type { ArticleContent } from '../../src/api/articles.ts'
import { same, type Id } from '../../src/util/records.ts'
import { timestamp } from '../../src/util/time.ts'
import { toHtml } from '../articles/markup.ts'
import { EPIDEMIC } from '../articles/plan.ts'
import { searchArticles } from '../articles/search.ts'
import { NO_ARTICLE, referenceTo, shelfOf } from '../articles/shelf.ts'
import { dice } from '../dice.ts'
import { scene } from '../drawing/pictures.ts'
import { mobileSite, places, type Place } from '../places/cities.ts'
import { riskAreasOf } from './riskAreas.ts'

const aboutEpidemic = (place: Place) => shelfOf(place).articles.filter(({ sections }) => sections[0]!.id === EPIDEMIC)

/** The city's articles about the epidemic with a keyword, the newest first. */
export const epidemicNews = (place: Place, keyword: string) => searchArticles(aboutEpidemic(place), keyword, 'time')

/**
 * The reference to the best of these articles for some words. A search in all articles would find others: "出行" is also in articles about
 * roads.
 */
export function epidemicArticle(place: Place, words: string) {
  const [found] = searchArticles(aboutEpidemic(place), words, '')
  return found ? referenceTo(found) : NO_ARTICLE
}

/** The time of the latest data, in Unix seconds: the beginning of the previous hour. */
export function updated() {
  const now = new Date()
  now.setHours(now.getHours() - 1, 0, 0, 0)
  return Math.floor(now.getTime() / 1000)
}

/** The number of cases in a city. It depends on the areas at risk: without one of high or medium risk, there are no cases. */
export function casesOf(place: Place) {
  const serious = riskAreasOf(place).filter(({ level }) => level !== '低风险').length
  const { between } = dice(`cases ${place.citycode}`)
  const [value_add, wuzz_add] = serious ? [between(0, serious), between(serious, 2 * serious)] : [0, 0]
  return { value_add, wuzz_add, value_num: value_add + serious * between(3, 6), wuzz_num: wuzz_add + serious * between(5, 9) }
}

const NATIONAL_ID = 9_000_000
const CITIES_TOLD = 10

/** The news about the whole country. These articles belong to no city. */
export function nationalNews(): ArticleContent[] {
  const time = timestamp(updated(), 'Y-M-D h:m')
  const highRisk = (place: Place) => riskAreasOf(place).filter(({ level }) => level === '高风险').length
  const rows = places.map(place => ({ place, high: highRisk(place), ...casesOf(place) }))
  type Row = (typeof rows)[number]
  const sum = (of: (row: Row) => number) => rows.reduce((total, row) => total + of(row), 0)
  const table = (head: string, of: (row: Row) => number, cells: (row: Row) => string) =>
    [
      head,
      ...rows
        .filter(of)
        .toSorted((a, b) => of(b) - of(a))
        .slice(0, CITIES_TOLD)
        .map(row => `| ${row.place.cityname} | ${cells(row)} |`),
    ].join('\n')

  return [
    {
      title: `全国昨日新增确诊${sum(row => row.value_add)}例、无症状${sum(row => row.wuzz_add)}例`,
      guide: '新增病例集中在少数城市，其他地方的生产生活照常。',
      text: table(
        '| 城市 | 确诊 | 无症状 |',
        row => row.wuzz_add,
        row => `${row.value_add}例 | ${row.wuzz_add}例`,
      ),
    },
    {
      title: `全国还有${sum(row => row.high)}个高风险区，出发前先看目的地`,
      guide: '从这些城市出发或者要去这些城市的，先给目的地的社区打个电话。',
      text: table(
        '| 城市 | 高风险区 |',
        row => row.high,
        row => `${row.high}个`,
      ),
    },
  ].map(({ title, guide, text }, at) => ({
    id: NATIONAL_ID + at,
    title,
    guide,
    content: [toHtml(text, title, () => undefined)],
    publictime: time,
    murl: mobileSite('sz', '/news/yiqingtonggao/all.php'),
    tag: '疫情,通报',
    keywords: '疫情',
    write: 'Korvena编辑部',
    sitename: '疫情防控',
    siteid: EPIDEMIC,
    classid: EPIDEMIC * 100 + 1,
    classname: '疫情通报',
    images: scene('medical', title),
    pagetype: 'news',
    author: '',
  }))
}

export const nationalArticle = (id: Id) => nationalNews().find(article => same(article.id, id))
