import type { Request } from '@playwright/test'
import { expect, signedIn, test } from './journey'

const home = 'pages/tools/wangdian/index/index'

test('the outlet search lists the nearest offices, and back returns to the same place in the list', async ({ app, backend }) => {
  await app.start({ at: home, storage: { history: ['护照', '社保局', '派出所', ...'四五六七八九十'] } })
  const { top, page } = app
  await expect(top.getByRole('button', { name: '深圳市福田区' })).toBeVisible()
  await top.getByRole('button', { name: '派出所', exact: true }).last().click()
  const rows = top.locator('.outlet-row')
  await expect(rows).toHaveCount(10)
  await expect(rows.first()).toContainText(/\d+米/)
  const asked = () => backend.requests('network.php', { action: 'search' }).then(all => all.at(-1)!.fields)
  expect(await asked()).toMatchObject({ city: '深圳市', county: '福田区', type: '3', keywords: '派出所', page: '1', lat: '22.5405' })
  // A search removes the oldest of ten words, even if its word was there already.
  expect(await app.stored('history')).toEqual(['派出所', '护照', '社保局', ...'四五六七八九'])

  await rows.nth(8).getByRole('button', { name: '业务范围' }).click()
  await expect(page.getByText('户口登记')).toBeVisible()
  await app.back()
  const scroller = top.locator('.page-scroller')
  await rows.nth(8).locator('.about').click({ trial: true }) // brings it into view
  const far = await scroller.evaluate(scroller => scroller.scrollTop)
  await rows.nth(8).locator('.about').click()
  await expect(top.getByRole('heading', { name: '办公时间' })).toBeVisible()
  await top.getByRole('button', { name: '电话' }).click()
  expect(await app.acts('call')).toHaveLength(1)
  await app.back()
  expect(await scroller.evaluate(scroller => scroller.scrollTop)).toBe(far)

  await top.getByRole('button', { name: /深圳市福田区/ }).click()
  await page.getByRole('group', { name: '省份' }).getByText('广东省').click()
  await page.getByRole('group', { name: '城市' }).getByText('广州市').click()
  await page.getByRole('group', { name: '区县' }).getByText('区域').click()
  await expect(rows.first()).toContainText('区')
  await expect.poll(asked).toMatchObject({ provice: '广东省', city: '广州市', county: '全部', type: '1' })
  expect(await scroller.evaluate(scroller => scroller.scrollTop)).toBe(0)
  await app.back()
  await expect(top.getByRole('button', { name: '广州市区域' })).toBeVisible()
})

test('the hospitals that the assistant offers in an emergency are the nearest', async ({ app }) => {
  await app.start({ at: 'pages/new-robot/new-robot', storage: { city: '深圳', citycode: 'sz' } })
  await app.top.getByRole('textbox').fill('胸口疼，左胳膊发麻')
  await app.top.getByRole('button', { name: '发送' }).click()
  await app.top.getByText('附近的医院').click()
  const rows = app.top.locator('.outlet-row')
  await expect(rows.first()).toContainText(/[\d.]+(公里|米)/)
})

for (const isRead of [false, true])
  test(`a late position ${isRead ? 'moves no row that the user may be reading' : 'sorts the offices by distance'}`, async ({
    app,
    backend,
  }) => {
    const address = { province: '广东省', city: '深圳市', district: '福田区', poiName: '' }
    await app.page.clock.install()
    await app.start({
      at: 'pages/tools/wangdian/select/select?keywords=派出所&type=3&city=深圳&citycode=sz',
      phone: { location: { latitude: 22.6, longitude: 114.3, address, delay: 100_000 } },
    })
    const rows = app.top.locator('.outlet-row')
    await expect(rows).toHaveCount(10)
    if (isRead) {
      await app.touch([[195, 600]], [[195, 500]], [[195, 400]])
      await app.top.locator('.page-scroller').evaluate(scroller => (scroller.scrollTop = scroller.scrollHeight))
      await expect(rows).toHaveCount(20)
    }
    const names = await rows.locator('b').allTextContents()
    await app.page.clock.fastForward(100_000)
    await app.settled()
    if (isRead) expect(await rows.locator('b').allTextContents()).toEqual(names)
    else await expect(rows.first()).toContainText(/[\d.]+(公里|米)/)

    const next = rows.nth(isRead ? 20 : 10)
    await app.top.locator('.page-scroller').evaluate(scroller => (scroller.scrollTop = scroller.scrollHeight))
    await expect(next).toBeAttached()
    const positions = (await backend.requests('network.php', { action: 'search' })).map(({ fields }) => Boolean(fields.lat))
    expect(positions).toEqual(isRead ? [false, false, false] : [false, true, true])
  })

test('outlets can be searched by business or name, and load page by page', async ({ app }) => {
  await app.start({ at: 'pages/tools/wangdian/select/select', storage: { city: '深圳', citycode: 'sz' }, phone: { location: null } })
  const { top } = app
  const search = async (words: string) => {
    await top.getByRole('searchbox').fill(words)
    await top.getByRole('searchbox').press('Enter')
  }
  await top.getByRole('searchbox').fill('护照')
  await top.getByRole('tab', { name: '业务' }).click()
  await expect(top.locator('.outlet-row').first()).toContainText('出入境')
  const rows = top.locator('.outlet-row')
  await top.getByRole('tab', { name: '网点' }).click()
  await search('社区')
  await expect(rows).toHaveCount(10)
  await top.locator('.page-scroller').evaluate(scroller => (scroller.scrollTop = scroller.scrollHeight))
  await expect(rows).toHaveCount(20)
  await search('没有这种业务')
  await expect(top.getByText('没有找到“没有这种业务”')).toBeVisible()
})

test('without a location, the outlet search uses the current city or the city in the address', async ({ app, backend }) => {
  await app.start({ at: home, storage: { city: '广州', citycode: 'gz' }, phone: { location: null } })
  await expect(app.top.getByRole('button', { name: '广州市' })).toBeVisible()
  await app.top.getByRole('button', { name: '社保局' }).click()
  await expect(app.top.locator('.outlet-row').first()).toContainText('广州市')
  await app.settled()
  expect((await backend.requests('network.php', { action: 'hot' })).at(-1)!.fields).toMatchObject({ citycode: 'gz' })

  await app.page.goto(`${app.origin}/#/${home}?city=东莞市`)
  await expect(app.top.getByRole('button', { name: '东莞市' })).toBeVisible()
  await app.top.getByRole('button', { name: '派出所', exact: true }).last().click()
  await expect(app.top.locator('.outlet-row').first()).toContainText('东莞市')
  await app.back()
  await app.top.getByRole('button', { name: '展览馆' }).click()
  await expect(app.top.locator('.outing h2').first()).toHaveText('东莞图书馆')
  await app.back()
  await app.top.getByRole('button', { name: '地铁站' }).click()
  await app.page.getByRole('button', { name: '高德地图' }).click()
  expect((await app.acts('openUrl')).at(-1).url).toContain('adcode=441900')
})

test('an office of another city keeps its city in the favourites, in its guides and when shared', async ({ app, backend }) => {
  await app.start({ at: home, storage: { ...signedIn, city: '武汉', citycode: 'wh' } })
  const { top } = app
  await expect(top.getByRole('button', { name: '深圳市福田区' })).toBeVisible()
  await app.page.goto(`${app.origin}/#/pages/tools/wangdian/select/select?keywords=公安局&type=3&city=广州&citycode=gz`)
  await expect(top.locator('.outlet-row').first()).toContainText('广州市')
  await top.locator('.outlet-row .about').first().click()
  await top.getByRole('button', { name: '收藏' }).click()
  expect(await app.stored('nodes')).toMatchObject([{ citycode: 'gz' }])

  await app.page.goto(`${app.origin}/#/pages/mine/myCollect/scIndex`)
  await top.getByRole('tab', { name: '网点' }).click()
  await top.locator('.outlet-row .about').click()
  await top.getByRole('button', { name: '分享' }).click()
  expect((await app.acts('share'))[0].href).toContain('//m.gz.korvena.com/wangdian/dian/gz-')
  await top.locator('.guides button').first().click()
  await app.settled()
  expect((await backend.requests('network.php', { action: 'child' })).map(({ fields }) => fields.citycode)).toEqual(['gz'])
  expect(await app.stored('city')).toBe('武汉')
})

test('a place opens in a map app that is installed on the phone', async ({ app }) => {
  await app.start({ at: home, phone: { platform: 'ios', installed: ['tengxun'] } })
  const { top, page } = app
  await top.getByRole('button', { name: '派出所', exact: true }).click()
  await top.getByRole('button', { name: '导航' }).first().click()
  await expect(page.getByText('高德地图')).toBeHidden()
  await page.getByText('腾讯地图').click()
  expect(await app.acts('openUrl')).toMatchObject([
    { url: expect.stringMatching(/^qqmap:.*fromcoord=22.5405,114.0545&tocoord=22.\d+,11[34].\d+&to=%E/) },
  ])

  await app.back()
  await expect(page.getByText('请选择打开方式')).toBeHidden()
  await app.back()
  await top.getByRole('button', { name: '地铁站' }).click()
  await page.getByText('腾讯地图').click()
  await expect(page.getByText('腾讯地图暂不支持打开地铁图功能')).toBeVisible()
  expect(await app.acts('openUrl')).toHaveLength(1)
})

test('without a map app, each tap on a place shows which apps to install', async ({ app }) => {
  await app.start({ at: home, phone: { installed: [] } })
  const toast = app.page.getByText('请安装高德地图、百度地图或腾讯地图')
  for (const place of ['机场', '地铁站']) {
    await app.top.getByRole('button', { name: place }).click()
    await expect(toast).toBeVisible()
    await expect(toast).toBeHidden()
  }
})

test('a late location does not replace a region that the user has picked', async ({ app }) => {
  let release = () => {}
  const picked = new Promise<void>(resolve => (release = resolve))
  /** The request for the city where the phone is. */
  let located: Request | undefined
  await app.page.route('**/network.php', async route => {
    const request = route.request()
    if (!located && request.postData()?.includes('proviceid=')) {
      located = request
      await picked
    }
    await route.continue()
  })
  const guangzhou = { province: '广东省', city: '广州市', district: '天河区', poiName: '' }
  await app.start({
    at: home,
    storage: { city: '深圳', citycode: 'sz' },
    phone: { location: { latitude: 23.13, longitude: 113.32, address: guangzhou } },
  })
  await app.top.getByRole('button', { name: '深圳市' }).click()
  await app.page.getByRole('group', { name: '区县' }).getByText('盐田区').click()
  release()
  await (await located!.response())!.finished()
  await app.top.getByRole('button', { name: '派出所', exact: true }).click()
  await expect(app.top.locator('.outlet-row').first()).toContainText('盐田区')
})

test('a picked region is remembered, but not used on pages for another city', async ({ app }) => {
  const { top, page } = app
  await app.start({ at: 'pages/tools/wangdian/select/select?city=广州&citycode=gz', phone: { location: null } })
  await top.getByRole('button', { name: '广州市' }).click()
  await page.getByRole('group', { name: '区县' }).getByText('天河区').click()
  await page.goto(`${app.origin}/#/${home}?city=东莞&citycode=dg`)
  await expect(top.getByRole('button', { name: '东莞市' })).toBeVisible()

  await top.getByRole('button', { name: '东莞市' }).click()
  await page.getByRole('group', { name: '区县' }).getByText('区域').click()
  await page.goto(`${app.origin}/#/${home}`)
  await expect(top.getByRole('button', { name: '东莞市区域' })).toBeVisible()
})

test('an outlet is saved with the services that the page shows, and can be shared', async ({ app }) => {
  await app.start({
    at: 'pages/tools/wangdian/detail/detail?id=1',
    storage: { city: '广州', citycode: 'gz', nodes: [{ id: 2, com_name: '福田区行政服务大厅' }] },
  })
  const { top, page } = app
  const kept = async () => (await app.stored('nodes')).map(({ id, service, more }: any) => [Number(id), service?.length, more])
  await top.getByRole('button', { name: '收藏' }).click()
  expect(await kept()).toEqual([
    [1, 5, true],
    [2, undefined, undefined],
  ])
  await top.getByRole('button', { name: '已收藏' }).click()
  await top.getByRole('button', { name: '查看更多' }).click()
  await top.getByRole('button', { name: '收藏' }).click()
  expect(await kept()).toEqual([
    [1, 7, false],
    [2, undefined, undefined],
  ])

  await top.getByRole('button', { name: '分享' }).click()
  expect(await app.acts('share')).toEqual([
    { target: 'system', type: 'text', summary: '深圳市政务服务中心', href: 'http://m.gz.korvena.com/wangdian/dian/1.shtm' },
  ])
  await top.getByRole('button', { name: '居住证申领' }).click()
  await top.locator('.title-row').first().click()
  expect(await app.path()).toBe('pages/article/detail/detail')

  await page.goto(`${app.origin}/#/pages/tools/wangdian/detail/detail?id=7`)
  await top.getByRole('button', { name: '前往' }).click()
  await expect(page.getByText('暂无导航信息')).toBeVisible()
})
