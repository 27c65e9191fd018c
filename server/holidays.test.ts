/*
 * Checks the holiday calendar against fixed days, so the results don't depend on today's date.
 */
import { expect, test } from 'vitest'
import { holidayFacts, isHoliday } from './holidays.ts'

// 2027 has a list of breaks, so 12 February is off too; 2028 has none, so only the holidays
// themselves count.
test.each([
  ['2027-01-01', true],
  ['2027-02-04', false],
  ['2027-02-05', true],
  ['2027-02-08', true],
  ['2027-02-12', true],
  ['2027-02-15', false],
  ['2027-10-07', true],
  ['2027-10-08', false],
  ['2028-10-03', true],
  ['2028-10-06', false],
])('%s is off because of a holiday: %s', (day, expected) => {
  expect(isHoliday(new Date(`${day}T08:00`))).toBe(expected)
})

test('the texts name the coming holidays with the breaks around them, and the first day of the sale of train tickets for 除夕', () => {
  const { holidays, breaks, eve, evesale } = holidayFacts(new Date('2027-02-07T08:00'))
  expect(holidays[0]!.split('\n').slice(0, 2)).toEqual(['| 春节 | 2月6日（周六） | 3天 |', '| 清明节 | 4月5日（周一） | 1天 |'])
  expect(breaks[0]!.split('\n').slice(0, 2)).toEqual([
    '- 春节：2月5日到2月13日；1月31日（周日）和2月14日（周日）要上班',
    '- 清明节：4月3日到4月5日',
  ])
  // 除夕 of 2027 has passed by 7 February, so this is the one of 2028, and 14 days before it.
  expect([eve, evesale]).toEqual([['1月25日'], ['1月11日']])
})
