import type { CityTopic } from '../../src/api/cityTopics.ts'
import { ok, refused, type Answers } from '../answer.ts'
import { fillerToday } from '../articles/fill.ts'
import { cityTopics as topics } from '../content/cityTopics.ts'
import { scene } from '../drawing/pictures.ts'
import { placeOf } from '../places/cities.ts'
import { provinceList, topicPlaces } from '../places/provinces.ts'

function topic({ action: slug, citycode }: Record<string, string>) {
  if (!Object.hasOwn(topics, slug!)) return refused('没有找到该专题')
  const city = provinceList()
  const place = placeOf(citycode)
  if (citycode && !topicPlaces.includes(place)) return ok({ city })
  const { title, theme, keyword, points, closing } = topics[slug!]!
  const fill = fillerToday(place, `${place.citycode}/${slug}`)
  const answer: CityTopic = {
    title: fill(title),
    bgimg: scene(theme, `${slug}-${place.citycode}`, true),
    keyword,
    list: points.map(point => ({ title: fill(point), model: [] })),
    daofen: { content: fill(closing) },
  }
  return ok({ city, ...answer })
}

export const cityTopics: Answers = { 'zhuanti_all.php': topic }
