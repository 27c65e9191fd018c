/** Kilometres as people read them: "346米", "12.35公里"; nothing where the distance isn't known. */
export function distanceText(kilometres: string) {
  if (kilometres === '') return ''
  const distance = Number(kilometres)
  return distance < 1 ? `${Math.round(distance * 1000)}米` : `${(Math.round(distance * 100) / 100).toFixed(2)}公里`
}
