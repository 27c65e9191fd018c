/** Whole years since a month, "2019-07"; the day doesn't count. */
export function yearsSince(month: string, now = new Date()) {
  const [year = 0, at = 0] = month.split('-').map(Number)
  return now.getFullYear() - year - Number(now.getMonth() + 1 < at)
}
export const experienceOf = (month: string, now?: Date) => {
  const years = yearsSince(month, now)
  return years > 0 ? `${years}年经验` : '1年以下经验'
}
