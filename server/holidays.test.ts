import { expect, test } from 'vitest'
import { holidayFacts, isHoliday } from './holidays.ts'

test.each([
  ['2027-01-01', true],
  ['2027-02-04', false],
  ['2027-02-05', true],
  ['2027-02-08', true],
  ['2027-02-09', false],
  ['2028-10-03', true],
])('%s is a public holiday: %s', (day, expected) => {
  expect(isHoliday(new Date(`${day}T08:00`))).toBe(expected)
})

test('the texts name the coming holidays, and the first day of the sale of train tickets for 除夕', () => {
  const { holidays, eve, evesale } = holidayFacts(new Date('2027-02-07T08:00'))
  expect(holidays[0]!.split('\n').slice(0, 2)).toEqual(['| 春节 | 2月6日（周六） | 3天 |', '| 清明节 | 4月5日（周一） | 1天 |'])
  expect([eve, evesale]).toEqual([['1月25日'], ['1月11日']])
})
