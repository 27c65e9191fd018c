import { places, type Place } from './cities.ts'

/** Ids from which the city can be found. Each city has a range of `each` ids. That of the first city begins with `first`. */
export const idsByCity = (first: number, each: number) => ({
  idOf: ({ citycode }: Place, at: number) => first + places.findIndex(place => place.citycode === citycode) * each + at,
  /** The city of an id, and its position in the city's range. */
  read(id: unknown) {
    const position = Number(id) - first
    return { place: places[Math.floor(position / each)], at: position % each }
  },
})
