// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { encrypted } from './identity'

test('the same identity number gives a different encrypted text each time', () => {
  const [one, other] = [encrypted('11010519491231002X'), encrypted('11010519491231002X')]
  expect(one).toMatch(/^[\w+/]{171}=$/)
  expect(one).not.toBe(other)
})
