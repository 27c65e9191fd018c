import type { ArticleContent, ArticleItem } from '../src/api/articles.ts'
import type { Id } from '../src/util/text.ts'
import { namesOf } from './articles/fill.ts'
import { toHtml } from './articles/markup.ts'
import { mobileSite, places, type Place } from './cities.ts'
import { scene } from './pictures.ts'

/** Where people of each district go, by the office in charge; what is done on the phone only has no such place. */
const KINDS: [office: RegExp, name: string, hours: string, hint: string][] = [
  [/出入境/, '出入境办证大厅', '周一至周六 9:00-17:00', '提前一天在手机上预约；自助签注机24小时开放，不用预约。'],
  [/公安局$/, '户政服务大厅', '周一至周五 9:00-12:00，14:00-17:30', '离家近的派出所也能办，周三下午人最少。'],
  [/交警/, '驾管服务站', '周一至周五 9:00-17:00', '停车位少，坐地铁或公交更方便。'],
  [/社会保险|社会保障/, '社保服务大厅', '周一至周五 9:00-12:00，14:00-17:45', '每月25日前后人多，尽量错开。'],
  [/医疗保障/, '医保服务窗口', '周一至周五 9:00-12:00，14:00-17:45', '窗口设在政务服务大厅里，取号时选择“医保”。'],
  [/公积金/, '公积金服务网点', '周一至周五 9:00-17:00', '合作银行的网点也能办，材料一样。'],
  [/民政/, '婚姻登记处', '周一至周六 9:00-12:00，14:00-17:30', '热门日子提前一个月预约。'],
  [/住房和城乡/, '住房保障窗口', '周一至周五 9:00-12:00，14:00-17:30', '先在网站上核对材料，窗口只收原件。'],
]

const FIRST_ID = 8_000_000
const IDS_OF_A_PLACE = 1000

function officeWith(id: number) {
  const place = places[Math.floor((id - FIRST_ID) / IDS_OF_A_PLACE)]
  const at = (id - FIRST_ID) % IDS_OF_A_PLACE
  const kind = KINDS[Math.floor(at / 100)]
  const district = place && namesOf(place).district![at % 100]
  return kind && district ? { place, district, kind } : undefined
}

function rowOf(id: number): ArticleItem | undefined {
  const office = officeWith(id)
  if (!office) return
  const { place, district, kind } = office
  return {
    id,
    title: `${district}${kind[1]}：上班时间与预约`,
    publictime: kind[2],
    images: scene('office', id),
    pagetype: 'news',
    citycode: place.citycode,
    murl: mobileSite(place.citycode, `/news/${id}.shtm`),
  }
}

/** The places of a city that belong to an office, one in each district. */
export function officesOf(place: Place, office: string): ArticleItem[] {
  const kind = KINDS.findIndex(([name]) => name.test(office))
  if (kind < 0) return []
  return namesOf(place).district!.flatMap((_, at) => rowOf(FIRST_ID + places.indexOf(place) * IDS_OF_A_PLACE + kind * 100 + at) ?? [])
}

/** What is to be known about one of them, as an article. */
export function officeArticle(id: Id): ArticleContent | undefined {
  const office = officeWith(Number(id))
  const row = rowOf(Number(id))
  if (!office || !row) return
  const { place, district, kind } = office
  const [, name, hours, hint] = kind
  const text = `| 地点 | ${district}${name} |
| 上班时间 | ${hours}，法定节假日休息 |
| 咨询电话 | 12345 |
| 预约 | 手机上选择${district}，当天可以改期 |
## 去之前看一眼
${hint}
带上身份证原件。临近下班半小时不再取号。`
  return {
    ...row,
    publictime: '长期有效',
    murl: row.murl!,
    content: [toHtml(text, String(id), () => undefined)],
    tag: `办事,${district}`,
    keywords: '办事',
    write: `${place.cityname}Korvena`,
    guide: `${place.cityname}${district}办事，可以来这里。`,
    sitename: '办事指南',
    siteid: 67,
    classid: 67,
    classname: '办事地点',
    author: '陈敏',
  }
}
