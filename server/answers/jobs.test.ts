/*
 * Checks the job section through its handlers and through the data behind them. The search tests
 * send words or filters to `getPosition` and look mainly at the first result, because the order
 * matters as much as the matches. Other tests compare two views of the same data, such as a notice
 * with its article or the pages with the whole list. Many results are only required to be
 * non-empty or above a minimum, so the content can grow without changes here.
 */
import { expect, test, vi } from 'vitest'
import { positions } from '../content/jobs/trees.ts'
import { timeText } from '../days.ts'
import { filters } from '../jobs/filters.ts'
import { companyWith, jobWith, marketOf, placeOfId, positionTree, withDistricts } from '../jobs/market.ts'
import { noticeArticle, noticesOf, noticeWith } from '../jobs/notices.ts'
import { sheetOf } from '../jobs/resumeSheet.ts'
import { placeOf, recruiting } from '../places/cities.ts'
import { signIn } from '../users.ts'
import { jobClasses, jobs } from './jobs.ts'

/**
 * Calls a handler without its second argument, so it suits only handlers that work from the fields
 * alone.
 */
const ask = (name: string, fields: Record<string, unknown>) => jobs[name]!(fields, undefined!) as any
/**
 * The fields come last and can replace the city and the paging. The page of 100 lets a test see
 * many results at once.
 */
const search = (fields: Record<string, unknown>) => ask('index.php getPosition', { citycode: 'sz', pagesize: 100, page: 1, ...fields }).list

test.each(recruiting)('$cityname has its own jobs, companies and notices, with all placeholders filled', ({ citycode }) => {
  const place = placeOf(citycode)
  const { jobs, companies } = marketOf(place)
  expect([companies.length, jobs.length > 55]).toEqual([26, true])
  // Text built from a missing value contains `undefined` or `NaN`, and an unfilled placeholder
  // looks like `{city}` or `{0}`. The braces of the JSON itself are followed by a quotation mark,
  // so they don't match.
  expect(JSON.stringify([jobs, companies, noticesOf(place), noticesOf(place).map(({ id }) => noticeArticle(id))])).not.toMatch(
    /undefined|NaN|\{[a-z]|\{\d/,
  )
  // An id alone must lead back to the same job, and the id of a company to its city, since these
  // lookups get no city code.
  expect(jobs.map(({ id }) => jobWith(id))).toEqual(jobs)
  expect(placeOfId(companies[0]!.id)).toBe(place)
  expect(companyWith(jobs[0]!.com_id)?.com_name).toBe(jobs[0]!.com_name)
})

test('a search for 店员 finds jobs in each district, and the first result has 店员 in its title', () => {
  for (const { citycode } of recruiting) {
    const { districts } = withDistricts(placeOf(citycode))
    for (const [at, district] of districts.entries()) {
      // `work_areaid` counts from 1, in the order of `districts`.
      const found = search({ citycode, keywords: '店员', work_areaid: at + 1 })
      expect(found.length, `${citycode} ${district}`).toBeGreaterThan(2)
      expect(found[0].name).toContain('店员')
    }
  }
})

test('the search finds notices, companies, fairs and jobs by the words on their cards', () => {
  const announced = (keyword: string) => ask('qywx/announcement.php', { citycode: 'wh', keyword }).data
  const companies = (keyword: string) => ask('qywx/recruitment.php qy_list', { citycode: 'wh', keyword }).data.com_data
  const fairs = (name: string) => ask('qywx/zph.php', { city: '武汉', name }).data
  // The words after `expect` appear in the failure message and show which search failed. Some
  // entries combine two words with a space, which must narrow the search without emptying it.
  for (const words of ['护士', '图书馆 古籍修复', '国企央企招聘', '事业单位']) expect(announced(words), words).not.toEqual([])
  for (const words of ['街坊便利', '餐饮', '店长', '女性友好']) expect(companies(words), words).not.toEqual([])
  for (const words of ['制造业', '恒川精密', '周六']) expect(fairs(words), words).not.toEqual([])
  for (const words of ['护士', '本科 Java', '按时发薪 店员']) expect(search({ citycode: 'wh', keywords: words }), words).not.toEqual([])
})

test('the job search understands everyday words, such as 打扫卫生 for 保洁', () => {
  // Takes the first suggestion for a word; without suggestions it gives undefined instead of
  // throwing.
  const positions = (keyword: string) => ask('qywx/recruitment.php search_post', { keyword }).data[0]?.third_name
  // Each value only has to be part of the title of the first result, so 开发 also accepts 前端开发.
  const table = {
    打扫卫生: '保洁',
    保洁工作: '保洁',
    收银员: '店员',
    营业员: '店员',
    开车: '司机',
    带孩子: '月嫂',
    仓库: '分拣员',
    仓管: '仓管员',
    搬运: '搬运',
    理货: '理货员',
    分拣: '分拣员',
    物流: '分拣员',
    门卫: '保安',
    前台: '文员',
    出纳: '出纳',
    前端工程师: '前端开发',
    程序员: '开发',
    '校招 本科': '老师',
    炒菜师傅: '炒锅师傅',
    '服务员 包吃住': '服务员',
  }
  // Two cities have to agree, so that a result doesn't depend on the jobs of one.
  for (const [words, name] of Object.entries(table))
    for (const citycode of ['gz', 'fs']) expect(search({ citycode, keywords: words })[0]?.name, `${words} in ${citycode}`).toContain(name)
  // Suggestions are names of positions, so here they must match exactly.
  expect(['打扫卫生', '司机', '洗碗', '技工'].map(positions)).toEqual(['保洁', '司机', '后厨帮工', '普工'])
})

test('the job search understands a position together with its city or district', () => {
  const { area, name } = search({ citycode: 'cd', keywords: '厨师' })[0]
  // Cutting off the last character gives the short name of a district, such as 武侯 for 武侯区. The
  // three forms put the place before or after the position, and each must give the same first job
  // as the position alone.
  for (const words of [`${area}厨师`, `厨师${area.slice(0, -1)}`, '成都市厨师'])
    expect(search({ citycode: 'cd', keywords: words })[0]?.name, words).toBe(name)
})

test('notices for graduates mention graduates, and titles and texts agree on the number of posts', () => {
  // The first class must remain the one for graduates, because the test takes it by its place in
  // the list.
  const [campus] = jobClasses()
  const rows = ask('qywx/announcement.php', { citycode: 'wh', classid: campus!.id }).data as { infotab_id: string }[]
  expect(rows.length).toBeGreaterThan(2)
  for (const { infotab_id } of rows) expect(noticeWith(infotab_id)!.title + noticeWith(infotab_id)!.condition).toMatch(/毕业|校园/)
  // Keeps titles with a number directly before 名 or 人. For 招聘12名 the lookahead below gives 12,
  // without the character after it.
  const counted = noticesOf(placeOf('wh')).filter(({ title }) => /\d+[名人]/.test(title))
  // Without a minimum, the loop would pass even if no title had a number.
  expect(counted.length).toBeGreaterThan(2)
  for (const { id, title } of counted) expect(JSON.stringify(noticeArticle(id)!.content)).toContain(title.match(/\d+(?=[名人])/)![0])
})

test('a notice keeps its dates for the whole week, and its registration does not begin before it is published', () => {
  const datesOn = (day: string) => {
    // The offset fixes the moment, whatever the time zone of the machine.
    vi.setSystemTime(new Date(`${day}T20:00+08:00`))
    return noticesOf(placeOf('wh')).map(({ published, time }) => [timeText(published), time])
  }
  // These are the Sunday and the Monday of one week, so the dates must not move between its two
  // ends.
  expect(datesOn('2027-01-10')).toEqual(datesOn('2027-01-04'))
  // The rest of the test uses the real date, so the clock has to be restored first.
  vi.useRealTimers()
  for (const { title, published, time } of noticesOf(placeOf('wh')))
    if (time) expect(time[0]! >= timeText(published).slice(0, 10), title).toBe(true)
})

test('each option of a filter finds jobs, but some combinations find none', () => {
  for (const [name, { options }] of Object.entries(filters)) {
    // A filter takes the position of an option, counted from 0. Comparing the smallest number of
    // results covers all options at once.
    const found = Object.keys(options).map((_, at) => search({ [name]: at }).length)
    expect(Math.min(...found), name).toBeGreaterThan(0)
  }
  expect(search({ education: 5, welfare: 5 })).toEqual([])
})

test('recommended jobs begin with the position that the seeker wants, then come similar ones', () => {
  const [wanted] = search({ keywords: '仓管员' })
  // The search gets the id of the position, not its name, as the seeker's wish.
  const found = search({ post_id: wanted.job_post_id, t: 1 })
  expect(found[0].name).toBe('仓管员')
  expect(found.length).toBeGreaterThan(1)
})

test('the position tree has all groups, and each group has jobs', () => {
  // The order of the groups counts too, not just their names.
  expect(positionTree.map(({ name }) => name)).toEqual(Object.keys(positions))
  for (const { id, name } of positionTree) expect(search({ post_id: id }).length, name).toBeGreaterThan(0)
})

test('pages of 10 jobs together give the whole list, without gaps or repeats', () => {
  const all = search({ pagesize: 200 }).map(({ id }: { id: string }) => id)
  // Twelve pages of 10 cover at most 120 jobs, so the city must not have more. Pages after the end
  // have to be empty, or the lists would differ.
  const pages = Array.from({ length: 12 }, (_, at) => at + 1).flatMap(page =>
    search({ page, pagesize: 10 }).map(({ id }: { id: string }) => id),
  )
  expect(pages).toEqual(all)
})

test('a resume shows the position that the seeker wants, also if it was typed', () => {
  const user = signIn('o-groomer')
  // An empty `post_arr` means that the position was typed and not chosen from the tree. The token
  // connects the request with `user`, whose sheet is read afterwards.
  ask('user.php user_job', { token: user.token, city: '广州', post: '宠物美容师', post_arr: '', min_salary: 6, max_salary: 9 })
  const { sections } = sheetOf(user)
  expect(sections.find(({ title }) => title === '求职意向')!.entries).toEqual([{ text: '宠物美容师 · 广州 · 6-9K' }])
})
