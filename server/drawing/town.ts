/*
 * Builds parts of a city scene as strings of SVG markup, which the caller places in a drawing.
 * Sizes and positions come from the dice of the stage, except for the bridge, which follows from
 * the width alone. Rows of houses, shops and bows start left of the edge and go on until they pass
 * the width, so no gap shows at either side. Within a string, later shapes cover earlier ones, so
 * the order of the pieces matters.
 */
import type { Stage } from './stage.ts'

/**
 * Each takes the left edge, top and width of a house. The shapes start at `y + 1`, one unit inside
 * the wall, so that no seam shows. The two empty entries give flat roofs a double share.
 */
const roofs: ((x: number, y: number, w: number) => string)[] = [
  () => '',
  () => '',
  (x, y, w) => `<path d="M${x + w * 0.2} ${y + 1}v-10h${w * 0.6}v10z"/>`,
  (x, y, w) => `<path d="M${x} ${y + 1}l${w}-16v16z"/>`,
  (x, y, w) => `<path d="M${x} ${y + 1}q${w / 2}-26 ${w} 0z"/>`,
  (x, y, w) => `<path d="M${x} ${y + 1}l${w / 2}-18 ${w / 2} 18zM${x + w / 2 - 1.2} ${y}v-34h2.4v34z"/>`,
]

/** A television tower: two balls on a needle. */
const needle = (x: number, base: number, height: number) =>
  `<path d="M${x - 1.5} ${base - height}h3l2 ${height * 0.4}h-7zM${x - 4} ${base - height * 0.6}h8l12 ${height * 0.6}h-9l-7-${height * 0.35}-7 ${height * 0.35}h-9z"/><circle cx="${x}" cy="${base - height * 0.62}" r="8"/><circle cx="${x}" cy="${base - height * 0.36}" r="12"/>`

/** A row of buildings against the sky; near ones show their windows. */
export function skyline({ width, dice, light }: Stage, base: number, [low, high]: [number, number], colour: string, windows = false) {
  // -1 means no tower: a row with windows never gets one.
  const landmark = windows ? -1 : dice.between(width * 0.15, width * 0.85)
  let houses = ''
  let panes = ''
  for (let x = dice.between(-20, 0); x < width;) {
    const w = dice.between(20, 44)
    const h = dice.between(low, high)
    const y = base - h
    houses += `<path d="M${x} ${y}h${w}V${base}h-${w}z"/>${dice.pick(roofs)(x, y, w)}`
    // Each column is one line from roof to ground, which the dashes below cut into windows. A
    // house 20 wide gets one column, at 7; one 44 wide gets four, at 7, 16, 25 and 34.
    if (windows) for (let column = x + 7; column < x + w - 4; column += 9) panes += `M${column} ${y + 8}V${base - 8}`
    x += w + (dice.chance(0.3) ? dice.between(4, 14) : 0)
  }
  // Without windows `panes` is empty, and so is this, instead of a path with no data.
  const panesDrawn = panes && `<path stroke="${light.window}" stroke-width="4" stroke-dasharray="5 7" opacity=".55" d="${panes}"/>`
  return `<g fill="${colour}">${houses}${landmark > 0 ? needle(landmark, base, high * 1.5) : ''}</g>${panesDrawn}`
}

const facades = ['#ffb38a', '#ffd28a', '#f9a3a3', '#8ecdf0', '#a5d8c0', '#c8b6f2', '#fff0da']

/** Blocks of flats with balconies. */
export function flats({ width, dice }: Stage, base: number) {
  // Shuffled once and then used in turn, so neighbours never share a colour.
  const colours = dice.shuffle(facades)
  let blocks = ''
  for (let x = dice.between(-30, 4), i = 0; x < width; i++) {
    const columns = dice.between(2, 3)
    const floors = dice.between(4, 7)
    // Two columns give 58: windows at 10 and 34, each 14 wide, leave a margin of 10 on both sides.
    // Change the 24 here and in `left` together, and likewise the 22 in `top` and `y`.
    const w = columns * 24 + 10
    const top = base - floors * 22 - 14
    // Cells run row by row from the top: with two columns, cell 5 is in the second column of the
    // third floor.
    const cells = Array.from({ length: columns * floors }, (_, n) => {
      const left = x + 10 + (n % columns) * 24
      const y = top + 12 + Math.floor(n / columns) * 22
      return `<path fill="${dice.chance(0.25) ? '#ffe9a8' : '#d9f1fb'}" d="M${left} ${y}h14v12h-14z"/><path fill="#fff" d="M${left - 2} ${y + 9}h18v5h-18z"/>`
    })
    blocks += `<path fill="${colours[i % colours.length]}" d="M${x} ${top}h${w}V${base}h-${w}z"/><path opacity=".08" d="M${x + w - 8} ${top}h8V${base}h-8z"/><path fill="#fff" opacity=".7" d="M${x - 3} ${top - 4}h${w + 6}v6h-${w + 6}z"/>${cells.join('')}`
    // The roof slab juts out 3 on each side, so even the smallest gap of 8 leaves 2 between two
    // roofs.
    x += w + dice.between(8, 26)
  }
  return blocks
}

const awnings = ['#ff7f6b', '#ffa94d', '#3fb6a8', '#5b8def', '#e86a92']

/** A row of shops with striped awnings. */
export function shops({ width, dice }: Stage, base: number) {
  const colours = dice.shuffle(awnings)
  let row = ''
  for (let x = dice.between(-50, 0), i = 0; x < width; i++) {
    // A multiple of 16, the width of a stripe, so that the awning ends flush with the wall.
    const w = dice.between(5, 7) * 16
    const top = base - dice.between(104, 134)
    const colour = colours[i % colours.length]
    const stripes = Array.from(
      { length: w / 16 },
      (_, n) => `<path fill="${n % 2 ? '#fff' : colour}" d="M${x + n * 16} ${base - 74}h16v16a8 8 0 0 1-16 0z"/>`,
    )
    // The stripes come last because their round ends hang down to `base - 50`, over the tops of
    // the window and the door.
    row += `<path fill="${dice.pick(facades)}" d="M${x} ${top}h${w}V${base}h-${w}z"/><rect x="${x + 12}" y="${top + 10}" width="${w - 24}" height="16" rx="4" fill="${colour}"/><path stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-dasharray="8 8" d="M${x + 22} ${top + 18}h${w - 44}"/><path fill="#e8f7fb" d="M${x + 8} ${base - 58}h${w - 40}v42h-${w - 40}z"/><path fill="#8a5f4d" d="M${x + w - 26} ${base - 56}h18V${base}h-18z"/>${stripes.join('')}`
    x += w
  }
  return row
}

/** A metro train from edge to edge, in the colour of its line. */
export function train({ width, dice }: Stage, y: number, colour: string, size = 1) {
  const start = dice.between(-90, -20)
  // Cars are counted before scaling, hence `width / size`; the 90 covers the leftmost start. A
  // width of 600 at size 1 needs 690 / 152, so 5 cars. Each is 148 long with a gap of 4.
  const cars = Array.from({ length: Math.ceil((width / size + 90) / 152) }, (_, i) => {
    const x = start + i * 152
    const doors = [24, 104].map(
      door => `<path fill="#e3ebf3" d="M${x + door} 8h22v38h-22z"/><path fill="#4d6a8f" d="M${x + door + 2} 11h8v18h-8zm10 0h8v18h-8z"/>`,
    )
    // After `z`, `m` counts from the start of the closed shape, so the windows begin at 6, 50, 78
    // and 130, clear of the doors at 24 to 46 and 104 to 126.
    return `<rect x="${x}" width="148" height="50" rx="7" fill="#f8fafc"/><path fill="${colour}" d="M${x} 33h148v8H${x}z"/><path fill="#4d6a8f" d="M${x + 6} 11h14v16h-14zm44 0h24v16h-24zm28 0h22v16h-22zm52 0h12v16h-12z"/>${doors.join('')}<path fill="${colour}" d="M${x + 7} 0h134l2 5H${x + 5}z"/>`
  })
  // The shift stands before the scale, so `y` is in units of the stage whatever the size.
  return `<g transform="translate(0 ${y}) scale(${size})">${cars.join('')}</g>`
}

export const metroColours = ['#2fa84f', '#e8503a', '#2c7be5', '#f39c1f', '#8e5bd0', '#14a8a0', '#e0558c']

/** Lanterns or pennants on a line across the sky. */
export function garland({ width, dice }: Stage, y: number, lanterns = false) {
  const bow = 160
  let drawn = ''
  for (let x = dice.between(-80, -20); x < width; x += bow) {
    drawn += `<path fill="none" stroke="#fff" stroke-width="2" opacity=".8" d="M${x} ${y}q${bow / 2} 44 ${bow} 0"/>`
    for (let i = 1; i < 6; i++) {
      const at = i / 6
      const px = x + bow * at
      // The height of the curve above at `at`: a control point 44 down gives 2 · 44 · at · (1 -
      // at). The middle one hangs 22 below the ends. Change both numbers together, or the
      // ornaments leave the line.
      const py = y + 88 * at * (1 - at)
      drawn += lanterns
        ? `<path stroke="#ffc145" stroke-width="2" d="M${px} ${py}v30"/><ellipse cx="${px}" cy="${py + 14}" rx="10" ry="9" fill="#f04e3e"/><path fill="#ffc145" d="M${px - 5} ${py + 4}h10v3h-10zm0 17h10v3h-10z"/>`
        : `<path fill="${awnings[i % awnings.length]}" d="M${px - 8} ${py - 1}h16l-8 17z"/>`
    }
  }
  return drawn
}

/**
 * Gives each burst a strip 130 wide and a centre 30 to 110 into it, so they spread over the sky. A
 * width of 600 gives 5.
 */
export function fireworks({ width, dice }: Stage) {
  const bursts = Array.from({ length: Math.round(width / 130) }, (_, i) => {
    const radius = dice.between(22, 40)
    // 1.91 is about 12 / 2π, so the twelve rays go once round the circle. They start at 0.45 of
    // the radius and leave the middle open.
    const rays = Array.from(
      { length: 12 },
      (_, ray) =>
        `M0 0m${[0.45, 1].map(reach => [Math.cos(ray / 1.91) * radius * reach, Math.sin(ray / 1.91) * radius * reach].map(n => n.toFixed(1)).join(' ')).join('L')}`,
    )
    return `<path transform="translate(${i * 130 + dice.between(30, 110)} ${dice.between(62, 116)})" stroke="${dice.pick(['#ffd166', '#ff8fa3', '#7fe0d3', '#ffb26b'])}" stroke-width="3" stroke-linecap="round" stroke-dasharray="7 6" d="${rays.join('')}"/>`
  })
  return bursts.join('')
}

/** An old tower of three storeys with lit windows. */
export function pagoda({ width, dice }: Stage, base: number) {
  const x = width / 2 + dice.pick([-1, 1]) * dice.between(60, 120)
  // Half the width of each storey, from the ground up. A roof ends 42 above its floor and the next
  // storey starts at 40, so they overlap by 2.
  const storeys = [52, 42, 32].map((half, i) => {
    const y = base - i * 40
    return `<path fill="#a8423f" d="M${x - half + 14} ${y - 30}h${half * 2 - 28}v30h-${half * 2 - 28}z"/><path stroke="#ffd97a" stroke-width="12" stroke-dasharray="7 6" d="M${x - half + 20} ${y - 14}h${half * 2 - 40}"/><path fill="#5b3a5e" d="M${x - half - 8} ${y - 24}q16-2 26-18h${half * 2 - 36}q10 16 26 18z"/>`
  })
  // The top roof ends at `base - 122`; the spire reaches down to `base - 118` and so stands in it.
  return `${storeys.join('')}<path fill="#ffc145" d="M${x - 2} ${base - 140}h4v22h-4z"/>`
}

/** A cable-stayed bridge from edge to edge; its deck lies at `y`. */
export function cableBridge({ width }: Stage, y: number) {
  const pylons = width > 400 ? [width * 0.27, width * 0.73] : [width * 0.5]
  const drawn = pylons.map(x => {
    const cables = Array.from(
      { length: 7 },
      (_, i) => `M${x} ${y - 150 + i * 10}L${x - 34 - i * 24} ${y}M${x} ${y - 150 + i * 10}L${x + 34 + i * 24} ${y}`,
    )
    // The height cancels `y` out, so the foot is at 300 wherever the deck lies.
    return `<path stroke="#fff" stroke-width="1.6" opacity=".9" d="${cables.join('')}"/><path fill="#f4f6fa" d="M${x - 4} ${y - 164}h8l7 ${300 - y + 164}h-22z"/>`
  })
  // The deck comes last and covers the cable ends and the pylons.
  return `${drawn.join('')}<path fill="#6f7890" d="M0 ${y}h${width}v12H0z"/><path fill="#f4f6fa" d="M0 ${y + 10}h${width}v9H0z"/>`
}
