import { expect, test, type App } from './journey'

const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const wizard = 'pages/project/daomiaoxinxi/daomiaoxinxi'
const board = 'pages/project/daomiaotongzhi/daomiaotongzhi'

test('the user chooses a city, a district and a vaccine; 一键查询 repeats the last choice', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at: `${wizard}?city=深圳&citycode=sz`, storage: { city: '广州', citycode: 'gz' } })
  await button(app, '地区选择').click()
  await app.pick() // it opens at the city of the address
  await button(app, '福田区').click()
  await expect(button(app, '吸入式疫苗加强针')).toBeDisabled()
  await button(app, '重组蛋白疫苗加强针').click()
  await expect(top.getByText('广东>深圳>福田区>重组蛋白疫苗加强针')).toBeVisible()
  await expect(top.getByText('该地区支持18至59岁人群接种')).toBeVisible()
  await expect(top.getByRole('heading', { name: '注意事项' })).toBeVisible()
  await button(app, '全部').click()
  await app.page.getByRole('option', { name: '60岁及以上' }).click()
  await expect(top.getByText('该地区支持60岁及以上人群接种')).toBeVisible()
  await expect(top.getByText('该地区支持18至59岁人群接种')).toHaveCount(0)

  await button(app, '重新选择').click()
  await expect(top.getByText('您上次选择是:')).toBeVisible()
  await button(app, '一键查询').click()
  await expect(top.getByText('该地区支持60岁及以上人群接种')).toBeVisible()
  expect(
    (await backend.requests('zhuanti.php', { action: 'daomiaoxinxi' })).map(({ fields: { citycode, qu, keywords, age } }) => [
      citycode,
      qu,
      keywords,
      age,
    ]),
  ).toEqual([
    ['sz', '福田区', '重组蛋白疫苗加强针', undefined],
    ['sz', '福田区', '重组蛋白疫苗加强针', '60岁及以上'],
  ])

  await button(app, '到苗通知').click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')

  // The back key goes back step by step, and closes the page at the first one.
  for (const step of ['针剂', '区县', '地区']) {
    await app.back()
    if (step === '针剂') await app.back()
    await expect(top.locator('[aria-current=step]')).toContainText(step)
  }
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('a failed step can be loaded again, and a city without districts shows a message', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at: wizard })
  await button(app, '地区选择').click()
  await app.pick('陕西', '西安')
  await expect(top.locator('.districts')).toHaveCSS('overflow-y', 'scroll') // eight of them

  await backend.rule({ path: 'zhuanti.php', fields: { action: 'daomiao_type' }, times: 1, status: 500, body: '' })
  await button(app, '雁塔区').click()
  await button(app, '再试一次').click()
  await expect(button(app, '灭活疫苗加强针')).toBeVisible()

  await button(app, '重新选择').click()
  await expect(button(app, '一键查询')).toBeHidden()
  await button(app, '地区选择').click()
  await app.pick('广东', '东莞')
  await expect(top.getByText('该城市暂时还没有数据，请重新选择')).toBeVisible()
  await expect(button(app, '雁塔区')).toHaveCount(0)

  await button(app, '来苗订阅通知').click()
  expect((await app.acts('miniProgram')).map(({ path }) => path)).toEqual(['pages/topicality/zhuanti/zhuanti?action=xinguanfeiyanyimiao'])
  await button(app, '分享').click()
  await app.page.getByRole('button', { name: '复制链接' }).click()
  expect(await app.acts('clipboard')).toEqual([{ text: 'http://m.dg.korvena.com/news/daomiaoxinxi/' }])
  await button(app, '进入新冠疫苗专题').click()
  await expect.poll(() => app.page.url()).toMatch(/xinguanyimiao\?city=.+&citycode=dg$/)
})

test('the board shows the vaccines of each district, with all boosters in one tab', async ({ app, backend }) => {
  const { top } = app
  await app.start({ at: 'pages/topicality/zhuanti/zhuanti?action=xinguanyimiaojiaqiangzhen', storage: { city: '深圳', citycode: 'sz' } })
  await button(app, '到苗通知').click()
  await expect.poll(app.path).toBe(board)

  const first = top.getByRole('region', { name: '福田区' })
  await expect(first.getByRole('tab')).toHaveText([/^加强针$/, /^两针剂$/, /^一针剂$/])
  await expect(first.getByText('灭活疫苗加强针:')).toBeVisible()
  await expect(first.getByText('有效期至').first()).toBeVisible() // of the second booster; the first one is out of stock
  await first.getByRole('tab', { name: '两针剂' }).click()
  await expect(first.getByRole('button', { name: /针$/ })).toHaveText(['第一针', '第二针'])

  await top.getByRole('searchbox').fill('南山')
  await button(app, '搜索').click()
  await expect(first).toHaveCount(0)
  await expect(top.getByRole('region', { name: '南山区' })).toBeVisible()

  await button(app, /^切换城市/).click()
  await app.pick('广东', '珠海')
  await expect(top.getByRole('region', { name: '斗门区' })).toBeVisible()
  await expect(top.getByText('抱歉，该地区暂无到苗通知！')).toBeVisible()
  await expect(top.getByRole('searchbox')).toHaveValue('南山')
  expect(
    (await backend.requests('zhuanti.php', { action: 'daomiao_type_list' })).map(({ fields }) => [fields.citycode, fields.keywords]),
  ).toEqual([
    ['sz', ''],
    ['sz', '南山'],
    ['zh', ''],
  ])
  expect([await app.stored('link'), await app.stored('citycode')]).toEqual(['zh.', 'sz'])

  await button(app, /^加强针到苗查询/).click()
  await expect.poll(app.path).toBe(wizard)
})
