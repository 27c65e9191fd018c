// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { storage, watchStorage } from './storage'

test('a stored value keeps its type; a missing or damaged one is read as an empty text or list', () => {
  storage.setAll({ login: true, usualData: [{ cityname: '广州', citycode: 'gz' }] })
  localStorage.setItem('portal', '{')
  localStorage.setItem('nodes', '{ "0": 1 }')
  expect([storage.get('login'), storage.get('token'), storage.get('portal')]).toEqual([true, '', ''])
  expect([storage.getList('usualData'), storage.getList('nodes'), storage.getList('footData')]).toEqual([
    [{ cityname: '广州', citycode: 'gz' }],
    [],
    [],
  ])
})

test('storage.take returns a stored value only once, also an empty text', () => {
  storage.set('jiaoyuContent', '')
  expect([storage.take('jiaoyuContent'), storage.take('jiaoyuContent')]).toEqual(['', undefined])
})

test('only a real change is reported, because a phone then copies the whole storage', () => {
  const copy = vi.fn()
  watchStorage(copy)
  storage.setAll({ city: '深圳', citycode: 'sz' })
  storage.setAll({ city: '深圳', citycode: 'sz' })
  expect(copy).toHaveBeenCalledTimes(1)
  storage.setAll({ city: '深圳', citycode: 'gz' })
  expect(copy).toHaveBeenCalledTimes(2)
})
