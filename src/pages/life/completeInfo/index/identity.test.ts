// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { encrypted } from './identity'

test('no two codes are alike, and none shows the number', () => {
  const [one, other] = [encrypted('11010519491231002X'), encrypted('11010519491231002X')]
  expect(one).toMatch(/^[\w+/]{171}=$/)
  expect(one).not.toBe(other)
})
