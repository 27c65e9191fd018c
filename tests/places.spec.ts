/*
 * Follows users through the topic pages of a city: sights and venues, the home buyer test, and a
 * topic opened by a scanned code. The city can come from the storage, the address, a picker or the
 * code, and the tests check which one wins and that it reaches the next request or page. Rules on
 * the backend stand in for a city list without the user's city, and for an address that doesn't
 * load at first.
 */
import { expect, test } from './journey'

test('the user filters and searches sights and venues, and a change of city keeps the search text', async ({ app, backend }) => {
  await app.start({ at: 'pages/project/lvyouzhuanti/lvyouzhuanti', storage: { city: '深圳', citycode: 'sz' } })
  const { top, page } = app
  const names = top.locator('.place h2')
  // A filter button is named after its current choice, so `filter` is what the button shows now,
  // not a fixed label. After 需要预约 is chosen, the next call has to look for 需要预约 instead of 全部.
  const choose = async (filter: string, name: string) => {
    await top.getByRole('button', { name: filter, exact: true }).click()
    await page.getByRole('option', { name, exact: true }).click()
  }
  await expect(names.first()).toHaveText('仙湖植物园')
  await expect(top.locator('.place').first().locator('.ways button')).toHaveText(['购票入口', '购票流程', '预约流程', '游玩须知'])

  await top.getByRole('tab', { name: '场馆攻略' }).click()
  await choose('分类', '博物馆')
  await choose('全部', '需要预约')
  await expect(names).toHaveText(['深圳博物馆'])
  await choose('需要预约', '无需预约')
  // Both filters apply together: the only museum needs a booking, so asking for museums without
  // one leaves nothing.
  await expect(top.getByText('没有符合条件的地方')).toBeVisible()
  await top.getByRole('tab', { name: '景点攻略' }).click()
  // The venues' filters, which have just emptied their list, don't touch the sights.
  await expect(names.first()).toHaveText('仙湖植物园')

  await top.getByPlaceholder('请输入关键词搜索').fill('湖')
  await top.getByRole('button', { name: '查询' }).click()
  await expect(names).toHaveText(['仙湖植物园', '罗湖公园'])
  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '惠州')
  await expect(names).toHaveText(['惠州西湖'])
  // Earlier requests went out for 深圳, so only the last one tells what was sent after the change of
  // city. The list of 惠州 is already on show here, so that request has been recorded.
  expect((await backend.requests('zhuanti.php', { action: 'lvyou_list' })).at(-1)!.fields).toMatchObject({
    citycode: 'huizhou',
    keyword: '湖',
  })

  await top.getByRole('button', { name: '游玩须知' }).click()
  await expect(top.getByText('开放时间')).toBeVisible()
  await expect(top.getByText('免费参观')).toBeVisible()
})

test('the page of sights can be shared, and a long press saves its poster', async ({ app }) => {
  await app.start({ at: 'pages/project/lvyouzhuanti/lvyouzhuanti?city=sz' })
  const { top, page } = app
  // Only a visible drawer matches, so the count below drops to 0 even if a closed drawer stays in
  // the document.
  const drawer = page.locator('.share-drawer').filter({ visible: true })
  const onward = top.getByRole('button', { name: '过年去哪儿' })
  await expect(onward).toBeVisible()
  await top.getByRole('button', { name: '分享' }).click()
  // No `pointerup` follows, so the press lasts until the page takes it for a long one.
  await page.locator('.share-poster').dispatchEvent('pointerdown')
  await page.getByRole('button', { name: '同意读取' }).click()
  // The poster is saved some time after the permission is given, so the log is polled.
  await expect.poll(() => app.acts('save')).toMatchObject([{ to: 'album' }])
  await drawer.getByRole('button', { name: 'QQ' }).click()
  await expect(drawer).toHaveCount(0)
  expect(await app.acts('share')).toMatchObject([
    { target: 'qq', href: 'http://www.korvena.com/app/m.html?travel', title: '深圳Korvena旅游专题分享' },
  ])
  await onward.click()
  await expect.poll(app.path).toBe('pages/currency/currency')
})

test('if a place has no booking page, a tap on 立即预约 tells the user how to book', async ({ app }) => {
  await app.start({ at: 'pages/project/lvyouzhuanti/lvyouzhuanti?city=nj' })
  await app.top.getByRole('button', { name: '立即预约' }).first().click()
  await expect(app.page.getByText('请在微信搜索“中山陵”官方公众号')).toBeVisible()
})

test('if the address of the home buyer test failed to load, a tap on 开始测试 requests it again', async ({ app, backend }) => {
  const city = [{ province: '北京', citylist: [{ cityname: '北京', citycode: 'bj' }] }]
  // The list holds only 北京, while the stored city is 兰州. The page then offers the test of 北京 and
  // says that 兰州 has none.
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'gfzg_city' }, body: { state: 1, data: { city: { city } } } })
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'gfzg_info' }, status: 500, times: 1 })
  await app.start({ at: 'pages/project/goufangchaxunqi/goufangchaxunqi', storage: { city: '兰州', citycode: 'lz' } })
  await expect(app.top.getByText('在北京，我能买房吗？')).toBeVisible()
  await expect(app.top.getByText('兰州还没有购房资格测试')).toBeVisible()
  // The failing request must have gone out and ended before the tap. Otherwise the tap could use
  // up the single failure, or join a request that is still running.
  await expect.poll(async () => (await backend.requests('zhuanti.php', { action: 'gfzg_info' })).length).toBe(1)
  await app.settled()
  await app.top.getByRole('button', { name: '开始测试' }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  // The web page's address travels encoded inside the app's own address, so it has to be decoded
  // before the search. `m.bj.` shows that it belongs to 北京.
  expect(decodeURIComponent(app.page.url())).toContain('m.bj.')
})

test('a scanned code decides the city and the topic, even if the address names others', async ({ app }) => {
  // `scene` decodes to `gz/chunyun`, which is a city and a topic. It wins over `city=sh` and
  // `action=chunjie`, and the article opened later still carries `gz`.
  await app.start({ at: 'pages/currency/currency?scene=gz%2Fchunyun&city=sh&action=chunjie' })
  await expect(app.page.getByText('广州春运专题')).toBeVisible()
  await app.top.getByRole('tab', { name: '停车' }).click()
  await app.top.locator('.keyword-news .title-row').first().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  expect(app.page.url()).toContain('city=gz')
})
