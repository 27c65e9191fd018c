/*
 * Checks the counting of whole years against a fixed date, so the expected numbers don't depend on
 * the day of the run.
 */
import { expect, test } from 'vitest'
import { experienceOf, yearsSince } from './years'

test('age and experience are whole years, counted by month', () => {
  // `Date` counts months from 0, so 5 is June.
  const now = new Date(2025, 5, 1)
  expect(['1996-06', '1996-07', '2025-01'].map(month => yearsSince(month, now))).toEqual([29, 28, 0])
  expect(['2024-06', '2024-07', '2026-01', '2015-01'].map(month => experienceOf(month, now))).toEqual([
    '1年经验',
    '1年以下经验',
    '1年以下经验',
    '10年经验',
  ])
})
