import { expect, test } from 'vitest'
import { joined } from './answer.ts'

test('joined throws an error if two subjects answer the same request', () => {
  const [jobs, tours] = [{ 'zp.php list': () => 1 }, { 'tour.php list': () => 2 }]
  expect(Object.keys(joined({ jobs, tours }))).toEqual(['zp.php list', 'tour.php list'])
  expect(() => joined({ jobs, tours, fairs: { 'zp.php list': () => 3 } })).toThrow('"zp.php list" is answered by jobs and by fairs')
})
