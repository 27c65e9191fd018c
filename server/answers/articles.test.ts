import { expect, test, vi } from 'vitest'
import type { ArticleContent, ArticleItem } from '../../src/api/articles.ts'
import type { OutbreakNotice } from '../../src/api/epidemic.ts'
import type { CheckedLink } from '../../src/api/links.ts'
import { plans } from '../articles/plan.ts'
import { textOf } from '../articles/record.ts'
import { shelfOf } from '../articles/shelf.ts'
import { places } from '../places/cities.ts'
import { lineNames } from '../places/metroLines.ts'
import { articles } from './articles.ts'
import { epidemic } from './epidemic.ts'

const list = (fields: Record<string, string>) => articles['index.php list']!({ citycode: 'sz', ...fields }, undefined!) as ArticleItem[]

test.each(places)('$cityname has all planned articles, with all placeholders filled and all links resolved', place => {
  const { articles, channels } = shelfOf(place)
  const sizes = channels.flatMap(({ below }) =>
    below.map(({ id, name }) => [name, articles.filter(({ sections }) => sections[1]!.id === id).length]),
  )
  expect(sizes).toEqual(plans.flatMap(({ classes }) => classes.map(({ name, size }) => [name, size])))
  for (const article of articles) {
    const { content, links } = textOf(article)
    const text = article.title + article.fill(article.draft.lead) + content
    expect(text).not.toMatch(/undefined|NaN|[{}]/)
    expect(lineNames(place)).toEqual(expect.arrayContaining(text.match(/\d+号线/g) ?? []))
    expect(links, article.title).toHaveLength(article.draft.text.match(/(?<!!)\[[^\]]+\]\([^?]/g)?.length ?? 0)
  }
})

test('a search with 25 results gives pages of 10, 10 and 5 articles, sorted by time on request', () => {
  const pages = ['1', '2', '3', '4'].map(page => list({ keywords: '周末去哪儿', pagesize: '10', page, ordertype: 'time' }))
  expect(pages.map(page => page.length)).toEqual([10, 10, 5, 0])
  const rows = pages.flat()
  expect(new Set(rows.map(({ id }) => id)).size).toBe(25)
  expect(rows.map(({ publictime }) => publictime)).toEqual(
    rows
      .map(({ publictime }) => publictime)
      .toSorted()
      .toReversed(),
  )
})

test('each row of an article list opens the article with the same title', () => {
  const sites: Record<string, string>[] = [
    { citycode: 'sz' },
    { citycode: 'vtl' },
    { citycode: 'gz', vtl: '1' },
    { citycode: 'wenda', city: '广州' },
  ]
  for (const site of sites) {
    const rows = list({ ...site, pagesize: '500' })
    expect(rows.length).toBeGreaterThan(20)
    const opened = rows.map(
      ({ id }) => articles['index.php content']!({ citycode: site.citycode, id: String(id) }, undefined!) as ArticleContent | Response,
    )
    const named = opened.flatMap((article, i) => (article instanceof Response ? [] : [article.title === rows[i]!.title]))
    expect(named).not.toContain(false)
    expect(named.length).toBeGreaterThanOrEqual(rows.length - 1)
  }
})

test('articles keep their ids and titles on later days', async () => {
  const read = async (day: number) => {
    vi.resetModules()
    vi.useFakeTimers({ now: Date.UTC(2027, 0, day, day % 24), toFake: ['Date'] })
    const { shelfOf } = await import('../articles/shelf.ts')
    const kept = places.flatMap(place =>
      shelfOf(place).articles.map(({ id, title }) => `${id} ${title.replace(/\d+月\d+日(（周.）)?/g, '')}`),
    )
    return kept.toSorted()
  }
  const first = await read(2)
  for (const day of [3, 4, 5, 39]) expect(await read(day)).toEqual(first)
  vi.useRealTimers()
})

test('check_link finds the article of an address, and returns other addresses unchanged', () => {
  const check = (link: string) =>
    (articles['zhuanti.php check_link']!({ citycode: 'sz', link: link.replace('//', '__') }, undefined!) as { data: CheckedLink }).data
  const [news] = list({ citycode: 'gz' })
  expect(check(news!.murl!)).toMatchObject({ is_article: true, id: news!.id, citycode: 'gz' })
  expect(check('https://example.com/2.shtml')).toMatchObject({ is_article: false, url: 'https://example.com/2.shtml' })
})

test('national news about the epidemic opens in a city and names at least five cities', () => {
  const { data } = epidemic['zhuanti.php yiqingtonggao']!({}, undefined!) as { data: { dongtai_all: OutbreakNotice[] } }
  for (const { title, url_arr } of data.dongtai_all) {
    const article = articles['index.php content']!({ citycode: 'cq', id: String(url_arr.id) }, undefined!) as ArticleContent
    expect([article.title, url_arr.citycode]).toEqual([title, ''])
    expect(places.filter(({ cityname }) => article.content[0]!.content.includes(`>${cityname}<`)).length).toBeGreaterThan(4)
  }
  expect(data.dongtai_all).toHaveLength(2)
})

test('the ranking of a city has only articles about that city', () => {
  const ranking = articles['phb.php']!({ citycode: 'gz' }, undefined!) as ArticleItem[]
  expect(ranking.map(({ citycode }) => citycode)).toEqual(Array(10).fill('gz'))
})
