import type { PublicNoticeRecord } from '../../src/api/announcements.ts'
import type { ArticleContent, ArticleItem } from '../../src/api/articles.ts'
import type { AnnouncementRecord } from '../../src/api/jobs.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { same, type Id } from '../../src/util/records.ts'
import { daysAgo, timestamp } from '../../src/util/time.ts'
import { filler, namesOf } from '../articles/fill.ts'
import { toHtml } from '../articles/markup.ts'
import { CAMPUS, notices as drafts, type Notice } from '../content/jobs/notices.ts'
import { publishedAt, sinceMonday } from '../days.ts'
import { scene } from '../drawing/pictures.ts'
import { localise, mobileSite, type Place } from '../places/cities.ts'
import { says } from '../says.ts'
import { firstMarketOf, idIn, marketOf, placeOfId, withDistricts } from './market.ts'

/** The app also opens notices as articles, so their ids must differ from those of articles. */
const FIRST_ID = 3_000_000

/** The beginning and the end of the registration. */
const period = ([starts, ends, until = '']: NonNullable<Notice['time']>) => {
  const day = (days: number) => daysAgo(sinceMonday() - days)
  return [day(starts), `${day(ends)} ${until}`.trim()]
}

function write(place: Place, draft: Notice, at: number) {
  const published = publishedAt([9, (at * 7) % 60], draft.published + sinceMonday())
  const fill = filler(place, namesOf(place), `${place.citycode} ${at}`, published)
  const local = (text: string) =>
    fill(
      localise(
        text.replaceAll('{year}', String(new Date().getFullYear())).replaceAll('{count}', String(draft.count)),
        withDistricts(place),
        16,
      ),
    )
  const unit = local(draft.unit)
  const company = firstMarketOf(place).companies.find(({ abbreviation }) => abbreviation === unit)
  const { position, exam, count, pay, education = '全部', experience = '全部', staff, trade, size, kind } = draft
  const time = draft.time && period(draft.time)
  const [title, way, condition] = [draft.title, draft.way, draft.condition].map(local) as [string, string, string]
  const card: AnnouncementRecord['card'] = [
    { name: 'position', val: position },
    { name: 'name', val: exam },
    { name: 'dept', val: company?.com_name ?? unit },
    { name: 'time', val: time },
    { name: 'condition', val: condition },
    { name: 'way', val: way },
    { name: 'hangye', val: trade },
    { name: 'xueli', val: education },
    { name: 'daiyu', val: pay },
    { name: 'guimo', val: size },
    { name: 'jingyan', val: experience },
    { name: 'bianzhi', val: staff },
    { name: 'renshu', val: `${count}人`, tit: '招聘' },
  ].filter(({ val }) => val)
  const id = String(FIRST_ID + Number(idIn(place, at)))
  return {
    id,
    place,
    title,
    classes: experience === '应届生' ? [kind, CAMPUS] : [kind],
    company,
    unit,
    position,
    count,
    education,
    card,
    published,
    way,
    condition,
    text: local(draft.text),
    time,
  }
}

type Written = ReturnType<typeof write>

/** The notices of a city, the latest first. Their dates count from Monday. */
export const noticesOf = (place: Place): Written[] =>
  drafts.map((draft, at) => write(place, draft, at)).toSorted((a, b) => +b.published - +a.published)

export function noticeWith(id: Id) {
  const place = placeOfId(Number(id) - FIRST_ID)
  return place && noticesOf(place).find(notice => same(notice.id, id))
}

/** Whether a notice fits a search text. */
export const noticeSays = (words: unknown, { title, classes, company, card }: Written) =>
  says(
    words,
    title,
    ...classes,
    company?.abbreviation,
    ...(company?.com_tag ?? []).map(({ name }) => name),
    ...card.map(({ val }) => String(val)),
  )

const timeOf = (date: Date) => timestamp(+date / 1000, 'Y-M-D h:m:s')

/** A notice for lists of jobs, and for its own page. */
export const listed = ({ id, title, card, company }: Written) => ({
  id,
  title,
  card,
  com_id: company?.id ?? '0',
  com_tag: company?.com_tag ?? [],
})

export const announced = ({ id, title, company, position, count, published }: Written): Omit<PublicNoticeRecord, 'new'> => ({
  title,
  publictime: timeOf(published),
  com_info: { com_logo_small: company?.com_logo_small ?? '' },
  com_tag: company?.com_tag ?? [],
  position_name: position,
  position_count: count,
  com_id: company?.id ?? '0',
  infotab_id: id,
})

export const asArticle = ({ id, place: { citycode }, title, published }: Written): ArticleItem => ({
  id: Number(id),
  title,
  publictime: timeOf(published).slice(0, -3),
  images: '',
  pagetype: 'article',
  citycode,
  write: '招聘公告',
  murl: mobileSite(citycode, `/job/${id}.shtm`),
})

export function noticeArticle(id: Id): ArticleContent | undefined {
  const notice = noticeWith(id)
  if (!notice) return
  const { place, company, position, count, education, condition, way, text, time } = notice
  const address = way.match(/https?:\/\/[\w./-]+/)?.[0]
  const job = marketOf(place).jobs.find(({ com_id }) => com_id === company?.id)
  const body = [
    `根据工作需要，现面向社会公开招聘${position}${count}名，有关事项公告如下。`,
    '## 招聘岗位',
    '| 岗位 | 人数 | 学历 |',
    `| ${position} | ${count} | ${education === '全部' ? '不限' : education} |`,
    '## 报名条件',
    `${condition}。`,
    ...(time ? ['## 报名时间', `${time[0]} 至 ${time[1]}，逾期不再受理。`] : []),
    ...(way ? ['## 报名方式', address ? way.replace(address, `[${address}](${address})`) : way] : []),
    '## 其他说明',
    text,
    ...(job ? [`同单位在招：[${job.name}](${mobileSite(place.citycode, `/job/jobdetail/${job.id}.html`)})`] : []),
  ].join('\n')
  const item = asArticle(notice)
  return {
    ...item,
    content: [
      toHtml(body, id.toString(), url => ({ url: url.startsWith('/') ? `https://www.${SITE_DOMAIN}${url}` : url, id: 0, type: '' })),
    ],
    murl: item.murl!,
    tag: '招聘',
    keywords: position,
    write: company?.com_name ?? '招聘公告',
    guide: condition,
    sitename: '求职就业',
    siteid: 17,
    classid: 1701,
    classname: '招聘信息',
    images: scene('job', id.toString()),
    author: '',
  }
}
