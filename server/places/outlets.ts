import type { OutletRecord } from '../../src/api/outlets.ts'
import { same, type Id } from '../../src/util/records.ts'
import { namedOffices, outletClasses, type OutletClass } from '../content/outlets.ts'
import { estatesOf, isKnown, streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { addressOf, hospitalsOf, shortName } from './addresses.ts'
import { middleOf } from './centres.ts'
import { placeOf, type Place } from './cities.ts'
import { phoneOf } from './phones.ts'

/** An outlet and the district in which it is searched. */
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

function namesFor({ per }: OutletClass, place: Place, district: string) {
  if (per === 'district') return ['']
  const names = per === 'street' ? streetsOf(place, district) : estatesOf(place, district)
  return isKnown(place, district) ? names : dice(`${place.citycode} ${district}${per}`).shuffle(names).slice(0, 5)
}

/** The outlets of a city, from its districts down to its neighbourhoods. */
function build(place: Place): Standing[] {
  const districts = place.districts.length ? place.districts : [place.fullname]
  const found = districts.flatMap(district => {
    const [longitude, latitude] = middleOf(place, district)
    return outletClasses.flatMap(kind =>
      namesFor(kind, place, district).map((name, at) => {
        const { between } = dice(place.citycode + district + kind.classname + name)
        // The first ones stand in the middle of the district.
        const near = (middle: number) => (middle + (between(-10, 10) * (3 + Math.min(at, 8) * 3)) / 10_000).toFixed(6)
        const write = (text: string) =>
          (place.districts.length ? text : text.replace('{short}分局', ''))
            .replace('{city}', place.cityname)
            .replace('{short}', shortName(district))
            .replace('{district}', district)
            .replace(/\{(street|estate)\}/, name)
        const com_name = write(kind.name)
        const outlet: Omit<OutletRecord, 'id'> = {
          com_name,
          com_addr: addressOf(place, district, com_name, kind.per === 'street' ? `${name}街道` : ''),
          classname: kind.classname,
          com_tel: phoneOf(place, com_name, district),
          com_yytime: kind.hours,
          com_wd: near(latitude),
          com_jd: near(longitude),
          work: kind.work,
          service: titles(kind.guides),
        }
        return { district, outlet }
      }),
    )
  })
  const hospitals = hospitalsOf(place).map(({ name, district }) => {
    const [longitude, latitude] = middleOf(place, district)
    const { between } = dice(place.citycode + name)
    const near = (middle: number) => (middle + between(-120, 120) / 10_000).toFixed(6)
    return {
      district,
      outlet: {
        com_name: name,
        com_addr: addressOf(place, district, name),
        classname: '医院',
        com_tel: phoneOf(place, name, district),
        com_yytime: '门诊 8:00-17:00，急诊24小时',
        com_wd: near(latitude),
        com_jd: near(longitude),
        work: '门诊、急诊、住院和体检，老人和孩子有优先窗口。',
        service: titles('挂号 医保报销'),
      },
    }
  })
  const own = [...found, ...hospitals].map(({ district, outlet }, at): Standing => ({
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
