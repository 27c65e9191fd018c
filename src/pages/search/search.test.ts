import { expect, test, vi } from 'vitest'
// @vitest-environment happy-dom
import { effectScope } from 'vue'
import { startBackend } from '../../../tests/backend'
import { useSearch } from './search'

const scope = effectScope()
const search = (keywords: string) => scope.run(() => useSearch(keywords, { city: '深圳', citycode: 'sz' }, 'sz'))!
const kindOf = ({ found }: ReturnType<typeof useSearch>, key: string) => found.find(kind => kind.key === key)!

test('search results load ten at a time, and begin again at page 1 in another order', async () => {
  const { rule } = await startBackend()
  const news = kindOf(search('周末去哪儿'), 'message')
  expect(news.status).toBe('loading')
  await vi.waitFor(() => expect(news.status).toBe('more'))
  const fitting = news.rows.map(({ id }) => id)

  await rule({ path: 'index.php', fields: { page: 2 }, times: 1, status: 502 })
  await news.more()
  expect([news.status, news.rows.length]).toEqual(['failed', 10])
  await news.more()
  expect([news.status, news.rows.length]).toEqual(['more', 20])
  await news.more()
  expect([news.status, new Set(news.rows.map(({ id }) => id)).size]).toEqual(['noMore', 25])

  await rule({ path: 'index.php', fields: { ordertype: 'time' }, times: 1, delay: 80 })
  news.ordertype = 'time'
  expect(news.rows).toEqual([])
  news.ordertype = ''
  await vi.waitFor(() => expect(news.status).toBe('more'))
  await new Promise(done => setTimeout(done, 120)) // the late answer for the other order comes
  expect(news.rows.map(({ id }) => id)).toEqual(fitting)
  news.ordertype = 'time'
  await vi.waitFor(() => expect(news.status).toBe('more'))
  const times = news.rows.map(({ publictime }) => publictime)
  expect(times).toEqual(times.toSorted().toReversed())
})

test('an untitled result still counts for a full page; the keyword text has no empty lines', async () => {
  const { rule, requests } = await startBackend()
  const rows = Array.from({ length: 10 }, (_, id) => ({ id, title: id === 3 ? '' : '社保' }))
  await rule({ path: 'index.php', fields: { vtl: 1 }, body: rows })
  await rule({ path: 'service.php', fields: { group_id: '301' }, body: { state: 1, data: { content: '一\n \n\n\n二\n三' } } })
  const found = search('社保')
  await vi.waitFor(() => expect(found.advice.value?.keyword_more).toBe('一<br>二\n三'))
  await vi.waitFor(() => expect(kindOf(found, 'work').status).toBe('more'))
  const guides = (await requests()).find(({ fields }: { fields: Record<string, string> }) => fields.vtl)
  expect(guides.fields).toMatchObject({ citycode: 'vtl', keywords: '社保', page: '1', pagesize: '10' })
})
