import { expect, test } from 'vitest'
import { wgsToGcj } from './gcj'

test('wgsToGcj converts a GPS position for Chinese maps, and keeps one outside China', () => {
  // 天安门, as a GPS receiver measures it, and as Chinese maps show it
  const { latitude, longitude } = wgsToGcj(39.907333, 116.391083)
  expect(latitude).toBeCloseTo(39.908736, 4)
  expect(longitude).toBeCloseTo(116.397325, 4)
  expect(wgsToGcj(48.8584, 2.2945)).toEqual({ latitude: 48.8584, longitude: 2.2945 })
})
