/*
 * Lays out subway lines as rows of stations in one SVG. It first counts on how many lines each
 * station lies, then draws each line in pieces of up to `ABREAST` stations, and at last stacks the
 * rows. Inside a row the track is at y = 0; the group around it moves it into place.
 */
import type { Line } from '../places/metroLines.ts'

const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)

const STEP = 48
const LEFT = 200
const HEIGHT = 178
/** The number of stations in a row. A longer line continues below. */
const ABREAST = 17

/** Draws the subway lines of a city, one below the other, with all their stations. A large ring marks stations where users can change. */
export function drawMetroMap(city: string, lines: Line[]) {
  const seen = new Map<string, number>()
  // The `Set` counts a station once per line, so a loop that lists its first station again doesn't
  // make it a change.
  for (const { stations } of lines) for (const station of new Set(stations)) seen.set(station, (seen.get(station) ?? 0) + 1)

  const stop = (station: string, x: number, colour: string) => {
    const change = seen.get(station)! > 1
    // Names run downwards, one character per `tspan`. Nine characters end at 34 + 8 × 15 = 154,
    // which still fits into `HEIGHT`.
    const letters = [...station].slice(0, 9).map((letter, row) => `<tspan x="${x}" y="${34 + row * 15}">${escape(letter)}</tspan>`)
    return `<circle cx="${x}" r="${change ? 9 : 5}" fill="#fff" stroke="${change ? '#23242a' : colour}" stroke-width="${change ? 4 : 3}"/><text font-weight="${change ? 700 : 400}">${letters.join('')}</text>`
  }
  const rows = lines.flatMap(({ name, colour, stations }) =>
    Array.from({ length: Math.ceil(stations.length / ABREAST) }, (_, row) => {
      const here = stations.slice(row * ABREAST, (row + 1) * ABREAST)
      const from = row ? LEFT - STEP / 2 : LEFT
      const goesOn = stations.length > (row + 1) * ABREAST
      // Where a line goes on, the track sticks out by half a step. With 20 stations, the first row
      // runs from 200 to 992 and the second from 176 to 296.
      const to = LEFT + (here.length - (goesOn ? 0.5 : 1)) * STEP
      const label = row
        ? ''
        : `<rect x="24" y="-19" width="146" height="38" rx="8" fill="${colour}"/><text x="97" y="6" fill="#fff" font-size="${name.length > 6 ? 14 : 18}" font-weight="700">${escape(name)}</text>`
      return `${label}<path d="M${from} 0H${to}" stroke="${colour}" stroke-width="10" stroke-linecap="round"/>${here.map((station, at) => stop(station, LEFT + at * STEP, colour)).join('')}`
    }),
  )
  const width = LEFT + ABREAST * STEP + 12
  const height = 110 + rows.length * HEIGHT
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width * 2}" height="${height * 2}" font-family="PingFang SC, HarmonyOS Sans SC, Noto Sans CJK SC, sans-serif" font-size="14" text-anchor="middle" fill="#23242a">
<rect width="100%" height="100%" fill="#fff"/><text x="24" y="62" font-size="34" font-weight="700" text-anchor="start">${escape(city)}地铁线路图（部分线路）</text>
${rows.map((row, at) => `<g transform="translate(0 ${130 + at * HEIGHT})">${row}</g>`).join('\n')}
</svg>`
}
