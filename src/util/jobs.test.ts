/*
 * Checks the helpers of the job market for pay, the salary picker, tags, e-mail addresses and
 * closed offers. The tests pass in all data, even the current time, so they need no mocks.
 */
import { expect, test } from 'vitest'
import { checkEmail, createSalary, emailIn, formatSalaryText, mayShow, payBeside, tagsOf } from './jobs'

test.each([
  [5, 5, 12, '5K', '5K', ''],
  ['5', '8', '14', '5-8K·14薪', '5-8K', '14薪'],
  ['0', '0', '13', '面议', '面议', ''],
  ['0', '8', '13', '', '面议', ''],
  ['8', '0', '13', '', '', ''],
  ['8', '12', '', '8-12K', '8-12K', ''],
  ['8', 'null', 'null', '', '', ''],
])('a pay from %s to %s thousand, %s times a year, is shown as "%s"', (min, max, months, text, range, extra) => {
  const job = { min_salary: String(min), max_salary: String(max), monthly_salary: String(months) }
  expect(formatSalaryText(job)).toBe(text)
  // The two texts differ for a pay from 0 to 8: `payBeside` shows 面议 as soon as the minimum is 0,
  // `formatSalaryText` only if both ends are.
  expect(payBeside({ ...job, status: '1' })).toEqual({ range, months: extra })
  expect(payBeside({ ...job, status: '0' }).range).toBe('停止招聘')
})

test('both columns of the salary picker have the same values from the second row on', () => {
  const [first, second] = [createSalary(1), createSalary(2)]
  expect([first.length, second.length, first[0], second[0]]).toEqual([53, 53, '1k以下', ''])
  expect(first.slice(1)).toEqual(second.slice(1))
  // Rows 1 to 29 rise by one thousand, later ones by ten: row 52 is 30 + 22 * 10 = 250.
  expect([first[29], first[30], first[52]]).toEqual(['29k', '30k', '250k'])
})

test('tags are in the order of the dictionary, whether their ids are numbers or texts', () => {
  const tags = ['双休', '包住', '急招'].map((name, at) => ({ id: String(at + 1), name, content: '' }))
  expect(tagsOf([3, '1'], tags).map(({ name }) => name)).toEqual(['双休', '急招'])
})

test('checkEmail accepts only valid e-mail addresses', () => {
  for (const good of ['hr.zhang@sz.gov.cn', 'A-b_c1@Mail-Box.COM', 'x@y.jobs']) expect(checkEmail(good), good).toBe(true)
  for (const bad of ['a..b@c.com', 'a@b.c', 'a@b.c0m', 'a b@c.com', 'a@com', '@b.com', 'a@b.com ', ''])
    expect(checkEmail(bad), bad).toBe(false)
})

test.each([
  ['将报名表发送至 hr.zhang@sz.gov.cn，邮件标题写“姓名”', 'hr.zhang@sz.gov.cn'],
  ['微信@小南，或邮箱：a..b@c.com、zhaopin@sz-water.example.com.', 'zhaopin@sz-water.example.com'],
  ['现场报名', ''],
])('the first valid e-mail address in "%s" is "%s"', (text, email) => expect(emailIn(text)).toBe(email))

test('a closed offer comes back after a day, and from the third time on after a week', () => {
  const [hour, now] = [3_600_000, Date.now()]
  // The wait must be longer than the limit, not equal to it: 24 hours are too short after one
  // closing, and 168 after three. With a count of 0, the time doesn't matter.
  const after = (count: number, hours: number) => mayShow({ count, lastClose: now - hours * hour }, now)
  expect([after(0, 0), after(1, 24), after(2, 25), after(3, 25), after(3, 168), after(9, 169)]).toEqual([
    true,
    false,
    true,
    false,
    false,
    true,
  ])
})
