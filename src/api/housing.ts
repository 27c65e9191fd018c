import { bodyOf, requestHostB } from '@/util/request'
import { provincesOf } from './cities'

const ask = async (action: string, city: string) => bodyOf(await requestHostB('zhuanti.php', { action, city }, 'GET'))?.data

/** The cities that have a test of who may buy a home. */
export const testedCities = async (city: string) => provincesOf((await ask('gfzg_city', city))?.city)

/** The address of a city's test; empty where there is none. */
export const homeTest = async (city: string): Promise<string> => (await ask('gfzg_info', city))?.info?.url || ''
