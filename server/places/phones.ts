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

/** Where numbers have seven digits; elsewhere they have eight. */
const SHORT = ['huizhou', 'lz', 'ty', 'xm', 'zh']

/** The telephone of an office, always the same one. Where several districts have one of that name, the district tells them apart. */
export function phoneOf({ citycode }: Place, office: string, district = '') {
  const known = knownHospital(citycode, office)
  if (known) return known.phone
  const number = `8${dice(`phone ${citycode} ${district}${office.replace(district, '')}`).between(1_000_000, 9_999_999)}`
  return `${AREA_CODES[citycode]}-${number.slice(0, SHORT.includes(citycode) ? 7 : 8)}`
}

/** Services that every city has under the same number, which rings where one is. Whoever is in need calls those, wherever the city may be. */
const LOCAL = /(?<![\d./-])12(?:315|320|328|329|333|345|348|366|385|393)(?!\d)/g

/** What is said of a city, for those who may be in another one: from there, its services are called with its area code. */
export const asCalledFrom = (here: Place, place: Place, text: string) =>
  place === here ? text : text.replace(LOCAL, `${AREA_CODES[place.citycode]}-$&`)
