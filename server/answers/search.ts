/*
 * Answers the app's search page with ranked rows and with the search history of each user. The
 * ranking requests turn a city name into a place, read its topics, services or hot news, and shape
 * them into rows. The history requests go through `byName` and read or replace the texts kept for
 * that user, so adding and deleting change what the list shows next.
 */
import type { RankedRow } from '../../src/api/search.ts'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { ok, type Answers } from '../answer.ts'
import { placeOf } from '../places/cities.ts'
import { servicesIn, topicsIn } from '../places/services.ts'
import { byName, ofEachUser } from '../users.ts'
import { hotNewsOf } from './articles.ts'

/** The search texts of each user, the newest first. */
const historyOf = ofEachUser('searches', () => ({ texts: [] as string[] }))

const row =
  (type?: RankedRow['type']) =>
  ({ title = '', path }: ServiceEntry): RankedRow => ({ title, path, ...(type && { type }) })

const change = (next: (texts: string[], value: string) => string[]) =>
  byName((user, { value }) => {
    const history = historyOf(user)
    // `next` builds a new array that replaces the stored one. Adding 'a' to ['b', 'a'] gives ['a',
    // 'b'], so a repeated text moves to the front instead of appearing twice.
    history.texts = next(history.texts, value)
    return ok([])
  })

/** Topics, services and hot news in turn. Some news have no id. */
function recommended(cityname: string) {
  const place = placeOf(cityname)
  const services = servicesIn(place).map(row('服务'))
  const topics = topicsIn(place).map(row('专题'))
  // `index % 2` is 0 for the first news item, and spreading 0 adds nothing, so its row has no id.
  // The second item gets one.
  return hotNewsOf(place.citycode).flatMap(({ id, title }, index): RankedRow[] => [
    topics[index]!,
    services[index]!,
    { title, path: '', is_hot: 1, ...(index % 2 && { id }) },
  ])
}

export const search: Answers = {
  'search_rank.php tuijian': ({ cityname }) => ok(recommended(cityname)),
  'search_rank.php zhuanti': ({ cityname }) => ok(topicsIn(placeOf(cityname)).map(row())),
  'search_rank.php fuwu': ({ cityname }) => ok(servicesIn(placeOf(cityname)).slice(0, 16).map(row())),

  'user.php search list': byName(user => ok(historyOf(user).texts.map(value => ({ value })))),
  'user.php search add': change((texts, value) => [value, ...texts.filter(other => other !== value)]),
  'user.php search del_one': change((texts, value) => texts.filter(other => other !== value)),
  'user.php search del': change(() => []),
}
