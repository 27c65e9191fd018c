/*
 * Answers questions about a city's subways and buses: stations with their first and last trains, a
 * topic page, a notice and a news search. Stations come from metroLines, while nearly all texts
 * come from newsAbout, which searches the articles on the city's shelf. That search skips drafts
 * without text and matches wenda articles by title alone, others also by their first section and
 * tags. The topic page looks up its links by fixed phrases, so rewording an article's title can
 * empty a link.
 */
import type { MetroTopic, StationRow, TitledArticle, TransitTile } from '../../src/api/metro.ts'
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { NO_ARTICLE, referenceTo, shelfOf, type Article } from '../articles/shelf.ts'
import { factsOf } from '../content/facts.ts'
import { icon } from '../drawing/icons.ts'
import { initials } from '../drawing/initials.ts'
import { metroMap } from '../drawing/pictures.ts'
import { mobileSite, placeOf, places, type Place } from '../places/cities.ts'
import { metroLines, SOME_LINES, trainsFrom } from '../places/metroLines.ts'
import { provinceList } from '../places/provinces.ts'

// ---- stations and their trains ----

function stationsOf(place: Place): StationRow[] {
  const lines = metroLines(place)
  // A station on several lines gets one row per line.
  return lines.flatMap((line, at) =>
    line.stations.map((stationname, index): StationRow => {
      const { name, colour } = line
      const [onward, backward] = trainsFrom(line, index)
      // Lines meet where the same station name occurs, so the names must be spelled alike on both
      // lines. They are joined by commas in changeline, which is a single space if there is no
      // change.
      const others = lines.filter(line => line.name !== name && line.stations.includes(stationname))
      // lineid counts from 1 in the order of metroLines: the third line of sz is sz3. Reordering
      // the lines changes the ids.
      return {
        linename: `地铁${name}`,
        lineid: `${place.citycode}${at + 1}`,
        linecolor: colour,
        stationname,
        pinyin: initials(stationname),
        changeline: others.map(({ name }) => `地铁${name}`).join(',') || ' ',
        firsttime_next: onward.first,
        lasttime_prev: onward.last,
        firsttime_prev: backward.first,
        lasttime_next: backward.last,
      }
    }),
  )
}

// ---- subways and buses of a city ----

const newsAbout = (place: Place, keyword: string) =>
  shelfOf(place).articles.filter(
    ({ draft, title, site, sections }) =>
      draft.text && (site === 'wenda' ? title : [title, sections[0]!.name, ...draft.tags].join()).includes(keyword),
  )
const titled = (article: Article): TitledArticle => ({
  id: article.id,
  citycode: article.place.citycode,
  pagetype: article.sections[0]!.pagetype,
  title: article.title,
})
const isNews = ({ site }: Article) => site !== 'wenda'

const about = (place: Place, words: string) => {
  // Takes the first match in the order of the shelf. NO_ARTICLE stands in when nothing matches, so
  // the fields of the topic page are always filled.
  const [found] = newsAbout(place, words)
  return found ? referenceTo(found) : NO_ARTICLE
}

const tiles = (place: Place, rows: [name: string, stitle: string, path: string][]): TransitTile[] =>
  rows.map(([name, stitle, path]) => ({ logo: icon(name), stitle, arr: { path: mobileSite(place.citycode, path), stitle } }))

/**
 * By city code. A city that is not listed gets an empty number on the topic page.
 */
const TELEPHONES: Record<string, string> = {
  sz: '0755-88960600',
  gz: '020-96891',
  bj: '010-96165',
  sh: '021-64370000',
  cd: '028-61638000',
  wh: '027-83749024',
}

function topicOf(place: Place): MetroTopic {
  // A city without lines gets no subway tiles and no map, but still has its bus tiles and cards.
  const hasMetro = metroLines(place).length > 0
  // In msg two searches are joined, and an article found by both must appear once. indexOf
  // compares the objects themselves, so this relies on both searches returning the same article
  // object.
  return {
    fuwu: {
      ditie: hasMetro
        ? tiles(place, [
            ['station', '首末班车', '/jiaotong/shoumoban/'],
            ['ticket', '票价查询', '/jiaotong/piaojia/'],
            ['handbag', '失物招领', '/jiaotong/shiwu/'],
            ['wheelchair-symbol', '无障碍出行', '/jiaotong/wuzhangai/'],
          ])
        : [],
      gongjiao: tiles(place, [
        ['credit-card', '余额查询', '/jiaotong/yue/'],
        ['round-pushpin', '服务网点', '/jiaotong/kawangdian/'],
        ['receipt', '电子发票', '/jiaotong/fapiao/'],
        ['older-adult', '敬老优惠', '/jiaotong/jinglao/'],
      ]),
    },
    info: {
      image: hasMetro ? metroMap(place.citycode) : '',
      tel: TELEPHONES[place.citycode] ?? '',
      ditie: about(place, '乘车码怎么开通'),
      gongjiao: about(place, '公交乘车码'),
    },
    card: {
      gongjiao: {
        banli_arr: about(place, '公交卡在哪里办'),
        chongzhi_arr: about(place, '公交卡怎么充值'),
        guashi_arr: about(place, '公交卡丢了'),
        buban_arr: about(place, '公交卡坏了'),
      },
      xuesheng: {
        banli_arr: about(place, '学生公交卡怎么办'),
        chongzhi_arr: NO_ARTICLE,
        guashi_arr: NO_ARTICLE,
        buban_arr: about(place, '学生公交卡丢了'),
      },
    },
    zixun: {
      zixun: newsAbout(place, '地铁').filter(isNews).map(titled),
      msg: [...newsAbout(place, '乘车码'), ...newsAbout(place, '一日票')]
        .filter((article, at, all) => all.indexOf(article) === at)
        .map(titled),
      wenti: newsAbout(place, '公交卡').map(titled),
    },
  }
}

function noticeOf(place: Place) {
  // Questions from wenda can mention the last train too, but must not become the notice.
  const found = newsAbout(place, '末班车').find(isNews)
  // SOME_LINES is put before the title only where the city has lines. With no match the answer is
  // just an empty title.
  return found ? { title: (metroLines(place).length ? SOME_LINES : '') + found.title, ...referenceTo(found) } : { title: '' }
}

/** Cities with a page about their subways and buses. */
const cities = places.filter(({ citycode }) => factsOf(citycode).station)

export const metro: Answers = {
  '/ditie/': ({ citycode }) => {
    // Looks for the exact code without placeOf, so an unknown or missing one gives an empty list.
    const place = places.find(place => place.citycode === citycode)
    return place ? stationsOf(place) : []
  },
  'zhuanti.php metro_notice': ({ city }) => ok(noticeOf(placeOf(city))),
  'zhuanti.php metro_city': () => ok({ list: { city: provinceList(cities) } }),
  'zhuanti.php metro_zhuanti': ({ city }) => ok({ list: topicOf(placeOf(city)) }),
  'zhuanti.php zixundata': ({ citycode, keywords = '' }) => {
    // The replacement below changes the first 交通卡 in the keywords only. Empty keywords match every
    // article that has text.
    const place = placeOf(citycode)
    // The app says 交通卡, the articles say 公交卡.
    return ok(
      newsAbout(place, keywords.replace('交通卡', '公交卡')).map(article => ({
        title: article.title,
        publictime: row(article).publictime,
        arr: referenceTo(article),
      })),
    )
  },
}
