import type { StationRow } from '@/api/metro'

/** A line with its stations in the order in which the trains pass. */
interface MetroLine {
  id: string
  name: string
  colour: string
  stations: StationRow[]
}

const bare = (name: string) => name.replaceAll('地铁', '')

/** Sorts the stations of a city into lines. Stations of the same line follow each other in `rows`. */
export function linesOf(rows: StationRow[]): MetroLine[] {
  const lines: MetroLine[] = []
  let before: string | undefined
  for (const row of rows) {
    if (row.linename !== before) lines.push({ id: '', name: '', colour: '', stations: [] })
    const { linename: name, lineid: id, linecolor: colour } = row
    const line = lines.at(-1)!
    Object.assign(line, { id, name: bare(name), colour })
    line.stations.push(row)
    before = name
  }
  return lines
}

/** The names of its two terminals. */
export const endsOf = ({ stations }: MetroLine) => [stations[0]!.stationname, stations.at(-1)!.stationname] as const

/** A text can have two times. They are shown one below the other. */
function times(text: string) {
  if (!text.trim()) return ['-- : --']
  const comma = text.indexOf('，')
  return comma < 0 ? [text] : [text.slice(0, comma), text.slice(comma + 1)]
}

/** The trains of a line at a station, in both directions. */
export interface StationTrains {
  line: string
  colour: string
  directions: { to: string; first: string[]; last: string[] }[]
}

/**
 * The trains at a station. If a line has the station twice, so does the result. Both directions of a ring line end at the same station, so
 * they also name the next one: "巴沟（经双井）".
 */
export const trainsAt = (lines: MetroLine[], station: string): StationTrains[] =>
  lines.flatMap(line => {
    const [start, end] = endsOf(line)
    const via = (next?: StationRow) => (start === end && next ? `（经${next.stationname}）` : '')
    return line.stations.flatMap((row, at, all) => {
      if (row.stationname !== station) return []
      const directions = [
        { to: start + via(all[at - 1]), first: times(row.firsttime_prev), last: times(row.lasttime_next) },
        { to: end + via(all[at + 1]), first: times(row.firsttime_next), last: times(row.lasttime_prev) },
      ]
      return { line: line.name, colour: line.colour, directions }
    })
  })

/** The other lines at a station, by their names. */
export const changesAt = ({ changeline }: StationRow) =>
  bare(changeline)
    .split(',')
    .map(name => name.trim())
    .filter(Boolean)

/** The stations by their first letters. Each name comes only once. */
export function lettersOf(rows: StationRow[]) {
  const letters = new Map<string, string[]>()
  const known = new Set<string>()
  for (const { pinyin, stationname } of rows) {
    const letter = pinyin.charAt(0).toUpperCase() || '#'
    if (!letters.has(letter)) letters.set(letter, [])
    if (!known.has(stationname)) letters.get(letter)!.push(stationname)
    known.add(stationname)
  }
  return [...letters]
    .map(([letter, stations]) => ({ letter, stations }))
    .filter(({ stations }) => stations.length)
    .toSorted((a, b) => (a.letter < b.letter ? -1 : 1))
}
