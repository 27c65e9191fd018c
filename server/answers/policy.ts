/*
 * Works out the rules for a journey between two cities, the areas with special rules and the
 * warnings. The request's codes become places through `cityOf`, and the risk areas of the
 * departure city then decide whether its residents may leave. `rulesBetween` brings the parts
 * together, filling the texts for the destination except for the leaving rules, which speak of the
 * departure city. The tables `LEAVE` and `ENTER` override the general rules for single cities.
 * `special` is built once on loading, and its numbers link the list from `areas` to the text from
 * `rulesOfArea`.
 */
import type { PolicyNotice, PolicyQuestion, SpecialAreas, SpecialPolicy, TravelPolicy, Warning } from '../../src/api/policy.ts'
import { timestamp } from '../../src/util/time.ts'
import { ok, type Answers } from '../answer.ts'
import { NO_ARTICLE } from '../articles/shelf.ts'
import {
  ABROAD,
  BY_RISK,
  EXCEPT,
  FOR_SOME,
  LEAVING,
  NOTICE,
  ON_CONDITION,
  REGISTERING,
  SPECIAL,
  STAYING,
  WARNINGS,
} from '../content/travel.ts'
import { epidemicArticle, updated } from '../epidemic/news.ts'
import { riskAreasOf, riskOf } from '../epidemic/riskAreas.ts'
import { localise, NEIGHBOURS, placeOf, places, type Place } from '../places/cities.ts'
import { provinceList, provinceName } from '../places/provinces.ts'

/** Cities with special rules for leaving, and cities with special rules for entering. */
const LEAVE: Record<string, string> = { lz: '非必要不出城', hk: '凭核酸证明出城' }
/**
 * A city in this table also changes the first group of `BY_RISK` in `rulesBetween`, not just the
 * line about entering.
 */
const ENTER: Record<string, string> = { bj: '凭 48 小时核酸证明进城', lz: '暂缓进城', hk: '需提前申报', mo: '凭核酸证明进城' }
const FORBIDDEN = '禁止出城'

/**
 * These places get the shape of the others, with their own name as province and no districts. Code
 * that goes through districts then simply finds none.
 */
const neighbours = NEIGHBOURS.map((place): Place => ({ ...place, province: place.cityname, fullname: place.cityname, districts: [] }))
const everywhere = [...places, ...neighbours]
/**
 * The neighbours are tried first, and any other code is left to `placeOf`.
 */
export const cityOf = (code: string) => neighbours.find(({ citycode }) => citycode === code) ?? placeOf(code)

const city = provinceList(everywhere)
/**
 * Districts are numbered from 1. The neighbours don't appear here.
 */
const qu = Object.fromEntries(
  places.map(({ cityname, districts }) => [cityname, { qu: Object.fromEntries(districts.map((name, index) => [index + 1, name])) }]),
)

/** An article about the rules of a city. There are none about 香港 and 澳门. */
export const articleOf = (place: Place, words: string) => (places.includes(place) ? epidemicArticle(place, words) : NO_ARTICLE)

/** The highest level of risk in a city. It is empty for 香港 and 澳门, because their areas at risk aren't known here. */
export function levelOf(place: Place) {
  // Places are compared by identity, so a copy of a known place would count as unknown.
  if (!places.includes(place)) return { name: '', grade: '' }
  const levels = riskAreasOf(place).map(({ level }) => level)
  if (levels.includes('高风险')) return { name: '部分地区高、中风险', grade: 'height' }
  return levels.includes('中风险') ? { name: '部分地区中风险', grade: 'middle' } : { name: '低风险', grade: 'low' }
}

/** Residents of a district with areas of high risk may not leave the city. 兰州 has rules for the whole city instead. */
const mayNotLeave = (from: Place, district: string) =>
  from.citycode !== 'lz' && from.districts.includes(district) && riskOf(from, district) === '高风险'

/** The rules for leaving a city. If residents of some districts may not leave, the text begins with that. */
function leavingRules(from: Place, district = '') {
  // A city's own rule comes before the check of the district. Without either, leaving is allowed.
  const allowed = LEAVE[from.citycode] ?? (mayNotLeave(from, district) ? FORBIDDEN : '可出城')
  const { points, text } = allowed === '可出城' ? LEAVING : STAYING
  // The closed districts are named only along with the general text for leaving. If districts A
  // and B are closed, a question without a district gets "可出城" and a text that begins with "A、B"
  // put into `EXCEPT`. A question from A itself gets `FORBIDDEN` and the text of `STAYING`.
  const closed = text === LEAVING.text ? from.districts.filter(name => mayNotLeave(from, name)) : []
  const exception = closed.length ? EXCEPT.replace('{districts}', closed.join('、')) : ''
  const write = (text: string) => localise(text, from)
  return {
    allowed,
    points: points.map(write),
    text: exception + write(text),
  }
}

function abroad(place: Place): TravelPolicy['chufa_geli'] {
  const arr = articleOf(place, '入境')
  // The section is left out if there is no article with an id, as with the neighbours, and also
  // for `zh`.
  return place.citycode === 'zh' || !arr.id
    ? []
    : [{ cityname: place.cityname, id: arr.id, title: localise(ABROAD.title, place), daoyu: ABROAD.text, arr }]
}

/** The rules for a journey between two cities. */
export function rulesBetween({ citycode, arrive, leavequ }: PolicyQuestion): TravelPolicy {
  const from = cityOf(citycode)
  // Without a destination, the journey counts as one within the departure city.
  const to = cityOf(arrive || citycode)
  const write = (text: string) => localise(text, to)
  const written = (points: string[]) => points.map(write)
  const arr = articleOf(to, '隔离')
  // The names are tied to positions: `FOR_SOME` must keep its four groups and `BY_RISK` its three
  // in this order. The casts hide a change from the compiler.
  const [cremark, wremark, toremark, ttremark] = FOR_SOME.map(({ points }) => written(points)) as [string[], string[], string[], string[]]
  const [dremark, zremark, gremark] = BY_RISK.map(({ points }) => written(points)) as [string[], string[], string[]]
  const leaving = leavingRules(from, leavequ)
  // If the destination is in `ENTER`, this text also replaces the first point of `dremark`, and
  // `ON_CONDITION` replaces the first risk text. For `bj` that point becomes "凭 48 小时核酸证明进城",
  // while the later points and groups stay.
  const jincheng = ENTER[arrive] ?? '可进城'
  const level = levelOf(from)
  // This is undefined if the city has no risk areas. `level.name` then decides: a place of unknown
  // level gets an empty text instead of the statement that there are no areas.
  const worst = riskAreasOf(from)[0]
  return {
    chucheng: leaving.allowed,
    jincheng,
    leave_level_city: level.name,
    leave_level_city_dengji: level.grade,
    arrive_level_city: levelOf(to).name,
    chu_leave: { daoyu: leaving.text, yaodian: leaving.points, arr: articleOf(from, '离开') },
    chu_arrive: { arr },
    leavecity: [
      {
        leavecity: to.cityname,
        fengxian: worst
          ? `${from.cityname}${worst.district}${worst.street}等${riskAreasOf(from).length}处有风险区，出门前请核对自己住的地方`
          : level.name && `${from.cityname}目前没有风险区，可以放心安排行程`,
        gov: [
          ...BY_RISK.map(({ text }, risk) => ({ class: '', title: '', content: !risk && arrive in ENTER ? ON_CONDITION : write(text) })),
          ...FOR_SOME.map(({ title, text }, at) => ({ class: `other-btn${at + 1}`, title: write(title), content: write(text) })),
        ],
        dremark: arrive in ENTER ? [jincheng, ...dremark.slice(1)] : dremark,
        zremark,
        gremark,
        cremark,
        wremark,
        toremark,
        ttremark,
        dengji: write(REGISTERING),
        dj_arr: articleOf(to, '报备'),
        arr,
      },
    ],
    arrivecity: [{ cityname: to.cityname }],
    chufa_geli: abroad(from),
    daoda_geli: abroad(to),
    cityname: { province: provinceName(from), city },
    qu,
  }
}

/** Areas with special rules: all of 兰州, and the districts of two cities with areas of medium or high risk. */
const special = [
  { place: placeOf('lz'), area: '全市' },
  ...['bj', 'gz']
    .map(placeOf)
    .flatMap(place =>
      place.districts.filter(district => ['中风险', '高风险'].includes(riskOf(place, district))).map(area => ({ place, area })),
    ),
].map((entry, at) => ({ ...entry, id: at + 1 }))

function areas({ citycode, arrive, leavequ }: PolicyQuestion): SpecialAreas {
  const from = cityOf(citycode)
  if (!arrive || arrive === citycode) return { remark: 0, data: null }
  // This check comes before the search for special areas, so a resident who may not leave gets 2
  // even if the district is also in `special`.
  if (mayNotLeave(from, leavequ)) return { remark: 2, data: null }
  const data = special.filter(({ place }) => place === from).map(({ id, area }) => ({ id, area }))
  // Without a district, any special area of the city counts. With one, it must be listed itself,
  // or the entry must be "全市", as for 兰州, where every district qualifies.
  const applies = data.length && (!leavequ || data.some(({ area }) => [leavequ, '全市'].includes(area)))
  return applies ? { remark: 1, data } : { remark: 0, data: null }
}

function rulesOfArea(id: string): Record<keyof SpecialPolicy, unknown> | '' {
  // Both sides become text because the id in the list is a number and the one in a request is
  // text.
  const found = special.find(area => String(area.id) === String(id))
  if (!found) return ''
  const { place, area } = found
  // "全市" isn't part of a name, so for a whole city only the city's name is filled in. The request
  // carries nothing but the area's id, so the destination stays the general word "目的地".
  const write = (text: string) =>
    text.replaceAll('{area}', area === '全市' ? place.cityname : place.cityname + area).replaceAll('{city}', '目的地')
  return {
    zhengce: write(SPECIAL.text),
    update_at: area === '全市' ? timestamp(updated(), 'Y-M-D h时') : 0,
    remarks: SPECIAL.points.map(write),
    url_arr: articleOf(place, '风险区'),
  }
}

/**
 * A city without a warning gives null, and so does a missing code.
 */
const warningOf = (code: string): Warning | null =>
  code in WARNINGS ? { ...WARNINGS[code]!, effective: timestamp(updated(), 'Y-M-D h:m') } : null

export const policy: Answers = {
  'zhuanti.php geli_all_new': fields => ok(rulesBetween(fields as PolicyQuestion)),
  'zhuanti.php geli_all_zhongdian': fields => ok(areas(fields as PolicyQuestion)),
  'zhuanti.php geli_all_zc': ({ id }) => ok(rulesOfArea(id)),
  'zhuanti.php yujing': ({ citycode, arrive }) => ok({ chufa: warningOf(citycode), mudi: warningOf(arrive) }),
  'zhuanti.php geli_notice': ({ citycode }) => {
    const place = cityOf(citycode)
    return ok({ daoyu: localise(NOTICE, place), arr: articleOf(place, '隔离') } satisfies PolicyNotice)
  },
}
