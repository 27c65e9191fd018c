import { dice, type Dice } from '../dice.ts'
import { emoji } from '../emoji.ts'
import { lights, type Light } from './light.ts'
import { places } from './places.ts'
import { scenesOf } from './themes.ts'

const gradient = (id: string, colours: string[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>`

/** An icon whose foot stands at a point, with its shadow. */
const standing = (name: string, x: number, y: number, size: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${size * 0.42}" ry="${size * 0.06}" opacity=".16"/><g transform="translate(${x - size / 2} ${y - size * 0.97}) scale(${size / 36})">${emoji(name)}</g>`

const floating = (name: string, x: number, y: number, size: number) => `<g transform="translate(${x} ${y}) scale(${size / 36})">${emoji(name)}</g>`

function things({ between, pick, shuffle }: Dice, width: number, ground: number, { heroes, others, flying = [] }: ReturnType<typeof scenesOf>[number]) {
  if (!heroes.length) return ''
  const hero = pick(heroes)
  const middle = width / 2 + between(-12, 12)
  const beside = shuffle(others.filter(name => name !== hero)).slice(0, width > 400 ? 4 : 2)
  const drawn = beside.map((name, i) => {
    const side = i % 2 ? 1 : -1
    return standing(name, middle + side * (between(96, 112) + Math.floor(i / 2) * 86), ground + between(-4, 8), between(62, 74))
  })
  const air = flying.length ? floating(pick(flying), middle + pick([-1, 1]) * between(70, 120) - 24, between(34, 66), 50) : ''
  return air + drawn.join('') + standing(hero, middle, ground + 4, between(126, 140))
}

/** A picture of a theme, alike for the same seed. */
export function drawScene(theme: string, seed: string, width: number) {
  const chance = dice(`${theme}/${seed}`)
  const scene = chance.pick(scenesOf(theme))
  const light: Light = lights[chance.pick(scene.light ?? (['morning', 'noon', 'spring', 'blossom', 'sunset'] as const))]
  const place = places[scene.place]
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} 300" width="${width * 2}" height="600"><defs>${gradient('sky', light.sky)}${gradient('water', light.water)}</defs>${place.draw({ width, dice: chance, light })}${things(chance, width, place.ground, scene)}</svg>`
}
