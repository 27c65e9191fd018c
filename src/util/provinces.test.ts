import { expect, test } from 'vitest'
import { placeAmong } from './provinces'

test('placeAmong returns the last entry of a city, and nothing for an unknown one', () => {
  const children = [{ text: '横琴', value: 'hq' }]
  const provinces = ['广东', '澳门'].map(name => ({ text: name, value: name, children }))
  expect(placeAmong(provinces, 'hq')?.province).toBe('澳门')
  expect(placeAmong(provinces, 'lz')).toBeUndefined()
})
