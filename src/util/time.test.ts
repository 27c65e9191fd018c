import { expect, test } from 'vitest'
import { hsecondToSecond, momentText, periodText, showTime, timestamp } from './time'

const now = new Date(2025, 2, 1, 9, 30)

test('timestamp formats a time, and returns an empty text for an invalid one', () => {
  const moment = new Date(2024, 4, 6, 7, 8, 9).getTime() / 1000
  expect(['Y-M-D h:m:s', 'Y-M-D', 'M月D日 M'].map(format => timestamp(moment, format))).toEqual([
    '2024-05-06 07:08:09',
    '2024-05-06',
    '05月06日 M',
  ])
  for (const nonsense of ['', 'null', NaN, null as never]) expect(timestamp(nonsense, 'Y-M-D')).toBe('')
})

test('durations are rounded to whole seconds', () => {
  expect([0, 400, 1499, 1500, 2500].map(hsecondToSecond)).toEqual([0, 0, 1, 2, 3])
})

test.each([
  [[2025, 2, 1, 8, 5], '', '今天 08:05'],
  [[2025, 1, 28, 23, 59], '', '昨天 23:59'],
  [[2025, 1, 27, 0, 0], '', '前天 00:00'],
  [[2025, 1, 25, 13, 40], '20250301', '2025-02-25 13:40'],
  [0, '20250228', '昨天'],
  ['0', '20250301', '今天'],
  [undefined, '20241231', '2024-12-31'],
] as const)('send_time %s and publish_date "%s" are shown as "%s"', (sent, publish_date, text) => {
  const send_time = Array.isArray(sent)
    ? new Date(...(sent as unknown as [number, number, number, number, number])).getTime() / 1000
    : (sent as string)
  expect(showTime({ send_time, publish_date }, now)).toBe(text)
})

test('dates and periods from the services are shown in everyday words', () => {
  const said = (written: string) => momentText(written, now)
  expect(['2025-03-01 07:05:59', '2025/2/28', '20250227', '2024-12-31 18:04', '周六上午', ''].map(said)).toEqual([
    '今天 07:05',
    '昨天',
    '前天',
    '2024-12-31 18:04',
    '周六上午',
    '',
  ])
  expect([
    periodText('2025-01-05 08:00', '2025-01-05 20:00'),
    periodText('2025-1-5', '2025-01-09'),
    periodText('2025-01-05', '0000-00-00 00:00:00'),
  ]).toEqual(['2025-01-05', '2025-01-05 至 2025-01-09', '2025-01-05起'])
})
