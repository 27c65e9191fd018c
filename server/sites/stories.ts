import { content, row, textOf } from '../articles/record.ts'
import { articleOf, shelfOf, type Article } from '../articles/shelf.ts'
import type { Place } from '../answers/cities.ts'
import { dice } from '../dice.ts'
import { escapeHtml, here, link, picture, type Site } from './page.ts'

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
  return `<section class="card"><h2>${title}</h2>${rows.join('')}</section>`
}

function draw(article: Article, city: Place): Site {
  const { title, publictime, write, guide } = content(article)
  return {
    title,
    body: `<article class="card prose"><h1>${escapeHtml(title)}</h1><p class="faint">${publictime}　${write}</p>${guide && `<p><b>${escapeHtml(guide)}</b></p>`}${storyText(article)}</article>
${storyList(
  '接着看',
  articlesIn(city, article.sections[0]!.name)
    .filter(other => other !== article)
    .slice(0, 4),
)}`,
  }
}

const gone = (city: Place): Site => ({
  title: '文章已被删除',
  body: `<section class="card"><h1>文章已被删除</h1><p class="faint">看看${city.cityname}的其他消息吧。</p></section>${storyList('大家在看', articlesIn(city).slice(0, 6))}`,
})

/** The article at an address of a city's site; where there is none, something for the weekend. */
export function story(city: Place, path: string): Site {
  const article = articleOf(Number(path.match(/(\d+)\.shtml?$/)?.[1]))
  if (article) return article.draft.text ? draw(article, article.place) : gone(city)
  return draw(dice(path).pick(articlesIn(city, '休闲活动')), city)
}
