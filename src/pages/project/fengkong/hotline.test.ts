/*
 * Checks that numbersIn drops the label before "：" and splits the rest at "、".
 */
import { expect, test } from 'vitest'
import { numbersIn } from './hotline'

test.each([
  ['热线：0755-1、0755-2', ['0755-1', '0755-2']],
  ['热线：0755-1', ['0755-1']],
  ['0755-1', ['0755-1']],
])('the numbers in %s', (text, numbers) => expect(numbersIn(text)).toEqual(numbers))
