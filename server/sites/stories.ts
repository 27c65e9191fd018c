/*
 * Turns articles and offices into web pages and supplies the lists of articles below them. `story`
 * is the entry: it takes the number from the path, tries offices, then articles, and passes the
 * result to `articlePage`. Deleted articles are recognised by their empty draft text; `articlesIn`
 * keeps them out of the lists, while their own address still answers with a notice. Links carry a
 * web address and, where one is known, what they open in the app.
 */
import type { ArticleContent, ArticleText } from '../../src/api/articles.ts'
import { isDocument } from '../../src/util/text.ts'
import { content, inApp, row, textOf } from '../articles/record.ts'
import { articleOf, shelfOf, type Article } from '../articles/shelf.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { officeArticle } from '../places/offices.ts'
import { card, escapeHtml, here, link, opens, picture, type Site } from './page.ts'

/** The articles about a city, the latest first. `channel` chooses those of one channel. */
export const articlesIn = (city: Place, channel?: string) =>
  shelfOf(city).articles.filter(
    ({ draft, site, sections }) => draft.text && site !== 'wenda' && (!channel || sections[0]!.name === channel),
  )

/** The HTML of an article. Its links also say what they open in the app. */
const articleHtml = ({ content, links = [] }: ArticleText, { citycode }: Place) =>
  here(
    content.replace(/ href="([^"]+)"/g, (href, address: string) => {
      // `href` is the whole matched attribute, so the extra attributes are added after it and the
      // web link stays as it was. An address that is neither a listed article nor a document keeps
      // its link unchanged.
      const article = links.find(({ id, url }) => id && url === address)
      // The city of the linked article goes first; the city of the page fills in when it is empty.
      if (article) return href + opens(inApp({ ...article, citycode: article.city || citycode }))
      return isDocument(address) ? href + opens(address) : href
    }),
  )
export const storyText = (article: Article) => articleHtml(textOf(article), article.place)

export const storyList = (title: string, articles: Article[]) => {
  const rows = articles
    .map(row)
    .map(({ id, title, images, murl, pagetype, citycode }) =>
      link(
        murl!,
        `<span>${escapeHtml(title)}</span>${images && picture(images)}`,
        'row',
        inApp({ id, type: pagetype, citycode: citycode! }),
      ),
    )
  return card(title, rows.join(''))
}

/**
 * Shows the first four of `others`, so the caller decides by their order what is recommended. The
 * content must have at least one part.
 */
export const articlePage = (city: Place, { title, publictime, write, guide, content }: ArticleContent, others: Article[]): Site => ({
  title,
  body: `<article class="card prose"><h1>${escapeHtml(title)}</h1><p class="faint">${publictime}　${write}</p>${guide && `<p><b>${escapeHtml(guide)}</b></p>`}${articleHtml(content[0]!, city)}</article>
${storyList('接着看', others.slice(0, 4))}`,
})

const gone = (city: Place): Site => ({
  title: '文章已被删除',
  body: `<section class="card"><h1>文章已被删除</h1><p class="faint">看看${city.cityname}的其他消息吧。</p></section>${storyList('大家在看', articlesIn(city).slice(0, 6))}`,
})

/** The page of an article or an office, if a city's site has one with this path. */
export function story(city: Place, path: string): Site | undefined {
  // /news/123.shtml and /news/123.shtm both give 123. A path without such an ending gives NaN.
  const id = Number(path.match(/(\d+)\.shtml?$/)?.[1])
  // Offices go first, so an office wins if an article has the same number.
  const office = officeArticle(id)
  if (office) return articlePage(city, office, articlesIn(city, '办事指南'))
  const article = articleOf(id)
  if (!article) return
  // A deleted article gets a page of its own, unlike an unknown number, which returns undefined
  // above.
  if (!article.draft.text) return gone(city)
  // From here the article's own city counts, even if the page was opened on the site of another
  // one.
  const near = articlesIn(article.place, article.sections[0]!.name).filter(other => other !== article)
  const isAkin = ({ draft }: Article) => draft.tags.some(tag => article.draft.tags.includes(tag))
  // Articles that share a tag come first: if only b is akin, the result is 1 and b moves ahead.
  // Sorting is stable, so the order from `articlesIn` remains within both groups.
  return articlePage(
    article.place,
    content(article),
    near.toSorted((a, b) => Number(isAkin(b)) - Number(isAkin(a))),
  )
}

/** The page about a place that the app doesn't serve. */
export const notYet = (cityname: string): Site => ({
  title: cityname,
  body: `<section class="card"><h1>${cityname}的内容正在整理中</h1><p class="faint">出发前请留意当地公布的消息。</p></section>`,
})

/** The page for an unknown address. */
export const missing = (city: Place): Site => ({
  title: '没有找到这个页面',
  body: `<section class="card"><h1>没有找到这个页面</h1><p class="faint">它可能已经搬走，或者地址少了几个字。</p></section>${link(mobileSite(city.citycode, '/'), `去${city.cityname}首页看看`, 'button')}`,
})
