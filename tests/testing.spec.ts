import { expect, test, type App } from './journey'

const at = 'pages/project/hesuanjiance/hesuanjiance'
const hub = 'pages/project/xinxingfeiyan/xinxingfeiyan'
const FINDER = 'pages/project/hesuanjiance/jiancedidian/jiancedidian'
const stored = { city: '深圳', citycode: 'sz', first_flag: '1' }

/** Returns the query with which the finder was opened, and goes back. */
async function foundWith(app: App) {
  await expect.poll(app.path).toBe(FINDER)
  const query = Object.fromEntries(new URLSearchParams(app.page.url().split('?')[1]))
  await app.back()
  await expect.poll(app.path).not.toBe(FINDER)
  return query
}
const webPage = async (app: App) => {
  await expect.poll(app.path).toBe('pages/webview/webview')
  return new URLSearchParams(app.page.url().split('?')[1]).get('path')
}
const group = (app: App, name: string) => app.top.locator('.way-row', { hasText: name })

for (const [name, address] of [
  ['the page about tests', `${at}?citycode=gz`],
  ['the tests tab of the epidemic hub', `${hub}?city=广州&citycode=gz&move=3`],
] as const) {
  test(`${name} opens the test sites of the shown city, by text or tag`, async ({ app }) => {
    const { top } = app
    const here = { city: '广州', citycode: 'gz' }
    await app.start({ at: address, storage: stored })
    await app.settled()
    const search = top.getByRole('searchbox', { name: '机构名称' })
    await search.press('Enter')
    await expect(app.page.getByText('内容不能为空')).toBeVisible()
    expect(await app.path()).not.toBe(FINDER)
    await top.getByRole('button', { name: '搜索' }).click()
    expect(await foundWith(app)).toEqual(here)
    await search.fill(' 天河 ')
    await search.press('Enter')
    expect(await foundWith(app)).toEqual({ ...here, keywords: '天河' })
    await top.getByRole('button', { name: '搜索' }).click()
    expect(await foundWith(app)).toEqual({ ...here, keywords: '天河' })

    for (const [kind, tag] of [['24小时可做', '1'], ['6小时出', '2'], ...(address.startsWith(at) ? [['临时', '3']] : [])] as const) {
      await group(app, kind!).getByRole('button', { name: '网点查询' }).click()
      expect(await foundWith(app)).toEqual({ ...here, tag })
    }
    const nearest = top.locator('.nearest')
    const hospital = await nearest.locator('b').textContent()
    await nearest.getByRole('button', { name: '机构信息' }).click()
    expect(await foundWith(app)).toEqual({ ...here, keywords: hospital })
  })
}

test('the page shows the nearest test site only if it knows the position of the phone', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at, storage: stored })
  const nearest = top.locator('.nearest b')
  const first = (await nearest.textContent())!
  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '佛山')
  await expect(top.getByText('佛山在哪里做核酸检测')).toBeVisible()
  await expect(nearest).not.toHaveText(first)
  const asked = await backend.requests('zhuanti.php', { action: 'jcdidian' })
  expect(asked.map(({ fields }) => [fields.citycode, Number(fields.lng) > 0])).toEqual([
    ['sz', true],
    ['fs', true],
  ])
  expect(await app.stored('city')).toBe('深圳')

  await backend.reset()
  await app.page.evaluate(() => window.phone.set({ location: null }))
  await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
  await expect(app.page.getByText('获取地址失败，将导致部分功能不可用')).toBeVisible()
  await expect(top.last().getByText('深圳在哪里做核酸检测')).toBeVisible()
  await expect(top.last().locator('.nearest')).toHaveCount(0)
  expect(await backend.requests('zhuanti.php', { action: 'jcdidian' })).toEqual([])
})

test('sections and buttons without data are not shown', async ({ app, backend }) => {
  const { top } = app
  const note = { block: '去哪里做', daoyu: '社区就有', id: 0, type: '', url: '' }
  const record = {
    yaoqiu: '',
    queen: null,
    map: [],
    yuyue: [
      { order_way: '现场排队', order_url: '', id: 0, type: '' },
      { order_way: '小程序', order_url: 'https://www.korvena.com/yuyue/', id: 0, type: '' },
    ],
    result: [{ title: '查结果', result_url: 'https://www.korvena.com/jieguo/', url: '', id: 0, type: '' }],
    didian: note,
    wenda: [],
  }
  const about = (path: string, data: unknown) => backend.rule({ path: 'zhuanti.php', fields: { action: path }, body: { state: 1, data } })
  await about('hesuanshuju', record)
  await about('hesuan', {
    hesuan: '',
    hesuan_six: { result: '', url_arr: { id: 2018001, type: 'news', citycode: 'sz' } },
    linshi: { addr_arr: {} },
  })
  await app.start({ at, storage: stored })
  await expect(group(app, '现场排队')).toBeVisible()
  await expect(group(app, '现场排队').getByRole('button')).toHaveCount(0)
  await expect(group(app, '小程序').getByRole('button')).toHaveText(['入口'])
  await expect(group(app, '临时核酸').getByRole('button')).toHaveText(['网点查询'])
  await expect(group(app, '6小时出').getByRole('button')).toHaveText(['相关文章'])
  await expect(group(app, '24小时')).toHaveCount(0)
  await expect(top.getByText('社区就有')).toBeVisible()
  for (const name of ['核酸检测查验要求', '核酸检测地图查询', '核酸检测实时排队查询', '核酸检测结果查询', '核酸检测小知识', '详情'])
    await expect(top.getByText(name, { exact: true })).toHaveCount(0)
})

test('the notes about test results close only by their button, and the data comes from host B', async ({ app, backend }) => {
  const { top, page } = app
  await app.start({ at: `${hub}?city=深圳&citycode=sz&move=3`, storage: stored })
  await top.getByRole('button', { name: '查结果之前先看' }).click()
  const notes = page.locator('.van-popup', { hasText: '查结果之前先看' })
  await expect(notes.getByText('超过24小时还没有结果')).toBeVisible()
  await page
    .locator('.van-overlay')
    .filter({ visible: true })
    .click({ position: { x: 195, y: 60 } })
  await expect(notes).toBeVisible()
  await notes.getByRole('button').click()
  await expect(notes).toBeHidden()
  const [asked] = await backend.requests('zhuanti.php', { action: 'hesuanshuju' })
  expect([asked!.host, asked!.fields]).toEqual(['B', { action: 'hesuanshuju', citycode: 'sz' }])

  await top.locator('.guide-slides').getByRole('button', { name: '黄码人员核酸检测' }).dispatchEvent('click') // the slides move all the time
  expect(await webPage(app)).toBe('http://m.korvena.com/news/zhuantijiankangmahuangma/')
})

test('one tap on 再试一次 loads all failed sections again', async ({ app, backend }) => {
  const { top } = app
  for (const fields of [{ action: 'hesuanshuju' }, { action: 'hesuan', type: 'city' }])
    await backend.rule({ path: 'zhuanti.php', fields, times: 1, status: 500 })
  await app.start({ at, storage: stored })
  const booking = top.locator('.testing-card', { hasText: '核酸检测预约' })
  const again = booking.getByRole('button', { name: '再试一次' })
  await expect(again).toBeVisible()
  await app.settled()
  await again.click()
  await expect(booking.getByText('拨打12345')).toBeVisible()
  await expect(top.getByText('详细政策')).toBeVisible()
  await expect(group(app, '24小时可做')).toBeVisible()
})

for (const [name, address, tab] of [
  ['about tests', `${at}?citycode=gz`, '核酸资讯'],
  ['for travellers', 'pages/project/gelizhengce/gelizhengce?citycode=gz', '疫情资讯'],
] as const)
  test(`the news ${name} opens articles of the shown city`, async ({ app }) => {
    await app.start({ at: address, storage: stored })
    const news = app.top.getByRole('region', { name: '资讯' })
    await news.getByRole('tab', { name: tab }).click()
    await news.getByRole('button').first().click()
    await expect.poll(app.path).toBe('pages/article/detail/detail')
    expect(new URLSearchParams(app.page.url().split('?')[1]).get('city')).toBe('gz')
  })
