import { optionsOf, type Choice } from '@/components/form/choices'
import { toast } from '@/platform'
import { createSalary } from '@/util/jobs'
import { same, type Id } from '@/util/records'

const LESS = '1k以下'
const columns = [createSalary(1), createSalary(2)] as const

/** "5k-10k", "8k" or "1k以下" for a lowest and a highest pay in thousands. Empty if there is none. */
export function salaryText(min: Id, max: Id) {
  if (min === '') return ''
  if (same(min, 0)) return same(max, 0) ? '' : LESS
  return same(min, max) ? `${min}k` : `${min}k-${max}k`
}

/** The reverse: the lowest and the highest pay of such a text. */
export function boundsOf(salary: string): [min: number, max: number] {
  if (salary === LESS) return [0, 1]
  const [min = '', max = min] = salary.split('-')
  return [parseInt(min), parseInt(max)]
}

/** Two columns. The same position in both means the same pay, and the second one begins with an empty entry. */
export const salaryChoice: Choice = {
  title: '薪资要求',
  columns: columns.map(values => optionsOf(values)),
  opensAt(answer) {
    if (answer === LESS) return [LESS, '']
    const [min = '', max = min] = (answer || '6k-10k').split('-')
    return [min, max]
  },
  accept([min = '', max = '']) {
    const [from, to] = [columns[0].indexOf(min), columns[1].indexOf(max)]
    const fits = from === to || (from > 0 && from < to)
    if (!fits) toast('薪资范围请按从小到大填写！')
    return fits
  },
  answer: ([min = '', max = '']) => (min === max || !max ? min : `${min}-${max}`),
}
