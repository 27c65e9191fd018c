/** Moves an entry of a list to another position. */
export function moved<T>(list: readonly T[], from: number, to: number) {
  const others = list.toSpliced(from, 1)
  return others.toSpliced(to, 0, list[from]!)
}

/** The place in a grid of three columns that is nearest to a point. The point is measured in places, such as 1.4. Outside the grid: -1. */
export function placeAt(column: number, row: number, count: number) {
  const [x, y] = [Math.round(column), Math.round(row)]
  const place = 3 * y + x
  return x >= 0 && x < 3 && y >= 0 && place < count ? place : -1
}
