/** The shape of the Earth in Chinese maps: its semi-major axis in m, and the square of its eccentricity. */
const AXIS = 6378245
const ECCENTRICITY = 0.006693421622965943
const DEGREES = 180 / Math.PI

const waves = (at: number, ...parts: [height: number, frequency: number][]) =>
  parts.reduce((sum, [height, frequency]) => sum + height * Math.sin(at * Math.PI * frequency), 0) / 1.5

const isAbroad = (latitude: number, longitude: number) =>
  longitude < 72.004 || longitude > 137.8347 || latitude < 0.8293 || latitude > 55.8271

/** Converts WGS-84, the coordinates that a phone measures, to GCJ-02, those of Chinese maps. */
export function wgsToGcj(latitude: number, longitude: number) {
  if (isAbroad(latitude, longitude)) return { latitude, longitude }
  const x = longitude - 105
  const y = latitude - 35
  const common = waves(x, [20, 6], [20, 2])
  const north =
    -100 +
    2 * x +
    3 * y +
    0.2 * y * y +
    0.1 * x * y +
    0.2 * Math.sqrt(Math.abs(x)) +
    common +
    waves(y, [20, 1], [40, 1 / 3], [160, 1 / 12], [320, 1 / 30])
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    0.1 * x * y +
    0.1 * Math.sqrt(Math.abs(x)) +
    common +
    waves(x, [20, 1], [40, 1 / 3], [150, 1 / 12], [300, 1 / 30])
  const flattened = 1 - ECCENTRICITY * Math.sin(latitude / DEGREES) ** 2
  return {
    latitude: latitude + (north * DEGREES * flattened ** 1.5) / (AXIS * (1 - ECCENTRICITY)),
    longitude: longitude + (east * DEGREES * Math.sqrt(flattened)) / (AXIS * Math.cos(latitude / DEGREES)),
  }
}
