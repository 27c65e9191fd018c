import { expect, test } from 'vitest'
import { distanceText } from './distance'

test.each([
  ['0.3456', '346米'],
  ['0.9996', '1000米'],
  ['0.0125', '13米'],
  ['1', '1.00公里'],
  ['12.346', '12.35公里'],
  ['', ''],
])('a distance of %s km reads "%s"', (kilometres, text) => expect(distanceText(kilometres)).toBe(text))
