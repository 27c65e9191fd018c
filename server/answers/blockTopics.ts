import { ok, refused, type Answers } from '../answer.ts'
import { fillerToday } from '../articles/fill.ts'
import { searchArticles } from '../articles/search.ts'
import { referenceTo, shelfOf } from '../articles/shelf.ts'
import { topics, type Block, type Entry, type Lead, type Table } from '../content/blockTopics.ts'
import { scene } from '../drawing/pictures.ts'
import { localise, mobileSite, placeOf, type Place } from '../places/cities.ts'
import { provinceList, topicPlaces } from '../places/provinces.ts'

/** Turns the content of a topic into the fields of the API, for one city. */
function writer(place: Place, slug: string) {
  const fill = fillerToday(place, `${place.citycode}/${slug}`)

  /** Where a tap leads: to an article by its id, or, with the id 0, to a `url`. */
  function lead(target: Lead = '') {
    if (!target.startsWith('@'))
      return {
        id: 0,
        type: '',
        citycode: '',
        url: /^$|^pages\//.test(target) ? localise(target, place) : mobileSite(place.citycode, target),
      }
    const [article] = searchArticles(shelfOf(place).articles, target.slice(1), '')
    return { ...(article ? referenceTo(article) : { id: '0', type: '', citycode: place.citycode }), url: '' }
  }
  const entry = ({ name, info, button }: Entry) => ({
    ...(name && { name }),
    info: info.map(([title, content, target]) => ({ title, content: fill(content), ...lead(target) })),
    ...(button && { button: button.map(([title, target]) => ({ title, ...lead(target) })) }),
  })
  const columns = (table: Table) =>
    Object.entries(table).map(([title, cells]) => ({
      title,
      data: cells.map(cell => (typeof cell === 'string' ? { title: fill(cell) } : { title: cell[0], ...lead(cell[1]) })),
    }))

  function block({ lunbotu, article, rukou, func, tab, tabs }: Block): { name: string; data: unknown } {
    if (lunbotu)
      return {
        name: 'lunbotu',
        data: lunbotu.map(([theme, title, target]) => ({
          title: fill(title),
          pic: scene(theme, title, true),
          ...lead(target),
          path: lead(target).url,
        })),
      }
    if (article)
      return {
        name: 'article',
        data: article.map(([title, content, target]) => ({ title: fill(title), content: `<p>${fill(content)}</p>`, ...lead(target) })),
      }
    if (rukou) return { name: 'rukou', data: rukou.map(entry) }
    if (func) return { name: 'func', data: func.map(([title, target]) => ({ title, ...lead(target), pagetype: lead(target).type })) }
    if (tab) return { name: 'tab', data: columns(tab) }
    const parts = Object.entries(tabs!).map(([name, part]) => ({ name, part: block(part) }))
    return { name: `multi${parts[0]!.part.name}`, data: parts.map(({ name, part }) => ({ name, list: part.data })) }
  }
  return { fill, block }
}

function topic({ action: slug, citycode }: Record<string, string>) {
  if (!Object.hasOwn(topics, slug!)) return refused('没有找到该专题')
  const place = placeOf(citycode)
  const { name, desc, theme, keyword, back, groups } = topics[slug!]!
  const { fill, block } = writer(place, slug!)
  return ok({
    name: fill(name),
    desc: fill(desc),
    bgimg: scene(theme, `${slug}-${place.citycode}`, true),
    keyword,
    city: provinceList(),
    zttz: { back_title: back?.[0] ?? '', back_url: back?.[1] ?? '' },
    list: topicPlaces.includes(place) ? groups.map(([title, ...blocks]) => ({ title, model: blocks.map(block) })) : [],
  })
}

export const blockTopics: Answers = { 'zhuanti_all_app.php': topic }
