import { expect, signedIn, test } from './journey'

/** Pages, each with a text that it shows if the services answer. */
const PAGES = {
  'pages/vtl/vtl': '大家都在看',
  'pages/city/city': '佛山',
  'pages/article/channel/channel?id=11&type=news&city=sz': '民生新闻',
  'pages/search/search': '热门专题',
  'pages/search/moredata?keywords=社保&name=服务': '一键进入',
  'pages/tools/allServices/allServices': '身份证',
  'pages/tools/commonQuery/commonQuery': '社保查询',
  'pages/tools/weather/index/index': '天气指数',
  'pages/tools/wangdian/detail/detail?id=1': '市民中心',
  'pages/tools/hdcx/hdcx': '花市',
  'pages/project/gaotieguihua/gaotieguihua': '深江高铁',
  'pages/project/ditiegongjiao/ditiegongjiao': '地铁咨询热线',
  'pages/project/daomiaotongzhi/daomiaotongzhi': '福田区',
  'pages/project/jiezhongjilu/jiezhongjilu': '查询入口',
  'pages/project/jiezhongjilu/city-select/city-select': '无锡',
  'pages/project/jiujiayimiao/jiujiayimiao': '社区卫生服务中心',
  'pages/project/yuerbutie/yuerbutie': '信息准备：',
  'pages/mine/myCollect/scIndex': '待办',
  'pages/mine/myCollect/myCollect': '待办',
  'pages/mine/myCollect/createFile': '生活',
  'pages/mine/subscribe': '招聘会订阅',
  'pages/desiredPosition/index/index': '前端开发',
  'pages/life/privacy/companyBan/companyBan': '宏信人力资源',
  'pages/life/jobj/jobj?noHomeTipsPop=1': '校园招聘',
  'pages/life/resumeModel/resumeModel': '应届生',
  'pages/stationClass/index/index?jobText=PHP': '已选（1/3）',
}

test('if all services fail, each page shows a retry button that loads the page again', async ({ app, backend }) => {
  test.slow()
  await app.start({ storage: { ...signedIn, city: '深圳', citycode: 'sz' } })
  for (const [address, content] of Object.entries(PAGES)) {
    await test.step(address, async () => {
      await backend.rule({ path: '*', status: 500, body: 'Internal Server Error' })
      await app.page.goto(`${app.origin}/#/${address}`)
      await expect.poll(app.path).toBe(address.split('?')[0])
      const again = app.top.getByRole('button', { name: '再试一次' })
      await expect(again).not.toHaveCount(0)
      await app.settled() // blocks may fail one after another before the page offers one try for all of them
      await expect(again).toHaveCount(1)
      await backend.reset()
      await again.click()
      await expect(app.top.getByText(content).first()).toBeVisible()
    })
  }
})

const sites = 'pages/project/hesuanjiance/hesuanjiance'
const here = { city: '深圳', citycode: 'sz' }

test('if the name of its city is unknown, a page shows a retry button, and not the current city', async ({ app, backend }) => {
  await backend.rule({ path: 'city.php', fields: { action: 'list' }, status: 500 })
  await app.start({ storage: here, at: `${sites}?city=gz` })
  const again = app.top.getByRole('button', { name: '再试一次' }).first()
  await expect(again).toBeVisible()
  await expect(app.top.getByText('深圳')).toHaveCount(0)
  await backend.reset()
  await again.click()
  await expect(app.top.getByRole('button', { name: /切换城市.*广州/ })).toBeVisible()
})

test('if a failed request belongs to no visible block, the bottom of the page offers a retry', async ({ app, backend }) => {
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'hesuan', type: 'city' }, times: 1, status: 500 })
  await app.start({ storage: here, at: sites })
  const note = app.top.getByText('有些内容没有加载出来')
  await note.getByRole('button', { name: '再试一次' }).click()
  await expect(app.top.getByRole('button', { name: /切换城市.*广东.*深圳/ })).toBeVisible()
  await expect(note).toBeHidden()
})

for (const [failure, restarts] of [
  ['there is no network', 0],
  ['the network is bad', 1],
] as const)
  test(`if the code of a page fails to load because ${failure}, a visible retry button opens the page at its top`, async ({
    app,
    page,
  }) => {
    await app.start({ storage: here })
    const tile = app.top.getByRole('button', { name: '找工作' }).first()
    await expect(tile).toBeVisible()
    let starts = 0
    page.on('load', () => starts++)
    if (restarts) await app.lose(/assets/)
    else await page.context().setOffline(true)
    await tile.click()
    const again = app.top.getByRole('button', { name: '再试一次' })
    await expect(again).toBeInViewport({ ratio: 1 })
    await page.context().setOffline(false)
    await again.click()
    await expect(app.top.getByRole('region', { name: '服务' }).getByRole('button', { name: '招聘会' })).toBeInViewport()
    expect(starts).toBe(restarts)
  })

test('pictures that failed to load appear when the network is back', async ({ app, page }) => {
  await page.route(/img\.korvena\.com/, route => route.abort())
  await app.start({ storage: here, at: 'pages/topicality2/tour/index/index' })
  const lost = app.top.locator('.pic-none')
  await expect(lost).not.toHaveCount(0)
  await page.unroute(/img\.korvena\.com/)
  await page.context().setOffline(true)
  await page.context().setOffline(false)
  await expect(lost).toHaveCount(0)
})
