import { knownHospital } from '../content/facts.ts'
import { dice } from '../dice.ts'
import type { Place } from './cities.ts'

const AREA_CODES: Record<string, string> = {
  bj: '010',
  cc: '0431',
  cd: '028',
  cq: '023',
  cs: '0731',
  dg: '0769',
  fs: '0757',
  fz: '0591',
  gy: '0851',
  gz: '020',
  hf: '0551',
  huizhou: '0752',
  hz: '0571',
  jn: '0531',
  km: '0871',
  lz: '0931',
  nb: '0574',
  nj: '025',
  qd: '0532',
  sh: '021',
  suzhou: '0512',
  sy: '024',
  sz: '0755',
  tj: '022',
  ty: '0351',
  wh: '027',
  wx: '0510',
  xa: '029',
  xm: '0592',
  zh: '0756',
  zs: '0760',
  zz: '0371',
}

/** Cities with seven digits in their telephone numbers. All others have eight. */
const SHORT = ['huizhou', 'lz', 'ty', 'xm', 'zh']

/**
 * The telephone number of an office. The same office always gets the same number. `district` distinguishes offices with the same name in
 * several districts.
 */
export function phoneOf({ citycode }: Place, office: string, district = '') {
  const known = knownHospital(citycode, office)
  if (known) return known.phone
  const number = `8${dice(`phone ${citycode} ${district}${office.replace(district, '')}`).between(1_000_000, 9_999_999)}`
  return `${AREA_CODES[citycode]}-${number.slice(0, SHORT.includes(citycode) ? 7 : 8)}`
}

/**
 * Numbers that each city has for its own services. They reach the city where the caller is. Emergency numbers aren't among them: help must
 * come from there.
 */
const LOCAL = /(?<![\d./-])12(?:315|320|328|329|333|345|348|366|385|393)(?!\d)/g

/** Adds the area code to these numbers in a text about another city, so that users reach the services of that city. */
export const asCalledFrom = (here: Place, place: Place, text: string) =>
  place === here ? text : text.replace(LOCAL, `${AREA_CODES[place.citycode]}-$&`)
