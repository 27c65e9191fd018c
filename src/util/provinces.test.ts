import { expect, test } from 'vitest'
import { provinceList, provinceTree } from '../../server/places/provinces.ts'
import { placeAmong, provincesOf } from './provinces'

test('all forms of city lists give the same columns', () => {
  const forms = [provinceTree(), provinceList(), { city: provinceList() }, { city: { city: provinceList() } }]
  const [first, ...others] = forms.map(provincesOf)
  expect(first!.find(({ text }) => text === '湖北')).toEqual({ text: '湖北', value: '湖北', children: [{ text: '武汉', value: 'wh' }] })
  for (const other of others) expect(other).toEqual(first)
  expect([undefined, '', [], { city: null }].flatMap(provincesOf)).toEqual([])
})

test('a city that stands twice is found at its last place, an unknown one nowhere', () => {
  const city = { cityname: '横琴', citycode: 'hq' }
  const provinces = provincesOf([
    { province: '广东', citylist: [city] },
    { province: '澳门', citylist: [city] },
  ])
  expect(placeAmong(provinces, 'hq')?.province).toBe('澳门')
  expect(placeAmong(provinces, 'lz')).toBeUndefined()
})
