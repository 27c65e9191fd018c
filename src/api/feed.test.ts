// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { cardsOf } from './feed'

test('cards are in the order of their keys: numbers first, then the others as they were sent', () => {
  const reply = JSON.parse(`{
    "late": { "a": { "1": [{ "title": "6" }] } },
    "20251028": { "b": { "x": [{ "title": "4" }, { "title": "5" }] } },
    "9": { "gzh": { "b": [{ "title": "3" }], "a": [], "10": [{ "title": "2" }], "2": { "0": { "title": "1" } } } }
  }`)
  expect(cardsOf(reply).map(card => card.map(item => item.title).join())).toEqual(['1', '2', '3', '4,5', '6'])
})

test.each([[undefined], [null], [''], ['维护中'], [[]], [{ 0: null }]])('a reply of %j gives no cards', reply => {
  expect(cardsOf(reply)).toEqual([])
})
