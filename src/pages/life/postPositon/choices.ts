import { nameChoice, optionsOf, type Choice } from '@/components/form/choices'
import { toast } from '@/platform'
import { ageArr, createSalary } from '@/util/jobs'

/** What a job may ask of people's age; its code is the position here plus 1. */
export const AGES = ['无要求', ...ageArr.slice(2)]
export const ageChoice = nameChoice('年龄要求', AGES)

const lowest = createSalary(1)
const months = Array.from({ length: 13 }, (_, at) => `${at + 12}个月`)
const numberOf = (text = '') => text.match(/\d+/)?.[0] ?? ''

/** What a salary picker's answer says: "8k - 12k • 13个月" is 8, 12 and 13. */
export function payIn(answer: string) {
  const [min_salary, max_salary, monthly_salary] = answer.split(/ - | • /).map(numberOf)
  return { min_salary: min_salary!, max_salary: max_salary!, monthly_salary: monthly_salary! }
}

export const payText = (min: string, max: string, months: string) => (min && max ? `${min}k - ${max}k${months && ` • ${months}个月`}` : '')

/** The lowest and the highest pay of a month, and how many months are paid. */
export const payChoice: Choice = {
  title: '薪资范围',
  columns: [optionsOf(lowest), optionsOf(lowest.slice(1)), optionsOf(months)],
  opensAt: answer => (answer ? answer.split(/ - | • /) : ['8k', '12k', '12个月']),
  answer: ([min, max, months]) => `${min} - ${max} • ${months}`,
  accept: ([min, max]) => Number(numberOf(min)) <= Number(numberOf(max)) || (toast('范围有误'), false),
}
