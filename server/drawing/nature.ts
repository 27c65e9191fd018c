/*
 * Draws the natural parts of a scene as pieces of SVG, which the caller stacks from back to front.
 * They share the dice of the stage, so the order of the calls decides what comes out for a seed.
 * Shapes that reach the ground are filled down to y = 300. The surrounding SVG must define the
 * gradients `sky` and `water`.
 */
import type { Stage } from './stage.ts'

/** The sky with the sun, or at night the moon, and some clouds. */
export function sky({ width, dice, light }: Stage, horizon = 230) {
  const x = dice.between(width * 0.12, width * 0.88)
  const y = dice.between(42, 84)
  // One cloud for each 130 units of width, so 5 at a width of 640. Each moves about within its own
  // stretch, which keeps them from gathering in one place.
  const clouds = Array.from({ length: Math.round(width / 130) }, (_, i) =>
    cloud(i * 130 + dice.between(-10, 90), dice.between(24, 96), dice.between(6, 12) / 10),
  )
  return `<rect width="${width}" height="${horizon + 20}" fill="url(#sky)"/>
    <g fill="${light.sun}"><circle cx="${x}" cy="${y}" r="46" opacity=".18"/><circle cx="${x}" cy="${y}" r="32" opacity=".28"/><circle cx="${x}" cy="${y}" r="20"/></g>
    <g fill="${light.cloud}" opacity=".82">${clouds.join('')}</g>`
}

/**
 * Has no fill, so it takes the colour of the group around it.
 */
export const cloud = (x: number, y: number, size = 1) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M8 22a9 9 0 0 1 1-18 15 15 0 0 1 28-2 11 11 0 0 1 17 9 6 6 0 0 1 1 11z"/>`

/**
 * A line of no length with round caps shows as a dot, so one path can hold all the stars.
 */
export const stars = ({ width, dice }: Stage) =>
  `<path stroke="#fff" stroke-linecap="round" stroke-width="2" opacity=".8" d="${Array.from({ length: width / 14 }, () => `M${dice.between(0, width)} ${dice.between(4, 130)}h0`).join('')}"/>`

/** A line of hills from edge to edge, filled down to the ground. */
export function hills({ width, dice }: Stage, y: number, height: number, colour: string) {
  // Starts at or beyond the left edge, so that the first hill can be cut off and no gap shows.
  const start = dice.between(-60, 0)
  let path = `M${start} 300V${y}`
  for (let x = start; x < width;) {
    const step = dice.between(90, 170)
    const top = dice.between(height * 0.5, height)
    // A quadratic curve rises to half the height of its control point, hence the doubling: a `top`
    // of 40 puts the point at 80 and the peak at 40.
    path += `q${step / 2} ${-top * 2} ${step} 0`
    x += step
  }
  return `<path fill="${colour}" d="${path}V300z"/>`
}

const crowns = [
  (x: number, y: number) =>
    `<circle cx="${x}" cy="${y - 34}" r="17"/><circle cx="${x - 11}" cy="${y - 22}" r="12"/><circle cx="${x + 11}" cy="${y - 23}" r="12"/>`,
  (x: number, y: number) => `<ellipse cx="${x}" cy="${y - 34}" rx="12" ry="24"/>`,
  (x: number, y: number) => `<path d="M${x} ${y - 62}l14 24h-6l10 18h-36l10-18h-6z" stroke-linejoin="round"/>`,
]

export function tree({ dice, light }: Stage, x: number, y: number, size = 1) {
  // Picked once and drawn twice, so that the light patch has the same shape as the dark crown
  // beneath.
  const crown = dice.pick(crowns)
  const [dark, pale] = light.leaf
  return `<g transform="translate(${x} ${y}) scale(${size})"><path stroke="#9a6b4f" stroke-width="4" d="M0 0v-26"/><g fill="${dark}">${crown(0, 0)}</g><g fill="${pale}" transform="translate(-3 -7) scale(.72 .76)">${crown(0, 0)}</g></g>`
}

export const bush = ({ light }: Stage, x: number, y: number, size = 1) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><path fill="${light.leaf[0]}" d="M-24 0a11 11 0 0 1 10-15 15 15 0 0 1 27 0 11 11 0 0 1 11 15z"/><path fill="${light.leaf[1]}" d="M-17 0a8 8 0 0 1 8-10 11 11 0 0 1 19 2 8 8 0 0 1 4 8z"/></g>`

/** A row of trees and bushes at random distances. They stand on the line `y`. */
export function greenery(stage: Stage, y: number, size = 1) {
  const { width, dice } = stage
  let row = ''
  // The distance shrinks with the size, so small plants in the background stand as densely as
  // large ones. The row runs 20 units past the edge to avoid a bare end.
  for (let x = dice.between(0, 24); x < width + 20; x += dice.between(26, 74) * size)
    row += dice.chance(0.6) ? tree(stage, x, y, (size * dice.between(8, 12)) / 10) : bush(stage, x, y, size)
  return row
}

/** Rain or snow over the whole picture. */
export const falling = ({ width, dice }: Stage, drop: string, thickness: number) =>
  `<path stroke="#fff" stroke-linecap="round" stroke-width="${thickness}" opacity=".75" d="${Array.from({ length: width / 8 }, () => `M${dice.between(0, width)} ${dice.between(0, 280)}${drop}`).join('')}"/>`

/**
 * The radii shrink by 11, the same as the stroke, so the bands touch without gaps.
 */
export const rainbow = ({ width }: Stage) =>
  `<g fill="none" stroke-width="11" opacity=".8">${['#ff8a7a', '#ffb866', '#ffe27a', '#8bd88f', '#7cc0f7', '#b39af0'].map((colour, i) => `<circle cx="${width / 2}" cy="250" r="${186 - i * 11}" stroke="${colour}"/>`).join('')}</g>`

/** A wave in the foreground, over the lower part of the boats. */
export const swell = ({ width, light }: Stage, y: number) =>
  `<path fill="${light.water[1]}" d="M0 ${y}${'q10-8 20 0t20 0'.repeat(width / 40)}V300H0z"/><path fill="none" stroke="#fff" stroke-width="2.5" opacity=".55" d="M0 ${y}${'q10-8 20 0t20 0'.repeat(width / 40)}"/>`

export function waves({ width, dice, light }: Stage, from: number) {
  // Seven crests, 11 units apart, from 10 to 76 below the top of the water.
  const lines = Array.from({ length: 7 }, (_, i) => `M${dice.between(-20, width - 40)} ${from + 10 + i * 11}q8-5 16 0t16 0t16 0`)
  // The gleam narrows downwards: at a width of 640 it is 256 wide at the horizon and 196 five
  // units below.
  return `<rect y="${from}" width="${width}" height="${300 - from}" fill="url(#water)"/><path fill="none" stroke="#fff" stroke-linecap="round" stroke-width="2.5" opacity=".5" d="${lines.join('')}"/><path fill="${light.sun}" opacity=".35" d="M${width * 0.3} ${from}h${width * 0.4}l-30 5h-${width * 0.4 - 60}z"/>`
}
