import { expect, test } from 'vitest'
import { criteriaOf } from './standard'

const shown = (high: string, middle: string, low: string, usual = '') =>
  criteriaOf({ content: '', url: '', high, middle, low, usual })
    .map(({ kinds, text }) => `${kinds.join('+')}: ${text}`)
    .join(' | ')

test('low and medium risk share one text if their criteria are the same', () => {
  expect(shown('a', 'a', 'a', 'u')).toBe('high+middle+low: a | usual: u')
  expect(shown('a', 'b', 'b')).toBe('low+middle: b | high: a')
  expect(shown('a', 'a', 'b')).toBe('high: a | middle: a | low: b')
  expect(shown('a', 'b', 'c', 'u')).toBe('high: a | middle: b | low: c | usual: u')
})
