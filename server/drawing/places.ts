/*
 * Builds the background and foreground of each place as strings of SVG, 300 high and as wide as
 * the stage. drawScene calls `back`, then draws the figures with their feet near `ground`, then
 * calls `front` if there is one. SVG paints later elements over earlier ones, so the parts are
 * joined from far to near, and swapping two of them changes what is hidden. The figures use the
 * same dice afterwards, so an added or moved roll can change the picture of a known seed.
 */
import { bush, cloud, falling, greenery, hills, rainbow, sky, stars, swell, tree, waves } from './nature.ts'
import type { Stage } from './stage.ts'
import { cableBridge, fireworks, flats, garland, metroColours, pagoda, shops, skyline, train } from './town.ts'

/** The surroundings of a scene. */
export interface Place {
  /** The height at which the figures stand. */
  ground: number
  /** Draws the background. */
  back(stage: Stage): string
  /** Draws the foreground. */
  front?(stage: Stage): string
}

/**
 * Fills from `y` down to the bottom edge, then lays a 12 high strip of the first colour along the
 * top. Callers pass `light.grass` to get a lawn instead of paving.
 */
const floor = ({ width, light }: Stage, y: number, [far, close] = light.paving) =>
  `<path fill="${close}" d="M0 ${y}h${width}V300H0z"/><path fill="${far}" d="M0 ${y}h${width}v12H0z"/>`

/**
 * The lane marks lie 44 below the upper edge: a road at 238 has them at 282.
 */
const road = ({ width }: Stage, y: number) =>
  `<path fill="#6f7890" d="M0 ${y}h${width}V300H0z"/><path fill="#e9edf4" d="M0 ${y}h${width}v5H0z"/><path stroke="#fff" stroke-width="5" stroke-dasharray="34 22" d="M-8 ${y + 44}H${width}"/>`

const city = (stage: Stage, base: number) =>
  skyline(stage, base, [60, 120], stage.light.far) + skyline(stage, base, [34, 84], stage.light.mid, true)

/**
 * Shared by the garden, the downpour and the snowfall. The trees and bushes keep to the edges to
 * leave the middle to the figures: at a width of 400 they are placed at 22, 62, 334 and 380.
 */
const garden = (stage: Stage) => {
  const { width, light } = stage
  return (
    sky(stage) +
    hills(stage, 216, 24, light.far) +
    greenery(stage, 238, 1.2) +
    floor(stage, 238, light.grass) +
    tree(stage, 22, 268, 1.9) +
    tree(stage, width - 20, 272, 2) +
    bush(stage, 62, 272) +
    bush(stage, width - 66, 276)
  )
}

/**
 * `between` is painted after the sky and before the clouds, so the clouds cover the ends of a
 * rainbow that reach them. The `#sky` gradient is defined by drawScene, in whose picture this text
 * must stand.
 */
const heights = (stage: Stage, between = '') => {
  const { width, light } = stage
  return (
    `<path fill="url(#sky)" d="M0 0h${width}v300H0z"/>${between}<g fill="${light.cloud}" opacity=".75">${cloud(-30, 196, 2.6)}${cloud(width - 130, 190, 2.8)}</g>` +
    skyline(stage, 300, [26, 74], light.mid) +
    skyline(stage, 300, [12, 44], light.near, true)
  )
}

/**
 * Pairs of wall and dado colours for the room and the poster. `as const` makes them tuples, so
 * both colours have a type without `undefined`.
 */
const rooms = [
  ['#ffe3c9', '#ffd0a6'],
  ['#d9efe6', '#bfe3d4'],
  ['#e4e0fb', '#d0c9f5'],
  ['#fde0e0', '#f9caca'],
  ['#dbeafb', '#c2dbf6'],
  ['#fff0c7', '#fde3a0'],
] as const

/**
 * `satisfies` checks the entries but keeps their names as literal types, from which themes.ts
 * derives the places that a scene may name.
 */
export const places = {
  street: {
    ground: 266,
    // The road covers the paving from 238 on, so only a strip 14 high remains as a pavement. The
    // figures stand at 266, between the kerb and the lane marks.
    back: stage => sky(stage) + city(stage, 226) + greenery(stage, 230, 0.8) + floor(stage, 224) + road(stage, 238),
  },
  bridge: {
    ground: 236,
    back: stage => sky(stage, 200) + city(stage, 214) + waves(stage, 210) + cableBridge(stage, 228),
    // Drawn after the figures, so that the water passes in front of them.
    front: stage => swell(stage, 268),
  },
  viaduct: {
    ground: 284,
    back: stage => {
      const { width, dice } = stage
      // One pillar every 130: a width of 400 gives four, the last at 430 and so out of sight, and
      // 640 gives five.
      const pillars = Array.from(
        { length: Math.ceil(width / 130) },
        (_, i) => `<path fill="#d3dae6" d="M${i * 130 + 40} 196h26l-5 70h-16z"/>`,
      )
      // The deck follows the pillars and the train to cover the tops of the pillars, and the
      // greenery comes last, around their feet at 266.
      return (
        sky(stage) +
        city(stage, 240) +
        floor(stage, 238, stage.light.grass) +
        pillars.join('') +
        train(stage, 124, dice.pick(metroColours), 1.25) +
        `<path fill="#eef1f6" d="M0 184h${width}v16H0z"/><path fill="#c3ccdb" d="M0 196h${width}v5H0z"/>${greenery(stage, 262)}`
      )
    },
  },
  platform: {
    ground: 280,
    back: stage => {
      const { width, dice } = stage
      // Picked once, so that the line on the sign and the train have the same colour.
      const colour = dice.pick(metroColours)
      const stops = Array.from({ length: Math.ceil(width / 50) }, (_, i) => `<circle cx="${i * 50 + 20}" cy="48" r="6"/>`)
      return `<path fill="#e8eef5" d="M0 0h${width}v300H0z"/><path fill="#cdd8e5" d="M0 0h${width}v26H0z"/>
        <path stroke="#fff8dc" stroke-width="8" stroke-linecap="round" stroke-dasharray="56 34" d="M20 13H${width}"/>
        <path stroke="${colour}" stroke-width="8" d="M0 48h${width}"/><g fill="#fff" stroke="${colour}" stroke-width="3">${stops.join('')}</g>
        <path fill="#5b6b86" d="M0 74h${width}v150H0z"/>${train(stage, 90, colour, 2.4)}
        <path fill="#d9dfe8" d="M0 209h${width}v91H0z"/><path fill="#c8d0dc" d="M0 209h${width}v6H0z"/><path stroke="#ffc83d" stroke-width="7" stroke-dasharray="16 4" d="M0 224h${width}"/>`
    },
  },
  meadow: {
    ground: 268,
    back: stage => {
      const { width, dice, light } = stage
      // `h0` is a line without length, which the round caps below turn into a dot. A width of 400
      // gives 25 flowers. Both slices cut at 12.5, which counts as 12, so 12 are white and 13
      // yellow.
      const flowers = Array.from({ length: Math.round(width / 16) }, () => `M${dice.between(0, width)} ${dice.between(246, 294)}h0`)
      return (
        sky(stage) +
        skyline(stage, 214, [16, 56], light.far) +
        hills(stage, 206, 26, light.mid) +
        hills(stage, 222, 18, light.grass[0]) +
        greenery(stage, 236) +
        `<path fill="${light.grass[1]}" d="M0 234h${width}v66H0z"/><path fill="${light.paving[0]}" d="M${width * 0.42} 234h18q70 30 40 66h-110q60-34 52-66z" opacity=".8"/>` +
        `<g stroke-linecap="round" stroke-width="5"><path stroke="#fff" d="${flowers.slice(0, flowers.length / 2).join('')}"/><path stroke="#ffd95e" d="${flowers.slice(flowers.length / 2).join('')}"/></g>`
      )
    },
  },
  shore: {
    ground: 272,
    back: stage => {
      const { width, light } = stage
      // The sand repeats the curve of the white foam 8 lower and covers the rest of it, leaving a
      // narrow rim. `t` mirrors the curve, so the left half rises and the right half dips.
      return (
        sky(stage, 190) +
        hills(stage, 186, 22, light.far) +
        skyline(stage, 186, [10, 44], light.mid) +
        waves(stage, 184) +
        `<path fill="#fff" opacity=".7" d="M0 240q${width / 4}-18 ${width / 2} 0t${width / 2} 0v60H0z"/><path fill="#ffe6b3" d="M0 248q${width / 4}-18 ${width / 2} 0t${width / 2} 0v60H0z"/>`
      )
    },
  },
  bay: {
    ground: 262,
    back: stage =>
      sky(stage, 200) +
      skyline(stage, 196, [50, 116], stage.light.far) +
      skyline(stage, 196, [24, 70], stage.light.mid, true) +
      waves(stage, 194),
    front: stage => swell(stage, 246),
  },
  estate: {
    ground: 276,
    back: stage =>
      sky(stage) +
      skyline(stage, 240, [90, 150], stage.light.far) +
      flats(stage, 244) +
      greenery(stage, 250, 0.7) +
      floor(stage, 246, stage.light.grass),
  },
  arcade: {
    ground: 276,
    back: stage =>
      sky(stage) + skyline(stage, 230, [110, 160], stage.light.far) + shops(stage, 242) + floor(stage, 240) + garland(stage, 34),
  },
  square: {
    ground: 274,
    back: stage => sky(stage) + city(stage, 226) + greenery(stage, 238, 1.1) + floor(stage, 236),
  },
  fair: {
    ground: 276,
    // Stars and fireworks follow the sky directly, so that the buildings stand in front of them.
    back: stage =>
      sky(stage) +
      stars(stage) +
      fireworks(stage) +
      skyline(stage, 232, [40, 100], stage.light.far) +
      pagoda(stage, 236) +
      floor(stage, 234) +
      garland(stage, 6, true),
  },
  pitch: {
    ground: 270,
    back: stage => {
      const { width, light } = stage
      // The gaps between the white lines grow downwards, from 15 to 20, which makes the track look
      // flat.
      return (
        sky(stage) +
        city(stage, 216) +
        greenery(stage, 220, 0.8) +
        floor(stage, 216, light.grass) +
        `<path fill="#e4704f" d="M0 240h${width}v60H0z"/><path stroke="#fff" stroke-width="3" opacity=".85" d="M0 241h${width}M0 256h${width}M0 276h${width}"/>`
      )
    },
  },
  heights: { ground: 212, back: stage => heights(stage) },
  rainbow: { ground: 212, back: stage => heights(stage, rainbow(stage)) },
  garden: { ground: 274, back: garden },
  downpour: { ground: 274, back: garden, front: stage => falling(stage, 'l-5 14', 1.5) },
  snowfall: { ground: 274, back: garden, front: stage => falling(stage, 'h0', 6) },
  room: {
    ground: 254,
    back: stage => {
      const { width, dice, light } = stage
      const [wall, dado] = dice.pick(rooms)
      // 92 is half the width of the window, so it is centred and then moved by up to 40: at a
      // width of 400, `x` lies between 68 and 148.
      const x = width / 2 - 92 + dice.between(-40, 40)
      // The window shows a cutout from 100 to 284 of a landscape 400 wide, whatever the width of
      // the picture. The copy still shares the dice.
      const outside = { ...stage, width: 400 }
      return (
        `<path fill="${wall}" d="M0 0h${width}v300H0z"/><path fill="${dado}" d="M0 168h${width}v70H0z"/>` +
        `<svg x="${x}" y="26" width="184" height="126" viewBox="100 70 184 126">${sky(outside)}${skyline(outside, 200, [40, 90], light.far)}${skyline(outside, 200, [20, 60], light.mid)}</svg>` +
        `<path fill="none" stroke="#fff" stroke-width="8" d="M${x} 26h184v126h-184zm92 0v126"/><rect x="${x - 10}" y="150" width="204" height="9" rx="3" fill="#fff"/>` +
        `<path fill="#d99a6c" d="M0 232h${width}v68H0z"/><path fill="#edb587" d="M0 232h${width}v9H0z"/>`
      )
    },
  },
  poster: {
    ground: 238,
    back: ({ width, dice }) => {
      const [wall, dado] = dice.pick(rooms)
      // Array.from drops the fraction: a width of 400 gives 15 marks, 640 gives 24. `h0` is listed
      // twice to make dots more frequent than crosses and strokes.
      const marks = Array.from(
        { length: width / 26 },
        () => `M${dice.between(10, width - 10)} ${dice.between(14, 286)}${dice.pick(['h0', 'm-5 0h10m-5-5v10', 'h0', 'l7-7'])}`,
      )
      return (
        `<path fill="${wall}" d="M0 0h${width}v300H0z"/><path fill="${dado}" d="M0 300L${width} 90v210z"/><path stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".8" fill="none" d="${marks.join('')}"/>` +
        `<circle cx="${width / 2}" cy="146" r="122" fill="#fff" opacity=".45"/><circle cx="${width / 2}" cy="146" r="100" fill="#fff" opacity=".75"/>`
      )
    },
  },
} satisfies Record<string, Place>
