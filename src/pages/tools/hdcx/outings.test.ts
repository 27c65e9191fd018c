import { expect, test, vi } from 'vitest'
import { period } from './outings'

vi.mock('@/util/navigate', () => ({}))

test.each([
  ['2023-05-01 09:00:00', '2023-05-31 18:00:00', '2023-05-01-2023-05-31'],
  ['2023-05-01 09:00:00', '', '2023-05-01起'],
  ['2023-05-01', '0000-00-00 00:00:00', '2023-05-01起'],
])('from %s to "%s" reads %s', (start, end, text) => expect(period(start, end)).toBe(text))
