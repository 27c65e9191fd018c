import type { CompanyRecord } from '../../src/api/companies.ts'
import type { JobRecord } from '../../src/api/jobs.ts'
import type { Category, Tag } from '../../src/api/recruiting.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import { same, type Id } from '../../src/util/records.ts'
import { namesOf } from '../articles/fill.ts'
import { companies as firms, type Company, type Post } from '../content/jobs/companies.ts'
import { postings } from '../content/jobs/postings.ts'
import { industries, positions } from '../content/jobs/trees.ts'
import { companyTags, everydayNames, jobTags } from '../content/jobs/words.ts'
import { icon } from '../drawing/icons.ts'
import { scene } from '../drawing/pictures.ts'
import { addressOf, hospitalsOf } from '../places/addresses.ts'
import { pointIn } from '../places/centres.ts'
import { localise, recruiting, type Place } from '../places/cities.ts'
import { idsByCity } from '../places/ids.ts'
import { keep } from '../state.ts'
import { sightsOf } from '../tour/sights.ts'

const dictionary = (words: [name: string, content: string][]): Tag[] =>
  words.map(([name, content], at) => ({ id: String(at + 1), name, content }))
export const jobWords = dictionary(jobTags)
export const companyWords = dictionary(companyTags)
/** What a job offers according to its text: "包吃住" offers two things, "不包住" none. */
export const offersIn = (text: string) => {
  const offered = text.replace(/不包(吃住|吃|住)/g, '').replaceAll('包吃住', '包吃、包住')
  return jobWords.filter(({ name }) => offered.includes(name)).map(({ id }) => id)
}
const wordsIn = (names: string, words: Tag[]) => names.split(' ').flatMap(name => words.find(word => word.name === name) ?? [])

/** The id of a node begins with the id of its parent: 13, 1312, 131211. */
const below = (parent: string, names: string[]): Category[] => names.map((name, at) => ({ id: `${parent}${at + 11}`, name }))

export const industryTree = below('', Object.keys(industries)).map(group => ({
  ...group,
  sub: below(group.id, industries[group.name]!.split(' ')),
}))
export const positionTree = below('', Object.keys(positions)).map(group => ({
  ...group,
  sub: below(group.id, Object.keys(positions[group.name]!)).map(block => ({
    ...block,
    sub: below(block.id, positions[group.name]![block.name]!.split(' ')).map(entry => ({
      ...entry,
      path: `${group.id}-${block.id}-${entry.id}`,
    })),
  })),
}))

const nodes = (tree: Category[]) => tree.flatMap(({ sub = [] }) => sub.flatMap(node => [node, ...(node.sub ?? [])]))
const find = (tree: Category[], name: string) => nodes(tree).find(node => node.name === name)!
const positionNames = new Map(nodes(positionTree).map(({ id, name }) => [id, name]))
export const positionOf = (id: string) => positionNames.get(id) ?? ''
/** The name of a position, and other common names for it. */
export const callingsOf = (id: string) => `${positionOf(id)} ${everydayNames[positionOf(id)] ?? ''}`

/** Each city has 1000 ids: the third company of the 33rd city has the id 33003. The third job of that city has the same id. */
const ids = idsByCity(1001, 1000)
export const idIn = (place: Place, at: number) => String(ids.idOf(place, at))
export const placeOfId = (id: Id) => ids.read(id).place

/** A city without districts gets the names of its towns instead. */
export const withDistricts = (place: Place): Place => ({ ...place, districts: namesOf(place).district! })

/** The address and the coordinates of a company. A hospital or a library is where the other pages say. */
function seatOf(place: Place, firm: Company, at: number) {
  const name = localise(firm.name, place, at)
  const hospital = hospitalsOf(place).find(one => one.name === name)
  const sight = sightsOf(place).find(one => one.name === name)
  const area = (hospital ?? sight)?.district ?? place.districts[at % place.districts.length]!
  const address = sight?.address ?? addressOf(place, area, name)
  const { longitude, latitude } = pointIn(place, area, name)
  return {
    area,
    road: address.slice(area.length).replace(/\d+号$/, ''),
    com_addr: `${place.fullname}${address}`,
    com_jd: longitude.toFixed(6),
    com_wd: latitude.toFixed(6),
  }
}

function companyIn(place: Place, firm: Company, at: number): CompanyRecord {
  const { com_addr, com_jd, com_wd } = seatOf(place, firm, at)
  const write = (text: string) => localise(text, place, at)
  const [theme, photos] = firm.photos
  const industry = find(industryTree, firm.industry)
  return {
    id: idIn(place, at),
    com_name: write(firm.name),
    abbreviation: write(firm.short),
    com_check: firm.reviewed === false ? '0' : '1',
    com_hangye: firm.own ? '2' : '1',
    com_logo_small: icon(firm.logo),
    financing: firm.financing,
    scale: firm.scale,
    nature: firm.nature,
    industry_name: industry.name,
    industry_id: industry.id,
    is_site: firm.visited ? '1' : '0',
    com_tag: wordsIn(firm.tags, companyWords),
    classname: firm.kind ?? '',
    com_yytime: firm.hours,
    rest_time: firm.rest,
    overtime: firm.overtime,
    com_intro: write(firm.intro),
    sph_id: firm.video ? 'sphKorvenaJobs' : '',
    video_id: firm.video ? `export/${idIn(place, at)}` : '',
    img: Array.from({ length: photos }, (_, photo) => ({ url: scene(theme, `${firm.short} ${photo}`, true) })),
    com_url: firm.site ?? '',
    com_addr,
    com_jd,
    com_wd,
    position_info: [],
  }
}

const steps = (text: string) =>
  text
    .split('；')
    .map((step, at, all) => `${at + 1}. ${step}${at === all.length - 1 ? '。' : '；'}`)
    .join('\n')

function jobIn(
  place: Place,
  firm: Company,
  company: CompanyRecord,
  [name, position, pay, asks, duties, wants, more = {}]: Post,
  at: number,
): JobRecord {
  const [, min = '0', max = min, months = '12'] = pay.match(/^(\d+)-(\d+)(?:·(\d+))?$/) ?? []
  const [education = '', experience = ''] = asks.split(' ')
  const [type, email] = more.way ?? ['1', '']
  const [short_link = '', AppID = ''] = email.split('|')
  const offers = wordsIn(`${firm.offers} ${more.tags ?? ''}`, jobWords)
  const { com_name, abbreviation, com_logo_small, com_tag, financing, scale } = company
  const { area, road, com_addr, com_jd, com_wd } = seatOf(place, firm, firms.indexOf(firm))
  const write = (text: string) => localise(text, place, at)
  return {
    id: idIn(place, at),
    is_job: 1,
    name: write(name),
    status: more.stopped ? '0' : '1',
    min_salary: min,
    max_salary: max,
    monthly_salary: min === '0' ? '0' : months,
    work_city_name: place.cityname,
    city: place.cityname,
    area,
    road,
    education,
    experience,
    age: String(more.age ?? 1),
    number: String(more.number ?? 0),
    content: write(
      `岗位职责：\n${steps(duties)}\n\n任职要求：\n${steps(wants)}\n\n工作时间：${firm.hours}，${firm.rest}。${offers.length ? `\n公司福利：${offers.map(offer => offer.name).join('、')}。` : ''}${firm.site ? `\n更多介绍：${firm.site}` : ''}`,
    ),
    file: (more.files ?? []).map(file => ({
      name: `${file}.docx`,
      url: `https://www.${SITE_DOMAIN}/files/${encodeURIComponent(file)}.docx`,
    })),
    com_id: company.id,
    com_name,
    abbreviation,
    com_logo_small,
    com_addr,
    com_jd,
    com_wd,
    com_tag,
    financing,
    scale,
    send_type: type,
    email: type === '2' || type === '6' ? { short_link, AppID } : email,
    tag_id_list: offers.map(({ id }) => id),
    publish_citycode: place.citycode,
    job_post_id: find(positionTree, position).id,
  }
}

/** The jobs of branches and the posted jobs have separate ranges of ids, so that the ids of the other jobs never change. */
const [BRANCHES, POSTED] = [300, 500]
/**
 * The jobs that the company of the simulated phone's user has posted, in all states. The open ones are in the market, together with other
 * jobs of this company.
 */
export const postedBefore = (company: CompanyRecord) =>
  postings.map(([status, post], at) => ({ ...jobIn(withDistricts(placeOfId(company.id)!), firms[0]!, company, post, POSTED + at), status }))

/** The jobs of chains. They have the same ones in every district. */
function branchJobs(place: Place, companies: CompanyRecord[]) {
  const posts = place.districts.flatMap(district =>
    firms.flatMap((firm, at) => (firm.branches ?? []).map(post => ({ district, firm, company: companies[at]!, post }))),
  )
  return posts.map(({ district, firm, company, post }, at) =>
    jobIn({ ...place, districts: [district] }, firm, company, post, BRANCHES + at),
  )
}

interface Market {
  companies: CompanyRecord[]
  jobs: JobRecord[]
}

function open(city: Place): Market {
  if (!recruiting.some(({ citycode }) => citycode === city.citycode)) return { companies: [], jobs: [] }
  const place = withDistricts(city)
  const companies = firms.map((firm, at) => companyIn(place, firm, at))
  const posts = firms.flatMap((firm, at) => firm.jobs.map(post => ({ firm, company: companies[at]!, post })))
  // First the first job of each company, then the second ones and so on, so that a list shows different companies.
  const mixed = posts.toSorted((a, b) => a.firm.jobs.indexOf(a.post) - b.firm.jobs.indexOf(b.post))
  const jobs = mixed.map(({ firm, company, post }, at) => jobIn(place, firm, company, post, at))
  return {
    companies,
    jobs: [
      ...jobs,
      ...branchJobs(place, companies),
      ...(city.citycode === 'sz' ? postedBefore(companies[0]!).filter(({ status }) => status === '1') : []),
    ],
  }
}

const markets = new Map<Place, Market>()

/** The companies and jobs that employers have added or changed, by id. */
const published = keep('market', () => ({ companies: new Map<string, CompanyRecord>(), jobs: new Map<string, JobRecord>() }))
export const publishCompany = (company: CompanyRecord) => void published.now.companies.set(company.id, company)
export const isPublished = (job: string) => published.now.jobs.has(job)
export const publishJob = (job: JobRecord) => void published.now.jobs.set(job.id, job)
export const withdrawCompany = (id: string) => void published.now.companies.delete(id)

/** Puts new records first, and changed ones in their old place. A job that was moved to another city is left out. */
function renewed<T extends { id: string; publish_citycode?: string }>(place: Place, rows: T[], changes: Map<string, T>) {
  if (!changes.size) return rows
  const here = [...changes.values()].filter(({ id, publish_citycode }) =>
    publish_citycode ? publish_citycode === place.citycode : placeOfId(id) === place,
  )
  return [
    ...here.filter(({ id }) => !rows.some(row => row.id === id)).toReversed(),
    ...rows.flatMap(row => (changes.has(row.id) ? here.filter(({ id }) => id === row.id) : [row])),
  ]
}

/** The companies and jobs that a city has from the start. Take samples by their position from here: employers add others to `marketOf`. */
export function firstMarketOf(place: Place): Market {
  if (!markets.has(place)) markets.set(place, open(place))
  return markets.get(place)!
}

/** The companies and jobs of a city. A city outside the job market only has what employers have added. */
export function marketOf(place: Place): Market {
  const { companies, jobs } = firstMarketOf(place)
  return { companies: renewed(place, companies, published.now.companies), jobs: renewed(place, jobs, published.now.jobs) }
}

const withId = <T extends { id: string }>(list: (market: Market) => T[], id: Id) => {
  const place = placeOfId(id)
  return place && list(marketOf(place)).find(record => same(record.id, id))
}
export const jobWith = (id: Id) => published.now.jobs.get(String(id)) ?? withId(({ jobs }) => jobs, id)
export const companyWith = (id: Id) => withId(({ companies }) => companies, id)

/** Whether the node `id` of a tree is the node `above`, or below it. */
export const isBelow = (id: Id, above: Id) => String(id).startsWith(String(above))
