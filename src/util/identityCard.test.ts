/*
 * Checks `isIdentityCard` with one valid number and others that fail by a lower-case x, a wrong
 * last character, their length or their year.
 */
import { expect, test } from 'vitest'
import { isIdentityCard } from './identityCard'

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', false],
  ['110105194912310021', false],
  ['44030819990230001X', false],
  ['440305199002310017', false],
  ['11010519491231002', false],
  ['11010519491231002X1', false],
  ['110105202012310027', false],
])('%s is an identity number: %s', (text, is) => {
  expect(isIdentityCard(text)).toBe(is)
})
