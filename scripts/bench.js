// Prints the app's budgets with their figures, and fails when one is broken.
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { preview } from 'vite'
import { findBrowser } from './browser.js'

/** Pages of every area, with the addresses by which others open them. */
const PAGES = [
  'pages/city/city',
  'pages/search/search',
  'pages/tools/allServices/allServices',
  'pages/tools/commonQuery/commonQuery',
  'pages/tools/weather/index/index',
  'pages/article/hotnews/hotnews',
  'pages/vtl/vtl',
  'pages/topicality/subtopic/subtopic?id=12&city=sz',
  'pages/mine/setting/setting',
  'pages/mine/myFoot',
  'pages/mine/question',
  'pages/mine/aboutWe/aboutWe',
]
const ARTICLE = 'pages/article/detail/detail?id=2022000&type=news&city=sz'
const THOUSAND_ROWS = 'tests/pages/articles?size=1000&pages=1'
/** The number of characters that a page must show before it counts as drawn. */
const TEXT = { [ARTICLE]: 600, [THOUSAND_ROWS]: 10_000 }
/** This page draws the same HTML as the page before, but without any code. */
const BARE = 'tests/pages/bare'

const browser = await chromium.launch({ executablePath: findBrowser() })

/** Starts the app of one build in its own window, after the question for consent. Times are the processor's work for the page, in ms. */
async function start(mode, address = '') {
  const server = await preview({ mode, logLevel: 'error', preview: { port: 5400, strictPort: false } })
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    reducedMotion: 'reduce',
  })
  await context.addInitScript(() => {
    localStorage.setItem('consent', 'true')
    localStorage.setItem('phone-on-the-desk', JSON.stringify({ consent: true, statusBar: 0 }))
  })
  const page = await context.newPage()
  const code = []
  page.on('requestfinished', request => ['script', 'stylesheet'].includes(request.resourceType()) && code.push(request.response()))
  await page.goto(server.resolvedUrls.local[0] + address, { waitUntil: 'networkidle' })
  await page.waitForSelector('.page:not(.covered)')
  const devtools = await context.newCDPSession(page)
  await devtools.send('Performance.enable')
  const worked = async () => (await devtools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ThreadTime').value * 1000

  return {
    code,
    open: address => page.evaluate(given => window.hand.open(...given), [`/${address}`, TEXT[address]]),
    leave: () => page.evaluate(() => window.hand.leave()),
    scroll: () => page.evaluate(() => window.hand.scroll()),
    async work(run) {
      const before = await worked()
      await run()
      return (await worked()) - before
    },
    /** The longest time for which the page could not draw. */
    async longestTask(run) {
      await browser.startTracing(page, { categories: ['toplevel'] })
      await run()
      const { traceEvents } = JSON.parse(await browser.stopTracing())
      const threads = traceEvents.filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain').map(({ tid }) => tid)
      const tasks = traceEvents.filter(({ name, tid }) => name.endsWith('RunTask') && threads.includes(tid))
      return Math.max(...tasks.map(task => task.tdur ?? 0)) / 1000
    },
    async memory() {
      await devtools.send('HeapProfiler.collectGarbage')
      return (await devtools.send('Runtime.getHeapUsage')).usedSize / 2 ** 20
    },
    close: () => Promise.all([context.close(), server.close()]),
  }
}

async function firstLoad() {
  const app = await start('production')
  const files = await Promise.all(app.code.map(async response => (await response).body()))
  await app.close()
  return files.reduce((sum, file) => sum + gzipSync(file).length, 0) / 1024
}

/**
 * Compares the work for a page with that for the same HTML without code. So the result depends on the app, not on the computer. For both,
 * the best of several turns counts: the first one also loads the page's code, and other programs may disturb the others.
 */
async function compare(turns, address, measure) {
  const best = { [address]: Infinity, [BARE]: Infinity }
  for (let turn = 0; turn < turns; turn++) {
    for (const page in best) {
      best[page] = Math.min(best[page], await measure(page))
      await app.leave()
    }
  }
  return best[address] / best[BARE]
}

const opening = (turns, address) => compare(turns, address, page => app.work(() => app.open(page)))

/** The longest time for which the page can't draw. */
const scrolling = (turns, address) =>
  compare(turns, address, async page => {
    await app.open(page)
    return app.longestTask(app.scroll)
  })

function show(what, figure, limit, unit) {
  const holds = figure <= limit
  console.log(`${holds ? '✓' : '✗'} ${what.padEnd(62)}${figure.toFixed(1).padStart(6)} of ${limit} ${unit}`)
  if (!holds) process.exitCode = 1
}

show('scripts and styles until the home page is drawn, compressed', await firstLoad(), 150, 'KB')

const app = await start('test', '#/tests/pages/bench')
const before = await app.memory()
const pages = []
for (const address of PAGES) pages.push(await opening(100 / PAGES.length, address))
show('opening a page, on average', pages.reduce((sum, ratio) => sum + ratio) / pages.length, 1.7, 'times the same text bare')
show('opening the slowest of them', Math.max(...pages), 2.5, 'times the same text bare')
show('memory after opening and leaving 100 pages', (await app.memory()) - before, 5, 'MB')
show('opening an article', await opening(24, ARTICLE), 3.5, 'times the same text bare')
show('longest frame of a list of 1000 rows', await scrolling(4, THOUSAND_ROWS), 2, 'times the same text bare')

await app.close()
await browser.close()
