/*
 * Draws small figures as SVG elements for larger pictures. `figure` looks among the figures here
 * first and falls back to the icon set. Most of them are variations of `person`, which takes its
 * looks from the dice of the caller, so the same dice in the same state give the same people.
 */
import type { Dice } from '../dice.ts'
import { emoji } from './emoji.ts'

/**
 * A pupil, doctor or clerk brings a shirt of its own, and then no roll is spent on this list.
 */
const shirts = ['#ff8a5c', '#ffc145', '#48b89f', '#5b8def', '#ef7a9c', '#9b7ede', '#f4f6fb']
const trousers = ['#3d4b6e', '#5a6b94', '#7a5c58', '#49566f']
const hairs = ['#2b2330', '#3a2c2b', '#4b362f']

interface Look {
  shirt?: string
  /** Drawn over the figure. */
  extra?: string
}

/** Draws a person who walks, on 36 x 36 like the icons. */
function person({ pick, chance }: Dice, { shirt = pick(shirts), extra = '' }: Look = {}) {
  const legs = pick(trousers)
  const hair = pick(hairs)
  const long = chance(0.5)
  // Half the distance between the feet: a wide stride or almost standing.
  const step = chance(0.6) ? 2.6 : 0.6
  // Only long hair can come with a skirt. The skirt takes the colour of the trousers, and the legs
  // below turn to skin.
  const skirt = long && chance(0.5) ? `<path fill="${legs}" d="M13 20h10l2 8H11z"/>` : ''
  return `${long ? `<path fill="${hair}" d="M13 6a5 5 0 0 1 10 0v7.5H13z"/>` : ''}
    <g fill="none" stroke-linecap="round"><path stroke="${skirt ? '#f6c9a8' : legs}" stroke-width="3.2" d="M16.4 23l-${step} 10M19.6 23l${step} 10"/><path stroke="#fff" stroke-width="2.4" d="M${16.2 - step} 34.2h1.6M${19.6 + step} 34.2h1.6"/>
    <path stroke="#f6c9a8" stroke-width="2.4" d="M12.6 15l-2.2 8M23.4 15l2.2 8"/><path stroke="${shirt}" stroke-width="3.2" d="M13.4 14.6l-1.4 4.4M22.6 14.6l1.4 4.4"/></g>
    <path fill="${shirt}" d="M12 15.5a3 3 0 0 1 3-3h6a3 3 0 0 1 3 3l-.6 9H12.6z"/>${skirt}
    <path fill="#f6c9a8" d="M16.6 10h2.8v3.4h-2.8z"/><circle cx="18" cy="7.2" r="4.2" fill="#fbd7b8"/><path fill="${hair}" d="M13.4 7.4a4.6 4.6 0 0 1 9.2-.2c-2 .2-3.4-.6-4.4-1.8-1 1.4-2.6 2-4.8 2z"/>${extra}`
}

/**
 * Shrinks a figure towards the line y = 35, so that small and large ones stand on the same ground.
 * At 0.58 it moves down by 14.7, and 14.7 + 35 × 0.58 = 35.
 */
const beside = (figure: string, dx: number, size: number) =>
  `<g transform="translate(${dx} ${35 * (1 - size)}) scale(${size})">${figure}</g>`

/** Figures that the icon set doesn't have, or that look different in Chinese cities. */
const figures: Record<string, (dice: Dice) => string> = {
  person,
  pupil: dice =>
    person(dice, { shirt: '#fff', extra: '<path fill="#e8503a" d="M16 13h4l-2 4z"/><path fill="#3f8fd6" d="M10.5 14h3v8h-3z"/>' }),
  doctor: dice =>
    person(dice, {
      shirt: '#fff',
      extra: '<path fill="#fff" d="M12.4 20h11.2l.8 8.5H11.6z"/><path fill="none" stroke="#5b8def" d="M15.5 13v4a2.5 2.5 0 0 0 5 0v-4"/>',
    }),
  clerk: dice =>
    person(dice, { shirt: '#3f5f95', extra: '<path fill="#fff" d="M16 12.5h4l-2 4z"/><path fill="#f0a53c" d="M24 22h6v6h-6z"/>' }),
  couple: dice => beside(person(dice), -6, 1) + beside(person(dice), 7, 1),
  // The child is an adult at 0.58 of the size, drawn last and so in front.
  family: dice => beside(person(dice), -8, 1) + beside(person(dice), 9, 1) + beside(person(dice), 8, 0.58),
  lantern: () =>
    '<path stroke="#f7b733" d="M18 0v36"/><ellipse cx="18" cy="15" rx="13" ry="11" fill="#ef4a3c"/><g fill="none" stroke="#ff8b6e" stroke-width=".8"><ellipse cx="18" cy="15" rx="8" ry="11"/><ellipse cx="18" cy="15" rx="3" ry="11"/></g><path fill="#f7b733" d="M12.5 3h11v2.5h-11zm0 21.5h11V27h-11zM16 28h4l1 8h-6z"/>',
}

/**
 * Undefined if the icon set doesn't know the name either.
 */
export const figure = (name: string, dice: Dice) => figures[name]?.(dice) ?? emoji(name)
