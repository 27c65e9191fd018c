/*
 * Checks that every service title of the offices in `cq` brings at least one entry from
 * `network.php child`.
 */
import { expect, test } from 'vitest'
import { placeOf } from '../places/cities.ts'
import { outletsOf } from '../places/outlets.ts'
import { outlets } from './outlets.ts'

test('each service of an office has an article or an online service', () => {
  const titles = new Set(outletsOf(placeOf('cq')).flatMap(({ outlet }) => outlet.service.map(({ title }) => title)))
  for (const classname of titles)
    expect(outlets['network.php child']!({ classname, citycode: 'cq' }, undefined!), classname).not.toEqual([])
})
