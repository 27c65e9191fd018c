/*
 * Pins how the pay text treats its edges: equal ends become one number, 12 months add nothing, one
 * zero end gives ''.
 */
import { expect, test } from 'vitest'
import { postingPay } from './posting'

test.each([
  ['5', '5', '12', '5k'],
  ['5', '5', '13', '5k • 13薪'],
  ['8', '12', '12', '8k-12k'],
  ['0', '0', '12', '面议'],
  ['0', '8', '12', ''],
])('employers see a pay from %s to %s thousand, %s times a year, as "%s"', (min_salary, max_salary, monthly_salary, text) => {
  expect(postingPay({ min_salary, max_salary, monthly_salary })).toBe(text)
})
