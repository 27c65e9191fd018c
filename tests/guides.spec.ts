import { expect, test } from './journey'

const tab = 'pages/vtl/vtl'

test('the guide tab shows what the current city has, and leads to its lists and articles', async ({ app, backend }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: tab })
  const { top } = app
  await expect(top.getByRole('heading', { name: '户籍证件' })).toBeVisible()
  expect(await backend.asked('index.php', { action: 'sitelist' })).toMatchObject([{ fields: { citycode: 'vtl', vtl: '1', pagesize: '4' } }])
  expect(await backend.asked('service.php', { action: 'index' })).toMatchObject([{ fields: { city: '深圳', citycode: 'sz' } }])
  expect(await backend.asked('service.php', { action: 'lunbo', block: '办事攻略' })).toHaveLength(1)

  await top.getByRole('tab', { name: '公积金' }).click()
  await expect.poll(() => app.page.evaluate(() => location.hash)).toContain('pages/article/channel/list?id=6703&type=vtl&city=sz&menuIndex=2')
  await app.back()
  await top.locator('.popular .article-row').first().click()
  await expect(top.locator('h1').last()).toContainText('深圳居住证指南')
})

test('the guides of another city make it the current one; offline they wait for the network', async ({ app }) => {
  await app.start({ phone: { network: 'none' }, storage: { city: '深圳', citycode: 'sz' }, at: `${tab}?city=gz` })
  await app.top.getByText('刷新一下').click()
  await expect(app.top.getByText('网络似乎出问题啦')).toBeVisible()
  await app.page.evaluate(() => window.phone.set({ network: 'wifi' }))
  await app.top.getByText('刷新一下').click()
  await expect(app.top.getByText('广州居住证指南').first()).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['广州', 'gz'])
})

test('who begins with the guides is offered the city where they are', async ({ app }) => {
  await app.start({ phone: { location: { latitude: 23.13, longitude: 113.26, address: { province: '广东省', city: '广州市', district: '天河区', poiName: '' } } }, storage: { citycode: 'sh' }, at: tab })
  await expect(app.top.getByText('上海居住证指南').first()).toBeVisible()
  expect(await app.stored('city')).toBe('上海')
  await app.page.getByText('当前城市与您定位城市不一样，是否切换城市？').waitFor()
  await app.page.getByRole('button', { name: '确认' }).click()
  await expect(app.top.getByRole('button', { name: '广州' })).toBeVisible()
})
