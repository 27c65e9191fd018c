// Prints the app's budgets with their figures, and fails when one is broken.
import { gzipSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { preview } from 'vite'
import { findBrowser } from './browser.js'

/** Pages of every area, as they are opened from others. */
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
/** A long article, and how many characters of it have to stand. */
const ARTICLE = ['pages/article/detail/detail?id=2022000&type=news&city=sz']
const ARTICLE_TEXT = 600
const THOUSAND_ROWS = 'tests/pages/articles?size=1000&pages=1'

const browser = await chromium.launch({ executablePath: findBrowser() })

/**
 * The app of one build in a window of its own, with the first-start question answered.
 * Times are what the processor works for the page, times four: a processor at a quarter, however busy this one is.
 */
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
    hand: (does, ...given) => page.evaluate(([does, given]) => window.hand[does](...given), [does, given]),
    async work(run) {
      const before = await worked()
      await run()
      return ((await worked()) - before) * 4
    },
    /** The longest time for which the page could not draw. */
    async longestTask(run) {
      await browser.startTracing(page, { categories: ['toplevel'] })
      await run()
      const { traceEvents } = JSON.parse(await browser.stopTracing())
      const threads = traceEvents.filter(({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain').map(({ tid }) => tid)
      const tasks = traceEvents.filter(({ name, tid }) => name.endsWith('RunTask') && threads.includes(tid))
      return (Math.max(...tasks.map(task => task.tdur ?? 0)) / 1000) * 4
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
 * What it takes to open each page from another one, the median of all. Of a page the best of several turns counts:
 * the first has to fetch its code, and others suffer from whatever else the computer does.
 */
async function opening(app, addresses, turns, characters = 0) {
  const figures = addresses.map(() => Infinity)
  for (let turn = 0; turn < turns; turn++) {
    for (const [at, address] of addresses.entries()) {
      const figure = await app.work(() => app.hand('open', `/${address}`, characters))
      figures[at] = Math.min(figures[at], figure)
      await app.hand('leave')
    }
  }
  return figures.toSorted((a, b) => a - b)[figures.length >> 1]
}

async function scrolling(app, address) {
  await app.hand('open', `/${address}`, 0)
  const figure = await app.longestTask(() => app.hand('scroll'))
  await app.hand('leave')
  return figure
}

function show(what, figure, limit, unit) {
  const holds = figure <= limit
  console.log(`${holds ? '✓' : '✗'} ${what.padEnd(62)}${figure.toFixed(1).padStart(6)} of ${limit} ${unit}`)
  if (!holds) process.exitCode = 1
}

show('scripts and styles until the home page is drawn, compressed', await firstLoad(), 150, 'KB')

const app = await start('test', '#/tests/pages/bench')
const before = await app.memory()
show('opening a page from another, processor at a quarter', await opening(app, PAGES, 100 / PAGES.length), 50, 'ms')
show('memory after opening and leaving 100 pages', (await app.memory()) - before, 5, 'MB')

const passes = []
while (passes.length < 4) passes.push(await scrolling(app, THOUSAND_ROWS))
show('longest frame of a list of 1000 rows, processor at a quarter', Math.min(...passes), 50, 'ms')
show('opening an article, processor at a quarter', await opening(app, ARTICLE, 24, ARTICLE_TEXT), 100, 'ms')

await app.close()
await browser.close()
