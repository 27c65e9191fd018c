import { expect, test } from 'vitest'
import type { TestingSites } from '../../src/api/testingSites.ts'
import { testingSites } from '../answers/testingSites.ts'
import { sitesOf } from '../answers/vaccinationSites.ts'
import { middles } from '../content/districts.ts'
import { marketOf } from '../jobs/market.ts'
import { sightsOf } from '../tour/sights.ts'
import { hospitalsOf } from './addresses.ts'
import { places } from './cities.ts'
import { outletsOf } from './outlets.ts'

test.each(places)('in $cityname, places named after a district are in it, and each hospital has one address', place => {
  const { data } = testingSites['zhuanti.php jcdidian']!({ citycode: place.citycode, limit: 99 }, undefined!) as { data: TestingSites }
  const tests = data.list.map(({ network, address, tel }) => [network, address, tel])
  const offices = outletsOf(place).map(({ outlet }) => [outlet.com_name, outlet.com_addr])
  const vaccinations = sitesOf(place)
  for (const [name, address] of [...tests, ...offices, ...vaccinations.map(site => [site.outpName, site.outpAddress])])
    for (const district of place.districts) if (name!.startsWith(district)) expect(address, name).toContain(district)

  for (const district of place.districts) expect(` ${middles[place.citycode]}`).toContain(` ${district} `)

  const known = [...offices, ...sightsOf(place).map(({ name, address }) => [name, address])]
  for (const { com_name, com_addr } of marketOf(place).companies)
    for (const [name, address] of known) if (name === com_name) expect(com_addr).toContain(address)

  for (const { name, district } of hospitalsOf(place)) {
    const [, address, tel] = tests.find(([network]) => network === name)!
    const { outpAddress, outpPhone } = vaccinations.find(({ outpName }) => outpName.startsWith(name))!
    expect([...place.districts, place.fullname]).toContain(district)
    expect(address).toContain(outpAddress.replace(place.fullname, ''))
    expect(tel).toContain(outpPhone)
  }
})
