/*
 * Answers where vaccines have arrived: the districts of a city, the boosters of a district, the
 * notes on one vaccine, and a board of the whole city. All of them take the stock from supplyOf,
 * whose dice are named after city, district and vaccine. The answers agree with each other only as
 * long as the same name gives the same rolls. The clinics in the notes come from sitesOf and are
 * kept for each place.
 */
import type { VaccinationSite } from '../../src/api/vaccinationSites.ts'
import type { ArrivalNote } from '../../src/api/vaccineArrivals.ts'
import { daysAgo } from '../../src/util/time.ts'
import { ok, type Answers } from '../answer.ts'
import { dice } from '../dice.ts'
import { epidemicArticle } from '../epidemic/news.ts'
import { placeOf, type Place } from '../places/cities.ts'
import { sitesOf } from './vaccinationSites.ts'

type Fields = Record<string, string>

/**
 * The order matters: supplyOf holds back the first one in the first district, RARE is the last
 * one, and the board reports the first one in stock.
 */
const BOOSTERS = ['灭活疫苗加强针', '重组蛋白疫苗加强针', '腺病毒载体疫苗加强针', '吸入式疫苗加强针']
/** Some districts don't have the last one. */
const RARE = BOOSTERS.at(-1)!
const AGES = ['18至59岁', '60岁及以上']
/** Cities without notices, although their districts have news. */
const WITHOUT_NEWS = ['zh']

const PRECAUTIONS = `<p>带上身份证，穿袖子宽松的衣服。</p>
<ul><li>距离上一针或上一次感染满6个月，才能打加强针；</li><li>正在发烧、慢性病急性发作的，先缓一缓；</li><li>打完在现场留观30分钟，当天可以洗澡，不要喝酒。</li></ul>
<p>行动不便的老人，可以请社区安排上门接种。</p>`

interface Supply {
  /** "now": in stock. "earlier": it was in stock. "none": not there yet. */
  state: 'now' | 'earlier' | 'none'
  notes: ArrivalNote[]
}

/**
 * Filled when a place is first needed and never emptied. The key is the object itself, so an entry
 * is only found again if the same Place object comes back.
 */
const sites = new Map<Place, VaccinationSite[]>()
function clinicsIn(place: Place, district: string) {
  const all = sites.get(place) ?? sitesOf(place)
  sites.set(place, all)
  // sitesOf puts the district at the start of the names of health centres, so these match. A
  // hospital counts only if its own name begins that way.
  return all.filter(({ outpName }) => outpName.startsWith(district))
}

/** The stock of a vaccine in a district. The first district of each city always waits for the first booster. */
function supplyOf(place: Place, district: string, vaccine: string): Supply {
  const { citycode, districts } = place
  const { between, chance, pick, shuffle } = dice(`vaccine ${citycode} ${district} ${vaccine}`)
  const isFirst = district === districts[0]
  // The first district has everything in stock except the first booster. In the others, a vaccine
  // that misses the roll of 0.6 was either there earlier or hasn't come yet.
  const state = isFirst && vaccine === BOOSTERS[0] ? 'none' : isFirst || chance(0.6) ? 'now' : pick(['earlier', 'none'] as const)
  // Without stock there are no clinics and so no notes. Otherwise there are at most three, or
  // fewer if the district has fewer clinics.
  const clinics = shuffle(clinicsIn(place, district)).slice(0, state === 'none' ? 0 : 3)
  // The district is cut from the clinic's name. Ages go by position: the first note has none and
  // suits everyone, the second is for 18至59岁, the third for 60岁及以上.
  const notes = clinics.map(({ outpName, outpDay }, at): ArrivalNote => ({
    desc: `${outpName.replace(district, '')}到苗${between(6, 60) * 10}支，${outpDay || '工作日下午'}接种。${chance(0.5) ? '不用预约，带上身份证就可以。' : '请提前一天预约，满50人截止。约满之后可以在现场登记，有人没来时按顺序补上，当天下午5点前会有短信通知。'}`,
    update_at: daysAgo(state === 'now' ? -between(2, 12) : between(5, 30)),
    age: ['', ...AGES][at % 3]!,
  }))
  return { state, notes }
}

/**
 * Only the rare booster needs a roll. Its dice have a name of their own, so whether a district has
 * it doesn't depend on the stock.
 */
const isGiven = ({ citycode }: Place, district: string, vaccine: string) =>
  vaccine !== RARE || dice(`rare ${citycode} ${district}`).chance(0.4)
const arrivalArticle = (place: Place) => epidemicArticle(place, '新冠疫苗到苗')
const shortageArticle = (place: Place) => epidemicArticle(place, '缺苗怎么办')

const doses = ({ citycode, qu }: Fields) => {
  const place = placeOf(citycode)
  return BOOSTERS.map((type, at) => {
    const flag = Number(isGiven(place, qu!, type))
    const { state } = supplyOf(place, qu!, type)
    // `flag` is a number for the first and third booster and a string for the others, so readers
    // must accept both. The conditions use the number, because the string "0" would count as true.
    // A vaccine that was there earlier gets both notices, one in stock only the first, one not
    // there yet only the second.
    return {
      type,
      flag: at % 2 ? String(flag) : flag,
      ...(flag && state !== 'none' && { dao_notice: { dao_notice_one_arr: arrivalArticle(place) } }),
      ...(flag && state !== 'now' && { que_notice: { que_notice_one_arr: shortageArticle(place) } }),
    }
  })
}

function information({ citycode, qu, keywords, age = '' }: Fields) {
  const { state, notes } = supplyOf(placeOf(citycode), qu!, keywords!)
  if (state === 'none') return { flag: 2 }
  // Notes without an age pass for any age. With 60岁及以上, the first and third of three notes remain.
  const found = notes.filter(note => !age || !note.age || note.age === age)
  // 0 means in stock and 1 in stock earlier. 2 means nothing to show, also when the age has
  // filtered out all notes.
  return { flag: found.length ? Number(state === 'earlier') : 2, desc: found, list: { notice: PRECAUTIONS }, age: ['全部', ...AGES] }
}

/** The vaccines of a district, by kind. Only those in stock have notes. */
function kindsOf(place: Place, district: string) {
  const arrived = arrivalArticle(place)
  const entry = (type: string, articles: object) => {
    const { state, notes } = supplyOf(place, district, type)
    // Earlier stock keeps its articles but has no desc_arr. A vaccine that isn't there yet has
    // only its type.
    return {
      type,
      ...(state !== 'none' && articles),
      ...(state === 'now' && { desc_arr: notes.map(({ desc, update_at }) => ({ desc, update_at })) }),
    }
  }
  const boosters = BOOSTERS.filter(type => isGiven(place, district, type)).map(type => {
    // Scarce covers both other states, so a booster from earlier has the arrival article and the
    // shortage article.
    const isScarce = supplyOf(place, district, type).state !== 'now'
    return [
      type,
      { ...entry(type, { dao_notice_one_arr: arrived }), ...(isScarce && { que_notice_one_arr: shortageArticle(place) }) },
    ] as const
  })
  return Object.fromEntries([
    ['一针剂', entry('一针剂', { dao_notice_one_arr: arrived })],
    ['两针剂', entry('两针剂', { dao_notice_one_arr: arrived, dao_notice_two_arr: arrived })],
    ...(dice(`three ${place.citycode} ${district}`).chance(0.5)
      ? [['三针剂', entry('三针剂', { dao_notice_one_arr: arrived, dao_notice_two_arr: arrived, dao_notice_three_arr: arrived })]]
      : []),
    ...boosters,
  ])
}

function board({ citycode, keywords = '' }: Fields) {
  const place = placeOf(citycode)
  const latest = place.districts.flatMap(district => {
    // In the first district this is the second booster, since the first one is held back there.
    const vaccine = BOOSTERS.find(vaccine => isGiven(place, district, vaccine) && supplyOf(place, district, vaccine).state === 'now')
    const { notes } = supplyOf(place, district, vaccine ?? '')
    // flatMap drops the empty arrays, so districts without a booster in stock give no news. For
    // the others notes[0] is read without a check, so every district needs at least one clinic
    // that clinicsIn finds.
    return vaccine
      ? {
          desc: `${district}${vaccine}已经到苗，${notes.length}个接种点可以接种。60岁以上的老人不用预约，其他人请提前一天约好时间。`,
          update_at: notes[0]!.update_at,
        }
      : []
  })
  // `notices` is missing, not empty, if there is no news or the city has no notices. The keywords
  // narrow only `list`, and an empty string keeps every district.
  return {
    ...(latest.length && !WITHOUT_NEWS.includes(place.citycode) && { notices: latest.slice(0, 3) }),
    list: Object.fromEntries(
      place.districts.filter(district => district.includes(keywords)).map(district => [district, kindsOf(place, district)]),
    ),
  }
}

export const vaccineArrivals: Answers = {
  'zhuanti.php daomiao_qu': ({ citycode }) => ok(placeOf(citycode).districts.map(cityname => ({ cityname }))),
  'zhuanti.php daomiao_type': fields => ok(doses(fields)),
  'zhuanti.php daomiaoxinxi': fields => ok(information(fields)),
  'zhuanti.php daomiao_type_list': fields => ok(board(fields)),
}
