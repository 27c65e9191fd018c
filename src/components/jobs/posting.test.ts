import { expect, test } from 'vitest'
import { postingPay } from './posting'

test.each([
  ['5', '5', '12', '5k'],
  ['5', '5', '13', '5k • 13薪'],
  ['8', '12', '12', '8k-12k'],
  ['0', '0', '12', '面议'],
  ['0', '8', '12', ''],
])('an employer reads %s to %s with %s months as "%s"', (min_salary, max_salary, monthly_salary, text) => {
  expect(postingPay({ min_salary, max_salary, monthly_salary })).toBe(text)
})
