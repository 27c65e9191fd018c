// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { articleCity, articleContent } from './articles'

test.each([
  ['wenda', 'gz', 'wenda'],
  ['vtl', 'sz', 'vtl'],
  ['vtl', 'bj', 'bj'],
  ['article', 'sz', 'sz'],
  ['article', 'gz', 'gz'],
])('articles of type %s in %s are requested with the city code %s', (type, city, kept) => {
  expect(articleCity(type, city)).toBe(kept)
})

const answer = (body: string, status = 200) => vi.stubGlobal('fetch', async () => new Response(body, { status }))
const ask = () => articleContent({ id: 1, type: 'article', city: 'sz' })

test('articleContent returns null for a deleted article, and fails for an unreadable reply', async () => {
  answer('{"id":1,"content":[{"content":"<p>早</p>"}]}')
  expect(await ask()).toMatchObject({ id: '1', title: '', content: [{ content: '<p>早</p>', links: [] }] })
  for (const deleted of ['', '""']) {
    answer(deleted)
    expect(await ask()).toBeNull()
  }
  for (const [nonsense, status] of [
    ['', 502],
    ['<html>', 200],
    ['null', 200],
    ['[]', 200],
    ['{"state":0,"message":"","data":[]}', 200],
  ] as const) {
    answer(nonsense, status)
    await expect(ask(), nonsense).rejects.toThrow()
  }
})
