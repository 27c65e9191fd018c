// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { currentCity, setCity } from '@/util/city'
import { storage } from './storage'

afterEach(() => vi.unstubAllGlobals())

test('a value comes back with its type; a missing or damaged one reads as the empty text, or as an empty list', () => {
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

test('what one page hands another is read once, and an empty text is something', () => {
  storage.set('jiaoyuContent', '')
  expect([storage.take('jiaoyuContent'), storage.take('jiaoyuContent')]).toEqual(['', undefined])
})

/** A phone with room for so many characters. */
function phoneWith(room: number) {
  const kept = new Map<string, string>()
  const used = () => [...kept].flat().join('').length
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
    setItem(key: string, value: string) {
      if (used() - (kept.get(key)?.length ?? -key.length) + value.length > room) throw new DOMException('full', 'QuotaExceededError')
      kept.set(key, value)
    },
  })
}

test('a full phone keeps name and code of its city as they were', () => {
  phoneWith(22)
  setCity({ cityname: '深圳', citycode: 'sz' })
  setCity({ cityname: '苏州', citycode: 'suzhou' })
  expect(currentCity()).toEqual({ city: '深圳', citycode: 'sz' })
  setCity({ cityname: '苏州', citycode: 'su' })
  expect(currentCity()).toEqual({ city: '苏州', citycode: 'su' })
})
