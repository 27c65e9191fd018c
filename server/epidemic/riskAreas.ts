import { namesOf } from '../articles/fill.ts'
import { streetsOf } from '../content/streets.ts'
import { dice } from '../dice.ts'
import { places, type Place } from '../places/cities.ts'

export type RiskLevel = '高风险' | '中风险' | '低风险'

/** An area at risk: a few places in one street. */
export interface RiskArea {
  place: Place
  district: string
  /** The street, or the community of a town. */
  street: string
  level: RiskLevel
  /** Says whether the level has changed today. */
  change: '' | '今日调高' | '今日调低'
  spots: string[]
}

export const RISK_LEVELS: RiskLevel[] = ['高风险', '中风险', '低风险']
/** The text for a district without areas at risk. */
export const NO_RISK = '常态化防控'

/** The number of areas of each level. Cities that aren't listed have a few. */
const COUNTS: Record<string, number[]> = {
  bj: [12, 6, 8],
  gz: [4, 3, 5],
  lz: [7, 4, 3],
  sh: [3, 2, 4],
  sz: [2, 2, 4],
  hz: [0, 2, 3],
  km: [0, 0, 0],
  xm: [0, 0, 0],
  zh: [0, 0, 0],
}

const HOMES = [
  '春晓花园',
  '金桂苑',
  '锦绣家园',
  '学府名苑',
  '阳光新村',
  '碧水湾小区',
  '枫林雅居',
  '和悦里',
  '滨江公寓',
  '文苑小区',
  '怡景花园',
  '梧桐里',
]
const SHOPS = ['便民菜市场', '老街面馆', '惠民超市', '快递驿站', '理发店', '健身房', '早餐铺', '社区棋牌室']

function areasIn(place: Place): RiskArea[] {
  const { between, pick, shuffle, chance } = dice(`risk ${place.citycode}`)
  const [high, middle, low] = COUNTS[place.citycode] ?? [between(0, 2), between(0, 2), between(1, 3)]
  // A city with areas of high risk always has one of medium risk, too.
  const counts = [high!, middle || Math.min(high!, 1), low!]
  const districts = shuffle(namesOf(place).district!)
  const streets = Object.fromEntries(districts.map(district => [district, shuffle(streetsOf(place, district))]))
  const unit = place.districts.length ? '街道' : '社区'
  const homes = () => shuffle(HOMES).slice(0, between(1, 3))
  const spotsOf = {
    高风险: () => homes().map(name => `${name}${between(1, 18)}栋`),
    中风险: () => [...homes().slice(0, 1), ...shuffle(SHOPS).slice(0, between(1, 2))],
    低风险: homes,
  }

  return RISK_LEVELS.flatMap((level, rank) =>
    Array.from({ length: counts[rank]! }, () => {
      // If a city has few areas of high risk, all areas are close together: in two of its districts.
      const district = pick(districts.slice(0, Math.max(2, Math.ceil(counts[0]! / 2))))
      const street = streets[district]!.shift()!
      streets[district]!.push(street)
      return {
        place,
        district,
        street: street + unit,
        level,
        change: chance(0.3) ? (level === '低风险' ? '今日调低' : '今日调高') : '',
        spots: spotsOf[level](),
      }
    }),
  )
}

/** The areas at risk in all cities, the highest level of each city first. All pages use this list. */
export const riskAreas = places.flatMap(areasIn)

/** The areas at risk of a city, or of one of its districts. */
export const riskAreasOf = ({ citycode }: Place, district = '') =>
  riskAreas.filter(area => area.place.citycode === citycode && ['', '全部', area.district].includes(district))

/** The highest level in a district. */
export const riskOf = (place: Place, district: string): string => riskAreasOf(place, district)[0]?.level ?? NO_RISK
