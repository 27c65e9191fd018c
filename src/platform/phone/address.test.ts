import { expect, test } from 'vitest'
import { encoded } from './address'

test.each([
  ['https://h/文 件.pdf?city=深圳|广州#a', 'https://h/%E6%96%87%20%E4%BB%B6.pdf?city=%E6%B7%B1%E5%9C%B3%7C%E5%B9%BF%E5%B7%9E#a'],
  ['tel:0755 1234转1', 'tel:0755%201234%E8%BD%AC1'],
  ['iosamap://poi?name=%E6%B7%B1&a=b', 'iosamap://poi?name=%E6%B7%B1&a=b'],
  ['/logo.svg', '/logo.svg'],
])('%s is opened as %s', (address, expected) => expect(encoded(address)).toBe(expected))
