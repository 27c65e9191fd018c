/*
 * Checks the pages for public jobs and job fairs by comparing what the user selects with the
 * fields of the newest request in the backend's log. Since requests follow a tap with some delay,
 * these comparisons are polled. Later visits change only the hash address.
 */
import { expect, signedIn, test } from './journey'

test('tabs filter the job announcements by class, and the page for graduates has its own class', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/zhengqiPage/zhengqiPage?city=sz' })
  // Fails if nothing has been requested yet, so wait for the first card before calling it
  // directly.
  const last = async () => (await backend.requests('qywx/announcement.php')).at(-1)!.fields.classid
  const cards = app.top.locator('.job-card')
  await expect(cards.first()).toBeVisible()
  const all = String(await last())
  // The first tab asks for three classes at once, joined by dots, as in a.b.c; the tab 国企央企招聘 then
  // sends only c.
  expect(all.split('.')).toHaveLength(3)
  await app.top.getByRole('tab', { name: '国企央企招聘' }).click()
  await expect.poll(last).toBe(all.split('.')[2])
  await expect(cards.first()).toContainText('集团')

  // For an employer without a page, the notice itself opens.
  await app.top.getByRole('tab', { name: '政府部门招聘' }).click()
  await cards.getByRole('button', { name: '政务服务中心' }).click()
  await expect.poll(app.path).toBe('pages/stationDetails/index/index')

  await app.page.goto(`${backend.origin}/#/pages/life/zhengqiPage/zhengqiPage?xiaozhaoID=1711&city=sz`)
  await expect(app.top.getByRole('tab')).toHaveText(['全部'])
  await expect.poll(last).toBe('1711')

  await app.page.goto(`${backend.origin}/#/pages/life/zhengqiPage/zhengqiPage?city=gz`)
  await expect(app.top.getByText('广州政企招聘上新提醒')).toBeVisible()
})

test('the user searches job fairs by district and text, and subscribes to new ones', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: 'pages/life/zhaopinhui/zhaopinhui?city=gz' })
  const { top } = app
  await expect(top.locator('.job-card')).toHaveCount(10)
  await top.getByRole('tab', { name: '越秀区' }).click()
  // Lets the district's own request finish before the search adds its text.
  await app.settled()
  await top.getByRole('searchbox').fill('制造')
  await top.getByRole('button', { name: '搜索', exact: true }).click()
  await expect
    .poll(async () => (await backend.requests('qywx/zph.php')).at(-1)!.fields)
    .toMatchObject({ city: '广州', area: '越秀区', name: '制造' })
  await top.getByRole('searchbox').fill('')
  // An empty search text is left out of the request, not sent as an empty string.
  await expect.poll(async () => (await backend.requests('qywx/zph.php')).at(-1)!.fields.name).toBeUndefined()

  await top.getByRole('button', { name: '去订阅' }).click()
  await app.page.getByRole('button', { name: '同意' }).click()
  await expect(app.page.getByText('订阅成功')).toBeVisible()
  await expect(top.getByText('上新提醒')).toBeHidden()
  expect(await backend.requests('zhuanti_sub.php', { action: 'add' })).toHaveLength(1)

  await app.page.goto(`${backend.origin}/#/pages/life/zhaopinhui/zhaopinhui?city=bj`)
  await top.getByRole('button', { name: '关闭' }).click()
  await expect(top.getByText('上新提醒')).toBeHidden()
  expect(await app.stored('closeDataZhaopinhui')).toMatchObject({ count: 1 })
})
