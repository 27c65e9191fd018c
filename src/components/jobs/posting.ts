import type { PositionRecord } from '@/api/postings'
import { ageArr } from '@/util/jobs'
import { same } from '@/util/records'

/** The text for each state of an employer's job. */
export const postingStates: Record<string, { text: string; tone: string }> = {
  0: { text: '已停止', tone: 'stopped' },
  1: { text: '正在招聘', tone: 'open' },
  2: { text: '审核中', tone: 'waiting' },
  3: { text: '审核失败', tone: 'refused' },
}

type Pay = Pick<PositionRecord, 'min_salary' | 'max_salary' | 'monthly_salary'>

/** The pay of a job, as employers see it: "8k-12k • 13薪". Empty if only one end of the range is known. */
export function postingPay({ min_salary: min, max_salary: max, monthly_salary: months }: Pay) {
  if (same(min, 0) && same(max, 0)) return '面议'
  if (!min || !max || same(min, 0) || same(max, 0)) return ''
  return `${same(min, max) ? '' : `${min}k-`}${max}k${!months || same(months, 12) ? '' : ` • ${months}薪`}`
}

/** The short facts below the name of a job. */
export const postingFacts = (job: PositionRecord) => [
  job.cityname,
  job.experience,
  job.education,
  postingPay(job),
  ageArr[Number(job.age)] ?? '',
]
