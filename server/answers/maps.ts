/*
 * Answers requests for a static map with an SVG drawn on the spot. The handler limits the size,
 * and drawMap places streets, a park and perhaps a river by dice seeded with the center text.
 */
import { svg, type Answers } from '../answer.ts'
import { dice } from '../dice.ts'

/** Draws a map of invented streets around a point, with a pin in the middle. The same point always gives the same map. */
function drawMap(center: string, width: number, height: number) {
  // All draws share one sequence, so adding or moving a call to between changes every map.
  const { between } = dice(center)
  const line = (from: number[], to: number[], width: number, colour: string) =>
    `<path d="M${from} L${to}" stroke="${colour}" stroke-width="${width}"/>`
  const tilt = between(-40, 40)
  // One more column than fits the width: 702 gives 9, from about 0 to 720, so slanted streets
  // still reach the edge.
  const columns = Array.from({ length: Math.ceil(width / 90) + 1 }, (_, at) => at * 90 + between(-18, 18))
  const rows = Array.from({ length: Math.ceil(height / 72) }, (_, at) => at * 72 + between(-12, 12))
  const streets = [
    ...columns.map((x, at) => ({ from: [x, 0], to: [x + tilt, height], wide: at % 4 === 2 })),
    ...rows.map((y, at) => ({ from: [0, y], to: [width, y - tilt], wide: at % 6 === 2 })),
  ]
  // Called twice: first grey and 2 units wider, then in the street's colour. That leaves a rim of
  // 1 unit on each side, and crossings stay open because all rims lie below all fills.
  const draw = (edge: boolean) =>
    streets
      .map(({ from, to, wide }) => line(from, to, (wide ? 18 : 8) + (edge ? 2 : 0), edge ? '#d9dce3' : wide ? '#ffe6a8' : '#fff'))
      .join('')
  const park = `<rect x="${between(40, 420)}" y="${between(20, height - 140)}" width="170" height="90" rx="14" fill="#cfeacb"/>`
  const river = between(0, 1)
    ? `<path d="M0 ${height - between(20, 100)} C 200 ${height - 120} 420 ${height + 20} ${width} ${height - between(30, 110)}" stroke="#b5dcf5" stroke-width="34" fill="none"/>`
    : ''
  const pin = `<g transform="translate(${width / 2} ${height / 2})"><ellipse rx="12" ry="4" fill="#0003"/><path d="M0 0C-8-16-20-24-20-40a20 20 0 0 1 40 0c0 16-12 24-20 40Z" fill="#f0483e"/><circle cy="-40" r="8" fill="#fff"/></g>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><rect width="100%" height="100%" fill="#eef0f4"/>${park}${river}${draw(true)}${draw(false)}${pin}</svg>`
}

export const maps: Answers = {
  '/ws/staticmap/v2/': ({ center, size = '702*300' }) => {
    // An unreadable or zero side becomes 300, then each is held between 100 and 2000: x*50 gives
    // 300 by 100.
    const [width, height] = String(size)
      .split('*')
      .map(side => Math.min(Math.max(Number(side) || 300, 100), 2000)) as [number, number]
    return svg(drawMap(String(center), width, height))
  },
}
