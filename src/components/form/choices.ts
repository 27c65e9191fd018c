import type { PickerOption } from 'vant'
import { choicesIn, type ListOrAnswer } from '@/composables/choices'
import { partOf } from '@/composables/reply'

/** What a `<PickerRow>` offers. The form stores the answer as one text, such as "2019.07"; the picker has a value for each column. */
export interface Choice {
  title: string
  columns: ListOrAnswer<PickerOption> | PickerOption[][]
  /** From the text to the values. For an empty text: a usual answer, so that most people needn't turn far. */
  opensAt: (answer: string) => string[]
  /** From the values to the text. */
  answer: (values: string[]) => string
  /** Return false to refuse the values, and show a toast that says why. The picker stays open. */
  accept?: (values: string[]) => boolean
}

// For forms of job seekers.
export const SEXES = [
  { value: '1', text: '男' },
  { value: '2', text: '女' },
]
export const IDENTITIES = ['在职', '离职', '学生'].map(text => ({ value: text, text }))

export const optionsOf = (values: string[], text: (value: string) => string = value => value): PickerOption[] =>
  values.map(value => ({ text: text(value), value }))

/** One column of names. They may come from an answer of `useReply`. */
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

/** `yearsFrom(2024, 2022)` gives "2024", "2023", "2022". */
export const yearsFrom = (latest: number, earliest: number) => Array.from({ length: latest - earliest + 1 }, (_, at) => String(latest - at))

export const OPEN_END = '至今'
const MONTHS = Array.from({ length: 12 }, (_, at) => String(12 - at).padStart(2, '0'))

interface MonthOptions {
  /** The text between year and month: "." for "2019.07". */
  mark?: string
  /** How many years back the user can choose. */
  years?: number
  /** How many years back most answers are: the picker opens there. */
  usual: number
  /** Also offers "至今", and opens there. */
  open?: boolean
}

/** A column of years and one of months. */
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
