// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { isLong } from './posts'

test('a card shows 52 characters, and a line break takes the place of four', () => {
  expect(['字'.repeat(52), '字'.repeat(53), `${'字'.repeat(48)}\n`, `${'字'.repeat(49)}\n`].map(isLong)).toEqual([false, true, false, true])
})
