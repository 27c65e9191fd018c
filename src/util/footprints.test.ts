// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { footprints, leaveFootprint, removeFootprint } from './footprints'
import { clearSession } from './session'

const visit = (moment: string, id: string | number) => {
  vi.setSystemTime(new Date(moment))
  leaveFootprint({ id, title: '居住证续签', type: 'vtl', images: '', publictime: '今天', city: 'sz' })
}

test('an article leaves one footprint a day', () => {
  // The storage already holds a null and an entry without a date. Neither may break the list, and
  // the undated entry must not count as today's visit to article 7.
  localStorage.setItem('footData', '[null, { "id": 7 }]')
  visit('2025-03-01T00:00:10', 7)
  visit('2025-03-01T23:59:00', 7)
  visit('2025-03-01T23:59:01', 8)
  visit('2025-03-01T23:59:02', '7')
  // Less than 24 hours after the first visit, but on another calendar day, so it leaves a
  // footprint.
  visit('2025-03-02T00:00:00', 7)
  expect(
    footprints()
      .slice(1)
      .map(({ id, date }) => [id, new Date(date * 1000).getDate()]),
  ).toEqual([
    [7, 1],
    [8, 1],
    [7, 2],
  ])
  expect(footprints().at(-1)).toEqual({
    id: 7,
    title: '居住证续签',
    type: 'vtl',
    images: '',
    publictime: '今天',
    city: 'sz',
    date: Date.parse('2025-03-02T00:00:00') / 1000,
    path: 'pages/article/detail/detail',
    uid: '',
  })
})

test('users see and delete only their own footprints, and those that were left without a login', () => {
  localStorage.clear()
  const as = (user_id: string, login = true) => storage.setAll({ user_id, login })
  const seen = () => footprints().map(({ id }) => id)
  visit('2025-03-01T08:00:00', 1)
  as('100001')
  visit('2025-03-01T09:00:00', 2)
  as('100002')
  // The first user's footprint of article 2 on the same day must not keep this user from leaving
  // one.
  visit('2025-03-01T09:00:00', 2)
  visit('2025-03-01T10:00:00', 3)
  expect(seen()).toEqual([1, 2, 3])
  // Two stored footprints now agree in id, type and date. Only `uid` tells them apart, so the
  // first user must still see article 2 below.
  removeFootprint(footprints()[1]!)
  expect(seen()).toEqual([1, 3])
  as('100001')
  expect(seen()).toEqual([1, 2])
  as('100001', false) // two days after the login
  expect(seen()).toEqual([1, 2])
  clearSession()
  expect(seen()).toEqual([1])
})

test('on a full phone, the oldest footprints make room for new ones and for a login', () => {
  const kept = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
    setItem(key: string, value: string) {
      // The limit applies to one value, not to the whole storage. 60 visits exceed it, so
      // `leaveFootprint` has to drop old ones on the way.
      if (value.length > 4000) throw new DOMException('', 'QuotaExceededError')
      kept.set(key, value)
    },
  })
  for (let id = 1; id <= 60; id++) visit('2025-03-01T08:00:00', id)
  const ids = footprints().map(({ id }) => Number(id))
  // The ids must be an unbroken run that ends with 60: if 20 are left, they are 41 to 60.
  expect(ids).toEqual(Array.from(ids, (_, at) => 61 - ids.length + at))
  expect(ids.length).toBeGreaterThan(15)
  vi.unstubAllGlobals()
})
