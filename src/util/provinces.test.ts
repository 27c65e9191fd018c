import { expect, test } from 'vitest'
import { placeAmong } from './provinces'

test('a city that stands twice is found at its last place, an unknown one nowhere', () => {
  const children = [{ text: '横琴', value: 'hq' }]
  const provinces = ['广东', '澳门'].map(name => ({ text: name, value: name, children }))
  expect(placeAmong(provinces, 'hq')?.province).toBe('澳门')
  expect(placeAmong(provinces, 'lz')).toBeUndefined()
})
