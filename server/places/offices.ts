import type { ArticleContent, ArticleItem } from '../../src/api/articles.ts'
import type { Id } from '../../src/util/records.ts'
import { toHtml } from '../articles/markup.ts'
import { GUIDES } from '../articles/plan.ts'
import { scene } from '../drawing/pictures.ts'
import { mobileSite, type Place } from './cities.ts'
import { idsByCity } from './ids.ts'
import { outletsOf } from './outlets.ts'

/**
 * For each authority the class of outlets that users visit, and a hint. Authorities without outlets aren't listed: users only need their
 * phone.
 */
const KINDS: [office: RegExp, classname: string, hint: string][] = [
  [/出入境/, '出入境', '提前一天在手机上预约；自助签注机24小时开放，不用预约。'],
  [/公安局$/, '公安局', '离家近的派出所也能办，周三下午人最少。'],
  [/交警/, '车管所', '停车位少，坐地铁或公交更方便。'],
  [/社会保险/, '社保局', '每月25日前后人多，尽量错开。'],
  [/社会保障/, '人力资源局', '多数业务在手机上就能办完，出门之前先试一试。'],
  [/医疗保障|公积金/, '行政服务大厅', '取号时选择要办的业务；24小时自助区晚上也能用。'],
  [/民政/, '民政局', '热门日子提前一个月预约。'],
  [/住房和城乡/, '住房建设局', '先在网站上核对材料，窗口只收原件。'],
]

/** 100 ids for each kind of office. */
const ids = idsByCity(8_000_000, 1000)

/**
 * For most matters, users can go to the nearest police station. So the list begins with an entry for the stations nearby, before the police
 * offices of the districts.
 */
const POLICE = KINDS.findIndex(([, classname]) => classname === '公安局')
const STATIONS = { com_name: '附近的派出所', com_addr: '户口和身份证，离家近的就能办' }
const stationsAt = POLICE * 100 + 99
const HOUSEHOLDS = `户口迁入、新生儿落户和换领身份证，多数到派出所就能办。落户口，去要落户的地方所属的那一家。
1. 点最上面的“派出所”，离您近的排在前面；
2. 先打电话，问清楚哪几天办户口；
3. 带上身份证和户口本原件。`

/** If an article is about a whole class of outlets, this is its name. */
export function outletsBehind(id: Id) {
  const { place, at } = ids.read(id)
  return place && at === stationsAt ? '派出所' : ''
}

const standing = (place: Place, kind: number) => outletsOf(place).filter(({ outlet }) => outlet.classname === KINDS[kind]?.[1])

export function officeWith(id: number) {
  const { place, at } = ids.read(id)
  const kind = Math.floor(at / 100)
  const office = place && standing(place, kind)[at % 100]
  return office && { place, hint: KINDS[kind]![2], ...office }
}

const rowOf = (id: number, { citycode }: Place, { com_name, com_addr }: { com_name: string; com_addr: string }): ArticleItem => ({
  id,
  title: com_name,
  publictime: com_addr,
  images: scene('office', id),
  pagetype: 'news',
  citycode,
  murl: mobileSite(citycode, `/news/${id}.shtm`),
})

/** The outlets of an authority in a city. */
export function officesOf(place: Place, office: string): ArticleItem[] {
  const kind = KINDS.findIndex(([name]) => name.test(office))
  const found = standing(place, kind).map(({ outlet }, at) => rowOf(ids.idOf(place, kind * 100 + at), place, outlet))
  return kind === POLICE ? [rowOf(ids.idOf(place, stationsAt), place, STATIONS), ...found] : found
}

/** An article about an outlet, or about the police stations. */
export function officeArticle(id: Id): ArticleContent | undefined {
  const office = officeWith(Number(id))
  if (office) {
    const { place, district, outlet, hint } = office
    const text = `| 地址 | ${outlet.com_addr} |
| 上班时间 | ${outlet.com_yytime} |
| 电话 | ${outlet.com_tel} |
## 能办什么
${outlet.work}
## 去之前看一眼
${hint}
带上身份证原件。临近下班半小时不再取号。`
    return asArticle(rowOf(Number(id), place, outlet), `${outlet.com_name}：地址、电话和上班时间`, text, place, district)
  }
  const { place } = ids.read(id)
  if (place && outletsBehind(id)) return asArticle(rowOf(Number(id), place, STATIONS), STATIONS.com_name, HOUSEHOLDS, place)
}

const asArticle = (row: ArticleItem, title: string, text: string, { cityname }: Place, district = ''): ArticleContent => ({
  ...row,
  title,
  publictime: '长期有效',
  murl: row.murl!,
  content: [toHtml(text, String(row.id), () => undefined)],
  tag: `办事,${district}`,
  keywords: '办事',
  write: `${cityname}Korvena`,
  guide: '',
  sitename: '办事指南',
  siteid: GUIDES,
  classid: GUIDES,
  classname: '办事地点',
  author: '陈敏',
})
