import { bush, cloud, greenery, hills, sky, stars, tree, waves } from './nature.ts'
import type { Stage } from './stage.ts'
import { flats, metroColours, shops, skyline, train } from './town.ts'

const floor = (stage: Stage, y: number, [far, close] = stage.light.paving) =>
  `<rect y="${y}" width="${stage.width}" height="${300 - y}" fill="${close}"/><rect y="${y}" width="${stage.width}" height="12" fill="${far}"/>`

const road = ({ width }: Stage, y: number) =>
  `<rect y="${y}" width="${width}" height="${300 - y}" fill="#6f7890"/><rect y="${y}" width="${width}" height="5" fill="#e9edf4"/><path stroke="#fff" stroke-width="5" stroke-dasharray="34 22" d="M-8 ${y + 44}H${width}"/>`

const city = (stage: Stage, base: number) => skyline(stage, base, [60, 120], stage.light.far) + skyline(stage, base, [34, 84], stage.light.mid, true)

/** Lanterns or pennants on a line across the sky. */
function garland({ width, dice }: Stage, y: number, lanterns: boolean) {
  const bow = 160
  const colours = ['#ff6b5e', '#ffc145', '#3fb6a8', '#5b8def', '#f27bb0']
  let drawn = ''
  for (let x = dice.between(-80, -20); x < width; x += bow) {
    drawn += `<path fill="none" stroke="#fff" stroke-width="2" opacity=".8" d="M${x} ${y}q${bow / 2} 44 ${bow} 0"/>`
    for (let i = 1; i < 6; i++) {
      const at = i / 6
      const px = x + bow * at
      const py = y + 88 * at * (1 - at)
      drawn += lanterns
        ? `<path stroke="#ffc145" stroke-width="2" d="M${px} ${py}v30"/><ellipse cx="${px}" cy="${py + 14}" rx="10" ry="9" fill="#f04e3e"/><path fill="#ffc145" d="M${px - 5} ${py + 4}h10v3h-10zm0 17h10v3h-10z"/>`
        : `<path fill="${colours[i % 5]}" d="M${px - 8} ${py - 1}h16l-8 17z"/>`
    }
  }
  return drawn
}

/** Where a scene plays: what stands behind its things, and the line on which they stand. */
export interface Place {
  draw(stage: Stage): string
  ground: number
}

export const places = {
  street: {
    ground: 266,
    draw: stage => sky(stage) + city(stage, 226) + greenery(stage, 230, 0.8) + floor(stage, 224) + road(stage, 238),
  },
  viaduct: {
    ground: 284,
    draw: stage => {
      const { width, dice } = stage
      const pillars = Array.from({ length: Math.ceil(width / 130) }, (_, i) => `<path fill="#d3dae6" d="M${i * 130 + 40} 196h26l-5 70h-16z"/>`)
      return (
        sky(stage) + city(stage, 240) + floor(stage, 238, stage.light.grass) + pillars.join('') +
        train(stage, 122, dice.pick(metroColours), 1.25) +
        `<rect y="184" width="${width}" height="16" fill="#eef1f6"/><rect y="196" width="${width}" height="5" fill="#c3ccdb"/>` + greenery(stage, 258, 0.9)
      )
    },
  },
  platform: {
    ground: 276,
    draw: ({ width, ...stage }) => {
      const colour = stage.dice.pick(metroColours)
      const stops = Array.from({ length: Math.ceil(width / 50) }, (_, i) => `<circle cx="${i * 50 + 20}" cy="48" r="6"/>`)
      return `<rect width="${width}" height="300" fill="#e8eef5"/><rect width="${width}" height="26" fill="#cdd8e5"/>
        <path stroke="#fff8dc" stroke-width="8" stroke-linecap="round" stroke-dasharray="56 34" d="M20 13H${width}"/>
        <path stroke="${colour}" stroke-width="8" d="M0 48h${width}"/><g fill="#fff" stroke="${colour}" stroke-width="3">${stops.join('')}</g>
        <rect y="82" width="${width}" height="140" fill="#5b6b86"/>${train({ width, ...stage }, 92, colour, 2.3)}
        <rect y="207" width="${width}" height="93" fill="#d9dfe8"/><path fill="#c8d0dc" d="M0 207h${width}v6H0z"/><path stroke="#ffc83d" stroke-width="7" stroke-dasharray="16 4" d="M0 222h${width}"/>`
    },
  },
  meadow: {
    ground: 268,
    draw: stage => {
      const { width, dice, light } = stage
      const flowers = Array.from({ length: Math.round(width / 20) }, () => `M${dice.between(0, width)} ${dice.between(246, 294)}h0`)
      return (
        sky(stage) + skyline(stage, 214, [16, 56], light.far) + hills(stage, 206, 26, light.mid) + hills(stage, 222, 18, light.grass[0]) + greenery(stage, 236) +
        `<rect y="234" width="${width}" height="66" fill="${light.grass[1]}"/><path fill="${light.paving[0]}" d="M${width * 0.42} 234h18q70 30 40 66h-110q60-34 52-66z" opacity=".8"/>` +
        `<g stroke-linecap="round" stroke-width="5"><path stroke="#fff" d="${flowers.slice(0, flowers.length / 2).join('')}"/><path stroke="#ffd95e" d="${flowers.slice(flowers.length / 2).join('')}"/></g>`
      )
    },
  },
  shore: {
    ground: 272,
    draw: stage => {
      const { width, light } = stage
      return (
        sky(stage, 190) + hills(stage, 186, 22, light.far) + skyline(stage, 186, [10, 44], light.mid) + waves(stage, 184) +
        `<path fill="#fff" opacity=".7" d="M0 242q${width / 4}-18 ${width / 2} 0t${width / 2} 0v60H0z"/><path fill="#ffe6b3" d="M0 250q${width / 4}-18 ${width / 2} 0t${width / 2} 0v60H0z"/>`
      )
    },
  },
  bay: {
    ground: 250,
    draw: stage => sky(stage, 200) + skyline(stage, 196, [50, 116], stage.light.far) + skyline(stage, 196, [24, 70], stage.light.mid, true) + waves(stage, 194),
  },
  estate: {
    ground: 276,
    draw: stage => sky(stage) + skyline(stage, 240, [90, 150], stage.light.far) + flats(stage, 244) + greenery(stage, 250, 0.7) + floor(stage, 246, stage.light.grass),
  },
  arcade: {
    ground: 276,
    draw: stage => sky(stage) + skyline(stage, 230, [110, 160], stage.light.far) + shops(stage, 242) + floor(stage, 240) + garland(stage, 34, false),
  },
  square: {
    ground: 274,
    draw: stage => sky(stage) + city(stage, 226) + greenery(stage, 238, 1.1) + floor(stage, 236),
  },
  fair: {
    ground: 274,
    draw: stage => sky(stage) + stars(stage) + city(stage, 232) + floor(stage, 232) + garland(stage, 10, true),
  },
  pitch: {
    ground: 270,
    draw: stage => {
      const { width, light } = stage
      return (
        sky(stage) + city(stage, 216) + greenery(stage, 220, 0.8) +
        `<rect y="216" width="${width}" height="84" fill="${light.grass[1]}"/><path fill="#e4704f" d="M0 240h${width}v60H0z"/><path stroke="#fff" stroke-width="3" opacity=".85" d="M0 241h${width}M0 256h${width}M0 276h${width}"/>`
      )
    },
  },
  heights: {
    ground: 214,
    draw: stage => sky(stage, 300) + `<g fill="${stage.light.cloud}" opacity=".75">${cloud(-30, 196, 2.6)}${cloud(stage.width - 130, 190, 2.8)}</g>` + skyline(stage, 300, [26, 74], stage.light.mid) + skyline(stage, 300, [12, 44], stage.light.near, true),
  },
  room: {
    ground: 252,
    draw: stage => {
      const { width, dice, light } = stage
      const [wall, dado] = dice.pick([['#ffe3c9', '#ffd0a6'], ['#d9efe6', '#bfe3d4'], ['#e4e0fb', '#d0c9f5'], ['#fde0e0', '#f9caca'], ['#dbeafb', '#c2dbf6'], ['#fff0c7', '#fde3a0']] as const)
      const x = width / 2 - 92 + dice.between(-40, 40)
      return (
        `<rect width="${width}" height="300" fill="${wall}"/><path fill="${dado}" d="M0 168h${width}v70H0z"/>` +
        `<svg x="${x}" y="26" width="184" height="126" viewBox="100 70 184 126">${sky({ ...stage, width: 400 })}${skyline({ ...stage, width: 400 }, 200, [40, 90], light.far)}${skyline({ ...stage, width: 400 }, 200, [20, 60], light.mid)}</svg>` +
        `<path fill="none" stroke="#fff" stroke-width="8" d="M${x} 26h184v126h-184zm92 0v126"/><rect x="${x - 10}" y="150" width="204" height="9" rx="3" fill="#fff"/>` +
        `<rect y="232" width="${width}" height="68" fill="#d99a6c"/><rect y="232" width="${width}" height="9" fill="#edb587"/>`
      )
    },
  },
  garden: {
    ground: 274,
    draw: stage => {
      const { width, light } = stage
      return sky(stage) + hills(stage, 216, 24, light.far) + greenery(stage, 238, 1.2) + floor(stage, 238, light.grass) + tree(stage, 26, 268, 1.9) + tree(stage, width - 24, 272, 2) + bush(stage, 70, 272, 1) + bush(stage, width - 74, 276, 1)
    },
  },
} satisfies Record<string, Place>
