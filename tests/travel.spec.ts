import { expect, test } from './journey'

const PAGE = 'pages/project/gelizhengce/gelizhengce'

test('the user chooses the cities of a trip, reads the rules, and swaps the cities', async ({ app, backend }) => {
  const { page, top } = app
  await app.start({ at: PAGE })
  const trip = top.locator('.trip')
  const choose = async (end: string, ...names: string[]) => {
    await trip.getByRole('button', { name: new RegExp(`^${end}`) }).click()
    await app.pick(...names)
  }
  await expect(top.getByRole('heading', { name: '从深圳出发的防疫政策' })).toBeVisible()
  await expect(top.getByRole('heading', { name: '低风险地区进深圳' })).toBeVisible()
  const middle = top.locator('.rule-block', { hasText: '中风险地区进深圳' })
  await middle.getByRole('button', { name: '...点击展开' }).click()
  await expect(middle.getByRole('button', { name: '...点击展开' })).toHaveCount(0)

  await trip.getByRole('button', { name: '交换出发地和目的地' }).click()
  await expect(page.getByText('请选择出发地或目的地')).toBeVisible()

  await choose('目的地', '广东', '广州', '天河区')
  await expect(top.getByRole('heading', { name: '从深圳出发到广州的防疫政策' })).toBeVisible()
  await expect(top.getByRole('heading', { name: '返乡人员' })).toBeVisible()
  await expect(top.locator('.rule-block', { hasText: '中风险地区进广州' }).getByRole('button', { name: '...点击展开' })).toBeVisible()
  await app.settled()
  // The requests of the card for travellers from abroad have no districts, and don't count here.
  const fields = async (action: string) =>
    (await backend.requests('zhuanti.php', { action }))
      .filter(({ fields }) => 'leavequ' in fields)
      .map(({ host, fields }) => [host, fields.citycode, fields.arrive, fields.leavequ, fields.arrivequ])
  expect(await fields('geli_all_new')).toEqual([
    ['B', 'sz', 'sz', '全部', '全部'],
    ['B', 'sz', 'gz', '全部', '天河区'],
  ])
  expect(await fields('geli_all_zhongdian')).toEqual([
    ['B', 'sz', 'sz', '', ''],
    ['B', 'sz', 'gz', '', '天河区'],
  ])
  expect(await fields('yujing')).toEqual([
    ['B', 'sz', '', '', ''],
    ['B', 'sz', 'gz', '', '天河区'],
  ])

  await top.getByRole('button', { name: '大字版' }).click()
  await trip.getByRole('button', { name: '交换出发地和目的地' }).click()
  await expect(top.getByRole('heading', { name: '从广州出发到深圳的防疫政策' })).toBeVisible()
  await expect(top.getByRole('button', { name: '小字版' })).toBeVisible()
  await expect(trip).toContainText('天河区')
  await app.back()
  await expect(top.getByRole('heading', { name: '从深圳出发到广州的防疫政策' })).toBeVisible()
})

test('large print also enlarges the announcement, the tools and the news', async ({ app }) => {
  const { top } = app
  await app.start({ at: `${PAGE}?citycode=sz` })
  const texts = [
    top.locator('.notice-bar'),
    top.getByRole('heading', { name: '入境人员隔离政策' }),
    top.getByText('全国隔离查询'),
    top.getByRole('tab', { name: '隔离资讯' }),
  ]
  const sizes = () => Promise.all(texts.map(text => text.evaluate(element => parseFloat(getComputedStyle(element).fontSize))))
  const before = await sizes()
  await top.getByRole('button', { name: '大字版' }).click()
  await expect(top.getByRole('button', { name: '小字版' })).toBeVisible()
  expect((await sizes()).map((size, at) => size > before[at]!)).toEqual([true, true, true, true])
})

test('for an area with special rules, the page shows these, otherwise the normal rules', async ({ app }) => {
  const { top } = app
  await app.start({ at: `${PAGE}?city=广州&citycode=gz&arrivecity=深圳&goCityCode=sz&fengxianshow=show` })
  const pick = async (name: RegExp) => {
    await top.locator('.area button').click()
    await app.pick(name)
  }
  await expect(top.getByRole('heading', { name: '从广州出发到深圳的特殊防疫政策' })).toBeVisible()
  await expect(top.getByText('选好具体的出发区域')).toBeVisible()
  await pick(/区$/)
  await expect(top.getByRole('heading', { name: '特殊地区进深圳' })).toBeVisible()
  await pick(/^以上全不是$/)
  await expect(top.getByRole('heading', { name: '低风险地区进深圳' })).toBeVisible()
  await expect(top.getByRole('heading', { name: '特殊地区进深圳' })).toHaveCount(0)
})

test('if the rules of a new trip fail to load, the page shows no rules of the previous trip', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at: `${PAGE}?city=兰州&citycode=lz&arrivecity=广州&goCityCode=gz&fengxianshow=show` })
  await expect(top.getByRole('heading', { name: '特殊地区进广州' })).toBeVisible()
  await expect(top.locator('.area')).toContainText('全市')
  await backend.rule({ host: 'B', path: 'zhuanti.php', fields: { action: 'geli_all_new' }, status: 500 })
  await top
    .locator('.trip')
    .getByRole('button', { name: /^出发地/ })
    .click()
  await app.pick('湖北')
  await expect(top.getByRole('button', { name: '再试一次' })).toBeVisible()
  await expect(top.getByText('特殊地区进广州')).toHaveCount(0)
  await expect(top.locator('.warnings')).toHaveCount(0)
  await backend.reset()
  await top.getByRole('button', { name: '再试一次' }).click()
  await expect(top.getByRole('heading', { name: '出武汉' })).toBeVisible()
})

test('the epidemic hub shows the trip from its address, and the user can swap the cities', async ({ app, backend }) => {
  const { top } = app
  const hub = 'pages/project/xinxingfeiyan/xinxingfeiyan?move=1'
  await app.start({ at: `${hub}&citycode=sz&goCityCode=gz&fromQu=全部&arriveQu=天河区`, storage: { first_flag: '1' } })
  await expect(top.getByRole('heading', { name: '从深圳出发到广州的防疫政策' })).toBeVisible()
  await expect(top.getByRole('heading', { name: '低风险地区进广州' })).toBeVisible()
  await top.getByRole('button', { name: '交换出发地和目的地' }).click()
  await expect(top.getByRole('heading', { name: '出广州' })).toBeVisible()
  expect(
    (await backend.requests('zhuanti.php', { action: 'geli_all_new' }))
      .filter(({ fields }) => 'leavequ' in fields)
      .map(({ fields }) => [fields.citycode, fields.leavequ, fields.arrive, fields.arrivequ]),
  ).toEqual([
    ['sz', '全部', 'gz', '天河区'],
    ['gz', '天河区', 'sz', '全部'],
  ])
  await expect(top.getByRole('region', { name: '资讯' }).getByRole('button').first()).toBeVisible()
  expect((await backend.requests('zhuanti.php', { action: 'feiyanzixun' })).map(({ fields }) => fields.citycode)).toEqual(['sz'])

  await top
    .locator('.trip')
    .getByRole('button', { name: /^出发地/ })
    .click()
  await app.turn('湖北')
  await expect(app.picker.locator('.van-picker-column__item--selected')).toHaveText(['湖北', '武汉', '全部'])
  await app.pick()
  await expect(top.getByRole('heading', { name: '出武汉' })).toBeVisible()
  expect(await app.stored('multiIndex')).toEqual([expect.any(Number), 0, 0])
})

test('if the user leaves the travel rules early, the app does not send their delayed requests', async ({ app, backend }) => {
  const { page, top } = app
  await page.clock.install()
  await app.start({ at: 'pages/project/xinxingfeiyan/xinxingfeiyan', storage: { first_flag: '1' } })
  await app.settled()
  await page.clock.pauseAt(Date.now() + 60_000)
  await top.getByRole('tab', { name: '出行政策' }).click()
  await expect(top.getByRole('heading', { name: '出深圳' })).toBeVisible()
  await top.getByRole('tab', { name: '疫情动态' }).click()
  await page.clock.runFor(3000)
  await app.settled()
  for (const action of ['geli_notice', 'geli_all_zhongdian', 'jinchuzhengce'])
    expect(await backend.requests('zhuanti.php', { action })).toEqual([])
})

test('a policy links to its article only if the city of the article is known', async ({ app, backend }) => {
  const article = (citycode: string) => ({ id: 2018001, type: 'news', citycode })
  const rule = { title: '低风险', content: '查验健康码' }
  const data = {
    leavecity: [{ leavecity: '深圳', gov: [rule], dengji: '提前报备', dj_arr: article('') }],
    arrivecity: [{}],
    chu_leave: { daoyu: '可以离开', arr: article('') },
    chu_arrive: { arr: article('sz') },
  }
  await backend.rule({ host: 'B', path: 'zhuanti.php', fields: { action: 'geli_all_new' }, body: { state: 1, data } })
  await app.start({ at: PAGE })
  const block = (text: string) => app.top.locator('.rule-block', { hasText: text })
  await expect(block('查验健康码').getByRole('button', { name: '查看详情' })).toBeVisible()
  for (const text of ['可以离开', '提前报备']) await expect(block(text).getByRole('button', { name: '查看详情' })).toHaveCount(0)
})
