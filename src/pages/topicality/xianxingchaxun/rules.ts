import type { LimitText, Restriction } from '@/api/restrictions'
import { same } from '@/util/records'

/** The restrictions for one group of drivers. */
export interface Limits extends LimitText {
  /** The last digits of the number plates: for today and tomorrow, and for each day of the week. */
  days: Restriction['display']['limitinfo'][number]['the_day']
  weeks: Restriction['display']['limitinfo'][number]['the_week']
}

export const outOfDate = ({ display: { end } }: Restriction, now = Date.now()) => end > 0 && now / 1000 > end

/**
 * The restrictions for local cars and for other cars. The number plates are the same for both. Outdated and empty restrictions are left
 * out.
 */
export function limitsOf(record: Restriction | null | undefined, now?: number): [local?: Limits, others?: Limits] {
  if (!record || outOfDate(record, now)) return []
  const { limitinfo } = record.display
  const weeks = limitinfo[0]?.the_week ?? []
  const days = weeks.length ? limitinfo[0]!.the_day.slice(0, 2) : []
  const limits = (local: boolean) => {
    const text = limitinfo.findLast(({ type, tab }) => !same(type, 0) && (tab === '本地') === local)?.limitText
    return text && (weeks.length || text.time || text.area || text.rule_arr.some(Boolean)) ? { ...text, days, weeks } : undefined
  }
  return [limits(true), limits(false)]
}

interface RuleLine {
  /** The line's number, one digit. */
  number?: string
  text: string
  heading?: boolean
}

export const ruleLines = (rules: string[]): RuleLine[] =>
  rules.filter(Boolean).map(line => {
    const [, number, text = ''] = line.match(/^(\d)[、.](.*)$/s) ?? []
    return number ? { number, text } : { text: line, heading: line.includes('【') && line.includes('】') }
  })
