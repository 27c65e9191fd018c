import type { ArticleContent } from '../../src/api/articles.ts'
import { content, row, textOf } from '../articles/record.ts'
import { articleOf, shelfOf, type Article } from '../articles/shelf.ts'
import { mobileSite, type Place } from '../places/cities.ts'
import { officeArticle } from '../places/offices.ts'
import { card, escapeHtml, here, link, picture, type Site } from './page.ts'

/** What there is to read about a city, the latest first; all of it or one channel. */
export const articlesIn = (city: Place, channel?: string) =>
  shelfOf(city).articles.filter(
    ({ draft, site, sections }) => draft.text && site !== 'wenda' && (!channel || sections[0]!.name === channel),
  )

export const storyText = (article: Article) => here(textOf(article).content)

export const storyList = (title: string, articles: Article[]) => {
  const rows = articles
    .map(row)
    .map(({ title, images, murl }) => link(murl!, `<span>${escapeHtml(title)}</span>${images && picture(images)}`, 'row'))
  return card(title, rows.join(''))
}

export const articlePage = ({ title, publictime, write, guide, content }: ArticleContent, others: Article[]): Site => ({
  title,
  body: `<article class="card prose"><h1>${escapeHtml(title)}</h1><p class="faint">${publictime}　${write}</p>${guide && `<p><b>${escapeHtml(guide)}</b></p>`}${here(content[0]!.content)}</article>
${storyList('接着看', others.slice(0, 4))}`,
})

const gone = (city: Place): Site => ({
  title: '文章已被删除',
  body: `<section class="card"><h1>文章已被删除</h1><p class="faint">看看${city.cityname}的其他消息吧。</p></section>${storyList('大家在看', articlesIn(city).slice(0, 6))}`,
})

/** The article at an address of a city's site, if it is one: also what is to be known about an office. */
export function story(city: Place, path: string): Site | undefined {
  const id = Number(path.match(/(\d+)\.shtml?$/)?.[1])
  const office = officeArticle(id)
  if (office) return articlePage(office, articlesIn(city, '办事指南'))
  const article = articleOf(id)
  if (!article) return
  if (!article.draft.text) return gone(city)
  const near = articlesIn(article.place, article.sections[0]!.name).filter(other => other !== article)
  const isAkin = ({ draft }: Article) => draft.tags.some(tag => article.draft.tags.includes(tag))
  return articlePage(
    content(article),
    near.toSorted((a, b) => Number(isAkin(b)) - Number(isAkin(a))),
  )
}

/** What an address shows at which nothing stands. */
export const missing = (city: Place): Site => ({
  title: '没有找到这个页面',
  body: `<section class="card"><h1>没有找到这个页面</h1><p class="faint">它可能已经搬走，或者地址少了几个字。</p></section>${link(mobileSite(city.citycode, '/'), `去${city.cityname}首页看看`, 'button')}`,
})
