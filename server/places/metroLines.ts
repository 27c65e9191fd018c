import { parts } from '../articles/drafts.ts'
import { metro } from '../content/metro.ts'
import type { Place } from './cities.ts'

export interface Line {
  name: string
  colour: string
  /** First and last train from the first station, and from the last one. */
  onward: string[]
  backward: string[]
  stations: string[]
}

function lineOf(text: string): Line {
  const [name = '', colour = '', onward = '', backward = '', stations = ''] = text.split('|').map(part => part.trim())
  return { name, colour, onward: onward.split(' '), backward: backward.split(' '), stations: stations.split(' ') }
}

const byCity = new Map(parts(metro, '===').map(([city, text]) => [city, text.split('\n').filter(Boolean).map(lineOf)]))
/** The subway lines of a city. The list is empty if it has no subway. */
export const metroLines = ({ cityname }: Place) => byCity.get(cityname) ?? []

/** Minutes from one station to the next. */
const HOP = 2.4

/** Adds the travel time of some stations to a time of day. Of two times, "22:30，23:00", both change. Without a time, this gives " ". */
function timesAfter(times: string, stations: number) {
  if (!times.trim()) return ' '
  return times
    .split('，')
    .map(time => {
      const [hour = 0, minute = 0] = time.split(':').map(Number)
      const total = (hour * 60 + minute + Math.round(stations * HOP)) % 1440
      return `${Math.floor(total / 60)}:${String(total % 60).padStart(2, '0')}`
    })
    .join('，')
}

/**
 * The first and the last train from a station, towards the last station of the line and towards the first one. At the end of the line, both
 * are "——".
 */
export function trainsFrom({ onward, backward, stations }: Line, index: number) {
  const trains = ([first = '', last = '']: string[], stations: number, isEnd: boolean) =>
    isEnd && first ? { first: '——', last: '——' } : { first: timesAfter(first, stations), last: timesAfter(last, stations) }
  const left = stations.length - 1 - index
  return [trains(onward, index, !left), trains(backward, left, !index)] as const
}

/** A hint for users: no city has all of its lines here. */
export const SOME_LINES = '这里只有部分线路。'

/** The short names of the lines in service: "2号线" for "2号线(8号线)". */
export const lineNames = (place: Place) => [
  ...new Set(metroLines(place).flatMap(({ name, onward }) => (onward[0] ? [name.replace(/\(.*/, '')] : []))),
]
