import { expect, test } from 'vitest'
import { themes, type Scene } from './drawing/themes.ts'
import { emoji } from './emoji.ts'
import { answerPicture, scene } from './pictures.ts'

const draw = async (address: string) => (await answerPicture(new URL(address))).text()

test('a seed always gives the same picture, another seed another one', async () => {
  const first = await draw(scene('park', '莲花山'))
  expect(first).toMatch(/^<svg /)
  expect(first).not.toContain('undefined')
  expect(await draw(scene('park', '莲花山'))).toBe(first)
  expect(await draw(scene('park', '梧桐山'))).not.toBe(first)
})

test('every icon of every theme exists', () => {
  const icons = Object.values(themes).flat().flatMap(({ heroes, others, flying = [] }: Scene) => [...heroes, ...others, ...flying])
  expect(icons.filter(name => !emoji(name))).toEqual([])
})
