import { places, type Place } from './cities.ts'

/** Ids that tell their city: each city has so many of them, the first city from the first one on. */
export const idsByCity = (first: number, each: number) => ({
  idOf: ({ citycode }: Place, at: number) => first + places.findIndex(place => place.citycode === citycode) * each + at,
  /** The city of an id, and its position there. */
  read(id: unknown) {
    const position = Number(id) - first
    return { place: places[Math.floor(position / each)], at: position % each }
  },
})
