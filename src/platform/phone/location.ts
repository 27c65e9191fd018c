/*
 * Finds the user's position with its address, and opens a point in a map app. `locate` needs the
 * map key and the permission first, then measures, converts and looks up the address; a failure at
 * any step rejects the whole call. `openMap` reports a failure to open as `false` instead.
 */
import { AppLauncher } from '@capacitor/app-launcher'
import { Capacitor } from '@capacitor/core'
import { Geolocation } from '@capacitor/geolocation'
import { send } from '../http'
import type { Location, Place } from '../services'
import { accounts } from './accounts'
import { wgsToGcj } from './gcj'
import { permissions } from './permissions'

const GEOCODER = 'https://apis.map.qq.com/ws/geocoder/v1/'

interface Found {
  status: number
  result: { address_component: { province: string; city: string; district: string }; formatted_addresses?: { recommend?: string } }
}

/** Asks the map service for the address of a point. */
async function addressOf(latitude: number, longitude: number): Promise<Place['address']> {
  const { data } = await send<Found>(`${GEOCODER}?${new URLSearchParams({ location: `${latitude},${longitude}`, key: accounts.map })}`)
  // `result` is read only after this check, so an answer with another status never reaches the
  // caller as an address.
  if (data.status !== 0) throw new Error('no address for this point')
  const { province, city, district } = data.result.address_component
  return { province, city, district, poiName: data.result.formatted_addresses?.recommend }
}

export const location: Location = {
  async locate() {
    // Comes before the permission, so that the user isn't asked for a position that couldn't be
    // used.
    if (!accounts.map) throw new Error('no map service')
    if (!(await permissions.ask('android.permission.ACCESS_FINE_LOCATION'))) throw new Error('location refused')
    // If the user allows only the rough position, the system must not ask for the exact one again.
    const enableHighAccuracy = (await Geolocation.checkPermissions()).location === 'granted'
    // Indoors, a phone without Google's services may only know an older position.
    const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy, timeout: 10_000, maximumAge: 600_000 })
    // The lookup and the caller both get the converted point; a position abroad stays as measured.
    const { latitude, longitude } = wgsToGcj(coords.latitude, coords.longitude)
    return { latitude, longitude, address: await addressOf(latitude, longitude) }
  },
  async openMap({ latitude, longitude, name }) {
    const point = `${latitude},${longitude}`
    // A `&` or `#` in the name would otherwise cut the label short: `A&B` becomes `A%26B`.
    const label = encodeURIComponent(name)
    const url = Capacitor.getPlatform() === 'ios' ? `maps://?ll=${point}&q=${label}` : `geo:${point}?q=${point}(${label})`
    const { completed } = await AppLauncher.openUrl({ url }).catch(() => ({ completed: false }))
    return completed
  },
}
