import { expect, signedIn, test, type App } from './journey'

const at = 'pages/project/xinguanyimiao/xinguanyimiao'
const storage = { ...signedIn, city: '深圳', citycode: 'sz' }
const asked = (citycode: string) => ({ path: 'zhuanti.php', fields: { action: 'xinguanyimiao', citycode } })

async function pick(app: App, province: string, city: string) {
  await app.top.locator('.xg-picker').click()
  await app.pick(province, city)
}

test('a picked city becomes the current city if it has content, otherwise 深圳 does', async ({ app, backend }) => {
  const city = app.top.locator('.xg-picker')
  const current = async () => [await app.stored('province'), await app.stored('city'), await app.stored('citycode')]
  await app.start({ at: `${at}?city=&citycode=gz`, storage })
  await expect(city).toHaveText('省：广东市：广州')

  await backend.rule({ ...asked('wh'), status: 500, times: 1 })
  await pick(app, '湖北', '武汉')
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  await expect(city).toHaveText('省：广东市：广州')
  expect(await current()).toEqual(['', '深圳', 'sz'])

  await pick(app, '上海', '上海')
  await expect(city).toHaveText('市：上海')
  expect(await current()).toEqual(['上海', '上海', 'sh'])
  expect(await app.stored('localFirstFlag')).toBe(0) // from now on, the app asks before it changes to the city where the phone is

  await pick(app, '山西', '太原')
  await expect(city).toHaveText('省：广东市：深圳')
  expect(await current()).toEqual(['广东', '深圳', 'sz'])

  // The answer about an earlier pick comes after a later pick, and doesn't count. The second time, the later pick is the city that is
  // already shown.
  const { path, fields } = asked('wh')
  for (const _ of ['another', 'the same']) {
    const late = await app.hold(path, fields)
    await pick(app, '湖北', '武汉')
    await late.asked
    await pick(app, '浙江', '杭州')
    await expect(city).toHaveText('省：浙江市：杭州')
    await late.release()
    expect(await current()).toEqual(['浙江', '杭州', 'hz'])
  }
})

test('the links of the vaccine topic open for the shown city, not for the current city of the app', async ({ app, backend }) => {
  const { page, top } = app
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const on = async (name: string, path: string, query: string) => {
    await button(name).click()
    await expect.poll(app.path).toBe(path)
    expect(decodeURIComponent(page.url())).toContain(query)
    await app.back()
    await expect.poll(app.path).toBe(at)
  }
  await app.start({ at: `${at}?city=广州`, storage })
  await app.settled()
  await on('接种指引', 'pages/project/xinguanyimiao/jiezhongzhiyin/jiezhongzhiyin', 'city=广州&citycode=gz')
  await on('接种禁忌', 'pages/project/xinguanyimiao/jiezhongzhiyin/jiezhongzhiyin', 'city=广州&citycode=gz')
  await on('接种点查询', 'pages/project/xinguanyimiao/jiezhongdian/jiezhongdian', 'city=广州&citycode=gz')
  await on('金色健康码', 'pages/webview/webview', 'm.gz.korvena.com/news/zhuantijinsejkm/')
  await on('查看广州防疫政策', 'pages/webview/webview', 'm.gz.korvena.com/news/gelizhengce/all.php')
  await on('加强针查询', 'pages/webview/ztwebview', 'm.gz.korvena.com/news/zhuantixinguanyimiaojiaqiangzhen/')

  await app.settled()
  const sites = { path: 'zhuanti.php', fields: { action: 'xinguanjiezhong' }, times: 1 }
  await backend.rule({ ...sites, status: 500 })
  await button('接种点查询').click()
  await expect(page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  await backend.rule({ ...sites, body: { state: 1, data: {} } })
  await on('接种点查询', 'pages/webview/webview', 'm.gz.korvena.com/news/xinguanyimiao/resource/pages/jiezhongdian.php?')

  await button('分享').click()
  await page.getByRole('button', { name: '微信好友' }).click()
  await page.getByRole('button', { name: '复制链接' }).click()
  await expect(page.locator('.share-drawer')).toBeHidden()
  expect(await app.acts('share')).toMatchObject([
    { href: 'http://m.gz.korvena.com/news/xinguanyimiao/', title: expect.stringMatching(/^广州新冠疫苗接种点查询/) },
  ])
})

test('the topic shows only sections with data, and a section that failed can be loaded again', async ({ app, backend }) => {
  const { page, top } = app
  const article = { id: 2000001, type: 'news', citycode: 'sz' }
  const kind = (name: string, more = {}) => ({ flag: 1, type: name, desc: `${name}说明`, ...more })
  const shots = {
    dao_notice_two: 1,
    dao_notice_two_arr: article,
    que_notice_one: '1',
    que_notice_one_arr: { arr: article },
    que_notice_three: 1,
    que_notice_three_arr: '',
  }
  const record = {
    info: [{ title: '到苗啦', ...article }],
    jz_city: { rate: 72.9, jiezhong: '3800万剂', total: '5268万', remarks: '每人三针', shijian: '昨天' },
    jiezhong: { 一针剂: kind('一针剂'), 两针剂: kind('两针剂', shots), 三针剂: kind('三针剂', { flag: 0 }) },
    dengji: ['低风险', 'green'],
    chucheng: { daoyu: '<p>可以离开</p>' },
    fancheng: { daoyu: '第一行<BR>第二行', url: 'https://www.korvena.com/', dengji: '' },
    tiaojian: [{ title: '打满三针', url: '' }],
  }
  await backend.rule({ ...asked('sz'), body: { state: 1, data: record } })
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'xinguanzixun' }, times: 1, status: 500 })
  await app.start({ at, storage })

  const doses = top.locator('.dose-card')
  await expect(doses.getByRole('tab')).toHaveText(['一针剂', '两针剂'])
  await expect(doses.locator('.notice')).toHaveText(['缺苗通知第一针'])
  await doses.getByRole('button', { name: '第一针' }).click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  await app.back()

  await expect(top.getByRole('progressbar')).toHaveCount(1)
  await expect(top.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '72')
  await top.getByRole('button', { name: '全市接种剂次说明' }).click()
  await expect(page.getByText('每人三针')).toBeVisible()
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(page.getByText('每人三针')).toBeHidden()

  const policy = top.locator('.policy')
  await expect(policy.getByText('可以离开')).toBeVisible()
  await expect(policy.getByRole('button')).toHaveCount(0)
  await policy.getByRole('tab', { name: '进入深圳' }).click()
  await expect(policy.locator('.rich-text')).toHaveText(['隔离/核酸规定：第一行第二行'])
  await expect(policy.locator('.rich-text br')).toHaveCount(1)
  await expect(policy.getByRole('button', { name: '查看原文' })).toHaveCount(1)
  await policy.getByRole('tab', { name: '深圳隔离政策' }).click()
  await expect(policy.locator('.entry')).toHaveText(['不隔离条件打满三针'])

  await top.getByRole('button', { name: '再试一次' }).click()
  await top.locator('.ranked-titles').getByRole('button').first().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  await app.back()

  await backend.rule({
    ...asked('wh'),
    body: { state: 1, data: { ...record, shijian: [{ title: '7天' }], jiezhong: { 一针剂: kind('一针剂') } } },
  })
  await pick(app, '湖北', '武汉')
  await expect(policy.getByRole('tab')).toHaveText(['离开武汉', '进入武汉', '武汉隔离政策'])
  await expect(policy.locator('.entry')).toHaveText(['隔离时间7天', '不隔离条件打满三针'])
  await expect(doses).toBeHidden()
})

test('the epidemic hub shows vaccine arrivals, and links to the pages for booking and records', async ({ app }) => {
  const { page, top } = app
  const hub = 'pages/project/xinxingfeiyan/xinxingfeiyan'
  await app.start({ at: `${hub}?citycode=gz&move=2`, storage: { ...storage, first_flag: '1' } })
  await expect(top.getByText('广州>灭活疫苗')).toBeVisible()
  await expect(top.getByText('34.6亿')).toBeVisible()
  for (const [name, path] of [
    ['查看更多', 'pages/project/daomiaoxinxi/daomiaoxinxi'],
    ['查看全部预约通道', at],
    ['查询接种记录', 'pages/project/jiezhongjilu/jiezhongjilu'],
  ] as const) {
    await top.getByRole('button', { name, exact: true }).first().click()
    await expect.poll(app.path).toBe(path)
    expect(decodeURIComponent(page.url())).toContain('city=广州&citycode=gz')
    await app.back()
    await expect.poll(app.path).toBe(hub)
  }
})
