import { expect, test } from 'vitest'
import { periodOf, priceLabel } from './prices'

test.each([
  ['60/90元起', '￥60起'],
  ['30/50/80元', '￥30起'],
  ['60元', '60元'],
  ['免费', '免费'],
  ['', ''],
])('a price of "%s" reads "%s"', (text, label) => expect(priceLabel(text)).toBe(label))

test('an offer lasts until it ends or is taken down, whether its days come as moments or as dates', () => {
  const start = String(+new Date(2026, 11, 29, 9))
  const dates = { collectStartTime: start, collectEndTime: '', collectOfflineTime: '2027-01-10 12:00' }
  expect(periodOf(dates as never)).toBe('2026-12-29 至 2027-01-10')
  expect(periodOf({ ...dates, collectOfflineTime: '' } as never)).toBe('2026-12-29起')
  expect(periodOf({ ...dates, collectStartTime: '' } as never)).toBe('')
})
