import { factsOf, hospitalDistricts, knownHospital } from '../content/facts.ts'
import { roadsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import type { Place } from './cities.ts'

/** "福田" for "福田区", "石林" for "石林彝族自治县". */
export const shortName = (district: string) =>
  district.length > 2 ? district.replace(/(回族区|合作区|新区|(?<=^..).+自治县|[区县市])$/, '') : district

/**
 * The address of an office, a shop or the like. The same name always gets the same address. In a city without districts, `district` is the
 * full name of the city.
 */
export function addressOf(place: Place, district: string, name: string, street = '') {
  const { citycode, fullname } = place
  const known = knownHospital(citycode, name)
  if (known) return district + known.address
  const { pick, between } = dice(`address ${citycode} ${district}${name}`)
  const roads = district === fullname ? factsOf(citycode).road! : roadsOf(place, district)
  return `${district}${street}${pick(roads)}${between(2, 388)}号`
}

/** A city's hospitals with their districts. In a city without districts, `district` is the full name of the city. */
export function hospitalsOf({ citycode, fullname }: Place) {
  const districts = hospitalDistricts[citycode]?.split(' ').map(name => `${name}区`) ?? []
  return factsOf(citycode).hospital!.map((name, at) => ({ name, district: districts[at] ?? fullname }))
}
