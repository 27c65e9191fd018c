import { expect, test } from './journey'

const MAIN = 'pages/life/main/main'
const CONSULT = 'pages/life/messagess/messagess'
const guangzhou = {
  latitude: 23.13,
  longitude: 113.26,
  address: { province: '广东省', city: '广州市', district: '天河区', poiName: '体育中心' },
}

test('the life channel leads to pages, web sites and articles of its city', async ({ app }) => {
  await app.start({ at: `${MAIN}?city=fs`, phone: { location: guangzhou }, storage: { city: '深圳', citycode: 'sz' } })
  const follow = async (name: string | RegExp, path: string) => {
    await app.top.getByRole('button', { name }).first().click()
    await expect.poll(app.path).toBe(path)
  }
  await expect(app.top.getByRole('button', { name: '佛山', exact: true })).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['佛山', 'fs'])

  await follow('探店', 'pages/webview/webview')
  expect(app.page.url()).toMatch(/path=https%3A%2F%2Fm.fs.korvena.com%2Fshenghuo%2Ftandian%2F&title=&/)
  await app.back()
  await follow('看天气', 'pages/tools/weather/index/index')
  await app.back()
  await follow(/\d\d:\d\d/, 'pages/article/detail/detail')
  expect(app.page.url()).toMatch(/type=article&city=fs/)
  await app.back()
  await expect(app.page.getByText('是否切换城市')).toBeHidden()
})

test('if a page of recommended articles fails to load, a retry continues from that page', async ({ app, backend }) => {
  await app.start({ at: MAIN })
  const rows = app.top.locator('.article-row')
  await expect(rows).toHaveCount(15)
  await app.settled()
  await backend.rule({ path: 'index.php', fields: { page: 2 }, times: 1, drop: true })
  const scroller = app.top.locator('.page-scroller')
  await scroller.evaluate(element => element.scrollTo(0, element.scrollHeight))
  await app.top.getByText('加载失败，点这里再试一次').click()
  await expect(rows).toHaveCount(30)
  expect((await backend.requests('index.php', { pagesize: 15 })).map(({ fields }) => fields.page)).toEqual(['1', '2', '2'])
})

test('the life channel offers the city of the phone, unless the user has picked another one', async ({ app }) => {
  await app.start({ at: MAIN, phone: { location: guangzhou }, storage: { city: '深圳', citycode: 'sz', localFlag: 'false' } })
  await expect(app.page.getByText('当前城市与您定位城市不一样，是否切换城市？')).toBeVisible()
  await expect(app.top.getByText('为你推荐')).toBeVisible()
  await app.page.getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['广州', 'gz'])

  await app.top.getByRole('button', { name: '广州', exact: true }).click()
  await app.top.getByRole('button', { name: '佛山', exact: true }).first().click()
  await expect(app.top.getByText('为你推荐')).toBeVisible()
  await app.settled()
  await app.top.getByRole('button', { name: '佛山', exact: true }).click() // no question covers it
  await expect.poll(app.path).toBe('pages/city/city')
})

test('groups and experts show their QR codes, and a city without experts shows only groups', async ({ app }) => {
  await app.start({ at: MAIN, storage: { city: '深圳', citycode: 'sz' } })
  const bar = app.top.getByRole('navigation')
  await bar.getByRole('button', { name: '咨询' }).click()
  await expect.poll(app.path).toBe(CONSULT)
  await app.top.getByRole('button', { name: '深圳吃喝玩乐群' }).click()
  await expect(app.page.getByText('1 / 2')).toBeVisible()
  await app.back()
  await app.top.getByRole('tab', { name: '达人列表' }).click()
  await expect(app.top.getByText('扫码加我')).toHaveCount(4)

  await app.page.goto(`${app.origin}/#/${CONSULT}?city=zh`)
  await expect(app.top.getByRole('button', { name: '珠海吃喝玩乐群' })).toBeVisible()
  await expect(app.top.getByRole('tab')).toHaveCount(0)
})

test('agreeing to the privacy notice opens the home page, and refusing quits the app', async ({ app }) => {
  const notice = 'pages/guide/guide'
  await app.start({ at: notice })
  await app.top.getByText('《隐私政策》').click()
  await expect.poll(app.path).toBe('pages/mine/aboutWe/privacyPolicy')
  await app.back()
  await app.top.getByRole('button', { name: '我同意' }).click()
  await expect.poll(app.path).toBe('pages/index/index')
  expect(await app.stored('launchFlag')).toBe(true)

  await app.page.evaluate(notice => (localStorage.removeItem('launchFlag'), window.phone.launch(`korvena:///${notice}`)), notice)
  await app.top.getByRole('button', { name: '我不同意' }).click()
  expect(await app.acts('quit')).toHaveLength(1)
  expect(await app.stored('launchFlag')).toBe('')
})
