import { storage } from '@/platform'

export interface CityRef {
  cityname: string
  citycode: string
}

/** The city whose content the app shows: its short name and the code of its site. One without the other is no city. */
export function currentCity() {
  const [city, citycode] = [storage.get('city'), storage.get('citycode')]
  const isWhole = [city, citycode].every(text => text && typeof text === 'string')
  return isWhole ? { city, citycode } : { city: '深圳', citycode: 'sz' }
}

/** Name and code change together, and only for a city of the city list. */
export function setCity({ cityname, citycode }: CityRef) {
  storage.setAll({ city: cityname, citycode })
}

/** A city that the user has picked: where the user is comes second to it, and no other city takes its place unasked. */
export function pickCity(city: CityRef) {
  setCity(city)
  storage.set('localFirstFlag', 0)
}

/** The first city whose short name occurs in a full one: "深圳" for "深圳市". */
export const cityIn = <T extends CityRef>(fullname = '', cities: T[]) => cities.find(({ cityname }) => fullname.includes(cityname))

/** Whether somebody who searches for a city means this one: they may know a part of its name, or write it as maps do, "广州市". */
export const isMeant = (typed: string, cityname: string) => cityname.includes(typed) || typed.includes(cityname)

/** How the app looks in a city. */
export interface Portal {
  citycode: string
  /** The newer layout of the home page. */
  upgrade: boolean
  /** The chat assistant is offered. */
  kefu: boolean
}

/** The portal that the home page has shown last; its blocks are kept. */
export const lastPortal = (): Partial<Portal> => storage.get('portal') || {}

/** How the current city looked at the last visit: it does so until the city list has answered. */
export function currentPortal(): Portal {
  const { citycode } = currentCity()
  const last = lastPortal()
  return { upgrade: true, kefu: false, ...(last.citycode === citycode && last), citycode }
}
