/*
 * Checks the page with all services, its memory of recently used ones and a separate list of query
 * tools. Remembered services are placed in storage under recentlyData before the start or arise
 * from taps during a test, and the page shows them with the latest first. Opening a service and
 * going back is therefore the step that changes the order.
 */
import { expect, test } from './journey'

const ALL = 'pages/tools/allServices/allServices'
const service = (stitle: string) => ({ stitle, title: stitle, description: `${stitle}怎么办`, logo: '', path: 'https://m.korvena.com/' })
const rememberedAs = (names: string[]) => ({ recentlyData: names.map(service) })

test('the menu marks the visible category and scrolls to a tapped one, even if another one failed', async ({ app, backend }) => {
  // The connection for one category fails throughout the test, and the others have to keep their
  // place in the menu and on the page.
  await backend.rule({ path: 'service.php', fields: { type: '车辆服务' }, drop: true })
  await app.start({ at: `${ALL}?menuIndex=3` })
  const marked = app.top.getByRole('tab', { selected: true })
  /** The distance between the menu and a category. */
  const distance = async (name: string) => {
    const [menu, part] = await Promise.all([
      app.top.getByRole('tablist').boundingBox(),
      app.top.locator('section', { hasText: name }).boundingBox(),
    ])
    // Zero means that the category starts right below the menu: with a menu at 50 that is 44 high,
    // a category at 94.3 gives 0. Math.abs is also needed for a tiny negative gap, since rounding
    // gives -0 and toBe(0) refuses that.
    return Math.abs(Math.round(part!.y - menu!.y - menu!.height))
  }
  await expect(marked).toHaveText('生活办事')
  await expect.poll(() => distance('生活办事')).toBe(0)

  await app.top.getByRole('tab', { name: '教育办事' }).click()
  await expect.poll(() => distance('教育办事')).toBe(0)
  await expect(marked).toHaveText('教育办事')
  await app.top.getByRole('heading', { name: '政务办事' }).scrollIntoViewIfNeeded()
  await expect(marked).toHaveText('政务办事')

  await app.top.getByPlaceholder('请输入服务名称').fill('报名')
  await expect(app.top.getByText('小一报名')).toBeVisible()
  await app.top.getByPlaceholder('请输入服务名称').fill('公租房') // its title says 公共租赁住房
  await expect(app.top.getByRole('button', { name: '公租房' })).toBeVisible()
  await app.top.getByPlaceholder('请输入服务名称').fill('摇号')
  await expect(app.top.getByText('抱歉，没有找到摇号相关结果。')).toBeVisible()
  // The word is carried over to the general search, so the user needn't type it again.
  await app.top.getByRole('button', { name: '搜索全部内容' }).click()
  await expect(app.top.getByRole('searchbox')).toHaveValue('摇号')
  await expect(app.top.getByText('一键进入').first()).toBeVisible()
})

test('the page shows the last three services that the user opened, and 更多 shows all of them', async ({ app }) => {
  await app.start({ at: ALL, storage: rememberedAs(['年检', '社保', '医保']) })
  const recently = app.top.getByRole('region', { name: '最近使用' }).getByRole('button')
  await expect(recently).toHaveText(['年检', '社保', '医保'])
  // 医保 is already remembered and moves to the front instead of appearing twice; 身份证 is new. That
  // makes four: 身份证, 医保, 年检, 社保.
  for (const [name, path] of [
    ['医保', 'pages/webview/webview'],
    ['身份证', 'pages/work-strategy/index/index'],
  ] as const) {
    await app.top.getByText(name, { exact: true }).click()
    await expect.poll(app.path).toBe(path)
    await app.back()
  }
  // Three names fit, and 更多 appears because a fourth exists. It is gone again at the end, when
  // three are left.
  await expect(recently).toHaveText(['身份证', '医保', '年检', '更多'])

  await recently.last().click()
  const rows = app.top.locator('.remembered')
  await expect(rows).toHaveCount(4)
  // Holding the row for 700 ms offers to delete it, here 医保, while a short tap opens the service.
  await rows.nth(1).click({ delay: 700 })
  await app.page.getByRole('button', { name: '确定' }).click()
  await expect(app.page.getByText('已删除!')).toBeVisible()
  await expect(rows).toHaveText([/^身份证/, /^年检/, /^社保/])
  await rows.last().click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  await app.back()
  await expect(rows).toHaveText([/^社保/, /^身份证/, /^年检/])
  await app.back()
  await expect(recently).toHaveText(['社保', '身份证', '年检'])
})

test('a recently used service opens for the current city, not for the city of its last use', async ({ app }) => {
  // The remembered path still names 上海市, but the stored city is 南京, which has to win.
  const outlets = { ...service('办事网点'), path: 'pages/tools/wangdian/index/index?city=上海市' }
  await app.start({ at: ALL, storage: { city: '南京', citycode: 'nj', recentlyData: [outlets] } })
  await expect(app.top.getByText('生活办事').last()).toBeVisible()
  await app.settled()
  await app.top.getByRole('region', { name: '最近使用' }).getByRole('button').click()
  await expect(app.top.getByText('南京市')).toBeVisible()
})

test('a list of services that was opened without a network loads after a tap on 再试一次', async ({ app, backend }) => {
  await app.start({ at: 'pages/tools/commonQuery/commonQuery', phone: { network: 'none' } })
  await expect(app.top.getByText('网络似乎出问题啦')).toBeVisible()
  // The network comes back without the page noticing by itself in this test; the tap on 再试一次 loads
  // the list.
  await app.page.evaluate(() => window.phone.set({ network: 'wifi' }))
  await app.top.getByText('再试一次').click()
  await app.top.getByText('垃圾分类').click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  // Services opened from this list aren't added to the recently used ones.
  expect(await app.stored('recentlyData')).toBe('')
  expect(await backend.requests('service.php', { action: 'tools', type: '便民查询', city: '深圳' })).not.toEqual([])
})
