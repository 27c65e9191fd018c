import { expect, test } from './journey'

const tab = 'pages/mine/mine'

test('the bar has four items where the city has the chat assistant, and marks the page that it stands on', async ({ app, backend }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: tab })
  const bar = app.top.getByRole('navigation')
  await expect(bar.getByRole('button')).toHaveText(['首页', '问一问', '指南', '我的'])
  await expect(bar.locator('.on')).toHaveText('我的')

  await app.back()
  await expect(bar.locator('.on')).toHaveText('首页')
  await app.settled()
  await backend.rule({ path: 'city.php', delay: 20_000 }) // the bar must look the same on the next page
  await bar.getByText('指南').click()
  await expect.poll(app.path).toBe('pages/vtl/vtl')
  await expect(bar.locator('.on')).toHaveText('指南')
  await bar.getByText('问一问').click()
  await expect.poll(app.path).toBe('pages/new-robot/new-robot')
})

test('other cities ask the older assistant, or none', async ({ app }) => {
  await app.start({ storage: { city: '佛山', citycode: 'fs' }, at: tab })
  await app.top.getByRole('navigation').getByText('问一问').click()
  await expect.poll(app.path).toBe('pages/robot/robot')
  await app.back()
  await app.page.evaluate(() => ['"珠海"', '"zh"'].forEach((value, i) => localStorage.setItem(['city', 'citycode'][i]!, value)))
  await app.top.getByRole('navigation').getByText('指南').click()
  await expect.poll(app.path).toBe('pages/vtl/vtl')
  await expect(app.top.getByRole('navigation').locator('.on')).toHaveText('指南')
  await expect(app.top.getByRole('navigation').getByRole('button')).toHaveText(['首页', '指南', '我的'])
})

test('the guides go along to a city that a page above has picked, and so does their bar', async ({ app }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: 'pages/vtl/vtl' })
  const bar = app.top.getByRole('navigation')
  await expect(bar.getByRole('button')).toHaveText(['首页', '问一问', '指南', '我的'])
  await app.pickAbove('珠海', 'zh')
  await expect(app.top.getByRole('button', { name: '珠海', exact: true })).toBeVisible()
  await expect(bar.getByRole('button')).toHaveText(['首页', '指南', '我的'])
})

test('without a city list the bar keeps three items, and marks its page all the same', async ({ app, backend }) => {
  await backend.rule({ path: 'city.php', status: 500 })
  await app.start({ at: tab })
  await expect(app.top.getByRole('navigation').getByRole('button')).toHaveCount(3)
  await expect(app.top.getByRole('navigation').locator('.on')).toHaveText('我的')
})
