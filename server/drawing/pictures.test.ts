/*
 * Checks that a picture depends on its seed and that the figures named in the themes can be drawn,
 * calling answerPicture directly without a running server.
 */
import { expect, test } from 'vitest'
import { dice } from '../dice.ts'
import { figure } from './figures.ts'
import { answerPicture, scene } from './pictures.ts'
import { themes, type Scene } from './themes.ts'

const draw = async (address: string) => (await answerPicture(new URL(address))).text()

test('the same seed gives the same picture, and another seed gives a different one', async () => {
  const first = await draw(scene('park', '莲花山'))
  expect(first).toMatch(/^<svg /)
  // A missing value in a template string would show up as this word.
  expect(first).not.toContain('undefined')
  expect(await draw(scene('park', '莲花山'))).toBe(first)
  expect(await draw(scene('park', '梧桐山'))).not.toBe(first)
})

test('each object of each theme has a drawing', () => {
  const things = Object.values<Scene[]>(themes)
    .flat()
    .flatMap(({ heroes = [], others = [], flying = [] }) => [...heroes, ...others, ...flying])
  // Comparing lists makes a failure print the names that lack a drawing.
  expect(things.filter(name => !figure(name, dice(name)))).toEqual([])
})
