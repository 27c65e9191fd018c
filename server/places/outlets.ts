import type { OutletRecord } from '../../src/api/outlets.ts'
import { same, type Id } from '../../src/util/records.ts'
import { namedOffices, outletClasses, type OutletClass } from '../content/outlets.ts'
import { estatesOf, isKnown, streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { addressOf, hospitalsOf, shortName } from './addresses.ts'
import { pointIn } from './centres.ts'
import { placeOf, type Place } from './cities.ts'
import { phoneOf } from './phones.ts'

/** An outlet, and the district in which users find it. */
interface Standing {
  outlet: OutletRecord
  district: string
}
const titles = (guides: string) =>
  guides
    .split(' ')
    .filter(Boolean)
    .map(title => ({ title }))

const offices = namedOffices.map(([com_name, com_addr, classname, com_wd, com_jd, work, guides], at): Standing => ({
  district: com_addr.slice(0, 3),
  outlet: {
    id: at + 1,
    com_name,
    com_addr,
    classname,
    com_tel: phoneOf(placeOf('sz'), com_name),
    com_yytime: '周一至周五 9:00-12:00，14:00-17:45',
    com_wd,
    com_jd,
    work,
    service: titles(guides),
  },
}))

const HOSPITAL = {
  classname: '医院',
  hours: '门诊 8:00-17:00，急诊24小时',
  work: '门诊、急诊、住院和体检，老人和孩子有优先窗口。',
  guides: '挂号 医保报销',
}

const PHARMACY = {
  classname: '药店',
  hours: '24小时营业，夜里按门铃',
  work: '可以刷医保码，买处方药要带处方。也卖血压计、拐杖和轮椅。',
  guides: '医保报销',
}

function namesFor({ per }: OutletClass, place: Place, district: string) {
  if (per === 'district') return ['']
  const names = per === 'street' ? streetsOf(place, district) : estatesOf(place, district)
  return isKnown(place, district) ? names : dice(`${place.citycode} ${district}${per}`).shuffle(names).slice(0, 5)
}

/** Makes an outlet in a district. In a city without districts, `district` is the full name of the city. */
function standing(place: Place, district: string, { name, ...kind }: Omit<OutletClass, 'per'>, spread?: number, street = '') {
  const { longitude, latitude } = pointIn(place, district, name, spread)
  const outlet: Omit<OutletRecord, 'id'> = {
    com_name: name,
    com_addr: addressOf(place, district, name, street),
    classname: kind.classname,
    com_tel: phoneOf(place, name, district),
    com_yytime: kind.hours,
    com_wd: latitude.toFixed(6),
    com_jd: longitude.toFixed(6),
    work: kind.work,
    service: titles(kind.guides),
  }
  return { district, outlet }
}

/**
 * The name of an office, still with placeholders. In a 区 it is a branch of the city's office; a county or a town has its own office. In a
 * city without districts it is the city's office itself.
 */
function nameIn({ districts }: Place, district: string, name: string) {
  if (!districts.length) return name.replace('{short}分局', '')
  return district.endsWith('区') ? name : name.replace(/\{city\}市(.+)\{short\}分局/, '{district}$1')
}

/** The outlets of a city, from its districts down to its neighbourhoods. */
function build(place: Place): Standing[] {
  const districts = place.districts.length ? place.districts : [place.fullname]
  const found = districts.flatMap(district =>
    outletClasses.flatMap(kind =>
      namesFor(kind, place, district).map((name, at) => {
        const com_name = nameIn(place, district, kind.name)
          .replace('{city}', place.cityname)
          .replace('{short}', shortName(district))
          .replace('{district}', district)
          .replace(/\{(street|estate)\}/, name)
        // The first ones are near the centre of the district.
        const spread = 30 + Math.min(at, 8) * 30
        return standing(place, district, { ...kind, name: com_name }, spread, kind.per === 'street' ? `${name}街道` : '')
      }),
    ),
  )
  const hospitals = hospitalsOf(place).map(({ name, district }) => standing(place, district, { name, ...HOSPITAL }))
  const pharmacies = districts.map(district => standing(place, district, { name: `${shortName(district)}便民药店`, ...PHARMACY }))
  const own = [...found, ...hospitals, ...pharmacies].map(({ district, outlet }, at): Standing => ({
    district,
    outlet: { id: `${place.citycode}-${at + 1}`, ...outlet },
  }))
  const isNew = ({ outlet }: Standing) => !offices.some(office => office.outlet.com_name === outlet.com_name)
  return place.citycode === 'sz' ? [...offices, ...own.filter(isNew)] : own
}
const built = new Map<string, Standing[]>()
export function outletsOf(place: Place) {
  const outlets = built.get(place.citycode) ?? build(place)
  built.set(place.citycode, outlets)
  return outlets
}

export const outletBy = (id: Id) => outletsOf(placeOf(String(id).split('-')[0])).find(({ outlet }) => same(outlet.id, id))?.outlet
