import type { Banner, ExamScore, KeywordContent } from '../../src/api/services.ts'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { ok, pageOf, type Answers, type AppRequest } from '../answer.ts'
import { wordsOf } from '../articles/search.ts'
import { articleOf } from '../articles/shelf.ts'
import { besideArticles, catalogue, homeGrids, servicesNamed } from '../content/catalogue.ts'
import { banners, examScores, guideBanners, hotWords, jobTiles, tiles } from '../content/home.ts'
import { keywordGroups } from '../content/keywords.ts'
import { isSeason } from '../days.ts'
import { banner, scene, tile } from '../drawing/pictures.ts'
import { marketOf } from '../jobs/market.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'
import { officeWith, outletsBehind } from '../places/offices.ts'
import { entries, everyServiceIn, exists, findableIn, guideService, servicesIn, target, topicsIn } from '../places/services.ts'
import { cityMeant } from '../robot/city.ts'
import { find, isUrgent } from '../robot/find.ts'
import { namedFrom } from '../robot/replies.ts'
import { searchText, servicesMeant } from '../robot/search.ts'
import { mended } from '../robot/typing.ts'
import { says } from '../says.ts'
import { otherArticle, popularGuides } from './articles.ts'
import { toolsOfTopic } from './childTopics.ts'

const picturesOf = (rows: typeof tiles, place: Place) =>
  rows.map(([name, title, text, path]): ServiceEntry => ({
    title,
    stitle: title,
    logo: tile(name, title, text),
    path: target(path, place),
  }))

/** If the search text names an occupation: an entry that leads to its open jobs. */
function jobsNamed(words: string, place: Place) {
  const { jobs } = marketOf(place)
  if (!jobs.some(({ name, status }) => status === '1' && says(words, name))) return []
  const path = `pages/life/search/index?city={code}&keywords=${encodeURIComponent(words)}`
  return entries([['找工作', `{city}招聘：${words}`, 'briefcase', '正在招聘的职位', path]], place)
}

/** The service that an article is about, if the app has a page for it: an office, or a guide. */
function subjectOf(id: string, place: Place) {
  const office = officeWith(Number(id))?.outlet
  if (office) {
    const path = `pages/tools/wangdian/detail/detail?id=${office.id}&citycode={code}`
    return entries([['办事地点', office.com_name, 'round-pushpin', '看地图、导航、打电话', path]], place)
  }
  const outlets = outletsBehind(id)
  if (outlets) return everyServiceIn(place).filter(({ stitle }) => stitle === outlets)
  const { draft } = articleOf(Number(id)) ?? {}
  return draft?.case ? guideService(place, draft.column!, id) : []
}

/** Whether two addresses lead to one page, perhaps to different parts of it. */
const samePage = (one: string, other: string) => one.split('&id=')[0] === other.split('&id=')[0]

type Fields = AppRequest['fields']

/**
 * Entries with all the words in their title. If there are none, those with all the words in their label, because some users only know that.
 */
function labelled(all: ServiceEntry[], words: string[]) {
  const by = (name: 'title' | 'stitle') => all.filter(entry => words.every(word => entry[name]!.includes(word)))
  const titled = by('title')
  return titled.length ? titled : by('stitle')
}

/** Finds services: first those with the whole text in their title, then those that the text means, then those with all its words. */
function searched(here: Place, { keywords = '', app_type, size, page }: Fields) {
  const place = cityMeant(here, keywords)
  const text = searchText(place, keywords)
  const isTopic = app_type === '专题'
  const all = isTopic ? topicsIn(place) : findableIn(place)
  const exact = labelled(all, [text])
  const meant = isTopic ? [] : [...(exact.length ? [] : jobsNamed(text, place)), ...servicesMeant(place, keywords)]
  const found = [...new Map([...exact, ...meant, ...labelled(all, wordsOf(text))].map(entry => [entry.title, entry])).values()]
  const rows = found.map(entry => ({ ...entry, title: namedFrom(here, place)(entry.title!) }))
  return page ? pageOf(rows, page, size) : rows
}

/** Services beside an article: first the one that it is about, then those that its keywords name, then those for its theme. */
function besideArticle(place: Place, { keywords = '', size = 10, valueid }: Fields) {
  const { draft, sections = [] } = articleOf(Number(valueid)) ?? {}
  const names = [...sections.map(({ name }) => name).toReversed(), draft?.theme, otherArticle(valueid)?.sitename]
  const subject = names.find(name => name && name in besideArticles) ?? 'office'
  const words = wordsOf(keywords)
  const speaksOf = ({ title }: ServiceEntry) => words.some(word => title!.includes(word.slice(0, 4)))
  return [...subjectOf(valueid, place), ...findableIn(place).filter(speaksOf), ...entries(servicesNamed(besideArticles[subject]!), place)]
    .filter(({ path }, at, all) => all.findIndex(other => samePage(other.path, path)) === at)
    .slice(0, size)
}

/** Services beside a guide: first those with the beginning of its name, then offices and hotlines. */
function besideGuide(place: Place, { keywords = '' }: Fields) {
  const beginnings = [keywords.slice(0, 2), keywords.slice(0, 3)]
  const fitting = servicesIn(place).filter(
    ({ title, path }) => beginnings.some(word => title!.includes(word)) && !path.includes('work-strategy'),
  )
  return [...fitting.slice(0, 4), ...entries(servicesNamed('办事网点 热线电话'), place)]
}

/** Types of requests with their own way to choose services. All others are grids of the home page, or categories of the catalogue. */
const chosen: Record<string, (place: Place, fields: Fields) => ServiceEntry[]> = {
  search: searched,
  detail: besideArticle,
  zhuanti: (place, { keywords = '' }) => entries(servicesNamed(toolsOfTopic(keywords, place).join(' ')), place),
  结构化页面: besideGuide,
  招聘广告: place => picturesOf(jobTiles, place),
}

function tools(fields: Fields) {
  const { city, type } = fields
  const place = placeOf(city)
  return chosen[type]?.(place, fields) ?? entries(homeGrids[type] ?? catalogue[type] ?? [], place)
}

function keywordContent({ citycode, keyword = '', group_id }: Record<string, any>): KeywordContent {
  const place = cityMeant(placeOf(citycode), keyword)
  const [answer] = find(place, searchText(place, keyword))
  // In an emergency, the first line of the answer says what to do at once.
  if (answer && isUrgent(answer)) return { content: `<b>${answer.article.fill(answer.article.draft.text).split('\n')[0]}</b>`, id: '' }
  const group = keywordGroups.find(group =>
    group_id ? String(group.id) === group_id : group.words.some(word => mended(keyword).includes(word)),
  )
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
      banners
        .filter(([, , , , months]) => !months || isSeason(months))
        .map(([theme, title, text, path]): Banner => ({
          title,
          stitle: title,
          pic: banner(theme, title, text),
          path: target(path, place),
        })),
    )
  },
  'service.php gaokao_chengji': () =>
    ok(
      examScores
        .filter(([, , , , months]) => isSeason(months))
        .map(([stime, method, rukou, deal]): ExamScore => ({ stime, method, rukou, deal })),
    ),
  'service.php hotwords': ({ city }) => ok(hotWords.filter(word => exists(word, placeOf(city))).map(ci => ({ ci }))),
  'service.php weixin_keyword': fields => ok(keywordContent(fields)),
}
