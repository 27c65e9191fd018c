// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { cardsOf } from '../../src/api/feed.ts'
import { feed } from './feed.ts'

afterEach(() => {
  vi.useRealTimers()
})

/**
 * The handlers here read only the fields, so the second argument can be left undefined.
 */
const ask = (name: string, fields: object) => (feed[name]!({ cityname: '广州', ...fields }, undefined!) as { data: any }).data
const window = (start_date: string, end_date: string, gzh_id = '') =>
  cardsOf(ask('service.php home_recom', { start_date, end_date, gzh_id }))

// Two minutes past midnight comes before the sending hour of each account, yet day 0 must still
// show today's date and no send time in the future.
test.each(['2025-03-01T00:02', '2025-03-01T09:00', '2025-03-01T23:59'])('at %s, the feed returns the requested days', now => {
  vi.useFakeTimers({ now: new Date(now) })
  // The fourth window covers the ages 9 to 11 days, the gap in the accounts' lists.
  const windows = [
    window('20250227', '20250301'),
    window('20250224', '20250226'),
    window('20250221', '20250223'),
    window('20250218', '20250220'),
    window('20250215', '20250217'),
  ]
  // A Set keeps the order of first appearance, so this also checks that the latest day comes
  // first.
  const days = windows.map(cards => [...new Set(cards.flat().map(item => item.publish_date))])
  expect(days).toEqual([
    ['20250301', '20250228', '20250227'],
    ['20250226', '20250225', '20250224'],
    ['20250223', '20250222', '20250221'],
    [],
    ['20250217', '20250216', '20250215'],
  ])
  expect(windows.flat(2).every(item => Number(item.send_time) * 1000 <= Date.now())).toBe(true)
})

test('a city with the newer home page has three accounts, one of them without articles this week', () => {
  vi.useFakeTimers({ now: new Date('2025-03-01T09:00') })
  const accounts: { gzh_id: string }[] = Object.values(ask('network.php get_index_gzh', {}))
  // The windows cover ages 0 to 6 and 7 to 13. The first account has cards on all seven recent
  // days, then on days 7, 8, 12 and 13.
  const cards = accounts.map(({ gzh_id }) => [window('20250223', '20250301', gzh_id).length, window('20250216', '20250222', gzh_id).length])
  expect(cards).toEqual([
    [7, 4],
    [6, 4],
    [0, 4],
  ])
})
