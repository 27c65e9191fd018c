import { expect, test } from 'vitest'
import { bMapTransQQMap, distanceText, positionOf, qqMapTransBMap } from './maps'

test('coordinates are converted between BD-09 and GCJ-02, also if they are texts', () => {
  const { lng, lat } = bMapTransQQMap('116.404', '39.915')
  expect(lng).toBeCloseTo(116.397627, 6)
  expect(lat).toBeCloseTo(39.908657, 6)

  const again = qqMapTransBMap(lng, lat)
  expect(again.lng).toBeCloseTo(116.404, 5)
  expect(again.lat).toBeCloseTo(39.915, 5)
})

test('a place without coordinates has no position', () => {
  expect(positionOf('', '')).toBeUndefined()
  expect(positionOf('0', 0)).toBeUndefined()
  expect(positionOf('116.404', 39.915)?.latitude).toBeCloseTo(39.908657, 6)
})

test.each([
  ['0.3456', '346米'],
  ['0.9996', '1000米'],
  ['0.0125', '13米'],
  ['1', '1.00公里'],
  ['12.346', '12.35公里'],
  ['', ''],
])('a distance of %s km is shown as "%s"', (kilometres, text) => expect(distanceText(kilometres)).toBe(text))
