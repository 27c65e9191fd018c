/*
 * Answers the app's requests about jobs, companies, notices, job fairs and job news, and keeps
 * what a seeker saves. The search handlers resolve the city first, filter its records by the
 * fields that were sent, and cut out one page last, so a count beside a list covers all matches
 * and not just the page. Handlers wrapped in withSession work on the record that seekerOf gives
 * for the user: kept jobs and companies, footprints, subscription and intention. What user_job
 * stores there and in the resume is what fill_job_boss reads back.
 */
import { renderSVG } from 'uqr'
import type { CompanyRecord } from '../../src/api/companies.ts'
import type { FoundPosition } from '../../src/api/recruiting.ts'
import { same } from '../../src/util/records.ts'
import { ok, pageOf, refused, svg, type Answers, type AppRequest } from '../answer.ts'
import { row as articleRow } from '../articles/record.ts'
import { shelfOf } from '../articles/shelf.ts'
import { noticeClasses } from '../content/jobs/notices.ts'
import { labels } from '../content/jobs/words.ts'
import { qrPicture } from '../drawing/pictures.ts'
import { fairsOf, fairTimes } from '../jobs/fairs.ts'
import { filters, searchJobs } from '../jobs/filters.ts'
import {
  callingsOf,
  companyWith,
  companyWords,
  industryTree,
  isBelow,
  jobWith,
  jobWords,
  marketOf,
  placeOfId,
  positionOf,
  positionTree,
} from '../jobs/market.ts'
import { announced, asArticle, listed, noticeSays, noticesOf, noticeWith } from '../jobs/notices.ts'
import { resumeOf } from '../jobs/onlineResume.ts'
import { seekerOf } from '../jobs/seekers.ts'
import { mobileSite, placeOf, recruiting, type Place } from '../places/cities.ts'
import { says } from '../says.ts'
import { withSession } from '../users.ts'

type Fields = AppRequest['fields']

/**
 * The id comes from the position in noticeClasses: the first class is 1711, the third 1713.
 * jobClasses hands these ids out and announcements compares against them, so reordering the list
 * changes what an id already held by the app selects.
 */
const noticeClassOf = (kind: string) => String(1711 + noticeClasses.indexOf(kind))

/** Jobs of a company, of one position or of one trade, without those that the page shows already. */
function selected({ citycode, com_id, shield_com_id, shield_position_id, post_id, industry_id, page, pagesize }: Fields) {
  const { jobs } = marketOf(placeOf(citycode))
  const trade = (id: string) => companyWith(id)?.industry_id ?? ''
  // A missing field switches its test off. Closed jobs (status 0) pass only when com_id is given;
  // otherwise only status 1 does. The last two characters of post_id and industry_id are cut
  // before isBelow, so 110203 is compared as 1102 and the selection is wider than the id that was
  // sent.
  const found = jobs.filter(
    job =>
      (!com_id || same(job.com_id, com_id)) &&
      (com_id ? ['0', '1'] : ['1']).includes(job.status) &&
      !same(job.com_id, shield_com_id) &&
      !same(job.id, shield_position_id) &&
      (!post_id || isBelow(job.job_post_id, String(post_id).slice(0, -2))) &&
      (!industry_id || isBelow(trade(job.com_id), String(industry_id).slice(0, -2))),
  )
  // filter has made a new array, so sorting in place leaves the market's own list alone. The sort
  // is stable and keeps the market's order within open and within closed jobs.
  found.sort((a, b) => Number(b.status) - Number(a.status)) // closed jobs come last
  return { list: pageOf(found, page, pagesize), total: found.length }
}

/** A company in a list, with its open jobs. */
function withOffers({ com_tag: tag, ...company }: CompanyRecord) {
  // The jobs come from the market of the company's own place, found through its id, so a kept
  // company can be shown without a city in the request.
  const offered = marketOf(placeOfId(company.id)!).jobs.filter(job => job.com_id === company.id && job.status === '1')
  return {
    ...company,
    tag,
    position_info: offered.map(({ name, min_salary, max_salary, monthly_salary, work_city_name: cityname }) => ({
      name,
      min_salary,
      max_salary,
      monthly_salary,
      cityname,
    })),
  }
}

/**
 * Tags and offered jobs both carry a name, so they are searched in one go. A keyword can therefore
 * find a company through a job it offers, which is why this takes the result of withOffers and not
 * a plain record.
 */
const companySays = (words: unknown, { tag, position_info, ...company }: ReturnType<typeof withOffers>) =>
  says(
    words,
    company.com_name,
    company.abbreviation,
    company.industry_name,
    company.nature,
    company.classname,
    ...[...tag, ...position_info].map(({ name }) => name),
  )

function companies({ citycode, keyword = '', page, page_size, tag_id, first_industry_id, scale, financing }: Fields) {
  const { companies } = marketOf(placeOf(citycode))
  // withOffers has to run before the filter, because the keyword test reads the job names it adds.
  // Each request thus builds the offers of every company in the city, not just those on the page.
  const found = companies
    .map(withOffers)
    .filter(
      company =>
        company.com_check === '1' &&
        companySays(keyword, company) &&
        (!tag_id || company.tag.some(({ id }) => same(id, tag_id))) &&
        (!first_industry_id || isBelow(company.industry_id, first_industry_id)) &&
        (!scale || company.scale === scale) &&
        (!financing || company.financing === financing),
    )
  return { com_data: pageOf(found, page, page_size), count: found.length }
}

function announcements({ citycode, classid = '', keyword = '', page, pagesize }: Fields) {
  // classid can hold several ids joined by dots: 1711.1713 becomes two ids, and a notice passes if
  // one of its classes has either of them. An empty classid lets all classes through.
  const classes = String(classid).split('.')
  const found = noticesOf(placeOf(citycode)).filter(
    notice => (!classid || notice.classes.some(name => classes.includes(noticeClassOf(name)))) && noticeSays(keyword, notice),
  )
  return { ...ok(pageOf(found, page, pagesize).map(announced)), count: found.length }
}

function fairs({ city, area, time, name = '', page, size, pagesize }: Fields) {
  // A time that is not a key of fairTimes makes the optional call undefined, so no fair matches.
  // Only an empty or missing time turns this test off.
  const found = fairsOf(placeOf(city)).filter(
    fair =>
      (!area || fair.area === area) &&
      (!time || fairTimes[time]?.(fair.date)) &&
      says(name, fair.name, fair.area, fair.addr, fair.date_at, fair.zb_company, fair.zp_company),
  )
  // The page length may come as size or as pagesize. With || an empty size also falls back to
  // pagesize.
  return ok(pageOf(found, page, size || pagesize))
}

/**
 * Finds positions: first those with the words in their name, then those with the words in another common name, then all others of a field
 * with the words in its name.
 */
function findPositions(words: string): FoundPosition[] {
  // Without the check for empty words, includes would be true for every name and a blank search
  // would return the whole tree. Case is ignored on both sides.
  const has = (name: string) => Boolean(words) && name.toLowerCase().includes(words.toLowerCase())
  const isCalled = ({ third_id }: FoundPosition) => has(callingsOf(third_id))
  // Flattens the three levels into one row per position, each with the names of the two levels
  // above it. The filters below keep the tree's order within each group.
  const all = positionTree.flatMap(({ name: first_name, sub }) =>
    sub.flatMap(({ name: second_name, sub }) => sub.map(({ id, name }) => ({ third_id: id, third_name: name, first_name, second_name }))),
  )
  return [
    ...all.filter(({ third_name }) => has(third_name)),
    ...all.filter(found => isCalled(found) && !has(found.third_name)),
    ...all.filter(found => has(found.second_name) && !isCalled(found)),
  ]
}

/** Articles about work in a city. */
function articles({ cityname, keyword = '', page, page_size }: Fields) {
  const place = placeOf(cityname)
  // toDateString drops the time of day, so an article counts as new on the calendar day of its
  // publication, by the server's clock, and not for 24 hours.
  const today = new Date().toDateString()
  const found = shelfOf(place).articles.filter(({ sections, title }) => sections[1]!.name === '招聘信息' && says(keyword, title))
  // The rows are built before paging, so the position is counted over the whole result: only the
  // fifth match has a url, whichever page it lands on. With fewer than five matches no row has
  // one.
  const rows = found.map((article, at) => {
    const { id, title, publictime, images } = articleRow(article)
    return {
      id,
      title,
      img: images,
      publish_date: publictime,
      url: at === 4 ? mobileSite(place.citycode, '/job/zhaopinhui/') : '',
      ...(article.published.toDateString() === today && { new: 1 }),
    }
  })
  return { ...ok({ data: pageOf(rows, page, page_size) }), count: rows.length }
}

/** Notices of one company, as articles. */
export const noticesOfCompany = ({ citycode, com_id, page, pagesize }: Fields) =>
  pageOf(
    noticesOf(placeOf(citycode)).filter(({ company }) => same(company?.id, com_id)),
    page,
    pagesize,
  ).map(asArticle)

export const jobClasses = () => noticeClasses.map(classname => ({ id: noticeClassOf(classname), classname }))

/**
 * Takes the first five matches in the order of the shelf; fewer matches give a shorter list.
 */
const partTime = (place: Place) =>
  shelfOf(place)
    .articles.filter(({ sections, title }) => sections[0]!.pagetype === 'job' && /兼职|实习/.test(title))
    .slice(0, 5)
    .map(articleRow)

/**
 * Builds the three handlers for one kind of kept item; field names the request field with the id,
 * such as position_id. The answer to is lies in the message, success or fail, while the data is an
 * empty list either way.
 */
const keeping = (list: 'jobs' | 'companies', field: string): Record<'is' | 'add' | 'del', Answers[string]> => ({
  is: withSession((user, fields) => ok([], seekerOf(user)[list].some(({ id }) => same(id, fields[field])) ? 'success' : 'fail')),
  add: withSession((user, fields) => {
    // This is the seeker's own array, so unshift below changes the stored list directly.
    const kept = seekerOf(user)[list]
    // The check comes before any change, so an id that belongs to no job or company is refused and
    // the list stays as it was.
    if (!(list === 'jobs' ? jobWith : companyWith)(fields[field])) return refused('该信息不存在')
    // Adding an id twice still answers success, but the entry keeps its first time and place. New
    // entries go to the front, which gives listing its order.
    if (!kept.some(({ id }) => same(id, fields[field]))) kept.unshift({ id: String(fields[field]), time: Date.now() })
    return ok([], 'success')
  }),
  del: withSession((user, fields) => {
    const kept = seekerOf(user)
    // filter returns a new array, so it must be assigned back to the seeker. Removing an id that
    // was not kept changes nothing and also succeeds.
    kept[list] = kept[list].filter(({ id }) => !same(id, fields[field]))
    return ok([], 'success')
  }),
})

/** The jobs or companies that a seeker has kept or looked at, page by page, the latest first. */
const listing = <T>(of: 'jobs' | 'companies' | 'footprints', name: string, row: (id: string) => T | undefined) =>
  withSession((user, { page, page_size, pagesize }) => {
    // An id for which row finds nothing turns into an empty array and vanishes. The count below is
    // taken afterwards: three kept ids, one of them unknown, give a count of 2.
    const rows = seekerOf(user)[of].flatMap(({ id }) => row(id) ?? [])
    return ok({ [name]: pageOf(rows, page, page_size ?? pagesize), count: rows.length }, 'success')
  })

const jobKeeping = keeping('jobs', 'position_id')
const companyKeeping = keeping('companies', 'com_id')

/**
 * Keys are this path, a space and the action. The key with the path alone takes the actions that
 * have no entry of their own.
 */
const RECRUITING = 'qywx/recruitment.php'

export const jobs: Answers = {
  'index.php getPosition': fields => ({ list: searchJobs(fields) }),
  'index.php get_position': selected,
  'index.php zwxq': ({ infotab_id }) => [noticeWith(infotab_id)].flatMap(notice => (notice ? listed(notice) : [])),
  'index.php yqzx': ({ citycode }) => ({ info: partTime(placeOf(citycode)) }),

  'qywx/information_platform.php city_list': () =>
    ok({
      info: recruiting.map(({ cityname, citycode }) => ({
        cityname,
        citycode,
        qr_code: qrPicture(`https://gzh.korvena.com/zhaopin/${citycode}`),
      })),
      select: Object.fromEntries(Object.entries(filters).map(([name, { options }]) => [name, Object.keys(options)])),
      select_txt: Object.fromEntries(Object.entries(filters).map(([name, { title }]) => [name, title])),
      job_tag: jobWords,
    }),
  'qywx/information_platform.php channel_group_zixun': ({ city }) =>
    ok({ info: [{ qr_code_url: qrPicture(`${city}求职交流群`), description: `加入${city}求职交流群，每天有新岗位，也能问问过来人` }] }),
  'qywx/announcement.php': announcements,
  'qywx/zph.php': fairs,
  'qywx/zph.php filter': ({ city }) => {
    // The set keeps each area once, in the order of its first fair. If the city has no fairs, both
    // lists are empty and the app is offered no times to choose from.
    const areas = new Set(fairsOf(placeOf(city)).map(({ area }) => area))
    return ok({
      area_list: [...areas].map(area => ({ area })),
      time_list: areas.size ? Object.fromEntries(Object.keys(fairTimes).map(name => [name, name])) : {},
    })
  },

  // An unknown id gives an empty array in place of the job.
  [`${RECRUITING} job_detail`]: ({ id }) => ok({ com_data: jobWith(id) ?? [] }),
  [`${RECRUITING} qy_list`]: fields => ok(companies(fields)),
  [`${RECRUITING} label`]: ({ keyword }) => ok({ content: labels[keyword] ?? '' }),
  [`${RECRUITING} qy_tag`]: () => ok(companyWords),
  // Any model other than job_post, including none, gets the industries.
  [`${RECRUITING} post_industry`]: ({ model }) => ok(model === 'job_post' ? positionTree : industryTree),
  [`${RECRUITING} search_post`]: ({ keyword }) => ok(findPositions(String(keyword).trim())),
  [`${RECRUITING} get_article_publish`]: articles,

  [`${RECRUITING} is_login`]: withSession(() => ok({ status: 1 })),
  [`${RECRUITING} is_collect_position`]: jobKeeping.is,
  [`${RECRUITING} collect_position`]: jobKeeping.add,
  [`${RECRUITING} del_collect_position`]: jobKeeping.del,
  [`${RECRUITING} is_collect_com`]: companyKeeping.is,
  [`${RECRUITING} collect_com`]: companyKeeping.add,
  [`${RECRUITING} del_collect_com`]: companyKeeping.del,
  [`${RECRUITING} footprint_position`]: withSession((user, { position_id }) => {
    const seeker = seekerOf(user)
    // Unlike a kept item, a job seen again moves to the front with a new time: looking at 1, 2 and
    // 1 leaves 1, 2. The id is not looked up here; listing skips those that jobWith does not find.
    seeker.footprints = [{ id: String(position_id), time: Date.now() }, ...seeker.footprints.filter(({ id }) => !same(id, position_id))]
    return ok([], 'success')
  }),
  [`${RECRUITING} collection_position_list`]: listing('jobs', 'list', jobWith),
  [`${RECRUITING} footprint_position_list`]: listing('footprints', 'list', jobWith),
  [`${RECRUITING} collection_com_list`]: listing('companies', 'com_data', id => {
    const company = companyWith(id)
    // Passes undefined on for an unknown company, and listing then leaves it out.
    return company && withOffers(company)
  }),
  [`${RECRUITING} position_sub_status`]: withSession(user => {
    const { subscription } = seekerOf(user)
    return ok({ status: subscription.followed ? 2 : 1, sub_id: subscription.id })
  }),
  [`${RECRUITING} position_sub`]: withSession(user => {
    const { subscription } = seekerOf(user)
    // The id is set on the first call only, so later calls return the same one.
    subscription.id ||= user.uid
    return ok({ id: subscription.id })
  }),
  // All other actions count or report something, and the app needs no data from them.
  [RECRUITING]: () => ok([]),
  'qywx/user_portrait.php': () => ok([]),

  'qrcode.php get_qr_code': ({ scene }) => svg(renderSVG(String(scene), { border: 2 })),
  'user.php user_job': withSession(
    (user, { sex, identity, education, city, post = '', post_arr = '', position, min_salary, max_salary }) => {
      const { citycode, cityname } = placeOf(city)
      // Splitting an empty string gives one empty entry, which the filter removes; 12,,34 becomes
      // 12 and 34. Without it the check below would never see an empty list.
      const positions = String(post_arr).split(',').filter(Boolean)
      // Refusing must come before the two writes below, so that an incomplete form changes neither
      // resume nor intention.
      if (!post && !positions.length) return refused('请填写求职意向')
      // Object.assign skips empty sources, so a field left blank keeps the value already in the
      // resume. The intention, by contrast, is replaced as a whole.
      Object.assign(resumeOf(user).basic, sex && { sex }, identity && { identity }, education && { education })
      seekerOf(user).intention = {
        citycode,
        city: cityname,
        post,
        position,
        min_salary: Number(min_salary),
        max_salary: Number(max_salary),
        post_arr: positions.map(post_id => ({ post_id, name: positionOf(post_id) })),
      }
      return ok([], '提交成功')
    },
  ),
  '/weixin_work_api/qywechat/api/v1/admin/adapter/xcx/touchUserConvert': () => ({ code: 0 }),
  'user.php gzh_qr_code': ({ sub_id }) => svg(renderSVG(`https://gzh.korvena.com/zhaopin?sub_id=${sub_id}`, { border: 2 })),
  'network.php fill_job_boss': withSession(user => {
    const { intention } = seekerOf(user)
    const { sex, identity, education } = resumeOf(user).basic
    // Without a stored intention the job is the number 0 and not an object. A missing sex or
    // education is sent as 0.
    return ok({ job: intention ? { ...intention, sex: Number(sex ?? 0), identity, education: Number(education ?? 0) } : 0 })
  }),
  'network.php qr_code': ({ city = '', type }) => {
    // An empty city is accepted. Otherwise the name that placeOf resolves is compared with the
    // recruiting cities, not the text as sent.
    const known = !city || recruiting.some(({ cityname }) => cityname === placeOf(city).cityname)
    return known ? ok({ qr_code_url: qrPicture(`${city}${type}`) }) : refused('该城市暂无招聘顾问', { qr_code_url: '' })
  },
}
