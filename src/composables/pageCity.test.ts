// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, effectScope, ref } from 'vue'
import { storage } from '@/platform'
import { Page, PAGE, type Query } from '@/platform/pages'
import { setCity } from '@/util/city'
import { startBackend } from '../../tests/backend'
import { useCityList, useCityReply, usePageCity } from './pageCity'

let backend: Awaited<ReturnType<typeof startBackend>>
beforeEach(async () => {
  backend = await startBackend()
  setCity({ cityname: '佛山', citycode: 'fs' })
})

function opened(query: Query, first?: Parameters<typeof usePageCity>[0]) {
  const page = new Page('pages/vtl/vtl', query, {})
  return effectScope().run(() =>
    createApp({})
      .provide(PAGE, page)
      .runWithContext(() => usePageCity(first)),
  )!
}
const pair = ({ cityname, citycode }: { cityname: string; citycode: string }) => `${cityname} ${citycode}`.trim()

test.each<[query: Query, atOnce: string, known: string]>([
  [{}, '佛山 fs', '佛山 fs'],
  [{ city: 'fs' }, '佛山 fs', '佛山 fs'],
  [{ cityname: '佛山' }, '佛山 fs', '佛山 fs'],
  [{ city: 'gz' }, 'gz', '广州 gz'],
  [{ cityname: '广州' }, '广州', '广州 gz'],
  [{ city: '广州' }, '广州', '广州 gz'],
  [{ city: 'gz', cityname: '广州' }, '广州 gz', '广州 gz'],
  [{ city: '广州', citycode: 'gz' }, '广州 gz', '广州 gz'],
  [{ city: 'wenda' }, '佛山 fs', '佛山 fs'],
  [{ city: 'vtl', cityname: '广州' }, '广州', '广州 gz'],
  [{ city: 'atlantis' }, 'atlantis', '佛山 fs'],
  [{ cityname: '亚特兰蒂斯' }, '亚特兰蒂斯', '佛山 fs'],
  [{ cityname: '香港' }, '香港', '香港 hk'],
  [{ cityname: '广州市' }, '广州', '广州 gz'],
  [{ cityname: '佛山市' }, '佛山 fs', '佛山 fs'],
  [{ cityname: '佛山', citycode: 'gz' }, 'gz', '广州 gz'],
])('a page opened with %j first has the city "%s", and then "%s"', async (query, atOnce, known) => {
  const place = opened(query)
  expect(pair(place)).toBe(atOnce)
  expect(pair(await place.known())).toBe(known)
  expect(pair(place)).toBe(known)
})

test('place.known() asks again after a failure, and returns a city that is chosen meanwhile', async () => {
  await backend.rule({ path: 'city.php', times: 2, status: 503, body: '维护中' })
  const place = opened({ city: 'gz' })
  await expect(place.known()).rejects.toThrow()
  await expect(place.known()).rejects.toThrow()
  expect(pair(await place.known())).toBe('广州 gz')

  const other = opened({ city: 'gz' })
  const known = other.known()
  other.choose({ cityname: '珠海', citycode: 'zh' })
  expect(pair(await known)).toBe('珠海 zh')
})

test('for an unknown city, the page sends only one request, about the current city', async () => {
  const place = opened({ cityname: '亚特兰蒂斯' })
  const asked: string[] = []
  const reply = effectScope().run(() => useCityReply(place, 'code', async code => void asked.push(code)))!
  await Promise.all([reply.ask(), place.known()])
  await vi.waitFor(() => expect(reply.loading.value).toBe(false))
  expect(asked).toEqual(['fs'])
})

test('a request about a city and a search text is sent again when these change', async () => {
  const place = opened({ cityname: '佛山', citycode: 'fs' })
  const words = ref('公园')
  const asked: unknown[] = []
  const [reply, list] = effectScope().run(() => [
    useCityReply(place, 'name', (...question) => void asked.push(question), { key: () => words.value }),
    useCityList(place, 'code', async (...question) => (asked.push(question), []), { key: () => words.value }),
  ])!
  await Promise.all([reply.ask(), list.more()])
  words.value = '夜市'
  place.choose({ cityname: '珠海', citycode: 'zh' })
  await vi.waitFor(() => expect([reply.loading.value, list.loading.value]).toEqual([false, false]))
  expect(asked).toEqual([
    ['佛山', '公园'],
    ['fs', '公园', 1],
    ['珠海', '夜市'],
    ['zh', '夜市', 1],
  ])
})

test('on a phone without a current city, a page begins with its default city', async () => {
  storage.remove('city', 'citycode')
  expect(pair(opened({}, { cityname: '北京', citycode: 'bj' }))).toBe('北京 bj')
  expect(pair(opened({}))).toBe('深圳 sz')
})
