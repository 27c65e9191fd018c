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
/** The subway lines of a city; none where it has no subway. */
export const metroLines = ({ cityname }: Place) => byCity.get(cityname) ?? []
