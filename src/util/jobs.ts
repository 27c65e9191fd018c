import { same, type Id } from './records.ts'

/** The age that a job requires, by its code. */
export const ageArr = ['', '年龄无要求', '35岁及以下', '45岁及以下', '55岁及以下', '55岁以上']

/** The highest education. The code of the first one is 1. */
export const EDUCATIONS = ['初中及以下', '中专/中技', '高中', '大专', '本科', '硕士', '博士']

/** The state of a notice's registration, by its `index`. */
export const stateNow = ['即将开始', '正在报名', '报名结束']

export interface Pay {
  /** Thousands a month. "0" if the employer has named no pay: 面议. */
  min_salary: string
  max_salary: string
  /** The number of monthly salaries in a year. */
  monthly_salary: string
}

const none = (number: Id) => same(number, 0)
const given = (number: string) => Number(number) > 0

/** "8-12K", and "13薪" if the year doesn't have the usual 12 salaries. */
function payOf({ min_salary: min, max_salary: max, monthly_salary: months }: Pay) {
  const range = given(min) && given(max) ? `${same(min, max) ? min : `${min}-${max}`}K` : ''
  return { range, months: range && given(months) && !same(months, 12) ? `${months}薪` : '' }
}

/** The pay in one text. Empty if only one end of the range is known. */
export function formatSalaryText(job: Pay) {
  if (none(job.min_salary) && none(job.max_salary)) return '面议'
  const { range, months } = payOf(job)
  return months ? `${range}·${months}` : range
}

/** The text beside a job's name: the pay, or that the job is closed. */
export function payBeside(job: Pay & { status: string }) {
  if (none(job.status)) return { range: '停止招聘', months: '' }
  return none(job.min_salary) ? { range: '面议', months: '' } : payOf(job)
}

/** One column of a salary picker, in thousands. The first column has `kind` 1. */
export const createSalary = (kind: number) => [
  kind === 1 ? '1k以下' : '',
  ...Array.from({ length: 29 }, (_, at) => `${at + 1}k`),
  ...Array.from({ length: 23 }, (_, at) => `${30 + at * 10}k`),
]

/** The tags with these ids, in the order of the dictionary. */
export const tagsOf = <T extends { id: Id }>(ids: Id[], dictionary: T[]) =>
  dictionary.flatMap(tag => ids.filter(id => same(id, tag.id)).map(() => tag))

/** The positions that a job seeker wants: first those in own words, which have no id, then those from the list. */
export const positionsIn = ({ post, post_arr }: { post: string; post_arr: { post_id: Id; name: string }[] }) =>
  [...post.split(',').map(name => ({ id: '', name })), ...post_arr.map(({ post_id: id, name }) => ({ id, name }))].filter(
    ({ name }) => name,
  )

/** The text for a requirement. "全部" means that nothing is required, so there is no text. */
export const asked = (requirement: string) => (requirement === '全部' ? '' : requirement)

/** When people can register. Unlike `periodText`, it shows the hours, too: on the last day, people need to know the hour. */
export const registrationPeriod = ({ time1, time2 }: { time1: string; time2: string }) =>
  [...new Set([time1, time2])].filter(Boolean).join(' 至 ')

/** Whether a text is an e-mail address, for all forms of the job market. */
export const checkEmail = (text: string) => /^[a-zA-Z0-9]+([-_.][a-zA-Z0-9]+)*@([a-zA-Z0-9]+[-.])+[A-Za-z]{2,8}$/.test(text)

/** The first whole e-mail address in a text. */
export const emailIn = (text: string) => text.match(/[a-z\d][\w.-]*@[\w.-]*[a-z]/gi)?.find(checkEmail) ?? ''

const DAY = 24 * 3_600_000

/** How often the user has closed an offer, and when last. */
export interface Closed {
  count: number
  lastClose: number
}

/** Whether to show an offer again: one day after the user has closed it, and from the third time on, one week after. */
export const mayShow = ({ count, lastClose }: Closed, now = Date.now()) => !count || now - lastClose > (count < 3 ? DAY : 7 * DAY)
