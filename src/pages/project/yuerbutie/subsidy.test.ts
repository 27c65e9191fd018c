import { expect, test } from 'vitest'
import { subsidyFor } from './subsidy'

test.each<[date: string, subsidyMonths?: string, totalSubsidy?: string]>([
  ['2000-01-01'],
  ['2021-12-31'],
  ['2022-01-01', '1 个月', '300 元'],
  ['2022-12-15', '12 个月', '3,600 元'],
  ['2023-07-01', '19 个月', '5,700 元'],
  ['2024-12-31', '36 个月', '10,800 元'],
  ['2025-01-01', '36 个月', '10,800 元'],
  ['2027-08-20', '36 个月', '10,800 元'],
])('subsidyFor calculates the subsidy for a child born on %s', (date, subsidyMonths, totalSubsidy) => {
  expect(subsidyFor(date)).toEqual(subsidyMonths && { date, subsidyMonths, totalSubsidy })
})
