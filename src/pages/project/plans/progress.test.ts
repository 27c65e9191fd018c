import { expect, test } from 'vitest'
import { openingOf, percentOf, showsProgress } from './progress'

test.each([
  ['65%', 65],
  ['0', 0],
  ['120%', 100],
  ['前期工作', undefined],
  ['', undefined],
])('the progress "%s" means %s percent', (progress, percent) => expect(percentOf(progress)).toBe(percent))

test.each([
  ['2028', '2028年'],
  ['2028-06-30', '2028-06-30'],
  ['0000-00-00', ''],
  ['', ''],
])('the opening date "%s" is shown as "%s"', (moment, text) => expect(openingOf(moment)).toBe(text))

test.each([
  ['rail', '', '', false],
  ['rail', '0', '', false],
  ['rail', '前期工作', '', true],
  ['metro', '0', '2028年', true],
  ['metro', '65%', '', false],
  ['metro', '', '2028年', false],
] as const)('a %s line with progress "%s" and opening "%s" shows its progress: %s', (family, progress, opening, shows) =>
  expect(showsProgress(family, progress, opening)).toBe(shows),
)
