/*
 * Checks that cityOfPlace reads from after the first space up to "市"; in "北京市 朝阳区" that "市" comes
 * too early, so the result is empty.
 */
import { expect, test } from 'vitest'
import { cityOfPlace } from './placeText'

test.each([
  ['广东省 深圳市南山区', '深圳'],
  ['深圳市南山区', '深圳'],
  ['广东省 南山区', ''],
  ['北京市 朝阳区', ''],
  ['南山区', ''],
  [undefined, ''],
])('the city in the text "%s" is "%s"', (text, city) => expect(cityOfPlace(text)).toBe(city))
