import { expect, test, type App } from './journey'

const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const records = 'pages/project/jiezhongjilu/jiezhongjilu'
const opened = ({ page }: App) => decodeURIComponent(page.url().split('#/')[1] ?? '')
const gz = { city: '广州', citycode: 'gz' }

test('each platform of a city links to the vaccination record and to a guide', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at: records, storage: gz })
  const own = button(app, /^广州.*查询入口$/)
  await expect(own.first()).toBeVisible()
  await expect(top.getByRole('region')).toHaveCount(5)
  await button(app, '查看更多').click()
  await expect(top.getByRole('region')).toHaveCount(10)
  await own.first().click()
  await expect(app.page.frameLocator('iframe').getByRole('heading', { name: /^广州/ })).toBeVisible()
  await app.back()

  await backend.rule({ path: 'zhuanti.php', fields: { action: 'get_id_type' }, times: 1, status: 500, body: '' })
  await button(app, /^广州.*查询指南$/)
    .first()
    .click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  await button(app, /^广州.*查询指南$/)
    .first()
    .click()
  await expect.poll(() => opened(app)).toMatch(/^pages\/article\/detail\/detail\?id=\d+&type=news&city=gz$/)
  await app.back()

  // For a city without platforms, 深圳 opens instead. The earlier page stays below it.
  await button(app, /^切换城市/).click()
  await app.pick('广东', '珠海')
  await expect(button(app, /^深圳.*查询入口$/).first()).toBeVisible()
  await button(app, '进入新冠疫苗专题').click()
  await expect.poll(() => opened(app)).toBe('pages/project/xinguanyimiao/xinguanyimiao?city=深圳&citycode=sz')
  await app.back()
  await app.back()
  await expect(own.first()).toBeVisible()
})

test('a search shows the platforms of one city, and an unknown name shows 暂无数据', async ({ app }) => {
  const { top } = app
  const search = top.getByRole('searchbox')
  await app.start({ at: records, storage: gz })
  for (let more = 0; more < 3; more++) await button(app, '查看更多').click()
  await button(app, /^兰州\s*共/).click()
  await expect(button(app, /^兰州.*查询入口$/).first()).toBeVisible()
  await button(app, '分享').click()
  await app.page.getByRole('button', { name: '复制链接' }).click()
  expect(await app.acts('clipboard')).toEqual([{ text: 'http://m.lz.korvena.com/news/jiezhongjilu/' }])

  await search.fill('火星')
  await button(app, '搜索').click()
  await expect(app.page.getByText('暂无数据')).toBeVisible()
  await app.page.getByRole('button', { name: '确定', exact: true }).click()
  await expect(search).toHaveValue('')
  await search.fill('州')
  await button(app, '广州').click()
  await expect(top.getByRole('region')).toHaveCount(1)
  await expect(top.getByRole('region', { name: '广州' })).toBeVisible()
  await expect(button(app, /^广州\s*共/)).toHaveCount(0)
  await expect(button(app, '查看更多')).toHaveCount(0)
})

test('the list of cities with platforms starts with the city where the phone is', async ({ app }) => {
  const { top } = app
  const phone = {
    location: { latitude: 31.3, longitude: 120.6, address: { province: '江苏省', city: '苏州市', district: '姑苏区', poiName: '' } },
  }
  await app.start({ at: 'pages/topicality/zhuanti/zhuanti?action=xinguanyimiaojiaqiangzhen', storage: gz, phone })
  await button(app, '各地接种记录').click()
  await expect(top.getByRole('heading', { name: 'Z' })).toBeVisible()
  await expect(button(app, '珠海')).toHaveCount(0)
  await expect(button(app, '苏州')).toHaveCount(2)
  expect(await app.stored('dwcitycode')).toBe('suzhou')
  await button(app, '苏州').first().click()
  await expect(button(app, /^苏州.*查询入口$/).first()).toBeVisible()
  expect(opened(app)).toBe(`${records}?cityname=苏州&citycode=suzhou`)
})
