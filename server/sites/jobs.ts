/*
 * Builds the pages about work for graduates: campus recruiting, job fairs, and the web sites of
 * employers. `jobPages` pairs patterns of paths with functions, which get the caught groups as
 * text. `employer` goes by the host of an address instead, and tries the companies before the live
 * shows of fairs. A function that finds nothing returns `undefined`, so the caller must be ready
 * for that.
 */
import { addressIn } from '../../src/util/text.ts'
import { companies } from '../content/jobs/companies.ts'
import { campusFirms } from '../jobs/exams.ts'
import { fairsOf } from '../jobs/fairs.ts'
import { localise, type Place } from '../places/cities.ts'
import { card, type Pages, type Site } from './page.ts'
import { article, list, table, workPage } from './work.ts'

const campus = (city: Place) =>
  workPage(
    city,
    '名企校园招聘汇总',
    '大厂、国企央企、上市公司',
    campusFirms(city)
      .map(({ 企业名称, 校招岗位, 面向人群, 招聘时间 }) => card(企业名称, table(Object.entries({ 校招岗位, 面向人群, 招聘时间 }))))
      .join(''),
  )

function campusNotice(city: Place, at: string) {
  // `at` counts from 1: "1" is the first firm, while "0" or a number past the end finds none. The
  // number is a position, so it means another firm if the order of `campusFirms` changes.
  const firm = campusFirms(city)[Number(at) - 1]
  if (!firm) return
  const { 企业名称, 校招岗位, 面向人群 } = firm
  return workPage(
    city,
    `${企业名称}校园招聘公告`,
    面向人群,
    article(`${企业名称}开始校园招聘，岗位包括${校招岗位}。面向${面向人群}。
# 招聘流程
- 网上投递简历；
- 在线测评和笔试；
- 两轮面试，其中一轮可以在线；
- 发放录用通知。`),
  )
}

const fairs = (city: Place) =>
  workPage(
    city,
    `${city.cityname}招聘会`,
    '本周和下周的场次',
    list(
      '近期场次',
      fairsOf(city)
        .slice(0, 12)
        .map(({ url, name, date_at }) => [url, name, date_at]),
    ),
  )

function fair(city: Place, at: string) {
  // The slash belongs to the comparison: without it, 12 would also find a fair whose address ends
  // in 112.html.
  const found = fairsOf(city).find(({ url }) => url.endsWith(`/${at}.html`))
  if (!found) return
  const ways: [name: string, text: string][] = [
    ['报名', found.baoming],
    ['直播', found.zhibo],
  ]
  // `baoming` and `zhibo` hold either an address or plain words. Those with an address become
  // links here, and the others become rows of the table below. Both places use `addressIn`, so
  // each way appears exactly once.
  const entrances = ways.flatMap(([name, text]): [string, string, string][] => (addressIn(text) ? [[text, name, '']] : []))
  const known = table([
    ['时间', found.date_at],
    ['地点', found.addr],
    ['主办', found.zb_company],
    ['招聘单位', found.zp_company],
    ['岗位', found.zp_num],
    ...ways.filter(([, text]) => !addressIn(text)),
  ])
  const advice = article(`# 去之前
- 多带几份简历，写清楚手机号；
- 先圈出三五家最想去的单位，到场先去这几家；
- 问清楚工作地点、试用期和社保。`)
  return workPage(
    city,
    found.name,
    found.date_at,
    `<section class="card">${known}</section>${entrances.length ? list('入口', entrances) : ''}${advice}`,
  )
}

/** Pages about companies that look for graduates, and about job fairs. */
export const jobPages: Pages = [
  [/^\/mtools\/search\//, campus],
  [/^\/job\/xiaozhao\/(\d+)\.html$/, campusNotice],
  [/^\/job\/zhaopinhui\/$/, fairs],
  [/^\/job\/zhaopinhui\/(\d+)\.html$/, fair],
]

/** The web site of an employer, or the one that shows a fair live. */
export function employer(city: Place, { host, href }: URL): Site | undefined {
  if (!host.endsWith('.example')) return
  const company = companies.find(({ site }) => site?.includes(host))
  if (company) return workPage(city, company.short, company.industry, article(localise(company.intro, city)))
  // The text must contain the full address, not just the host. Several fairs can share one live
  // show; the first gives the page its title, and the list has them all.
  const shown = fairsOf(city).filter(({ zhibo }) => zhibo.includes(href))
  if (!shown[0]) return
  return workPage(
    city,
    shown[0].name,
    '直播当天在这里观看，看中的岗位可以直接投简历',
    list(
      '直播预告',
      shown.map(({ url, name, date_at }) => [url, name, date_at]),
    ),
  )
}
