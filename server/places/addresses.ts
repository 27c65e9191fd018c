import { factsOf, hospitalDistricts, knownHospital } from '../content/facts.ts'
import { roadsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import type { Place } from './cities.ts'

/** "福田" for "福田区", "石林" for "石林彝族自治县". */
export const shortName = (district: string) =>
  district.length > 2 ? district.replace(/(回族区|合作区|新区|(?<=^..).+自治县|[区县市])$/, '') : district

/** Where something stands in a district, or in a city that has none, and perhaps in one of the streets: the same address wherever it is told. */
export function addressOf(place: Place, district: string, name: string, street = '') {
  const { citycode, fullname } = place
  const known = knownHospital(citycode, name)
  if (known) return district + known.address
  const { pick, between } = dice(`address ${citycode} ${district}${name}`)
  const roads = district === fullname ? factsOf(citycode).road! : roadsOf(place, district)
  return `${district}${street}${pick(roads)}${between(2, 388)}号`
}

/** A city's hospitals with the district of each; where there are none, that is the city. */
export function hospitalsOf({ citycode, fullname }: Place) {
  const districts = hospitalDistricts[citycode]?.split(' ').map(name => `${name}区`) ?? []
  return factsOf(citycode).hospital!.map((name, at) => ({ name, district: districts[at] ?? fullname }))
}
