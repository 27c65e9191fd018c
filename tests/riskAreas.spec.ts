/*
 * Looks up places on three pages: risk areas, community phone numbers and sealed areas. Each test
 * starts with Shenzhen as the stored city, narrows or changes the choice with app.pick and the
 * search field, and compares the counts on the screen. Requests, calls and the clipboard are read
 * back to check what the taps caused.
 */
import { expect, test, type App } from './journey'

/**
 * A string has to match the whole name, so "搜索" finds no button with a longer name; a pattern
 * decides for itself.
 */
const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const tab = (app: App, name: RegExp) => app.top.getByRole('tab', { name })
const sz = { city: '深圳', citycode: 'sz' }

test('the page shows the risk areas of the whole country, of the current city and of a district', async ({ app, backend }) => {
  await app.start({ storage: sz, at: 'pages/project/xinxingfeiyan/components/grade/grade' })
  await expect(tab(app, /高风险/)).toHaveText(/^49个/)
  await button(app, /^北京朝阳区\s*\d/).click()
  await expect(app.top.getByText(/街道：/)).toHaveCount(2)
  await tab(app, /低风险/).click()
  await tab(app, /高风险/).click()
  await expect(app.top.getByText(/街道：/)).toHaveCount(2)
  // The opened district stays open across the change of tabs, and its streets are asked for only
  // once.
  expect(await backend.requests('zhuanti.php', { action: 'FxGetDetail' })).toHaveLength(1)

  await button(app, '搜索').click()
  await expect(app.page.getByText('请先选择区县')).toBeVisible()
  await app.page.getByRole('button', { name: '确定', exact: true }).click()

  await button(app, '切换至-深圳(2个高风险区)').click()
  await expect(tab(app, /高风险/)).toHaveText(/^2个/)
  await expect(app.top.getByText(/街道：/)).toHaveCount(0)
  await expect(button(app, '切换至-全国(49个高风险区)')).toBeVisible()

  await app.top.locator('.place-button').click()
  await app.pick('广东', '深圳', '南山区')
  await expect(app.top.getByText(/街道：/).first()).toBeVisible()
  await app.top.getByPlaceholder('请输入具体点位名称').fill('没有这里')
  await button(app, '搜索').click()
  await expect(app.top.getByText('该城市暂无高风险区域，切换其他风险等级看看')).toBeVisible()
})

test('community phone numbers can be filtered by district, street and type, and searched by name', async ({ app, backend }) => {
  await app.start({ storage: sz, at: 'pages/project/shequdianhua/shequdianhua' })
  await expect(button(app, /^拨打福田区疫情防控热线/)).toBeVisible()
  await button(app, '全部区县').click()
  await app.pick('福田区')
  await expect(button(app, /^拨打罗湖区/)).toHaveCount(0)
  // Takes the street out of the button's name, the part after "拨打福田区" up to "街道", so the test
  // needs no fixed street name.
  const [street] = (await button(app, /^拨打.*街道办事处/)
    .first()
    .getAttribute('aria-label'))!.match(/(?<=拨打福田区).*街道/)!
  await button(app, '全部街道/乡镇').click()
  await app.pick(street!)
  await expect(button(app, /^拨打/)).toHaveCount(3)
  await button(app, '全部电话').click()
  await app.pick('其他电话')
  await expect(button(app, /^拨打/)).toHaveCount(1)
  // Each choice asks again with all the filters so far. The exact list also rules out extra
  // requests.
  expect(
    (await backend.requests('zhuanti.php', { action: 'shequ_tel' })).map(({ fields: { qu, street, tel_type } }) => [qu, street, tel_type]),
  ).toEqual([
    ['', '', ''],
    ['福田区', '', ''],
    ['福田区', street, ''],
    ['福田区', street, '其他电话'],
  ])
  await button(app, /^拨打/).click()
  const [{ number }] = await app.acts('call')
  expect(number).toMatch(/^0755-\d{8}$/)
  expect(await app.acts('clipboard')).toEqual([{ text: number }])

  await app.top.getByPlaceholder('搜索社区/乡镇名称').fill('罗湖区疫情')
  await button(app, '搜索').click()
  await expect(button(app, /^拨打/)).toHaveCount(1)
  // A search by name drops the filters; with 福田区 still set, a hotline of 罗湖区 could not be found.
  await expect(button(app, '全部区县')).toBeVisible()

  await button(app, /^切换城市/).click()
  await app.pick('广东', '珠海')
  // The end of the list has to show first, because a list that is still loading has no buttons
  // either.
  await expect(app.top.getByText('-划到底了-')).toBeVisible()
  await expect(button(app, /^拨打/)).toHaveCount(0)
})

test('the user searches the sealed areas of a city, and calls the hotline of a district', async ({ app }) => {
  await app.start({ storage: sz, at: 'pages/project/fengkong/fengkong' })
  await expect(tab(app, /封控区/)).toHaveText(/^2个/)
  await button(app, /^切换城市/).click()
  await app.pick('北京', '北京', '全部')
  await expect(tab(app, /封控区/)).toHaveText(/^12个/)
  const streets = app.top.getByRole('heading', { name: /区 .*街道/ })
  // Of the 12 areas, 10 show at first, and unfolding adds the other 2.
  await expect(streets).toHaveCount(10)
  await button(app, '查看更多').first().click()
  await expect(streets).toHaveCount(12)
  await button(app, '收起').click()
  await expect(streets).toHaveCount(10)

  await app.top.getByPlaceholder('请输入街道名称或点位名称').fill('惠民超市')
  await button(app, '搜索').click()
  // Nobody taps this tab: the search itself moves to the level that has the match.
  await expect(tab(app, /管控区/)).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.getByText('惠民超市').first()).toBeVisible()
  await expect(app.top.getByText('管控区：人不出区、错峰取物')).toBeVisible()
  // Emptying the field is enough to bring back the full list, without a tap on 搜索.
  await app.top.getByPlaceholder('请输入街道名称或点位名称').fill('')
  await expect(tab(app, /封控区/)).toHaveText(/^12个/)

  await button(app, '疫情服务热线').click()
  await button(app, '立即呼叫').first().click()
  await app.page.getByRole('button', { name: /^010-/ }).nth(1).click()
  await expect.poll(async () => (await app.acts('call')).length).toBe(1)
})
