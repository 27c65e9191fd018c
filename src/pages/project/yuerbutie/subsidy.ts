/** Yuan for each month. */
const MONTHLY = 300
/** Three years. Older children get fewer months: one for each month from January 2022 to their birth. */
const LONGEST = 36
const FIRST_YEAR = 2022

/**
 * The subsidy for a child, by its birth date ("2024-05-01"). `undefined` for children born before 2022: they were too old when it began.
 */
export function subsidyFor(date: string) {
  const [year = 0, month = 0] = date.split('-').map(Number)
  const months = Math.min((year - FIRST_YEAR) * 12 + month, LONGEST)
  if (months < 1) return
  return { date, subsidyMonths: `${months} 个月`, totalSubsidy: `${(months * MONTHLY).toLocaleString('en-US')} 元` }
}
