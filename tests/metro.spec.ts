/*
 * Walks through the metro and transport pages in a browser and compares them with known answers
 * for a few cities. A test first sets the stored city and the opening page with `app.start`, then
 * works through visible labels, and at the end reads the page, the storage or the recorded acts.
 * The tests share only constants, so they can run in any order.
 */
import { expect, test, type App } from './journey'

const TRAINS = 'pages/project/ditieshoumoban/ditieshoumoban'
/**
 * A string has to match the whole name, so '3号线' doesn't also find '3号线(北延段)'. A pattern may match
 * a part of it.
 */
const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const sz = { city: '深圳', citycode: 'sz' }

test('the last train can be found by station name or by line', async ({ app }) => {
  await app.start({ storage: { ...sz, history: ['布吉'] }, at: TRAINS })
  await button(app, /^站点查询/).click()
  await expect(button(app, '布吉').first()).toBeVisible()
  await app.top.getByPlaceholder('搜索站点名称').fill('没有这站')
  await expect(app.top.getByText('没有找到没有这站')).toBeVisible()
  await app.top.getByPlaceholder('搜索站点名称').fill('老街')
  await button(app, '老街').click()
  await expect(app.top.locator('section')).toHaveCount(2)
  await expect(app.top.locator('dl').first()).toHaveText(/开往 罗湖.*首7:15.*末0:05/)
  // The newest search stands first. A search without a result is kept too, and '布吉' from the start
  // moves to the end.
  expect(await app.stored('history')).toEqual(['老街', '没有这站', '布吉'])
  await app.back()
  await app.back()

  await button(app, '3号线').click()
  await expect(app.top.getByText('福保 - 双龙')).toBeVisible()
  await button(app, '换个方向').click()
  await expect(app.top.getByText('双龙 - 福保')).toBeVisible()
  await expect(app.top.locator('li').first()).toContainText('双龙')
  await button(app, /^大运/).click()
  await expect(app.page.getByRole('heading', { name: '16号线' })).toBeVisible()
})

test('picking a city shows its metro lines, and keeps the current city', async ({ app, backend }) => {
  // The rule holds for one request, so the first load fails and the tap on 再试一次 gets a normal
  // answer.
  await backend.rule({ path: '/ditie/', times: 1, status: 500 })
  await app.start({ storage: sz, at: `${TRAINS}?citycode=gz` })
  await button(app, '再试一次').click()
  await expect(button(app, '3号线(北延段)')).toBeVisible()
  await button(app, '广州').click()
  await app.pick('广东', '佛山')
  await expect(button(app, '广佛线')).toBeVisible()
  // The choice of 佛山 goes into `link` only. `citycode` keeps the user's own city, although the
  // page was opened with 'gz'.
  expect(await app.stored('link')).toBe('fs.')
  expect(await app.stored('citycode')).toBe('sz')

  await button(app, '分享').click()
  const poster = app.page.locator('.share-poster')
  await poster.click()
  await expect(app.page.locator('.share-drawer')).toBeVisible()
  await app.page.mouse.click(10, 60)
  await expect(poster).toBeHidden()
})

test('the transport page shows 北京 if the city has no such page', async ({ app }) => {
  await app.start({ storage: sz, at: 'pages/project/ditiegongjiao/ditiegongjiao' })
  await button(app, /^地铁咨询热线/).click()
  await expect.poll(() => app.acts('call')).toEqual([{ number: '0755-88960600' }])
  await button(app, '挂失').click()
  await expect(app.top.getByText('深圳公交卡丢了能挂失吗？').first()).toBeVisible()
  await app.back()
  await button(app, '分享').click()
  await app.page.getByRole('button', { name: 'QQ' }).click()
  await expect.poll(async () => (await app.acts('share'))[0]?.href).toBe('http://m.korvena.com/news/ditiegongjiao/')

  await app.page.goto(`${app.origin}/#/pages/project/ditiegongjiao/ditiegongjiao?city=中山&citycode=zs`)
  // The area code 010 belongs to 北京, so this number shows whose data the page uses for 中山.
  await expect(app.top.getByText('010-96165')).toBeVisible()
})
