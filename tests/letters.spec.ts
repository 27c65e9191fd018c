import { expect, test } from './journey'

const PAGES = [
  'pages/index/index',
  'pages/vtl/vtl',
  'pages/mine/mine',
  'pages/article/detail/detail?id=2022000&type=news&city=sz',
  'pages/article/hotnews/hotnews',
  'pages/search/search',
  'pages/tools/allServices/allServices',
  'pages/tools/wangdian/index/index',
  'pages/tools/wangdian/detail/detail?id=1',
  'pages/tools/hdcx/hdcx',
  'pages/project/daomiaoxinxi/daomiaoxinxi',
  'pages/project/ditieguihua/components/details?citycode=sz&subwayid=sz-metro-2&subwayjindu=89%25&name=13号线',
  'pages/life/main/main',
  'pages/life/jobj/jobj',
]

/** Texts that are smaller than 11px, or have a contrast of less than 4.5 to their light background. */
function unreadable(page: Element) {
  const canvas = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!
  const light = (colour: string) => {
    canvas.clearRect(0, 0, 1, 1)
    canvas.fillStyle = colour
    canvas.fillRect(0, 0, 1, 1)
    const [red, green, blue, alpha] = [...canvas.getImageData(0, 0, 1, 1).data].map(part =>
      part / 255 <= 0.04045 ? part / 255 / 12.92 : ((part / 255 + 0.055) / 1.055) ** 2.4,
    )
    return alpha! > 0.95 ? 0.2126 * red! + 0.7152 * green! + 0.0722 * blue! : undefined
  }
  const faults: string[] = []
  const words = document.createTreeWalker(page, NodeFilter.SHOW_TEXT)
  while (words.nextNode()) {
    const element = words.currentNode.parentElement!
    const style = getComputedStyle(element)
    if (!words.currentNode.textContent!.trim() || !element.checkVisibility({ visibilityProperty: true })) continue
    if (parseFloat(style.fontSize) < 10.99) faults.push(`${style.fontSize}: ${element.textContent}`)
    let ground: Element | null = element
    while (ground && getComputedStyle(ground).backgroundImage === 'none' && light(getComputedStyle(ground).backgroundColor) === undefined)
      ground = ground.parentElement
    const [word, behind] = [light(style.color), ground && light(getComputedStyle(ground).backgroundColor)]
    if (word !== undefined && behind && behind > word && (behind + 0.05) / (word + 0.05) < 4.5)
      faults.push(`${style.color}: ${element.textContent}`)
  }
  return faults
}

test('all text is large enough and has enough contrast, also on a narrow phone', async ({ app }) => {
  await app.page.setViewportSize({ width: 320, height: 640 })
  await app.start({ storage: { city: '深圳', citycode: 'sz' } })
  for (const path of PAGES) {
    await test.step(path, async () => {
      await app.page.evaluate(path => window.phone.launch(`korvena://${path}`), path)
      await expect.poll(app.path).toBe(path.split('?')[0])
      await expect(app.top.getByRole('status', { name: '加载中' })).toHaveCount(0)
      expect(await app.top.last().evaluate(unreadable)).toEqual([])
    })
  }
})

test('with the largest letters on a narrow phone, the pictures of web pages stay in their cards', async ({ page, backend }) => {
  await page.setViewportSize({ width: Math.floor(320 / 1.4), height: 640 })
  for (const path of ['/', '/youhui/', '/xiuxian/']) {
    await page.goto(`${backend.origin}/@m.korvena.com${path}`)
    const pictures = page.locator('.card img')
    expect(await pictures.count(), path).toBeGreaterThan(3)
    const edges = (all: Element[]) =>
      all.map(one => one.closest('.card')!.getBoundingClientRect().right - one.getBoundingClientRect().right)
    expect(Math.min(...(await pictures.evaluateAll(edges))), path).toBeGreaterThan(0)
  }
})
