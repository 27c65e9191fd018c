import { expect, test } from 'vitest'
import { periodOf, priceLabel } from './prices'

test.each([
  ['60/90元起', '￥60起'],
  ['30/50/80元', '￥30起'],
  ['60元', '60元'],
  ['免费', '免费'],
  ['', ''],
])('the price "%s" is shown as "%s"', (text, label) => expect(priceLabel(text)).toBe(label))

test('without an end date, the period of an offer ends on the day when it goes offline', () => {
  const start = String(+new Date(2026, 11, 29, 9))
  const dates = { collectStartTime: start, collectEndTime: '', collectOfflineTime: '2027-01-10 12:00' }
  expect(periodOf(dates as never)).toBe('2026-12-29 至 2027-01-10')
  expect(periodOf({ ...dates, collectOfflineTime: '' } as never)).toBe('2026-12-29起')
  expect(periodOf({ ...dates, collectStartTime: '' } as never)).toBe('')
})
