import { expect, test } from 'vitest'
import { bMapTransQQMap, qqMapTransBMap } from './maps'

test('coordinates convert between the two map grids, also when they come as texts', () => {
  const { lng, lat } = bMapTransQQMap('116.404', '39.915')
  expect(lng).toBeCloseTo(116.397627, 6)
  expect(lat).toBeCloseTo(39.908657, 6)

  const again = qqMapTransBMap(lng, lat)
  expect(again.lng).toBeCloseTo(116.404, 5)
  expect(again.lat).toBeCloseTo(39.915, 5)
})
