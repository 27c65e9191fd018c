import { askTopicsOnB } from './ask'
import { mustHoldProvinces } from './cities'

/** The cities with a web page that tests whether the user may buy a home there. */
export const testedCities = async (city: string) => mustHoldProvinces((await askTopicsOnB('gfzg_city', { city }, 'GET'))?.city)

/** The address of a city's test; empty if there is none. */
export const homeTest = async (city: string): Promise<string> => (await askTopicsOnB('gfzg_info', { city }, 'GET'))?.info?.url || ''
