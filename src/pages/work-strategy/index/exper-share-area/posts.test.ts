// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { isLong } from './posts'

test('a card shows up to 52 characters in full, and a line break counts as four', () => {
  expect(['字'.repeat(52), '字'.repeat(53), `${'字'.repeat(48)}\n`, `${'字'.repeat(49)}\n`].map(isLong)).toEqual([false, true, false, true])
})
