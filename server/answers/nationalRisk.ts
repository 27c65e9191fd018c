/*
 * Answers the nationwide overview of risk areas and the details of one list. Both go through
 * areasIn for the city, district and keyword, then through the tests in LISTS, so totals and
 * details follow the same rules. An area can be in two lists at once, for example high risk and
 * raised today.
 */
import type { RiskAreaEntry, RiskAreaSummary } from '../../src/api/nationalRisk.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, type Answers } from '../answer.ts'
import { updated } from '../epidemic/news.ts'
import { riskAreas, riskAreasOf, type RiskArea } from '../epidemic/riskAreas.ts'
import { placeOf } from '../places/cities.ts'
import { topicPlaces } from '../places/provinces.ts'
import { says } from '../says.ts'

/** The API has only two levels. Areas of medium risk are in the lists for low risk, with a note. */
const LISTS: Record<string, (area: RiskArea) => boolean> = {
  高风险: ({ level }) => level === '高风险',
  低风险: ({ level }) => level !== '高风险',
  今日调高: ({ change }) => change === '今日调高',
  今日调低: ({ change }) => change === '今日调低',
}

/**
 * Without city_code the whole country is searched and qu has no effect. The keyword is matched
 * against the street and its spots.
 */
const areasIn = ({ city_code, qu, keyword }: Record<string, string>) =>
  (city_code ? riskAreasOf(placeOf(city_code), qu) : riskAreas).filter(({ street, spots }) => says(keyword, street, ...spots))

/** One row for each district. */
function byDistrict(areas: RiskArea[]): RiskAreaEntry[] {
  const rows = new Map<string, RiskAreaEntry>()
  for (const { place, district } of areas) {
    // The city is part of the key, so districts of the same name in two cities keep separate rows.
    const area = place.cityname + district
    // nums is a string in the answer, so it is turned into a number to count up: a second area
    // takes 1 to 2.
    const nums = String(Number(rows.get(area)?.nums ?? 0) + 1)
    // Setting a key again keeps its place in the map, so rows stay in the order in which districts
    // first appear.
    rows.set(area, { area, nums, citycode: place.citycode, qu: district, cityname: place.cityname })
  }
  return [...rows.values()]
}

function summary(fields: Record<string, string>) {
  const areas = areasIn(fields)
  // The four names depend on the order of the keys in LISTS; a new or moved key there would fill
  // the wrong fields.
  const [high, low, raised, lowered] = Object.values(LISTS).map(belongs => areas.filter(belongs)) as [
    RiskArea[],
    RiskArea[],
    RiskArea[],
    RiskArea[],
  ]
  return ok({
    time: timestamp(updated(), 'Y-M-D h时'),
    high_item_total: String(high.length),
    high_item: byDistrict(high),
    low_item_total: String(low.length),
    low_item: byDistrict(low),
    high_item_td_total: String(raised.length),
    high_item_td: byDistrict(raised),
    low_item_td_total: String(lowered.length),
    low_item_td: byDistrict(lowered),
  } satisfies RiskAreaSummary)
}

export const nationalRisk: Answers = {
  'zhuanti.php fxdengji': summary,
  'zhuanti.php FxGetDetail': fields =>
    ok(
      areasIn(fields)
        .filter(LISTS[fields.level] ?? (() => false))
        .map(({ street, spots, level }) => ({ qu: `${street}：${spots.join('、')}${level === '中风险' ? '（中风险）' : ''}` })),
    ),
  'zhuanti.php get_qu': () => ok([]),
  'zhuanti.php get_qu_all': () =>
    ok(
      topicPlaces.map(({ cityname, districts }) => ({
        name: cityname,
        level: districts.length ? ['全部', ...districts].map((name, code) => ({ code, name })) : [],
      })),
    ),
}
