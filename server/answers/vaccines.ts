/*
 * Answers two requests about vaccines: the topic page of a city, and a list of popular articles.
 * `topic` finds the place from `citycode`, then combines fixed texts, the doses given, the rules
 * for arrivals and the city's epidemic news. `kindOf` adds the notices for each kind of vaccine,
 * and `vaccineItem` shapes the articles for both requests. Random choices come from `dice` with
 * the city code in its seed, so they depend on the city and not on the request.
 */
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import type { Article } from '../articles/shelf.ts'
import { ISOLATION, KINDS, NEWS, REMARKS } from '../content/vaccines.ts'
import { dice } from '../dice.ts'
import { counted, dosesIn, NATION } from '../epidemic/doses.ts'
import { epidemicArticle, epidemicNews } from '../epidemic/news.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'
import { levelOf, rulesBetween } from './policy.ts'

/** Cities without their own topic. The app recognises them by the missing field `shijian`, and shows another topic. */
const WITHOUT_TOPIC = ['ty', 'zh']
/** Cities that no longer have the vaccine with two shots. */
const WITHOUT_TWO_SHOTS = ['zs']

/** An article in a list of the API. Its reference is sometimes in the item itself, sometimes in `arr`. */
export function vaccineItem(article: Article, at: number) {
  const { id, title, pagetype, murl, place } = { ...row(article), place: article.place }
  const reference = { id, type: pagetype, citycode: place.citycode }
  // An even position puts the reference into `arr`, an odd one into the item itself, so the first
  // item of a list has `arr`. Callers pass this function to `map`, which supplies the position.
  return { title, url: murl, ...(at % 2 ? reference : { arr: reference }) }
}

/** A kind of vaccine in a city, with the notices about its shots. */
function kindOf(place: Place, kind: keyof typeof KINDS, at: number) {
  const { chance } = dice(`vaccine ${place.citycode} ${kind}`)
  const notices = (field: string, words: string, shots: string[]) =>
    Object.fromEntries(
      shots.flatMap(shot => [
        [`${field}_${shot}`, 1],
        [`${field}_${shot}_arr`, epidemicArticle(place, words)],
      ]),
    )
  // `at` is the position of the kind in `KINDS`, so the order of its keys matters: the first kind
  // gets notices for `one`, the second for `one` and `two`, the third for all three.
  const shots = ['one', 'two', 'three'].slice(0, at + 1)
  // 两针剂 takes its flag from `WITHOUT_TWO_SHOTS` instead of chance, and has `que_notice` in every
  // city. The other kinds have that notice only by chance.
  return {
    flag: kind === '两针剂' ? Number(!WITHOUT_TWO_SHOTS.includes(place.citycode)) : Number(chance(0.8)),
    type: kind,
    desc: localise(KINDS[kind], place),
    ...notices('dao_notice', '新冠疫苗预约', shots),
    ...(kind === '两针剂' || chance(0.3) ? notices('que_notice', '缺苗', shots.slice(0, 2)) : {}),
  }
}

function topic({ citycode }: Record<string, string>) {
  const place = placeOf(citycode)
  const write = (text: string) => localise(text, place)
  const site = mobileSite(place.citycode, '/news/gelizhengce/')
  const { given, all, rate } = dosesIn(place)
  const rules = rulesBetween({ citycode: place.citycode, arrive: place.citycode, leavequ: '全部', arrivequ: '全部' })
  const coming = rules.leavecity[0]!
  const byRisk = { 低风险地区: coming.dremark, 中风险地区: coming.zremark, 高风险地区: coming.gremark }
  const level = levelOf(place)
  // `shijian` is taken out here, so that the end of the answer can add it only for cities with
  // their own topic. Spreading `false` there adds no field.
  const { shijian, ...isolation } = Object.fromEntries(
    Object.entries(ISOLATION).map(([key, text]) => [key, [{ title: write(text), url: site }]]),
  )
  // The national rate is a percentage with one decimal: a share of 0.8567 becomes 856.7, is
  // rounded to 857, and gives 85.7.
  return ok({
    info: epidemicNews(place, '新冠疫苗').slice(0, 4).map(vaccineItem),
    jz_all: {
      rate: Math.round((NATION.given / NATION.all) * 1000) / 10,
      jiezhong: `${NATION.given}亿剂`,
      total: `${NATION.all}亿`,
      remarks: REMARKS.nation,
      shijian: counted(),
    },
    jz_city: { rate: String(rate), jiezhong: `${given}万剂`, total: `${all}万`, remarks: write(REMARKS.city), shijian: counted() },
    jiezhong: Object.fromEntries((Object.keys(KINDS) as (keyof typeof KINDS)[]).map((kind, at) => [kind, kindOf(place, kind, at)])),
    renqun: NEWS.map(({ title, text, words }) => ({
      title: write(title),
      daoyu: write(text),
      url: site,
      arr: epidemicArticle(place, words),
    })),
    dengji: [level.name, level.grade],
    fancheng: {
      daoyu: Object.entries(byRisk)
        .map(([risk, points]) => `${risk}：${points.filter(Boolean).join('，')}`)
        .join('<br>'),
      url: site,
      dengji: coming.dengji,
      dj_url: mobileSite(place.citycode, '/news/shequdianhua/'),
    },
    chucheng: { daoyu: rules.chu_leave.daoyu, url: site },
    gelizhengce: mobileSite(place.citycode, '/news/gelizhengce/all.php'),
    ...isolation,
    ...(!WITHOUT_TOPIC.includes(place.citycode) && { shijian }),
  })
}

/** The most popular articles. Each city has its own order. */
const popular = (place: Place) =>
  dice(`popular vaccines ${place.citycode}`).shuffle(epidemicNews(place, '新冠疫苗')).slice(0, 8).map(vaccineItem)

export const vaccines: Answers = {
  'zhuanti.php xinguanyimiao': topic,
  'zhuanti.php xinguanzixun': ({ citycode }) => ok(popular(placeOf(citycode))),
}
