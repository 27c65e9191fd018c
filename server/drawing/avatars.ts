/*
 * Builds a portrait as SVG text from a name, which is also the seed of the dice. The order of the
 * picks is therefore part of the result: a new pick in the middle would change the faces of
 * existing names. The parts are layered from back to front, with the hair in two pieces around the
 * head.
 */
import { dice } from '../dice.ts'

const GROUNDS = ['#cfe8ff', '#d6f2de', '#ffe0cc', '#e6dcfa', '#fff0bd', '#ffd9e0']
const SKINS = ['#ffdfc4', '#f7cfa9', '#ffe8d6']
const HAIRS = ['#2e2522', '#4a342b', '#6a4836']
const SHIRTS = ['#ff8a4c', '#4c9be8', '#42b28a', '#8f7ce6', '#f26d7d', '#33425e']

/** Haircuts: the part behind the head, and the part over the forehead. */
const STYLES: [behind: string, front: string][] = [
  ['', 'M19 37C15 14 28 9 42 10s23 8 20 27c-3-9-7-13-12-15-8 6-21 5-31 15Z'],
  ['M17 38C15 16 25 9 40 9s25 7 23 29l4 24H13Z', 'M19 38c1-12 9-16 14-19 6 8 16 12 28 12-2-13-10-20-21-20S17 20 19 38Z'],
  ['M30 10a10 9 0 1 1 20 0v8H30Z', 'M19 36c0-16 9-23 21-23s21 7 21 23c-5-7-12-12-21-12s-16 5-21 12Z'],
  [
    'M18 34c-2-16 8-25 22-25s24 9 22 25v16H18Z',
    'M20 34c4-2 8-2 10-9 1 5 1 6 3 8 4-3 6-6 7-10 2 6 4 9 9 11 3-3 4-6 4-9 2 5 4 8 7 9-1-14-8-21-20-21s-20 7-20 21Z',
  ],
]

/** Typical last characters in the names of men. They get short hair. */
const MEN = /[远强波杰宇轩然博哲峰航栋豪]$/

/** Draws a face. The same name always has the same face. */
export function drawAvatar(name: string) {
  const { pick, chance } = dice(name)
  // Picked even if the name then gets short hair, so that the later picks don't depend on that
  // test.
  const style = pick(STYLES)
  const [behind, front] = MEN.test(name) ? STYLES[0]! : style
  const hair = pick(HAIRS)
  const glasses =
    '<path fill="none" stroke="#4b5570" stroke-width="1.6" d="M27 37a5 5 0 1 0 10 0 5 5 0 1 0-10 0m16 0a5 5 0 1 0 10 0 5 5 0 1 0-10 0m-6-1c2-1 4-1 6 0"/>'
  // The ground, shirt, skin and glasses are rolled here, from left to right. The hair behind comes
  // before the shirt and head, which cover it, and the front hair after them.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><path fill="${pick(GROUNDS)}" d="M0 0h80v80H0z"/>
<path fill="${hair}" d="${behind}"/>
<path fill="${pick(SHIRTS)}" d="M8 82c2-17 14-23 32-23s30 6 32 23Z"/>
<g fill="${pick(SKINS)}"><path d="M33 50h14v10c0 8-14 8-14 0Z"/><ellipse cx="40" cy="37" rx="19" ry="20"/></g>
<path fill="${hair}" d="${front}"/>
<path fill="#3a2f2c" d="M30 37a2 2.4 0 1 0 4 0 2 2.4 0 1 0-4 0m16 0a2 2.4 0 1 0 4 0 2 2.4 0 1 0-4 0"/>
<path fill="#ff9f8f" opacity=".45" d="M23 43a4 3 0 1 0 8 0 4 3 0 1 0-8 0m26 0a4 3 0 1 0 8 0 4 3 0 1 0-8 0"/>
<path fill="none" stroke="#b4553f" stroke-width="2" stroke-linecap="round" d="M36 47c2 3 6 3 8 0"/>${chance(0.3) ? glasses : ''}</svg>`
}
