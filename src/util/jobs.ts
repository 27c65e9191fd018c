import { same, type Id } from './records.ts'

/** What a job asks of people's age, by its code. */
export const ageArr = ['', '年龄无要求', '35岁及以下', '45岁及以下', '55岁及以下', '55岁以上']

/** The highest education, by its code less one. */
export const EDUCATIONS = ['初中及以下', '中专/中技', '高中', '大专', '本科', '硕士', '博士']

/** How far the registration of a notice has come, by its `index`. */
export const stateNow = ['即将开始', '正在报名', '报名结束']

/** What a job pays. */
export interface Pay {
  /** Thousands a month; "0" is not given. */
  min_salary: string
  max_salary: string
  /** How many months are paid in a year. */
  monthly_salary: string
}

const none = (number: Id) => same(number, 0)
const given = (number: string) => Number(number) > 0

/** "8-12K", and "13薪" where it is not the usual year. */
function payOf({ min_salary: min, max_salary: max, monthly_salary: months }: Pay) {
  const range = given(min) && given(max) ? `${same(min, max) ? min : `${min}-${max}`}K` : ''
  return { range, months: range && given(months) && !same(months, 12) ? `${months}薪` : '' }
}

/** What a job pays, in one text; nothing when only one bound is known. */
export function formatSalaryText(job: Pay) {
  if (none(job.min_salary) && none(job.max_salary)) return '面议'
  const { range, months } = payOf(job)
  return months ? `${range}·${months}` : range
}

/** What stands beside a job's name: its pay, or that it is no longer open. */
export function payBeside(job: Pay & { status: string }) {
  if (none(job.status)) return { range: '停止招聘', months: '' }
  return none(job.min_salary) ? { range: '面议', months: '' } : payOf(job)
}

/** One column of a salary picker, in thousands; the first column begins with `kind` 1. */
export const createSalary = (kind: number) => [
  kind === 1 ? '1k以下' : '',
  ...Array.from({ length: 29 }, (_, at) => `${at + 1}k`),
  ...Array.from({ length: 23 }, (_, at) => `${30 + at * 10}k`),
]

/** The tags of a list of ids, as the dictionary orders them. */
export const tagsOf = <T extends { id: Id }>(ids: Id[], dictionary: T[]) =>
  dictionary.flatMap(tag => ids.filter(id => same(id, tag.id)).map(() => tag))

/** The positions that somebody wants: those in their own words, which have no id, then those of the tree. */
export const positionsIn = ({ post, post_arr }: { post: string; post_arr: { post_id: Id; name: string }[] }) =>
  [...post.split(',').map(name => ({ id: '', name })), ...post_arr.map(({ post_id: id, name }) => ({ id, name }))].filter(
    ({ name }) => name,
  )

/** A requirement that asks for nothing is no word worth showing. */
export const asked = (requirement: string) => (requirement === '全部' ? '' : requirement)

/** When people can register; the hour at which that ends counts, too. */
export const registrationPeriod = ({ time1, time2 }: { time1: string; time2: string }) =>
  [...new Set([time1, time2])].filter(Boolean).join(' 至 ')

/** Whether a text is an e-mail address; every form of the recruitment section asks this. */
export const checkEmail = (text: string) => /^[a-zA-Z0-9]+([-_.][a-zA-Z0-9]+)*@([a-zA-Z0-9]+[-.])+[A-Za-z]{2,8}$/.test(text)

/** The first whole e-mail address in a text. */
export const emailIn = (text: string) => text.match(/[a-z\d][\w.-]*@[\w.-]*[a-z]/gi)?.find(checkEmail) ?? ''

const DAY = 24 * 3_600_000

/** How often something that offers itself was closed, and when last. */
export interface Closed {
  count: number
  lastClose: number
}

/** What was closed once or twice stays away for a day, from the third time on for a week. */
export const mayShow = ({ count, lastClose }: Closed, now = Date.now()) => !count || now - lastClose > (count < 3 ? DAY : 7 * DAY)
