import { expect, test } from 'vitest'
import { windowOf } from './days'

const now = new Date(2025, 2, 1, 9, 30)

test('each request of the feed is about the days right before those of the last request', () => {
  expect([0, 1, 2].map(window => windowOf(window, 3, now))).toEqual([
    { start_date: '20250227', end_date: '20250301' },
    { start_date: '20250224', end_date: '20250226' },
    { start_date: '20250221', end_date: '20250223' },
  ])
  expect(windowOf(0, 7, now)).toEqual({ start_date: '20250223', end_date: '20250301' })
  expect(windowOf(0, 3, new Date(2024, 0, 1, 0, 5))).toEqual({ start_date: '20231230', end_date: '20240101' })
})
