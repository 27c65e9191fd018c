import { askTopicsOnB } from './ask'
import { mustHoldProvinces } from './cities'

/** The cities that have a test of who may buy a home. */
export const testedCities = async (city: string) => mustHoldProvinces((await askTopicsOnB('gfzg_city', { city }, 'GET'))?.city)

/** The address of a city's test; empty where there is none. */
export const homeTest = async (city: string): Promise<string> => (await askTopicsOnB('gfzg_info', { city }, 'GET'))?.info?.url || ''
