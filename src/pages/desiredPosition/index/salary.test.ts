// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { boundsOf, salaryChoice, salaryText } from './salary'

vi.mock('@/platform', async load => ({ ...(await load<object>()), toast: vi.fn() }))

test.each([
  [0, 1, '1k以下'],
  [8, 8, '8k'],
  ['5', '10', '5k-10k'],
])('a salary from %s to %s thousand has the text "%s", and is read back from it', (min, max, text) => {
  expect(salaryText(min, max)).toBe(text)
  expect(boundsOf(text)).toEqual([Number(min), Number(max)])
  expect(salaryChoice.answer(salaryChoice.opensAt(text))).toBe(text)
})

test('without a minimum and a maximum, salaryText is empty', () => expect([salaryText(0, 0), salaryText('', '')]).toEqual(['', '']))

test('the salary picker refuses a range from a higher to a lower value', () => {
  const accepted = (min: string, max: string) => salaryChoice.accept!([min, max])
  expect([accepted('1k以下', ''), accepted('8k', '8k'), accepted('5k', '10k')]).toEqual([true, true, true])
  expect([accepted('1k以下', '5k'), accepted('10k', '5k'), accepted('10k', '')]).toEqual([false, false, false])
})
