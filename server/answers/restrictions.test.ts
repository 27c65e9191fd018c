import { expect, test } from 'vitest'
import { limits } from '../content/restrictions.ts'
import { tailsOn } from './restrictions.ts'

test.each([
  ['2026-03-30', '2和7'],
  ['2026-06-28', '2和7'],
  ['2026-06-29', '1和6'],
  ['2026-09-28', '5和0'],
  ['2027-01-04', '4和9'],
  ['2027-03-28', '4和9'],
])('in the week of %s, cars with plates ending in %s may not drive in Beijing on Monday', (day, monday) => {
  const date = new Date(`${day}T08:00`)
  const tails = tailsOn(date, limits.bj!)
  expect(tails[0]).toBe(monday)
  expect(tails.toSorted()).toEqual(limits.cd!.tails!.toSorted())
  expect(tailsOn(date, limits.cd!)).toEqual(limits.cd!.tails)
})
