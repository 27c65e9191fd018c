import type { Banner, ExamScore, KeywordContent } from '../../src/api/services.ts'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { ok, pageOf, type Answers, type Asked } from '../answer.ts'
import { wordsOf } from '../articles/search.ts'
import { articleOf } from '../articles/shelf.ts'
import { besideArticles, catalogue, homeGrids, linked, named, topics, type HomeEntry } from '../content/catalogue.ts'
import { factsOf } from '../content/facts.ts'
import { banners, examScores, guideBanners, hotWords, jobTiles, tiles } from '../content/home.ts'
import { keywordGroups } from '../content/keywords.ts'
import { outletClasses } from '../content/outlets.ts'
import { icon } from '../drawing/icons.ts'
import { banner, scene, tile } from '../drawing/pictures.ts'
import { marketOf } from '../jobs/market.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'
import { metroLines } from '../places/metroLines.ts'
import { officeWith } from '../places/offices.ts'
import { topicPlaces } from '../places/provinces.ts'
import { says } from '../says.ts'
import { otherArticle, popularGuides } from './articles.ts'
import { toolsOfTopic } from './childTopics.ts'
import { NOT_YET } from './guides.ts'

/** A page of the app as it is, anything else on the city's mobile site. */
const target = (path: string, place: Place) => (/^\/?pages\//.test(path) ? localise(path, place) : mobileSite(place.citycode, path))

const entry =
  (place: Place) =>
  ([stitle, title, name, description, path, ys_id = '']: HomeEntry): ServiceEntry => ({
    title: localise(title, place),
    stitle,
    logo: icon(name),
    description,
    path: target(path, place),
    ys_id,
    appid: '',
  })

/** A city without metro has no services for it. */
const exists = (text: string, { citycode }: Place) => !text.includes('地铁') || Boolean(factsOf(citycode).line)

/** Pages that always begin with one city are offered in that one. */
const ONLY_IN: Record<string, string> = { 封控管控: 'sz' }

const entries = (services: HomeEntry[], place: Place) =>
  services
    .filter(
      ([stitle, title, , , path]) =>
        exists(title, place) &&
        (!path.startsWith('pages/currency/currency') || topicPlaces.includes(place)) &&
        !NOT_YET[stitle]?.includes(place.citycode) &&
        (ONLY_IN[stitle] ?? place.citycode) === place.citycode &&
        (stitle !== '地铁线路' || metroLines(place).length),
    )
    .map(entry(place))

/** Every service once, though some stand in two categories. */
const allServices = [
  ...new Map(
    Object.values(catalogue)
      .flat()
      .map(service => [service[1], service]),
  ).values(),
]
export const servicesIn = (place: Place) => entries(allServices, place)
/** Also those that only pages and the search offer. */
export const everyServiceIn = (place: Place) => entries([...allServices, ...linked, ...named('找工作')], place)
export const topicsIn = (place: Place) => entries(topics, place)

const picturesOf = (rows: typeof tiles, place: Place) =>
  rows.map(([name, title, text, path]): ServiceEntry => ({
    title,
    stitle: title,
    logo: tile(name, title, text),
    path: target(path, place),
  }))

/** Who searches for an occupation finds its jobs. */
function jobsNamed(words: string, place: Place) {
  const { jobs } = marketOf(place)
  if (!jobs.some(({ name, status }) => status === '1' && says(words, name))) return []
  const path = `pages/life/search/index?city={code}&keywords=${encodeURIComponent(words)}`
  return entries([['找工作', `{city}招聘：${words}`, 'briefcase', '正在招聘的职位', path]], place)
}

/** Who searches for a kind of office finds where they stand. */
function officesNamed(words: string, place: Place) {
  const found = outletClasses.filter(({ classname }) => classname === words.trim())
  return entries(
    found.map(({ classname }) => [
      '办事网点',
      `{city}${classname}：地址、电话和导航`,
      'round-pushpin',
      '离您近的排在前面',
      `pages/tools/wangdian/select/select?keywords=${classname}&type=3`,
    ]),
    place,
  )
}

/** What an article is about, where the app has a page for it: an office, or an errand in its guide. */
function subjectOf(id: string, place: Place) {
  const office = officeWith(Number(id))?.outlet
  const { draft } = articleOf(Number(id)) ?? {}
  const subjects: HomeEntry[] = []
  if (office) {
    const path = `pages/tools/wangdian/detail/detail?id=${office.id}`
    subjects.push(['办事地点', office.com_name, 'round-pushpin', '看地图、导航、打电话', path])
  } else if (draft?.case) {
    const path = `pages/work-strategy/index/index?name=${draft.column}&citycode={code}&id=${id}`
    subjects.push([draft.column!, `{city}${draft.column}办理指南`, 'clipboard', '要带的材料和每一步', path])
  }
  return entries(subjects, place)
}

/** Whether two addresses lead to one page, perhaps to different parts of it. */
const samePage = (one: string, other: string) => one.split('&id=')[0] === other.split('&id=')[0]

type Fields = Asked['fields']

/** Entries whose title has all the words, else those whose label has them: somebody may know a service by that only. */
function labelled(all: ServiceEntry[], keywords: string) {
  const words = wordsOf(keywords)
  const by = (name: 'title' | 'stitle') => all.filter(entry => words.every(word => entry[name]!.includes(word)))
  const titled = by('title')
  return titled.length ? titled : by('stitle')
}

function searched(place: Place, { keywords = '', app_type, size, page }: Fields) {
  const services = () => [...entries(named('找工作 招聘者实名'), place), ...servicesIn(place)]
  const matching =
    app_type === '专题' ? labelled(topicsIn(place), keywords) : [...officesNamed(keywords, place), ...labelled(services(), keywords)]
  const found = matching.length || app_type === '专题' ? matching : jobsNamed(keywords, place)
  return page ? pageOf(found, page, size) : found
}

/** Beside an article: what it is about, the services that its keywords name, then those that suit its subject. */
function besideArticle(place: Place, { keywords = '', size = 10, valueid }: Fields) {
  const { draft, sections = [] } = articleOf(Number(valueid)) ?? {}
  const names = [...sections.map(({ name }) => name).toReversed(), draft?.theme, otherArticle(valueid)?.sitename]
  const subject = names.find(name => name && name in besideArticles) ?? 'office'
  const words = wordsOf(keywords)
  const speaksOf = ({ title }: ServiceEntry) => words.some(word => title!.includes(word.slice(0, 4)))
  return [...subjectOf(valueid, place), ...servicesIn(place).filter(speaksOf), ...entries(named(besideArticles[subject]!), place)]
    .filter(({ path }, at, all) => all.findIndex(other => samePage(other.path, path)) === at)
    .slice(0, size)
}

/** Beside a guide: what its name says first, then where else to ask. */
function besideGuide(place: Place, { keywords = '' }: Fields) {
  const beginnings = [keywords.slice(0, 2), keywords.slice(0, 3)]
  const fitting = servicesIn(place).filter(
    ({ title, path }) => beginnings.some(word => title!.includes(word)) && !path.includes('work-strategy'),
  )
  return [...fitting.slice(0, 4), ...entries(named('办事网点 热线电话'), place)]
}

/** Services that are chosen for what they stand beside; all others are listed by their category. */
const chosen: Record<string, (place: Place, fields: Fields) => ServiceEntry[]> = {
  search: searched,
  detail: besideArticle,
  zhuanti: (place, { keywords = '' }) => entries(named(toolsOfTopic(keywords, place).join(' ')), place),
  结构化页面: besideGuide,
  招聘广告: place => picturesOf(jobTiles, place),
}

function tools(fields: Fields) {
  const { city, type } = fields
  const place = placeOf(city)
  return chosen[type]?.(place, fields) ?? entries(homeGrids[type] ?? catalogue[type] ?? [], place)
}

function keywordContent({ citycode, keyword, group_id }: Record<string, any>): KeywordContent {
  const place = placeOf(citycode)
  const group = keywordGroups.find(group => (group_id ? String(group.id) === group_id : group.words.some(word => keyword?.includes(word))))
  if (!group) return { content: '', id: '' }
  return { content: localise(group_id ? group.all : group.short, place).replaceAll('{site}', mobileSite(place.citycode, '')), id: group.id }
}

export const services: Answers = {
  'service.php tools': fields => ok(tools(fields)),
  'service.php home_tese_list': ({ cityname }) => ok(picturesOf(tiles, placeOf(cityname))),
  'service.php index': ({ citycode }) => ok({ hot: popularGuides(placeOf(citycode)) }),
  'service.php lunbo': ({ city, block }) => {
    const place = placeOf(city)
    if (block === '办事攻略')
      return ok(
        guideBanners.map(([theme, title, path]): Banner => ({
          title: localise(title, place),
          stitle: title,
          pic: scene(theme, title, true),
          path: target(path, place),
        })),
      )
    return ok(
      banners.map(([theme, title, text, path]): Banner => ({
        title,
        stitle: title,
        pic: banner(theme, title, text),
        path: target(path, place),
      })),
    )
  },
  'service.php gaokao_chengji': () => ok(examScores.map(([stime, method, rukou, deal]): ExamScore => ({ stime, method, rukou, deal }))),
  'service.php hotwords': ({ city }) => ok(hotWords.filter(word => exists(word, placeOf(city))).map(ci => ({ ci }))),
  'service.php weixin_keyword': fields => ok(keywordContent(fields)),
}
