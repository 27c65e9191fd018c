import { expect, test } from 'vitest'
import { checkEmail, createSalary, dealWithJobList, emailIn, formatSalaryText, mayShow, payBeside, stateNow, tagsOf } from './jobs'

test.each([
  [5, 5, 12, '5K', '5K', ''],
  ['5', '8', '14', '5-8K·14薪', '5-8K', '14薪'],
  ['0', '0', '13', '面议', '面议', ''],
  ['0', '8', '13', '', '面议', ''],
  ['8', '0', '13', '', '', ''],
  ['8', '12', '', '8-12K', '8-12K', ''],
])('%s to %s thousand in %s months', (min, max, months, text, range, extra) => {
  const job = { min_salary: String(min), max_salary: String(max), monthly_salary: String(months) }
  expect(formatSalaryText(job)).toBe(text)
  expect(payBeside({ ...job, status: '1' })).toEqual({ range, months: extra })
  expect(payBeside({ ...job, status: '0' }).range).toBe('停止招聘')
})

test('the columns of the salary picker have the same values in the same places', () => {
  const [first, second] = [createSalary(1), createSalary(2)]
  expect([first.length, second.length, first[0], second[0]]).toEqual([53, 53, '1k以下', ''])
  expect(first.slice(1)).toEqual(second.slice(1))
  expect([first[29], first[30], first[52]]).toEqual(['29k', '30k', '250k'])
})

test('a notice says how far its registration has come, to the end of the last day or to the minute', () => {
  const state = (end: string, now: string) => {
    const [notice] = dealWithJobList([{ id: 1, card: [{ name: 'time', val: ['2025-03-01', end] }] }], new Date(now).getTime())
    return stateNow[notice!.index]
  }
  expect(state('2025-03-10', '2025-02-28T23:59:59')).toBe('即将开始')
  expect(state('2025-03-10', '2025-03-10T23:59:59')).toBe('正在报名')
  expect(state('2025-03-10', '2025-03-11T00:00:00')).toBe('报名结束')
  expect(state('2025-03-10 18:00', '2025-03-10T18:00:01')).toBe('报名结束')
  expect(state('另行通知', '2025-03-10T18:00:01')).toBe('正在报名')
})

test('a notice keeps the fields that came where no card fills them', () => {
  const card = [{ name: 'renshu', val: 12, tit: '招聘' }, { name: 'link', url: 'https://example.com' }, { val: 'nameless' }]
  expect(
    dealWithJobList([
      { id: 7, dept: '图书馆', card },
      { id: 8, dept: '学校' },
    ]),
  ).toMatchObject([
    { id: '7', dept: '图书馆', renshu: '12', renshutit: '招聘', linkUrl: 'https://example.com', showState: false },
    { id: '8', dept: '学校', renshu: '' },
  ])
})

test('tags stand in the order of the dictionary, for ids of either type', () => {
  const tags = ['双休', '包住', '急招'].map((name, at) => ({ id: String(at + 1), name, content: '' }))
  expect(tagsOf([3, '1'], tags).map(({ name }) => name)).toEqual(['双休', '急招'])
})

test('e-mail addresses', () => {
  for (const good of ['hr.zhang@sz.gov.cn', 'A-b_c1@Mail-Box.COM', 'x@y.jobs']) expect(checkEmail(good), good).toBe(true)
  for (const bad of ['a..b@c.com', 'a@b.c', 'a@b.c0m', 'a b@c.com', 'a@com', '@b.com', 'a@b.com ', ''])
    expect(checkEmail(bad), bad).toBe(false)
})

test.each([
  ['将报名表发送至 hr.zhang@sz.gov.cn，邮件标题写“姓名”', 'hr.zhang@sz.gov.cn'],
  ['微信@小南，或邮箱：a..b@c.com、zhaopin@sz-water.example.com.', 'zhaopin@sz-water.example.com'],
  ['现场报名', ''],
])('in %s stands %s', (text, email) => expect(emailIn(text)).toBe(email))

test('what was closed stays away for a day, after the third time for a week', () => {
  const [hour, now] = [3_600_000, Date.now()]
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
