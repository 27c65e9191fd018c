// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { changesIn } from './colleagues'

const filled = { name: '厨师', number: '2', min: '6', max: '9', photos: ['a', 'b'] }
const after = (mine: Partial<typeof filled>, theirs: Partial<typeof filled>) => {
  const form = { ...filled, ...mine }
  const { changes, clash } = changesIn({ ...filled, ...theirs }, form, [filled], [['min', 'max']])
  return { ...form, ...changes, clash }
}

test('if the changes of two colleagues do not conflict, the form has both', () => {
  expect(after({ name: '面点师' }, { number: '3' })).toMatchObject({ name: '面点师', number: '3', clash: false })
  expect(after({ photos: ['b', 'c'] }, { photos: ['a', 'b', 'd'] })).toMatchObject({ photos: ['b', 'd', 'c'], clash: false })
  expect(after({ number: '3' }, { number: '3' }).clash).toBe(false)
  expect(after({ name: '厨师\n' }, { name: '面点师' })).toMatchObject({ name: '面点师', clash: false })
})

test("if both colleagues have changed a field, the form keeps the user's value", () => {
  expect(after({ max: '8' }, { min: '7', max: '12' })).toMatchObject({ min: '6', max: '8', clash: true })
})
