import { expect, test } from 'vitest'
import { placeAt } from './grid'

test('a dragged picture gets the nearest place in the grid, and none outside the grid', () => {
  const places: [column: number, row: number, place: number][] = [
    [0.4, 0.4, 0],
    [0.6, 0, 1],
    [2.4, 1.2, 5],
    [2.6, 0, -1],
    [-0.6, 0, -1],
    [0, -0.6, -1],
    [0, 2, -1],
  ]
  expect(places.map(([column, row]) => placeAt(column, row, 6))).toEqual(places.map(([, , place]) => place))
})
