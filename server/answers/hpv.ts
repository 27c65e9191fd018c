/*
 * Answers the page about HPV vaccines: where to book an appointment in a city, and articles by
 * type of vaccine. `topic` joins both parts. The places come from `channelsOf`, which hands out
 * the shuffled health centres of `centresOf` to three ways of booking, from one shared list that
 * shrinks with each place. The articles come from the city's shelf by tag, and `readings` gives
 * them the fields that the page expects.
 */
import type { AppointmentPlace, HpvTopic } from '../../src/api/hpv.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { articleAbout } from '../articles/search.ts'
import { shelfOf, type Article } from '../articles/shelf.ts'
import { dice } from '../dice.ts'
import { addressOf } from '../places/addresses.ts'
import { forPhones } from '../places/centres.ts'
import { mobileSite, placeOf, type Place } from '../places/cities.ts'
import { outletsOf } from '../places/outlets.ts'
import { phoneOf } from '../places/phones.ts'
import { provinceList, topicPlaces } from '../places/provinces.ts'

type Channel = 'website' | 'calldata' | 'onsitedate'

/** The number of places with booking online, by telephone and on site. */
const COUNTS: Record<string, number[]> = { sz: [5, 0, 2], gz: [3, 4, 0], bj: [0, 2, 6], sh: [4, 0, 0], dg: [2, 1, 3] }
/**
 * A city without an entry in `COUNTS` gets one of these rows. The order is the same: website,
 * telephone, on site.
 */
const USUAL = [
  [4, 2, 0],
  [2, 0, 3],
  [0, 3, 1],
  [6, 3, 2],
]

/** The texts for each way to book. */
const WAYS: Record<Channel, { times: string[]; numbers: string[]; conditions: string[] }> = {
  website: {
    times: ['每周一 20:00 放号', '每天 12:00 放号', '每周三、周五 19:30 放号', ''],
    numbers: ['每周120人份', '每周300人份', '每天40人份'],
    conditions: ['9至45岁，没有打过HPV疫苗', '16至45岁，第一针'],
  },
  calldata: {
    times: ['周一至周五 8:30—11:30 接听', '周一至周六 14:00—17:00 接听'],
    numbers: ['', '每周80人份'],
    conditions: ['第二针、第三针补种优先', ''],
  },
  onsitedate: {
    times: ['每周六 8:30 现场取号', '周一至周五 8:00 现场取号'],
    numbers: ['每天30人份', '每天50人份，取完为止'],
    conditions: ['带上身份证，14岁以下由家长陪同'],
  },
}

/**
 * Stands in where no centre is available and serves as the city hotline. It has no name, address
 * or coordinates, just a number.
 */
const NOWHERE = { name: '', addr: '', tel: '12345', wd: '', jd: '' }
/** The health centres of a city, one for each street office. Their coordinates are in GCJ-02. */
function centresOf(place: Place) {
  const { shuffle } = dice(`hpv ${place.citycode}`)
  // The street offices serve as a source of real positions: each one becomes a health centre when
  // its name is changed, and the address and telephone number are then made for the new name.
  return shuffle(outletsOf(place).filter(({ outlet }) => outlet.classname === '街道办')).map(
    ({ district, outlet: { com_name, com_wd, com_jd } }) => {
      const name = com_name.replace('街道办事处', '社区卫生服务中心')
      const { longitude, latitude } = forPhones({ longitude: Number(com_jd), latitude: Number(com_wd) })
      return {
        name,
        addr: addressOf(place, district, name),
        tel: phoneOf(place, name, district),
        wd: latitude.toFixed(6),
        jd: longitude.toFixed(6),
      }
    },
  )
}

function channelsOf(place: Place): Record<Channel, { place: AppointmentPlace[] }> {
  const { pick } = dice(`hpv places ${place.citycode}`)
  const centres = centresOf(place)
  const counts = COUNTS[place.citycode] ?? pick(USUAL)
  const course_arr = articleAbout(place, '九价HPV')
  // Takes centres off the end of the shared list, so no centre appears under two ways of booking.
  // The order of the calls below therefore decides which centres each way gets.
  const channel = (kind: Channel, count: number) => {
    const { times, numbers, conditions } = WAYS[kind]
    const online = kind === 'website'
    // The check of `at` keeps a single telephone place a real centre. With four places, as in
    // `gz`, the first three are centres and the fourth is the hotline.
    const places = Array.from({ length: count }, (_, at): AppointmentPlace => {
      // The last place in the list for telephone calls is a hotline for the whole city.
      const centre = kind === 'calldata' && at && at === count - 1 ? NOWHERE : (centres.pop() ?? NOWHERE)
      // The times repeat in order, so the fifth website place has the first time again. The fourth
      // time is empty and becomes a date of zeros; `||` is needed for this, as `??` would keep the
      // empty text. Online places at even positions link to the article, the others get empty
      // fields.
      return {
        ...centre,
        platform: online ? `${place.cityname}疾控服务号` : '',
        yy_time: times[at % times.length] || '0000-00-00 00:00:00',
        minge: pick(numbers),
        condition: pick(conditions),
        course_arr: online && at % 2 === 0 ? course_arr : { id: '', type: '', citycode: '' },
        url: online ? mobileSite(place.citycode, `/news/jiujiayimiao/yuyue/?name=${encodeURIComponent(centre.name)}`) : '',
      }
    })
    return { place: places }
  }
  return {
    website: channel('website', counts[0]!),
    calldata: channel('calldata', counts[1]!),
    onsitedate: channel('onsitedate', counts[2]!),
  }
}

/** A city's articles under a tag, the newest first. */
export const hpvNews = (place: Place, tag: string) => shelfOf(place).articles.filter(({ draft }) => draft.tags.includes(tag))

/**
 * `row` calls the type `pagetype`, while the links here need `type`. A missing city code becomes
 * empty text.
 */
const readings = (articles: Article[]) =>
  articles
    .map(row)
    .map(({ id, title, publictime, pagetype: type, citycode = '' }) => ({ title, publictime, url_arr: { id, type, citycode } }))

function topic(place: Place): HpvTopic {
  const about = (tag: string) => readings(hpvNews(place, tag))
  // The news items in `xiaoxi` have the link fields beside the title and no date, unlike the lists
  // in `art_list`, which keep `url_arr` nested.
  return {
    xiaoxi: about('九价疫苗').map(({ title, url_arr }) => ({ ...url_arr, title })),
    ...channelsOf(place),
    art_list: { jiujia: about('九价HPV'), sijia: about('四价HPV'), erjia: about('二价HPV'), gcym: about('国产HPV') },
  }
}

export const hpv: Answers = {
  'zhuanti.php jiujiayimiao': ({ citycode, type }) => {
    // The list of cities needs no `citycode`, so it is answered before a place is looked up.
    if (type === 'city') return ok({ city: provinceList() }, 'success')
    const place = placeOf(citycode)
    // `includes` compares objects, not codes, so `placeOf` must return the very object that
    // `topicPlaces` contains.
    return topicPlaces.includes(place) ? ok(topic(place), 'success') : refused('暂无数据')
  },
}
