import { expect, test } from 'vitest'
import { lunarDay } from './lunar'

test('lunarDay gives the name of a lunar day, and the name of the month for its first day', () => {
  const names = {
    '2026-02-17': '正月',
    '2026-02-18': '初二',
    '2026-02-26': '初十',
    '2026-02-27': '十一',
    '2026-03-08': '二十',
    '2026-03-09': '廿一',
    '2026-04-16': '廿九',
    '2025-07-25': '闰六月',
    '2026-12-08': '三十',
    '2027-02-05': '廿九',
    '2027-02-06': '正月',
    '2027-02-07': '初二',
    '2027-03-07': '三十',
    '2027-03-08': '二月',
  }
  expect(Object.fromEntries(Object.keys(names).map(day => [day, lunarDay(new Date(`${day}T12:00`))]))).toEqual(names)
})
