/*
 * Puts a whole picture together: the seed chooses a scene of the theme, then its light, and the
 * place supplies the background and foreground around the figures. One set of dice passes through
 * all these steps, so their order is part of what a seed means. The two gradients are defined here
 * under the ids that the drawings refer to.
 */
import { dice } from '../dice.ts'
import { figure } from './figures.ts'
import { lights } from './light.ts'
import { places, type Place } from './places.ts'
import type { Stage } from './stage.ts'
import { scenesOf, type Scene } from './themes.ts'

/**
 * Needs at least two colours, as the offsets divide by their number less one.
 */
const gradient = (id: string, colours: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>`

/** Draws the figures of a scene: one in the middle, smaller ones at its sides, one in the air. */
function things({ width, dice }: Stage, ground: number, { heroes = [], others = [], flying = [] }: Scene) {
  const { between, pick, shuffle } = dice
  const standing = (name: string, x: number, y: number, size: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="${size * 0.4}" ry="${size * 0.05}" opacity=".15"/><g transform="translate(${x - size / 2} ${y - size * 0.97}) scale(${size / 36})">${figure(name, dice)}</g>`
  const middle = width / 2 + between(-10, 10)
  const hero = heroes.length ? pick(heroes) : undefined
  // A name can be in both lists, as the sailboat is in the bay, and must not appear twice.
  // `filter` also makes a copy, so shuffling leaves the theme's list alone.
  const beside = shuffle(others.filter(name => name !== hero)).slice(0, width > 400 ? 4 : 2)
  const drawn = beside.map((name, i) => {
    // Even numbers go left and odd ones right. The second pair stands 90 further out.
    const distance = (hero ? between(98, 112) : between(54, 84)) + Math.floor(i / 2) * 90
    return standing(name, middle + (i % 2 ? distance : -distance), ground + between(-3, 6), between(66, 78))
  })
  if (flying.length)
    drawn.push(
      `<g transform="translate(${middle + pick([-1, 1]) * between(80, 120) - 24} ${between(34, 66)}) scale(1.3)">${figure(pick(flying), dice)}</g>`,
    )
  // Comes last to stand in front of its neighbours.
  if (hero) drawn.push(standing(hero, middle, ground + 4, between(128, 142)))
  return drawn.join('')
}

/** Draws a picture of a theme. The same seed always gives the same picture. */
export function drawScene(theme: string, seed: string, width: number) {
  const chance = dice(`${theme}/${seed}`)
  const scene = chance.pick(scenesOf(theme))
  const light = lights[chance.pick(scene.light ?? (['morning', 'noon', 'spring', 'blossom', 'sunset'] as const))]
  const stage = { width, dice: chance, light }
  // The annotation is needed because not every entry of `places` has a `front`.
  const { ground, back, front }: Place = places[scene.place]
  const defs = gradient('sky', light.sky) + gradient('water', light.water)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} 300" width="${width * 2}" height="600"><defs>${defs}</defs>${back(stage)}${things(stage, ground, scene)}${front?.(stage) ?? ''}</svg>`
}
