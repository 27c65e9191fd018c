// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { stateNow } from '@/util/jobs'
import { dealWithJobList } from './jobs'

test('the registration of a notice ends at the given time, or at the end of its last day', () => {
  const state = (end: string, now: string) => {
    const [notice] = dealWithJobList([{ id: 1, card: [{ name: 'time', val: ['2025-03-01', end] }] }], new Date(now).getTime())
    return stateNow[notice!.index]
  }
  expect(state('2025-03-10', '2025-02-28T23:59:59')).toBe('即将开始')
  expect(state('2025-03-10', '2025-03-10T23:59:59')).toBe('正在报名')
  expect(state('2025-03-10', '2025-03-11T00:00:00')).toBe('报名结束')
  expect(state('2025-03-10 18:00', '2025-03-10T18:00:01')).toBe('报名结束')
  expect(state('另行通知', '2025-03-10T18:00:01')).toBe('正在报名')
})

test('the entries of a card fill the fields of its notice, and all other fields stay', () => {
  const card = [{ name: 'renshu', val: 12, tit: '招聘' }, { name: 'link', url: 'https://example.com' }, { val: 'nameless' }]
  expect(
    dealWithJobList([
      { id: 7, dept: '图书馆', card },
      { id: 8, dept: '学校' },
    ]),
  ).toMatchObject([
    { id: '7', dept: '图书馆', renshu: '12', renshutit: '招聘', linkUrl: 'https://example.com', showState: false },
    { id: '8', dept: '学校', renshu: '' },
  ])
})
