import type { PickerOption } from 'vant'
import { choicesIn, type ListOrAnswer } from '@/composables/choices'
import { partOf } from '@/composables/reply'

/** What the picker of a row offers, and how a form keeps the answer. */
export interface Choice {
  title: string
  columns: ListOrAnswer<PickerOption> | PickerOption[][]
  /** The values at which it opens: those that stand there, else where most answers lie. */
  opensAt: (answer: string) => string[]
  /** The chosen values, one for each column, as one text. */
  answer: (values: string[]) => string
  /** Whether the answer may stand; whoever refuses says why, and the picker stays open. */
  accept?: (values: string[]) => boolean
}

/** What seekers are asked about themselves. */
export const SEXES = [
  { value: '1', text: '男' },
  { value: '2', text: '女' },
]
export const IDENTITIES = ['在职', '离职', '学生'].map(text => ({ value: text, text }))

export const optionsOf = (values: string[], text: (value: string) => string = value => value): PickerOption[] =>
  values.map(value => ({ text: text(value), value }))

/** One column of names, or of those that an answer brings. */
export function nameChoice(title: string, names: ListOrAnswer<string>, usual?: string): Choice {
  return {
    title,
    columns: Array.isArray(names) ? optionsOf(names) : partOf(names, known => optionsOf(known)),
    opensAt(answer) {
      const known = choicesIn(names) ?? []
      return [known.includes(answer) ? answer : (usual ?? known[0] ?? '')]
    },
    answer: ([name = '']) => name,
  }
}

/** Years as texts, the latest first. */
export const yearsFrom = (latest: number, earliest: number) => Array.from({ length: latest - earliest + 1 }, (_, at) => String(latest - at))

export const OPEN_END = '至今'
const MONTHS = Array.from({ length: 12 }, (_, at) => String(12 - at).padStart(2, '0'))

interface MonthOptions {
  /** Stands between year and month: "2019.07". */
  mark?: string
  /** How many years back it offers. */
  years?: number
  /** How many years back most answers lie. */
  usual: number
  /** Offers "至今", too, and opens there. */
  open?: boolean
}

/** A month; a year and its month are the two columns. */
export function monthChoice(title: string, { mark = '.', years = 100, usual, open = false }: MonthOptions): Choice {
  const now = new Date().getFullYear()
  const months = optionsOf(MONTHS, month => `${Number(month)}月`)
  const dated = yearsFrom(now, now - years).map(year => ({ text: `${year}年`, value: year, children: months }))
  const until = { text: OPEN_END, value: OPEN_END, children: optionsOf([OPEN_END]) }
  const opensAt = (answer: string) => {
    if (open && (!answer || answer === OPEN_END)) return [OPEN_END, OPEN_END]
    const [year = '', month = ''] = answer.split(mark)
    return answer ? [year, month.padStart(2, '0')] : [String(now - usual), '07']
  }
  return {
    title,
    columns: open ? [until, ...dated] : dated,
    opensAt,
    answer: ([year = '', month = '']) => (year === OPEN_END ? OPEN_END : year + mark + month),
  }
}
