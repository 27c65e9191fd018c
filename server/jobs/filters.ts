import type { JobRecord } from '../../src/api/jobs.ts'
import { same } from '../../src/util/records.ts'
import { pageOf, type AppRequest } from '../answer.ts'
import { placeOf } from '../places/cities.ts'
import { says } from '../says.ts'
import { callingsOf, companyWith, isBelow, marketOf, withDistricts } from './market.ts'
import { listed, noticeSays, noticesOf } from './notices.ts'

interface Filter {
  title: string
  /** What is asked of a job under each answer; the first one asks nothing. */
  options: Record<string, (job: JobRecord) => boolean>
}

const any = () => true
const is =
  (field: 'education' | 'experience', ...values: string[]) =>
  (job: JobRecord) =>
    values.includes(job[field])
/** Jobs whose pay lies within or reaches into a range; those that name none belong to none. */
const pays =
  (low: number, high: number) =>
  ({ min_salary, max_salary }: JobRecord) =>
    Number(max_salary) > low && Number(min_salary) < high && max_salary !== '0'
const offers =
  (tag: number) =>
  ({ tag_id_list }: JobRecord) =>
    tag_id_list.some(id => same(id, tag))

/** By what jobs can be narrowed. Notices know education only. */
export const filters: Record<string, Filter> = {
  job_time: { title: '时间状态', options: { 全部: any, 即将开始: any, 正在报名: any, 报名结束: any } },
  education: {
    title: '学历要求',
    options: {
      全部: any,
      不限: is('education', '全部'),
      高中及以下: is('education', '初中及以下', '中专/中技', '高中'),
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

/** "保安工作" and "找保洁" name the work that is meant, too. */
const workIn = (words: string) => words.replace(/^找(?=..)|(?<=..)的?(?:工作|岗位|职位|招聘)$/g, '')

/** Whether a job has the words that somebody searches for. */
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
    job.experience,
    job.content,
    ...job.com_tag.map(({ name }) => name),
  )

/** Jobs and, after every fourth, a notice. Whatever only jobs know leaves the notices out. */
export function searchJobs(fields: AppRequest['fields']) {
  const { citycode, keywords = '', work_areaid = '', industry_id, tag_id, page, pagesize } = fields
  // A recommendation (the only question with a time) names the position that a seeker wants: its neighbours fit, too.
  const post_id = fields.t ? String(fields.post_id ?? '').slice(0, 4) : fields.post_id
  const place = placeOf(citycode)
  const { jobs } = marketOf(place)
  const words = workIn(String(keywords).trim())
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
  // What is called so stands before what only mentions it, the very position before its neighbours.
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
