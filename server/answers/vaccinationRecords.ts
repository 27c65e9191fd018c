import type { RecordPlatform, RecordPlatformGroup } from '../../src/api/vaccinationRecords.ts'
import { ok, type Answers } from '../answer.ts'
import { row } from '../articles/record.ts'
import { searchArticles } from '../articles/search.ts'
import { articleOf, referenceTo, shelfOf } from '../articles/shelf.ts'
import { dice } from '../dice.ts'
import { mobileSite, places, type Place } from '../places/cities.ts'
import { provinceName } from '../places/provinces.ts'

/** Cities without such platforms. Their residents ask at their clinic. */
const WITHOUT_PLATFORMS = ['gy', 'ty', 'zh', 'zs']

/** The platforms where residents find their vaccinations. Each city has some of them. One has no guide, and a clinic has no web address. */
function platformsOf(place: Place): RecordPlatform[] {
  const { cityname, citycode } = place
  const { between, shuffle } = dice(`records ${citycode}`)
  const [guide] = searchArticles(shelfOf(place).articles, '接种记录怎么查', '')
  const zhinan = guide ? row(guide).murl! : ''
  const entry = (plat: string) => mobileSite(citycode, `/news/jiezhongjilu/chaxun/?plat=${encodeURIComponent(plat)}&from=app`)
  const online = [`${cityname}疾控预防接种服务`, `${cityname}健康通`, `${provinceName(place)}健康码`, `${cityname}市民卡`]
  const platforms = shuffle(online)
    .slice(0, between(2, 3))
    .map((plat, at) => ({ cityname, plat, url: entry(plat), zhinan: at === 1 ? '' : zhinan }))
  return between(0, 1) ? [...platforms, { cityname, plat: '就近的预防接种门诊', url: '', zhinan }] : platforms
}

const groupOf = (place: Place) => {
  const list = platformsOf(place)
  return { count: list.length, list } satisfies Record<keyof RecordPlatformGroup, unknown>
}

/** The answer has all cities with platforms, whichever city the request names. */
const all = () =>
  Object.fromEntries(places.filter(({ citycode }) => !WITHOUT_PLATFORMS.includes(citycode)).map(place => [place.cityname, groupOf(place)]))

function article({ url = '' }: Record<string, string>) {
  const found = articleOf(Number(url.match(/\/(\d+)\.shtm/)?.[1]))
  return ok(found ? { arr: referenceTo(found) } : {})
}

export const vaccinationRecords: Answers = {
  'zhuanti.php jiezhongjilu': () => ok(all()),
  'zhuanti.php get_id_type': article,
}
