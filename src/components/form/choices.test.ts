// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { monthChoice, nameChoice } from './choices'

test('a picker opens at the current answer, or at a usual one if the field is empty', () => {
  vi.setSystemTime(new Date(2025, 2, 1))
  const birth = monthChoice('出生年月', { mark: '-', usual: 25 })
  const end = monthChoice('结束时间', { usual: 0, open: true })
  expect([birth.opensAt(''), birth.opensAt('1996-05'), end.opensAt(''), end.opensAt('2019.7')]).toEqual([
    ['2000', '07'],
    ['1996', '05'],
    ['至今', '至今'],
    ['2019', '07'],
  ])
  expect([birth.answer(['1996', '05']), end.answer(['至今', '至今'])]).toEqual(['1996-05', '至今'])
  expect(nameChoice('学历', ['高中', '本科'], '本科').opensAt('别的')).toEqual(['本科'])
  vi.useRealTimers()
})
