/*
 * Draws a line as a smooth curve through evenly spaced stations at random heights. The dice start
 * from the name, so the same name and stations give the same plan.
 */
import { dice } from '../dice.ts'

const escape = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`)
const [WIDTH, HEIGHT] = [1400, 700]

/** Draws the course of a planned line with its stations. */
export function drawRoute(name: string, ...stations: string[]) {
  const { between, pick } = dice(name)
  const colour = pick(['#0a9a5c', '#c8102e', '#1f6fd0', '#8e44ad', '#e0701a'])
  // The two ends are always added, so the divisor is at least 1. Without stations the stops lie at
  // 130 and 1270.
  const stops = ['起点站', ...stations, '终点站'].map((station, at, all) => ({
    station,
    x: 130 + (at * (WIDTH - 260)) / (all.length - 1),
    y: between(260, 480),
  }))
  // Both control points lie 90 left of the new stop, one at the old height and one at the new, so
  // the curve runs level through the stops.
  const course = stops.map(({ x, y }, at) => (at ? `C${x - 90} ${stops[at - 1]!.y} ${x - 90} ${y} ${x} ${y}` : `M${x} ${y}`)).join(' ')
  const marks = stops.map(
    ({ station, x, y }) =>
      `<circle cx="${x}" cy="${y}" r="15" fill="#fff" stroke="${colour}" stroke-width="8"/><text x="${x}" y="${y + 62}" font-size="32" text-anchor="middle" fill="#23242a">${escape(station)}</text>`,
  )
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}" font-family="sans-serif"><rect width="100%" height="100%" fill="#f3f5f9"/><path d="M0 ${between(120, 240)} C 420 60 900 330 ${WIDTH} ${between(90, 200)}" stroke="#cfe6f7" stroke-width="60" fill="none"/><text x="60" y="96" font-size="52" font-weight="700" fill="${colour}">${escape(name)}</text><text x="60" y="${HEIGHT - 44}" font-size="28" fill="#6b6d78">示意图，车站名称以开通时为准</text><path d="${course}" stroke="${colour}" stroke-width="16" fill="none" stroke-linecap="round"/>${marks.join('')}</svg>`
}
