import { say, storage } from '@/platform'

export interface CityRef {
  cityname: string
  citycode: string
}

/** The city whose content the app shows: its short name and the code of its site. If one of them is missing, it is 深圳. */
export function currentCity() {
  const [city, citycode] = [storage.get('city'), storage.get('citycode')]
  const isWhole = [city, citycode].every(text => text && typeof text === 'string')
  return isWhole ? { city, citycode } : { city: '深圳', citycode: 'sz' }
}

/** Changes the current city: name and code together. Call it only with a city of the city list. */
export function setCity({ cityname, citycode }: CityRef) {
  if (citycode !== currentCity().citycode) say(`已切换到${cityname}`)
  storage.setAll({ city: cityname, citycode })
}

/** The user has picked a city. From now on, the app asks before it changes to the city where the user is. */
export function pickCity(city: CityRef) {
  setCity(city)
  storage.set('localFirstFlag', 0)
}

/** The first city whose short name occurs in a full one: "深圳" for "深圳市". */
export const cityIn = <T extends CityRef>(fullname = '', cities: T[]) => cities.find(({ cityname }) => fullname.includes(cityname))

/** Whether a search text means this city: a part of its name, "广", or the name as maps write it, "广州市". */
export const isMeant = (typed: string, cityname: string) => cityname.includes(typed) || typed.includes(cityname)

/** What the app offers in a city. */
export interface Portal {
  citycode: string
  /** The newer layout of the home page. */
  upgrade: boolean
  /** The chat assistant is offered. */
  kefu: boolean
}

/** The portal that the home page has shown last. The storage has the content of its blocks, too. */
export const lastPortal = (): Partial<Portal> => storage.get('portal') || {}

/** The portal of the current city, as it was at the last visit. The app uses it until the city list has come. */
export function currentPortal(): Portal {
  const { citycode } = currentCity()
  const last = lastPortal()
  return { upgrade: true, kefu: false, ...(last.citycode === citycode && last), citycode }
}
