import { expect, test } from 'vitest'
import { showTime, windowOf } from './days'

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

test.each([
  [[2025, 2, 1, 8, 5], '', '今天 08:05'],
  [[2025, 1, 28, 23, 59], '', '昨天 23:59'],
  [[2025, 1, 27, 0, 0], '', '前天 00:00'],
  [[2025, 1, 25, 13, 40], '20250301', '2025-02-25 13:40'],
  [0, '20250228', '昨天'],
  ['0', '20250301', '今天'],
  [undefined, '20241231', '2024-12-31'],
] as const)('%s or %s is shown as "%s"', (sent, publish_date, text) => {
  const send_time = Array.isArray(sent) ? new Date(...(sent as unknown as [number, number, number, number, number])).getTime() / 1000 : (sent as string)
  expect(showTime({ send_time, publish_date }, now)).toBe(text)
})
