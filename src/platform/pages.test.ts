// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import {
  address,
  back,
  beginPage,
  holdBack,
  open,
  parseAddress,
  pressBack,
  pressTitle,
  redirect,
  relaunch,
  stack,
  startPages,
  toBackground,
  toForeground,
  type Page,
} from './pages'

const seen: string[] = []
const quit = vi.fn()

/** Starts a page as its frame does, and writes the calls of its hooks to `seen`. */
function draw(page: Page | undefined = stack.at(-1)) {
  if (!page || page.loaded) return
  const note = (hook: string) => () => void seen.push(`${hook} ${page.path}`)
  Object.assign(page.hooks, { load: [note('load')], show: [note('show')], hide: [note('hide')], unload: [note('unload')] })
  beginPage(page)
}

const table = ['p/home', 'p/a', 'p/b', 'p/c']
startPages({
  find: path =>
    table.includes(path)
      ? { style: { quitOnBack: path === 'p/home', parent: path === 'p/b' ? '/p/a' : undefined }, file: async () => ({ default: {} }) }
      : undefined,
  home: 'p/home',
  quit,
})

beforeEach(() => {
  void relaunch('/p/home')
  draw()
  seen.length = 0
  quit.mockClear()
})

test.each([
  ['/pages/a/b?x=1', '', 'pages/a/b', { x: '1' }],
  ['pages/a/b?url=https://h/?a=b', '', 'pages/a/b', { url: 'https://h/?a=b' }],
  ['pages/a/b?t=100%&u=a+b&v=%E6%B7%B1%zz', '', 'pages/a/b', { t: '100%', u: 'a+b', v: '深%zz' }],
  ['../c/d?x', 'pages/a/b', 'pages/c/d', { x: '' }],
  ['e', 'pages/a/b', 'pages/a/e', {}],
])('the address %s, opened on the page "%s", leads to %s with the query %j', (text, opener, path, query) => {
  expect(parseAddress(text, opener)).toEqual({ path, query })
})

test('parseAddress returns the same query that address() has encoded', () => {
  const query = { title: '深圳 100% "A&B" #1 a+b=c', path: 'https://m.korvena.com/a?b=c&d=%E6%B7%B1' }
  expect(parseAddress(address('pages/a/b', query)).query).toEqual(query)
})

test('a page calls onHide when another page covers it, but only onUnload when it closes', async () => {
  await open('/p/a')
  draw()
  back()
  await open('/p/b')
  draw()
  await redirect('/p/c')
  draw()
  await relaunch('/p/home')
  draw()
  expect(seen).toEqual([
    'hide p/home',
    'load p/a',
    'show p/a',
    'unload p/a',
    'show p/home',
    'hide p/home',
    'load p/b',
    'show p/b',
    'unload p/b',
    'load p/c',
    'show p/c',
    'unload p/c',
    'unload p/home',
    'load p/home',
    'show p/home',
  ])
})

test('leaving the app hides the top page, and coming back shows it again', () => {
  toBackground()
  toForeground()
  expect(seen).toEqual(['hide p/home', 'show p/home'])
})

test('opening an unknown page fails with an error that has its path', async () => {
  await expect(open('/nowhere/at/all?x=1')).rejects.toThrow('"/nowhere/at/all"')
  expect(stack).toHaveLength(1)
})

test('timers and promises of a page run no more code after it closes', async () => {
  vi.useFakeTimers()
  await open('/p/a')
  const page = stack.at(-1)!
  const late = vi.fn()
  page.after(100, late)
  page.every(10, late)
  void page.live(Promise.resolve()).then(late)
  back()
  await vi.advanceTimersByTimeAsync(200)
  expect(late).not.toHaveBeenCalled()
  vi.useRealTimers()
})

test('the back key closes an open layer first, then the page, and on the home page the app', async () => {
  await open('/p/a')
  const page = stack.at(-1)!
  const layer = vi.fn(() => release())
  const release = holdBack(layer, page)
  page.hooks.back = [vi.fn(() => true)]
  pressBack()
  expect(layer).toHaveBeenCalledOnce()
  pressBack()
  expect(stack).toHaveLength(2)
  page.hooks.back = []
  pressBack()
  expect(stack).toHaveLength(1)
  pressBack()
  expect(quit).toHaveBeenCalledOnce()
})

test("the title bar's back button asks the page first, and opens the parent of a single page", async () => {
  await relaunch('/p/b')
  const page = stack.at(-1)!
  page.hooks.back = [() => true]
  pressTitle()
  expect(stack.at(-1)!.path).toBe('p/b')
  page.hooks.back = []
  pressTitle()
  expect(stack.map(({ path }) => path)).toEqual(['p/a'])
})
