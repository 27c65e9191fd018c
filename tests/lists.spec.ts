import type { App, Backend } from './journey'
import { expect, test } from './journey'

const LOCAL = 'pages/article/channel/channel?id=11&type=news&city=sz'
const rows = (app: App) => app.top.locator('button.article-row')
const tab = (app: App, name: string) => app.top.getByRole('tab', { name, exact: true })
const toEnd = (app: App) =>
  app.top
    .last()
    .locator('.page-scroller')
    .evaluate(scroller => scroller.scrollTo(0, scroller.scrollHeight))
/** The pages of a class that the app has asked for. */
const pages = async (backend: Backend, classid: number) =>
  (await backend.requests('index.php', { action: 'list', classid })).map(({ fields }) => Number(fields.page))

test('each category can be scrolled to its end, also after other categories', async ({ app, backend }) => {
  await app.start({ at: LOCAL })
  await expect(rows(app)).toHaveCount(15)
  await backend.rule({ path: 'index.php', fields: { action: 'list', classid: 1103 }, body: [] })
  for (const { name, classid, size, asked } of [
    { name: '停水停电', classid: 1104, size: 3, asked: [1] },
    { name: '民生新闻', classid: 1101, size: 22, asked: [1, 2, 3] },
    { name: '城市建设', classid: 1102, size: 15, asked: [1, 2] },
    { name: '天气提醒', classid: 1103, size: 0, asked: [1] },
  ]) {
    await test.step(`${size} articles`, async () => {
      await tab(app, name).click()
      await expect(async () => {
        await toEnd(app)
        await expect(app.top.getByText(size ? '没有更多了' : `抱歉，暂未开通${name}相关栏目。`)).toBeVisible({ timeout: 500 })
      }).toPass()
      await expect(rows(app)).toHaveCount(size)
      expect(await pages(backend, classid)).toEqual(asked)
    })
  }
})

test('a list ignores answers for other categories, and requests a failed page again', async ({ app, backend }) => {
  await app.start({ at: 'pages/article/channel/list?id=6701&type=vtl&city=sz&menuIndex=0' })
  await expect(tab(app, '#身份证#')).toBeVisible()
  const late = await app.hold('index.php', { action: 'list', classid: 6702 })
  await tab(app, '社保医保').click()
  await expect(tab(app, '#身份证#')).toHaveCount(0)
  await late.asked
  await tab(app, '公积金').click()
  await expect(rows(app).first()).toContainText('公积金')
  await late.release()
  await expect(rows(app).first()).toContainText('公积金')
  await expect(app.top.getByText('社保参保')).toHaveCount(0)

  await app.start({ at: LOCAL })
  await backend.rule({ path: 'index.php', fields: { classid: 1101, page: 1 }, drop: true, times: 1 })
  await backend.rule({ path: 'index.php', fields: { classid: 1101, page: 2 }, status: 500, times: 1 })
  await tab(app, '民生新闻').click()
  await app.top.getByText('再试一次').click()
  await expect(rows(app)).toHaveCount(15)
  await toEnd(app)
  await app.top.getByText('加载失败，点这里再试一次').click()
  await expect(rows(app)).toHaveCount(22)
  expect(await pages(backend, 1101)).toEqual([1, 1, 2, 2])
})

test('categories that failed to load show a message, and appear after a retry', async ({ app, backend }) => {
  await backend.rule({ path: 'index.php', fields: { action: 'classlist' }, status: 500 })
  await app.start({ at: LOCAL })
  await expect(rows(app)).toHaveCount(15)
  await expect(app.top.getByText('栏目没有加载出来')).toBeVisible()
  await backend.reset()
  await app.top.getByRole('button', { name: '再试一次' }).click()
  await expect(tab(app, '民生新闻')).toBeVisible()
  expect(await backend.requests('index.php', { action: 'list' })).toEqual([])
})

test('changing the channel loads the categories of the new channel', async ({ app, backend }) => {
  await app.start({ at: 'pages/article/channel/channel?id=13&type=edu&city=gz' })
  await tab(app, '初中升学').click()
  await expect(tab(app, '#越秀区#')).toBeVisible()
  await app.top.getByRole('button', { name: '教育入学' }).click()
  await app.pick('交通出行')
  await expect(app.top.getByRole('heading', { name: '交通出行' })).toBeVisible()
  await expect(tab(app, '#越秀区#')).toHaveCount(0)
  await expect.poll(() => backend.requests('index.php', { action: 'list', siteid: 12, page: 1, city: '广州' })).toHaveLength(1)
})

test('a column still requests its articles if its city is unknown', async ({ app, backend }) => {
  await app.start({ at: 'pages/article/channel/lanmu?id=1301&type=edu&city=nowhere' })
  await expect.poll(() => backend.requests('index.php', { action: 'list', classid: 1301, citycode: 'nowhere', city: '' })).toHaveLength(1)
})

test('an article of the ranking opens in its own city', async ({ app, backend }) => {
  const hot: { citycode: string }[] = await (await fetch(`${backend.origin}/@app.korvena.com/smartprogram/phb.php?citycode=gz`)).json()
  hot[5]!.citycode = 'fs'
  await backend.rule({ path: 'phb.php', body: hot })
  await app.start({ at: 'pages/article/hotnews/hotnews', storage: { city: '广州', citycode: 'gz' } })
  await expect(rows(app).locator('.badge')).toHaveText(['新', '新', '新', ...Array(7).fill('热')])
  const title = (await rows(app).nth(5).locator('.article-title').innerText()).replace(/\s*热$/, '')
  await rows(app).nth(5).click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  expect(app.page.url()).toContain('city=fs')
  expect(await app.acts('statistics')).toContainEqual(expect.objectContaining({ event: 'hotMessage', title }))
})

test('the question page opens the full list of a channel', async ({ app, backend }) => {
  await app.start({ at: 'pages/wenda/wenda', storage: { city: '广州', citycode: 'gz' } })
  await app.top.getByRole('button', { name: '查看更多' }).nth(1).click()
  await expect(app.top.getByRole('heading', { name: '社保医保' })).toBeVisible()
  await expect(rows(app).first()).toBeVisible()
  expect(await backend.requests('index.php', { action: 'list', siteid: 82 })).toMatchObject([
    { fields: { citycode: 'wenda', city: '广州', page: '1' } },
  ])
})
