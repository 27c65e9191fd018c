import type { CampusCompany, ExamRecord, ExamRow, NationalItem } from '../../src/api/exams.ts'
import { daysAgo } from '../../src/util/time.ts'
import { fillerToday } from '../articles/fill.ts'
import { campus, exams as drafts, national, NATIONAL_EXAM, type ExamDraft } from '../content/exams.ts'
import { dayText, later, sinceMonday } from '../days.ts'
import { isHoliday } from '../holidays.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { idsByCity } from '../places/ids.ts'
import { provinceName } from '../places/provinces.ts'
import { says } from '../says.ts'

/** Each city has 30 ids for its exams: the fifth exam of the tenth city has the id 305. */
const ids = idsByCity(31, 30)
const idOf = (place: Place, at: number) => String(ids.idOf(place, at))

function draftWith(id: unknown) {
  const { place, at } = ids.read(id)
  return { place, draft: drafts[at] }
}

/**
 * Replaces the placeholders in a text about an exam: names of the city, years and days. Days count from Monday, so that an exam keeps its
 * dates for the whole week.
 */
function writer(place: Place, seed = '') {
  const now = new Date()
  const year = now.getFullYear()
  const words: Record<string, string> = {
    region: provinceName(place),
    site: mobileSite(place.citycode, ''),
    year: String(year),
    last: String(year - 1),
    before: String(year - 2),
    next: String(now.getMonth() > 6 ? year + 1 : year),
  }
  const monday = later(now, -sinceMonday(now))
  const fill = fillerToday(place, `${place.citycode} exam ${seed}`)
  /**
   * "{sat+9}" is the first Saturday that is at least nine days after Monday, "{sun+9}" the day after it. There are no exams on public
   * holidays, and no offices are open.
   */
  const dayOf = (_: string, kind: string, count: string) => {
    const days = Number(count)
    const isWeekend = kind !== 'day'
    let date = later(monday, isWeekend ? days + ((12 - (days % 7)) % 7) : days)
    const isOff = (day: Date) => isHoliday(day) || (isWeekend && isHoliday(later(day, 1)))
    while (date > monday && isOff(date)) date = later(date, isWeekend ? 7 : 1)
    return dayText(kind === 'sun' ? later(date, 1) : date)
  }
  return (text: string) =>
    fill(text.replace(/\{(\w+)\}/g, (mark, key: string) => words[key] ?? mark).replace(/\{(day|sat|sun)\+(-?\d+)\}/g, dayOf))
}

const hasPage = ({ elsewhere }: ExamDraft) => elsewhere === undefined

/** The exams of a city whose registration, date or results are near. */
export function examRows(place: Place, kind: 'registration' | 'exam' | 'score'): Partial<ExamRow>[] {
  return drafts.flatMap((draft, at) => {
    const write = writer(place, draft.name)
    const { name, region, [kind]: time, entrance = '', elsewhere = '' } = draft
    if (!time) return []
    return {
      cityname: region ? write(region) : place.cityname,
      name: write(name),
      [`${kind}_time`]: write(time),
      score_entrance: write(entrance),
      kgkb_detail_id: hasPage(draft) ? idOf(place, at) : '',
      abbreviation: write(elsewhere),
    }
  })
}

/** The exams of a city that have a page, with their dates. */
export const examsOf = (place: Place) =>
  (['registration', 'exam', 'score'] as const).flatMap(kind =>
    examRows(place, kind).flatMap(({ kgkb_detail_id: id, name = '', [`${kind}_time` as const]: time = '' }) =>
      id ? { id, name, next: `${{ registration: '报名', exam: '考试', score: '成绩' }[kind]}：${time}` } : [],
    ),
  )

/** Finds an exam by its id. The app and the mobile site show the same data. */
export function examWith(id: unknown): ExamRecord | undefined {
  const { place, draft } = draftWith(id)
  if (!place || !draft || !hasPage(draft)) return
  const write = writer(place, draft.name)
  const site = (path: string) => mobileSite(place.citycode, path)
  return {
    exam: {
      cityname: place.cityname,
      citycode: place.citycode,
      h5_url: site(`/job/kgkb/${id}.html`),
      h1_title: write(draft.name),
      seo_title: `${write(draft.name)}：时间、入口和流程`,
      keywords: draft.keywords,
      ...Object.fromEntries(Object.entries(draft.facts).map(([field, text]) => [field, write(text)])),
    } as ExamRecord['exam'],
    zkgg: draft.notices.map(([title], at) => ({ title: write(title), url: site(`/job/kgkb/gonggao-${id}-${at + 1}.html`) })),
    ...(draft.schedule.length && { important_exam_schedule: draft.schedule.map(([day, item]) => ({ day: write(day), item })) }),
    ...(draft.subjects.length && { subject: draft.subjects.map(([day, time, subject]) => ({ day: write(day), time, subject })) }),
    ...(draft.contacts.length && {
      important_exam_zixun_way: draft.contacts.map(([title, url, time = '']) => ({ title, url: write(url), time: write(time) })),
    }),
    tool: draft.tools.map(([title, path]) => ({ title, url: site(path) })),
  } as ExamRecord
}

/** Companies that look for graduates. They are the same in all cities. */
export function campusFirms(place: Place, keyword = ''): CampusCompany[] {
  const write = writer(place)
  return campus
    .filter(([name, kind, posts, graduates]) => says(keyword, name, kind, posts, graduates))
    .map(([name, kind, posts, graduates, time, links], at) => ({
      企业名称: name,
      企业类型: kind,
      校招岗位: posts,
      面向人群: write(graduates),
      招聘时间: write(time),
      校招公告: links.includes('notice') ? mobileSite(place.citycode, `/job/xiaozhao/${at + 1}.html`) : '',
      投递官网: links.includes('apply') ? `https://campus-${at + 1}.example/jobs` : '',
    }))
}

const nationalExam = drafts.findIndex(({ name }) => name === NATIONAL_EXAM)

/** The news about the national exam, with their links. */
export function nationalExamNews(place: Place): NationalItem[] {
  const write = writer(place)
  const exam = `pages/topicality/kgkb/detail?id=${idOf(place, nationalExam)}`
  return national.map(({ title, count = '', days, page, mini }) => ({
    title: write(title),
    num: count,
    time: daysAgo(days),
    url: page ? mobileSite(place.citycode, `/job/gwyks/${page}.html`) : (mini ?? exam),
    ys_id: mini ? 'gh_7c2e91d0ab45' : '',
  }))
}

/** A page of the mobile site about the national exam, by its name. */
export function nationalExamPage(place: Place, name: string) {
  const draft = national.find(({ page }) => page === name)
  if (!draft?.text) return
  const write = writer(place)
  return { title: write(draft.title), text: write(draft.text), entrance: draft.entrance }
}

/** A notice about an exam: its title and text. */
export function examNews(id: string, at: number) {
  const { place, draft } = draftWith(id)
  return place && draft?.notices[at]?.map(writer(place, draft.name))
}
