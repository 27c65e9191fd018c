import { expect, test } from 'vitest'
import { windowOf } from './days'

const now = new Date(2025, 2, 1, 9, 30)

test('windows of days follow one another backwards from today, over the ends of months', () => {
  expect([0, 1, 2].map(window => windowOf(window, 3, now))).toEqual([
    { start_date: '20250227', end_date: '20250301' },
    { start_date: '20250224', end_date: '20250226' },
    { start_date: '20250221', end_date: '20250223' },
  ])
  expect(windowOf(0, 7, now)).toEqual({ start_date: '20250223', end_date: '20250301' })
  expect(windowOf(0, 3, new Date(2024, 0, 1, 0, 5))).toEqual({ start_date: '20231230', end_date: '20240101' })
})
