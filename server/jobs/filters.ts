import type { JobRecord } from '../../src/api/jobs.ts'
import { same } from '../../src/util/records.ts'
import { pageOf, type AppRequest } from '../answer.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { says } from '../says.ts'
import { callingsOf, companyWith, isBelow, marketOf, withDistricts } from './market.ts'
import { listed, noticeSays, noticesOf } from './notices.ts'

interface Filter {
  title: string
  /** For each choice a test whether a job fits. The first choice fits all jobs. */
  options: Record<string, (job: JobRecord) => boolean>
}

const any = () => true
const is =
  (field: 'education' | 'experience', ...values: string[]) =>
  (job: JobRecord) =>
    values.includes(job[field])
/** Jobs with a salary that overlaps a range. Jobs without a stated salary fit no range. */
const pays =
  (low: number, high: number) =>
  ({ min_salary, max_salary }: JobRecord) =>
    Number(max_salary) > low && Number(min_salary) < high && max_salary !== '0'
const offers =
  (tag: number) =>
  ({ tag_id_list }: JobRecord) =>
    tag_id_list.some(id => same(id, tag))

export const filters: Record<string, Filter> = {
  job_time: { title: '时间状态', options: { 全部: any, 即将开始: any, 正在报名: any, 报名结束: any } },
  education: {
    title: '学历要求',
    options: {
      全部: any,
      不限: is('education', '全部'),
      高中及以下: is('education', '全部', '初中及以下', '中专/中技', '高中'),
      大专: is('education', '大专'),
      本科: is('education', '本科'),
      硕士及以上: is('education', '硕士', '博士'),
    },
  },
  experience: {
    title: '工作经验',
    options: {
      全部: any,
      不限: is('experience', '全部'),
      应届生: job => job.experience === '应届生' || offers(5)(job),
      '1-3年': is('experience', '1-3年'),
      '3-5年': is('experience', '3-5年'),
      '5年以上': is('experience', '5-10年'),
    },
  },
  salary: {
    title: '月薪',
    options: {
      全部: any,
      '5K以下': pays(0, 5),
      '5-10K': pays(5, 10),
      '10-20K': pays(10, 20),
      '20K以上': pays(20, 999),
      面议: ({ max_salary }) => max_salary === '0',
    },
  },
  welfare: {
    title: '福利待遇',
    options: { 全部: any, 五险一金: offers(1), 周末双休: offers(2), 包吃: offers(3), 包住: offers(4), 可兼职: offers(10) },
  },
}

/** Removes words that don't name the work: "保安工作" searches for "保安", "湘菜师傅" for "湘菜", "找保洁" for "保洁". */
const workIn = (words: string) => words.replace(/^找(?=..)|(?<=..)的?(?:工作|岗位|职位|招聘|师傅)$/g, '')

/** Separates places from other words: "双流区厨师" searches for "双流" and "厨师". "深圳市场部" isn't about a 市. */
function apart(words: string, { cityname, districts }: Place) {
  const names = [cityname, ...districts.map(name => name.replace(/(?<=..)[区县市]$/, ''))]
  return words.replace(new RegExp(`(${names.join('|')})([区县市](?![域场政]))?`, 'g'), ' $1 ')
}

const forGraduates = filters.experience!.options.应届生!
const { 包吃: feeds, 包住: houses } = filters.welfare!.options

/** Whether a job fits a search text. */
const jobSays = (words: unknown, job: JobRecord) =>
  says(
    words,
    job.name,
    callingsOf(job.job_post_id),
    job.com_name,
    job.abbreviation,
    job.city,
    job.area,
    job.education,
    job.experience === '全部' ? '经验不限 无经验 零经验' : job.experience,
    forGraduates(job) ? '应届毕业生 大学生 校招' : '',
    feeds!(job) && houses!(job) ? '包吃住' : '',
    job.content,
    ...job.com_tag.map(({ name }) => name),
  )

/** Finds jobs, and puts a notice after every fourth one. With any filter there are only jobs, because notices lack most of these fields. */
export function searchJobs(fields: AppRequest['fields']) {
  const { citycode, keywords = '', work_areaid = '', industry_id, tag_id, page, pagesize } = fields
  // Only a request for recommendations has a time, `t`. It names the position that the user wants, and similar positions fit, too.
  const post_id = fields.t ? String(fields.post_id ?? '').slice(0, 4) : fields.post_id
  const place = placeOf(citycode)
  const { jobs } = marketOf(place)
  const words = apart(workIn(String(keywords).trim()), withDistricts(place)).trim()
  const areas = String(work_areaid)
    .split('.')
    .flatMap(id => withDistricts(place).districts[Number(id) - 1] ?? [])
  const chosen = Object.entries(filters).flatMap(([name, { options }]) =>
    Number(fields[name]) ? [Object.values(options)[Number(fields[name])] ?? any] : [],
  )

  const found = jobs.filter(
    job =>
      job.status === '1' &&
      jobSays(words, job) &&
      (!areas.length || areas.includes(job.area)) &&
      (!industry_id || isBelow(companyWith(job.com_id)?.industry_id ?? '', industry_id)) &&
      (!post_id || isBelow(job.job_post_id, post_id)) &&
      (!tag_id || job.com_tag.some(({ id }) => same(id, tag_id))) &&
      chosen.every(fits => fits(job)),
  )
  // Jobs with the words in their name come before those that only mention them, and the wanted position before similar ones.
  const isCalled = (job: JobRecord) => Number(says(words, job.name)) * 2 + Number(says(words, callingsOf(job.job_post_id)))
  if (words) found.sort((a, b) => isCalled(b) - isCalled(a))
  const isWanted = (job: JobRecord) => Number(same(job.job_post_id, fields.post_id))
  found.sort((a, b) => isWanted(b) - isWanted(a))
  const narrowed = areas.length || industry_id || post_id || tag_id || chosen.length
  const notices = narrowed
    ? []
    : noticesOf(place)
        .filter(notice => noticeSays(words, notice))
        .map(listed)
  const mixed: unknown[] = [...found]
  notices.forEach((notice, at) => mixed.splice(Math.min(mixed.length, at * 5 + 4), 0, notice))
  return pageOf(mixed, page, pagesize)
}
