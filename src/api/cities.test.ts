// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { provinceList, provinceTree } from '../../server/places/provinces.ts'
import { provincesOf } from './cities'

test('provincesOf returns the same provinces for all forms of city lists', () => {
  const forms = [provinceTree(), provinceList(), { city: provinceList() }, { city: { city: provinceList() } }]
  const [first, ...others] = forms.map(provincesOf)
  expect(first!.find(({ text }) => text === '湖北')).toEqual({ text: '湖北', value: '湖北', children: [{ text: '武汉', value: 'wh' }] })
  for (const other of others) expect(other).toEqual(first)
  expect([undefined, '', [], { city: null }].flatMap(provincesOf)).toEqual([])
})
