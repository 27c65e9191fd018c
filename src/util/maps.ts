import { settings } from '@/app/settings'
import type { Position } from '@/platform'

const X_PI = (Math.PI * 3000) / 180

type Degrees = number | string

/** Converts BD-09, the coordinates of the services, to GCJ-02, those of `Position` and of the system's map. */
export function bMapTransQQMap(lng: Degrees, lat: Degrees) {
  const x = Number(lng) - 0.0065
  const y = Number(lat) - 0.006
  const z = Math.hypot(x, y) - 0.00002 * Math.sin(y * X_PI)
  const theta = Math.atan2(y, x) - 0.000003 * Math.cos(x * X_PI)
  return { lng: z * Math.cos(theta), lat: z * Math.sin(theta) }
}

/** Converts GCJ-02 to BD-09. */
export function qqMapTransBMap(lng: Degrees, lat: Degrees) {
  const x = Number(lng)
  const y = Number(lat)
  const z = Math.hypot(x, y) + 0.00002 * Math.sin(y * X_PI)
  const theta = Math.atan2(y, x) + 0.000003 * Math.cos(x * X_PI)
  return { lng: z * Math.cos(theta) + 0.0065, lat: z * Math.sin(theta) + 0.006 }
}

/** The position of a place, from the BD-09 coordinates of a service. `undefined` if the service doesn't know it: an empty text or 0. */
export function positionOf(lng: Degrees, lat: Degrees): Position | undefined {
  if (!Number(lng) || !Number(lat)) return
  const point = bMapTransQQMap(lng, lat)
  return { longitude: point.lng, latitude: point.lat }
}

/** The distance to a place as a text: "346米", "12.35公里". Empty if the service doesn't know it. */
export function distanceText(kilometres: number | string) {
  if (kilometres === '') return ''
  const distance = Number(kilometres)
  return distance < 1 ? `${Math.round(distance * 1000)}米` : `${(Math.round(distance * 100) / 100).toFixed(2)}公里`
}

/** The address of a map picture with a mark at this point. */
export const mapPicture = ({ latitude, longitude }: Position) =>
  `${settings.mapPictures}?${new URLSearchParams({ center: `${latitude},${longitude}`, zoom: '16', size: '702*300', scale: '2', markers: `color:red|${latitude},${longitude}`, key: settings.mapKey })}`
