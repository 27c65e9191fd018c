// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from './storage'

test('a value comes back with its type; a missing or damaged one reads as the empty text, or as an empty list', () => {
  storage.setAll({ login: true, usualData: [{ cityname: '广州', citycode: 'gz' }] })
  localStorage.setItem('portal', '{')
  localStorage.setItem('nodes', '{ "0": 1 }')
  expect([storage.get('login'), storage.get('token'), storage.get('portal')]).toEqual([true, '', ''])
  expect([storage.getList('usualData'), storage.getList('nodes'), storage.getList('footData')]).toEqual([
    [{ cityname: '广州', citycode: 'gz' }],
    [],
    [],
  ])
})

test('what one page hands another is read once, and an empty text is something', () => {
  storage.set('jiaoyuContent', '')
  expect([storage.take('jiaoyuContent'), storage.take('jiaoyuContent')]).toEqual(['', undefined])
})
