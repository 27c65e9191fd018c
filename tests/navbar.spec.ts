import { expect, test } from './journey'

const tab = 'pages/mine/mine'

test('the bar shows the chat assistant in cities that have it, and marks the current page', async ({ app, backend }) => {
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

test('the bar opens the older assistant in some cities, and leaves it out in others', async ({ app }) => {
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

test('the guide tab and its bar follow a change of the city on another page', async ({ app }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: 'pages/vtl/vtl' })
  const bar = app.top.getByRole('navigation')
  await expect(bar.getByRole('button')).toHaveText(['首页', '问一问', '指南', '我的'])
  await app.pickAbove('珠海', 'zh')
  await expect(app.top.getByRole('button', { name: '珠海', exact: true })).toBeVisible()
  await expect(bar.getByRole('button')).toHaveText(['首页', '指南', '我的'])
})

test('without a city list, the bar shows three items and marks the current page', async ({ app, backend }) => {
  await backend.rule({ path: 'city.php', status: 500 })
  await app.start({ at: tab })
  await expect(app.top.getByRole('navigation').getByRole('button')).toHaveCount(3)
  await expect(app.top.getByRole('navigation').locator('.on')).toHaveText('我的')
})
