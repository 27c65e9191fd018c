/** Yuan for each month. */
const MONTHLY = 300
/** Three years. The months of those who were born earlier count from January 2022. */
const LONGEST = 36
const FIRST_YEAR = 2022

/** What is paid for a child, by its birth date ("2024-05-01"); nothing for those who were too old when the subsidy began. */
export function subsidyFor(date: string) {
  const [year = 0, month = 0] = date.split('-').map(Number)
  const months = Math.min((year - FIRST_YEAR) * 12 + month, LONGEST)
  if (months < 1) return
  return { date, subsidyMonths: `${months} 个月`, totalSubsidy: `${(months * MONTHLY).toLocaleString('en-US')} 元` }
}
