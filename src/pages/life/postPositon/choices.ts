import type { PositionRecord } from '@/api/postings'
import { optionsOf, type Choice } from '@/components/form/choices'
import { toast } from '@/platform'
import { ageArr, createSalary } from '@/util/jobs'
import { same } from '@/util/records'

/** The ages that a job can ask for. */
export const AGES = ['无要求', ...ageArr.slice(2)].map((text, at) => ({ code: String(at + 1), text }))

export type Pay = Pick<PositionRecord, 'min_salary' | 'max_salary' | 'monthly_salary'>
export const NO_PAY: Pay = { min_salary: '', max_salary: '', monthly_salary: '' }
/** "面议", as the service stores it. */
export const NEGOTIABLE: Pay = { ...NO_PAY, min_salary: '0', max_salary: '0' }
export const isNegotiable = ({ min_salary, max_salary }: Pay) => same(min_salary, 0) && same(max_salary, 0)

const lowest = createSalary(1)
const months = Array.from({ length: 13 }, (_, at) => `${at + 12}个月`)
const numberOf = (text = '') => text.match(/\d+/)?.[0] ?? ''

/** Reads an answer of the salary picker: "8k - 12k • 13个月" gives 8, 12 and 13. */
export function payIn(answer: string): Pay {
  const [min_salary, max_salary, monthly_salary] = answer.split(/ - | • /).map(numberOf)
  return { min_salary: min_salary!, max_salary: max_salary!, monthly_salary: monthly_salary! }
}

export const payText = ({ min_salary: min, max_salary: max, monthly_salary: months }: Pay) =>
  min && max ? `${min}k - ${max}k${months && ` • ${months}个月`}` : ''

/** The lowest and the highest pay of a month, and how many months are paid. */
export const payChoice: Choice = {
  title: '薪资范围',
  columns: [optionsOf(lowest), optionsOf(lowest.slice(1)), optionsOf(months)],
  opensAt: answer => (answer ? answer.split(/ - | • /) : ['8k', '12k', '12个月']),
  answer: ([min, max, months]) => `${min} - ${max} • ${months}`,
  accept: ([min, max]) => Number(numberOf(min)) <= Number(numberOf(max)) || (toast('范围有误'), false),
}
