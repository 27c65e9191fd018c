// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '@/app/settings'
import { epidemicSlides, healthCodeTools, hpvSlides, hpvTools, travelTools, type Tool } from './tools'

const GUANGZHOU = { cityname: '广州', citycode: 'gz' }
const opened = vi.hoisted(() => vi.fn<(page: string, query?: { path?: string; citycode?: string }) => Promise<void>>())
vi.mock('@/platform', async original => ({ ...(await original<object>()), open: opened }))
beforeEach(() => opened.mockReset().mockResolvedValue())

/** Taps on all entries. For those that open a web address, gives the page that shows it, and the address. */
function addresses(entries: Pick<Tool, 'open'>[]) {
  entries.forEach(entry => entry.open())
  return opened.mock.calls.flatMap(([page, query]) => (query?.path ? [`${page.split('/').at(-1)} ${query.path}`] : []))
}

test.each([
  ['travelTools', travelTools, [`webview ${settings.travelCard}`, 'webview http://m.gz.korvena.com/news/yiqingditu/']],
  ['healthCodeTools', healthCodeTools, [`webview ${settings.travelCard}`, 'webview http://m.gz.korvena.com/news/yiqingditu/']],
  [
    'hpvTools',
    hpvTools,
    [
      'ztwebview http://m.gz.korvena.com/news/yiqingtonggao/',
      'ztwebview http://m.gz.korvena.com/news/yiqingditu/',
      `ztwebview ${settings.travelCard}`,
    ],
  ],
])('the entries of %s open pages about the city, except for the national travel card', (_, tools, expected) => {
  expect(addresses(tools(GUANGZHOU))).toEqual(expected)
  expect(opened.mock.calls.filter(([, query]) => !query?.path && query?.citycode !== 'gz')).toEqual([])
})

test('slides open the web site of the city, except for the one that presents the app', () => {
  const sites = addresses([...epidemicSlides(GUANGZHOU), ...hpvSlides(GUANGZHOU)])
  expect(sites).toHaveLength(8)
  expect(sites.filter(address => !address.startsWith('webview http://m.gz.korvena.com/news/'))).toEqual([
    'webview http://www.korvena.com/app/m.html?v20',
  ])
  opened.mockClear()
  expect(addresses(hpvSlides({ cityname: '深圳', citycode: 'sz' }))[0]).toBe('webview http://m.korvena.com/news/luqufenshu/')
})
