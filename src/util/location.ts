import { location, open, type Place } from '@/platform'

/** The position of the phone, with its address. Fails if the phone can't find it. */
export const Geolocation = (): Promise<Place> => location.locate()

interface UserLocation {
  /** The full name of the city, "深圳市". Missing without a position. */
  city?: string
  latitude?: number
  longitude?: number
}

/** Like `Geolocation`, but never fails. For pages that also work without a position. */
export const getUserLocation = (): Promise<UserLocation> =>
  Geolocation().then(
    ({ latitude, longitude, address }) => ({ city: address.city, latitude, longitude }),
    () => ({}),
  )

/** Shows a place on the system's map, which can also show the way. If the phone has none, the web map opens. */
export async function toDaohang({
  latitude,
  longitude,
  name,
  addr,
}: {
  latitude: number | string
  longitude: number | string
  name?: string
  addr?: string
}) {
  const place = { latitude: Number(latitude), longitude: Number(longitude), name: name || '目的地', address: addr ?? '' }
  if (!(await location.openMap(place))) void openPlaceMap(place)
}

interface MapPlace {
  name: string
  address: string
  /** In GCJ-02. */
  latitude: number | string
  longitude: number | string
}

/** Shows a place on the web map. */
export const openPlaceMap = ({ name, address, latitude, longitude }: MapPlace) =>
  open('pages/project/hesuanjiance/map/map', { location: `${latitude},${longitude}`, title: name, content: address })
