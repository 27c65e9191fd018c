import { places, type Place } from '../places/cities.ts'
import { sightNames } from '../tour/sights.ts'
import { knowledgeOf } from './knowledge.ts'
import { isAboutSight } from './outings.ts'
import { common } from './typing.ts'

export const anyCity = places.map(({ cityname }) => cityname).join('|')

/** Streets, parks and dishes that have the name of a city. "去成都路上" is no street. */
const NAMESAKES = new RegExp(
  `(?!(?<=[到去]).{2,4}路上)(${anyCity})(.?[路街河桥]|大[道学]|拉面|火锅|烤鸭|小吃)|中山(公园|医院|陵|[一二三]院)`,
  'g',
)

/** Whether the question is about a sight of this city. Many cities have parks and streets of the same name, so these don't count. */
const hasSight = (place: Place, question: string) =>
  sightNames(place).some(name => !/(公园|[路街])$/.test(name) && isAboutSight(question, place, name))

/** Words of a user who comes from another city or has something there. They need the rules of the city where they are now. */
const LEFT = /[从离回来是]OTHER|OTHER那|在OTHER.{1,2}[了过的]|户[口籍].{0,2}在OTHER|老家|[这那]边|这[里儿]|过来|回不|以前|[转迁搬寄]/

/**
 * The city that a question is about. It is the user's own, `here`, unless the question is clearly about another one. "去上海" alone isn't: a
 * user who goes there usually needs the rules of `here`. But moving to a city, driving there, its weather and its sights are matters of that
 * city.
 */
export function cityMeant(here: Place, question: string) {
  const text = common(question).replace(NAMESAKES, '')
  const others = places.filter(place => place !== here && text.includes(place.cityname))
  const isMeant = ({ cityname }: Place) => {
    const said = text.replaceAll(cityname, 'OTHER')
    if (/[到去进落].?OTHER/.test(said))
      return /户|限[行号]|牌|驾|开车|外地车|OTHER(.{0,3}玩|旅?游)|景点|天气|冷|下[雨雪]|带伞|结冰|穿什么|[几少]度/.test(said)
    return others.length === 1 && !text.includes(here.cityname) && !LEFT.test(said)
  }
  const elsewhere = others.length || text.includes(here.cityname) ? [] : places
  return (
    [here, ...others].find(place => knowledgeOf(place).titled(question)) ??
    others.find(isMeant) ??
    [here, ...elsewhere].find(place => hasSight(place, question)) ??
    here
  )
}
