import type { FoundOutlet, OutletRecord } from '../../src/api/outlets.ts'
import { same, type Id } from '../../src/util/records.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { wordsOf } from '../articles/search.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import { addressOf } from '../places/addresses.ts'
import { centreOf } from '../places/centres.ts'
import { phoneOf } from '../places/phones.ts'
import { placeOf, places, type Place } from './cities.ts'
import { estatesOf, hotWords, isKnown, outletClasses, streetsOf, type OutletClass } from '../content/outlets.ts'
import { dice } from '../dice.ts'
import { companyRows } from './jobs.ts'
import { servicesIn } from './services.ts'

type Row = [name: string, address: string, classname: string, latitude: string, longitude: string, work: string, guides: string]

const rows: Row[] = [
  [
    '深圳市政务服务中心',
    '福田区福中三路市民中心B区',
    '政务服务',
    '22.549265',
    '114.066112',
    '受理市级行政审批和公共服务事项，包括企业登记、人才引进、住房保障和社会保险。',
    '个体工商户登记 人才引进核准 公租房轮候申请 居住证申领 社保转移 公积金提取 居民身份证换领',
  ],
  [
    '福田区行政服务大厅',
    '福田区深南大道1006号国际创新中心',
    '政务服务',
    '22.546510',
    '114.086320',
    '受理区级审批事项，提供居住证、营业执照和民政业务的一窗通办。',
    '居住证申领 个体工商户登记 高龄津贴申请',
  ],
  [
    '南山区行政服务大厅',
    '南山区桃园路2号',
    '政务服务',
    '22.539870',
    '113.934610',
    '受理区级审批事项，周六上午开放办理个人业务。',
    '居住登记 小一报名 个体工商户登记',
  ],
  [
    '罗湖口岸出入境办证大厅',
    '罗湖区人民南路3002号',
    '出入境',
    '22.539420',
    '114.124630',
    '受理普通护照、往来港澳通行证和往来台湾通行证的申请、换发与签注。',
    '护照首次申请 港澳通行证续签',
  ],
  [
    '福田公积金服务网点',
    '福田区彩田路2038号',
    '公积金',
    '22.553910',
    '114.069580',
    '办理公积金开户、缴存、提取、贷款与转移接续。',
    '公积金提取 公积金贷款 公积金转移',
  ],
  ['宝安社保服务大厅', '宝安区新安街道宝民一路', '社会保险', '22.567340', '113.898450', '', ''],
  // It goes to where it is called.
  ['福田流动公证车', '福田区内预约上门', '公证处', '', '', '上门为行动不便的老人办理委托、遗嘱公证，请提前三天来电预约。', '委托公证'],
]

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

const offices = rows.map(([com_name, com_addr, classname, com_wd, com_jd, work, guides], at): Standing => ({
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

/** The middle of the districts in which people try the app; those of other cities lie around the city's own. */
const DISTRICTS: Record<string, [longitude: number, latitude: number]> = {
  福田区: [114.0618, 22.5467],
  罗湖区: [114.1382, 22.5548],
  南山区: [113.937, 22.5392],
  盐田区: [114.2437, 22.5629],
  宝安区: [113.8902, 22.5605],
  龙岗区: [114.2542, 22.7261],
  龙华区: [114.0452, 22.7023],
  坪山区: [114.3565, 22.6967],
  光明区: [113.9424, 22.7548],
}

/** In BD-09. */
export function middleOf({ citycode }: Place, district: string): [longitude: number, latitude: number] {
  const [longitude, latitude] = centreOf(citycode)
  const { between } = dice(citycode + district)
  return (citycode === 'sz' && DISTRICTS[district]) || [longitude + between(-90, 90) / 1000, latitude + between(-70, 70) / 1000]
}

function namesFor({ per }: OutletClass, place: Place, district: string) {
  if (per === 'district') return ['']
  const key = `${place.citycode} ${district}`
  const names = per === 'street' ? streetsOf(key) : estatesOf(key)
  return isKnown(key)
    ? names
    : dice(key + per)
        .shuffle(names)
        .slice(0, 5)
}

/** The outlets of a city, from its districts down to its neighbourhoods. */
function build(place: Place): Standing[] {
  const districts = place.districts.length ? place.districts : [place.fullname]
  const found = districts.flatMap(district => {
    const [longitude, latitude] = middleOf(place, district)
    const short = district.length > 2 ? district.replace(/[区县市]$/, '') : district
    return outletClasses.flatMap(kind =>
      namesFor(kind, place, district).map((name, at) => {
        const { between } = dice(place.citycode + district + kind.classname + name)
        // The first ones stand in the middle of the district.
        const near = (middle: number) => (middle + (between(-10, 10) * (3 + Math.min(at, 8) * 3)) / 10_000).toFixed(6)
        const write = (text: string) =>
          (place.districts.length ? text : text.replace('{short}分局', ''))
            .replace('{city}', place.cityname)
            .replace('{short}', short)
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
  const own = found.map(({ district, outlet }, at): Standing => ({ district, outlet: { id: `${place.citycode}-${at + 1}`, ...outlet } }))
  const isNew = ({ outlet }: Standing) => !offices.some(office => office.outlet.com_name === outlet.com_name)
  return place.citycode === 'sz' ? [...offices, ...own.filter(isNew)] : own
}
const built = new Map<string, Standing[]>()
export function outletsOf(place: Place) {
  const outlets = built.get(place.citycode) ?? build(place)
  built.set(place.citycode, outlets)
  return outlets
}

/** In kilometres, from a position in GCJ-02. */
function distanceTo({ com_wd, com_jd }: OutletRecord, lat: unknown, lnt: unknown) {
  if (!Number(lat) || !Number(lnt) || !com_wd) return
  const north = (Number(com_wd) - 0.006 - Number(lat)) * 111.2
  const east = (Number(com_jd) - 0.0065 - Number(lnt)) * 111.2 * Math.cos((Number(lat) * Math.PI) / 180)
  return Math.hypot(north, east)
}

const PAGE = 10

function find({ city = '', county = '', type, keywords = '', lat, lnt, page = '1' }: Record<string, string>) {
  const place = places.find(({ cityname, fullname }) => [cityname, fullname].includes(city))
  const words = keywords.trim()
  const holds = ({ com_name, classname, work, service }: OutletRecord) =>
    (same(type, 2) ? [work, ...service.map(({ title }) => title)] : [com_name, classname]).some(text => text.includes(words))
  const found = (place ? outletsOf(place) : [])
    .filter(({ district, outlet }) => (county === '全部' || !county || district === county) && holds(outlet))
    .map(({ outlet }) => ({ ...outlet, distance: distanceTo(outlet, lat, lnt) }))
    .toSorted((a, b) => (a.distance ?? Infinity) - (b.distance ?? Infinity) || 0)
  const search = found
    .slice((Number(page) - 1) * PAGE, Number(page) * PAGE)
    .map((outlet): FoundOutlet => ({ ...outlet, distance: outlet.distance?.toFixed(4) ?? '' }))
  return search.length || !found.length ? { ...ok({ search }), count: found.length } : refused('没有更多数据了')
}

export const outletBy = (id: Id) => outletsOf(placeOf(String(id).split('-')[0])).find(({ outlet }) => same(outlet.id, id))?.outlet

function guides({ classname = '', citycode }: Record<string, string>) {
  const place = placeOf(citycode)
  // A guide to "居住证申领" is as good as one to the "居住证".
  const matter = classname.replace(/(首次)?(申请|申领|办理|预约|登记|续签|换领|补办|核准|提取|转移)$/, '') || classname
  // What an article mentions besides is not its subject.
  const speaks = ({ site, title, draft }: Article) => {
    const subject = site === 'wenda' || draft.case ? title : draft.tags.join()
    return draft.text && wordsOf(matter).every(word => subject.includes(word))
  }
  const fit = ({ title, draft }: Article) => 2 * Number(title.includes(classname)) + Number(Boolean(draft.case))
  const articles = shelfOf(place)
    .articles.filter(speaks)
    .toSorted((a, b) => fit(b) - fit(a))
  const online = servicesIn(place).filter(({ title, path }) => title!.includes(matter) && path.startsWith('http'))
  return [
    ...articles
      .slice(0, 8)
      .map(({ id, title, sections }) => ({ sname: title, arr: { id, type: sections[0]!.pagetype, citycode: place.citycode } })),
    ...online.map(({ title, path }) => ({ sname: title, path })),
  ]
}

export const outlets: Answers = {
  'network.php search': find,
  'network.php hot': ({ type }) => (hotWords[type] ?? []).map(ci => ({ ci })),
  'network.php child': guides,
  'network.php service': ({ id }) => {
    const outlet = outletBy(id)
    return outlet ? [outlet] : companyRows(id)
  },
}
