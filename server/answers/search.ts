import type { RankedRow } from '../../src/api/search.ts'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { placeOf } from '../places/cities.ts'
import { servicesIn, topicsIn } from '../places/services.ts'
import { keep } from '../state.ts'
import { hotNewsOf } from './articles.ts'

/** The search texts of each user, the newest first. */
const histories = keep('searches', () => new Map<string, string[]>())

const row =
  (type?: RankedRow['type']) =>
  ({ title = '', path }: ServiceEntry): RankedRow => ({ title, path, ...(type && { type }) })

type History = (searched: string[], value: string) => string[]
const change =
  (next: History) =>
  ({ user_id, openid, value }: Record<string, string>) => {
    const user = user_id || openid
    if (!user) return refused('请先登录')
    histories.now.set(user, next(histories.now.get(user) ?? [], value!))
    return ok([])
  }

/** Topics, services and hot news in turn. Some news have no id. */
function recommended(cityname: string) {
  const place = placeOf(cityname)
  const services = servicesIn(place).map(row('服务'))
  const topics = topicsIn(place).map(row('专题'))
  return hotNewsOf(place.citycode).flatMap(({ id, title }, index): RankedRow[] => [
    topics[index]!,
    services[index]!,
    { title, path: '', is_hot: 1, ...(index % 2 && { id }) },
  ])
}

export const searchPage: Answers = {
  'search_rank.php tuijian': ({ cityname }) => ok(recommended(cityname)),
  'search_rank.php zhuanti': ({ cityname }) => ok(topicsIn(placeOf(cityname)).map(row())),
  'search_rank.php fuwu': ({ cityname }) => ok(servicesIn(placeOf(cityname)).slice(0, 16).map(row())),

  'user.php search list': ({ user_id, openid }) => {
    const user = user_id || openid
    return user ? ok((histories.now.get(user) ?? []).map(value => ({ value }))) : refused('请先登录')
  },
  'user.php search add': change((searched, value) => [value, ...searched.filter(other => other !== value)]),
  'user.php search del_one': change((searched, value) => searched.filter(other => other !== value)),
  'user.php search del': change(() => []),
}
