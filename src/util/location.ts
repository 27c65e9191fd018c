import { location, open, type Place } from '@/platform'

/** Where the phone is, with its address; fails when it can't be found out. */
export const Geolocation = (): Promise<Place> => location.locate()

interface UserLocation {
  /** The full name of the city, "深圳市"; absent without a position. */
  city?: string
  latitude?: number
  longitude?: number
}

/** Where the user is, for pages that go on without it, too. */
export const getUserLocation = (): Promise<UserLocation> =>
  Geolocation().then(
    ({ latitude, longitude, address }) => ({ city: address.city, latitude, longitude }),
    () => ({}),
  )

/** Shows a place on the system's map, from where a route leads there. */
export const toDaohang = ({
  latitude,
  longitude,
  name,
  addr,
}: {
  latitude: number | string
  longitude: number | string
  name?: string
  addr?: string
}) => location.openMap({ latitude: Number(latitude), longitude: Number(longitude), name: name || '目的地', address: addr ?? '' })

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
