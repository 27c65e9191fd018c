import type { ArticleContent, ArticleItem, ArticleLink, ArticleText } from '../../src/api/articles.ts'
import { SITE_DOMAIN } from '../../src/app/settings.ts'
import type { Id } from '../../src/util/records.ts'
import { travel } from '../content/assistant.ts'
import { timeText } from '../days.ts'
import { dice } from '../dice.ts'
import { scene } from '../drawing/pictures.ts'
import { mobileSite, placeOf } from '../places/cities.ts'
import { toHtml } from './markup.ts'
import { EPIDEMIC, GUIDES } from './plan.ts'
import { shelfOf, type Article } from './shelf.ts'

const FOLDERS: Record<string, string> = { wenda: '', vtl: '/vtlDetail' }

/** An article's address on the mobile site. */
const addressOf = ({ id, site }: Pick<Article, 'id' | 'site'>) => mobileSite(site, `${FOLDERS[site] ?? '/news'}/${id}.shtm`)

/** The address of an article's page in the app. */
export const inApp = ({ id, type, citycode }: { id: Id; type: string; citycode: string }) =>
  `/pages/article/detail/detail?id=${id}&type=${type}&city=${citycode}`

/** An article as lists show it; every fifth has no picture. */
export function row({ id, title, published, place, draft, sections, fill, site }: Article): ArticleItem & { addtime: string } {
  const time = timeText(published)
  return {
    id,
    title,
    publictime: time,
    addtime: time,
    time,
    images: id % 5 === 4 ? '' : scene(draft.theme, id),
    pagetype: sections[0]!.pagetype,
    citycode: place.citycode,
    write: fill(draft.source),
    murl: addressOf({ id, site }),
  }
}

/** The target of a link: "@居住证首次申领" is an article about the same city, "@gz/社保转移" one about another city; everything else is an address. */
const follow =
  ({ place, site }: Article) =>
  (target: string): ArticleLink | undefined => {
    const [, citycode, words = ''] = target.match(/^@(?:(\w+)\/)?(.+)$/) ?? []
    if (!words) return { url: target.startsWith('/') ? `https://www.${SITE_DOMAIN}${target}` : target, id: 0, type: '' }
    const { articles } = shelfOf(citycode ? placeOf(citycode) : place)
    const found = articles.find(({ title }) => title.replace('指南｜', '').includes(words))
    return (
      found && {
        url: addressOf(found),
        id: found.id,
        type: found.sections[0]!.pagetype,
        city: citycode ?? (site === 'wenda' ? place.citycode : ''),
      }
    )
  }

export const textOf = (article: Article, target = follow(article)): ArticleText =>
  toHtml(article.fill(article.draft.text), String(article.id), target)

/** The text of an article for the assistant, which opens links as they are. So links to articles have the address of the app's page. */
export const textInApp = (article: Article) =>
  textOf(article, target => {
    const link = follow(article)(target)
    return link?.id ? { ...link, url: inApp({ ...link, citycode: link.city || article.place.citycode }) } : link
  }).content

/**
 * The lead of an article. If the article is about the rules of the epidemic, the lead first says that they have ended. Articles about
 * vaccines don't need that, because people still get them.
 */
export const leadOf = ({ draft, fill, sections }: Article) =>
  `${sections[0]!.id === EPIDEMIC && !draft.tags.includes('新冠疫苗') ? `${travel.today}疫情期间：` : ''}${fill(draft.lead)}`

export function content(article: Article): ArticleContent {
  const { title, draft, sections, fill } = article
  const [channel, ...below] = sections
  // A guide belongs to its column, every other article to its class.
  const column = (channel!.id === GUIDES ? below.at(-1) : below[0])!
  const { id, publictime, images, pagetype, write = '', murl = '' } = row(article)
  return {
    id,
    title,
    content: [textOf(article)],
    murl,
    tag: fill(draft.tags.join()),
    keywords: fill(draft.tags[0] ?? ''),
    publictime,
    write,
    guide: leadOf(article),
    sitename: channel!.name,
    siteid: channel!.id,
    classid: column.id,
    classname: column.name,
    images,
    pagetype,
    author: dice(title).pick(['林晓', '周一鸣', '陈敏', '何嘉', '吴越']),
  }
}
