// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { currentCity, setCity, isMeant } from './city'

/** A phone whose storage has room for this number of characters. */
function phoneWith(room: number) {
  const kept = new Map<string, string>()
  const used = () => [...kept].flat().join('').length
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    removeItem: (key: string) => kept.delete(key),
    setItem(key: string, value: string) {
      // A known key gives back the length of its old value. For a new key, the double minus adds
      // the key's own length: storing two characters under `city` takes 4 + 2.
      if (used() - (kept.get(key)?.length ?? -key.length) + value.length > room) throw new DOMException('full', 'QuotaExceededError')
      kept.set(key, value)
    },
  })
}

test('if the storage is full, setCity changes neither the name nor the code of the city', () => {
  phoneWith(22)
  setCity({ cityname: '深圳', citycode: 'sz' })
  // Both names have two characters, so only the longer code can exceed the room. If the name were
  // stored on its own first, 苏州 would stand beside the code `sz`.
  setCity({ cityname: '苏州', citycode: 'suzhou' })
  expect(currentCity()).toEqual({ city: '深圳', citycode: 'sz' })
  setCity({ cityname: '苏州', citycode: 'su' })
  expect(currentCity()).toEqual({ city: '苏州', citycode: 'su' })
})

test.each([
  ['广', true],
  ['广州', true],
  ['广州市', true],
  ['广东省广州市', true],
  ['深圳市', false],
])('"%s" means 广州: %s', (typed, means) => {
  expect(isMeant(typed, '广州')).toBe(means)
})
