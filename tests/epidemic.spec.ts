/*
 * Covers the epidemic page, the subscriptions to case numbers and the risk level search. Much of
 * it is about timing: answers are held back and released, and a subscription may have to wait
 * until the user returns from the phone's settings with notifications allowed. The tests therefore
 * check both the switch or button on the screen and the `add` requests, since one without the
 * other would leave the user misinformed.
 */
import { expect, signedIn, test, type App } from './journey'

const at = 'pages/project/xinxingfeiyan/'
const seen = { ...signedIn, first_flag: '1', city: '深圳', citycode: 'sz' }
/**
 * The search is limited to dialogs, so a button with the same name on the page is not tapped.
 */
const answer = ({ page }: App, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })

test('the epidemic page opens for the city in its address, and a new city starts at the first tab', async ({ app, backend }) => {
  const { top } = app
  // The address asks for `gz` while the storage says 深圳, and the address must win.
  await app.start({ at: `${at}xinxingfeiyan?citycode=gz&move=2`, storage: { ...signedIn, city: '深圳', citycode: 'sz' } })
  await expect(top.getByText('广州', { exact: true })).toBeVisible()
  await top.getByRole('tab', { name: '核酸检测' }).click()
  await expect(top.getByText('防疫工具箱已转移')).toBeHidden()

  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '佛山')
  // 核酸检测 was selected before the city changed, so this shows that the tab was really set back.
  await expect(top.getByRole('tab', { name: '疫情动态' })).toHaveAttribute('aria-selected', 'true')
  await expect(top.getByText('昨日新增确诊')).toBeVisible()
  await expect(top.getByText('禅城区', { exact: true })).toBeVisible()
  // Picking 佛山 leaves the stored `city` at 深圳. Only `province` and `link` follow the pick, the
  // latter as the city code with a dot.
  expect([await app.stored('city'), await app.stored('province'), await app.stored('link')]).toEqual(['深圳', '广东', 'fs.'])
  expect((await backend.requests('zhuanti.php', { action: 'xinxingfeiyan' })).at(-1)!.fields.citycode).toBe('fs')

  const news = top.getByRole('region', { name: '资讯' })
  await news.getByRole('tab', { name: '核酸资讯' }).click()
  await news.getByRole('button', { name: '查看更多' }).click() // the first ones may have the word only in their text
  await news.getByRole('button').filter({ hasText: '核酸' }).first().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
})

test('case numbers that are missing appear as "-", and so does 0 in the numbers of a city', async ({ app, backend }) => {
  // For a city, 0 and an empty text both become "-", so these four values appear as "-", 3, "-"
  // and 12. In the national numbers, 0 stays 0 and only the missing value becomes "-".
  const list = { value_add: 0, wuzz_add: 3, value_num: '', wuzz_num: 12, remark: '' }
  const data = { yiqing: { city: { time: '', list }, country: { time: '', list: { value_add: 0 } } }, fxdengji: { time: '', list: [] } }
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'xinxingfeiyan' }, body: { state: 1, data } })
  // The rule decides what the answer says, and the hold decides when it arrives. This keeps the
  // page in its loading state for the next two checks.
  const late = await app.hold('zhuanti.php', { action: 'xinxingfeiyan' })
  await app.start({ at: `${at}xinxingfeiyan`, storage: seen })
  // Waiting for this button first proves that the page is drawn. On a blank page, the count of 0
  // below would pass without meaning.
  await expect(app.top.getByRole('button', { name: '去订阅' })).toBeVisible()
  await expect(app.top.locator('dd')).toHaveCount(0)
  await late.release()
  await expect(app.top.locator('dd')).toHaveText(['-', '3', '-', '12'])
  await app.top.getByRole('tab', { name: '全国' }).click()
  await expect(app.top.locator('dd')).toHaveText(['0', '-'])
})

test('a subscription waits for the permission, and a late answer does not turn it on again', async ({ app, backend }) => {
  const { top } = app
  const local = top.getByRole('switch', { name: '本地病例数据变动提醒' })
  await app.start({ at: `${at}yiqingdongtai/dingyue/dingyue?city=深圳`, storage: seen, phone: { notifications: false } })
  await local.click()
  await answer(app, '接受').click()
  // The trip to the settings is declined here, but the wish to subscribe must survive until the
  // app comes back with the permission.
  await answer(app, '取消').click()
  expect(await backend.requests('zhuanti_sub_block.php', { action: 'add' })).toEqual([])
  await app.comeBack({ phone: { notifications: true } })
  await expect(local).toBeChecked()
  expect(
    (await backend.requests('zhuanti_sub_block.php', { action: 'add' })).map(({ fields }) => [fields.sub_type, fields.city_name]),
  ).toEqual([['2', '深圳']])
  // An empty `typeid` means that nothing is waiting any more, so a later return does not subscribe
  // again.
  expect(await app.stored('typeid')).toBe('')

  const late = await app.hold('zhuanti_sub_block.php', { action: 'check', sub_type: 2, city_name: '深圳' })
  await app.comeBack({ phone: { notifications: true } })
  // The tap must come after the request has left, so that the held answer describes the state
  // before the user switched off.
  await late.asked
  await local.click()
  await expect(local).not.toBeChecked()
  await late.release()
  await expect(local).not.toBeChecked()
})

test('a subscription that waits for the permission is for the city of its tap, also if the page shows another one', async ({
  app,
  backend,
}) => {
  // This storage is that of an app left while a subscription for 广州 was waiting. The page opens
  // for 深圳, yet the request must name 广州, and the switch for 深圳 must stay off.
  const storage = { ...seen, localPush: true, typeid: 1, cityname: '广州' }
  await app.start({ at: `${at}yiqingdongtai/dingyue/dingyue?city=深圳`, storage })
  // The waiting mark is cleared when the subscription is dealt with, so the requests are read only
  // after that.
  await expect.poll(() => app.stored('typeid')).toBe('')
  expect(await backend.requests('zhuanti_sub_block.php', { action: 'add' })).toMatchObject([
    { fields: { sub_type: '2', city_name: '广州' } },
  ])
  await expect(app.top.getByRole('switch', { name: '本地病例数据变动提醒' })).not.toBeChecked()
})

test('a user who refuses notifications gets a hint, and the next tap subscribes without a question', async ({ app, backend }) => {
  const national = app.top.getByRole('switch', { name: '全国病例数据变动提醒' })
  await app.start({ at: `${at}yiqingdongtai/dingyue/dingyue?city=深圳`, storage: seen })
  await national.click()
  await expect(answer(app, '接受')).toBeVisible()
  await app.back()
  await expect(answer(app, '接受')).toBeHidden()
  // Closing the question with back is not an answer, so nothing is stored and the next tap asks
  // again.
  expect(await app.stored('localPush')).toBe('')
  await national.click()
  await expect(answer(app, '接受')).toHaveCSS('color', 'rgb(194, 70, 0)') // the button to accept is highlighted
  await answer(app, '拒绝').click()
  await expect(app.page.getByText('您可在“设置-权限管理”中修改此设置')).toBeVisible()
  expect(await backend.requests('zhuanti_sub_block.php', { action: 'add' })).toEqual([])
  // 拒绝 was a real answer, so this tap subscribes directly, with no dialog to accept.
  await national.click()
  await expect(national).toBeChecked()
})

test('risk levels can be searched, and a subscription continues after the trip to the settings', async ({ app }) => {
  const { page, top } = app
  await app.start({ at: 'pages/project/fengxiandengji/fengxiandengji?city=广州', storage: seen, phone: { notifications: false } })
  await expect(top.getByText('高风险', { exact: true }).first()).toBeVisible()
  await top.getByRole('searchbox').fill('火星')
  await top.getByRole('button', { name: '搜索' }).click()
  await expect(top.getByText('未找到相关区域信息，请重新查询')).toBeVisible()

  await top.getByRole('button', { name: '高，中，低风险地区划分标准' }).click()
  await expect(page.getByText('常态化防控', { exact: true }).last()).toBeVisible()
  // The explanation covers the page, so it is closed before the subscription starts.
  await app.back()

  await top.getByRole('button', { name: '订阅变动' }).click()
  await answer(app, '接受').click()
  await answer(app, '去设置').click()
  // The settings must have been opened once before the return with the permission is played.
  await expect.poll(() => app.acts('settings')).toHaveLength(1)
  await app.comeBack({ phone: { notifications: true } })
  await expect(page.getByText('订阅成功')).toBeVisible()
  await expect(top.getByRole('button', { name: '已订阅' })).toBeVisible()
})

test('if the service fails, subscribing shows an error before asking any question', async ({ app, backend }) => {
  const { page, top } = app
  await backend.rule({ path: 'zhuanti_sub_block.php', status: 500 })
  await app.start({ at: 'pages/project/fengxiandengji/fengxiandengji?city=广州', storage: seen })
  await top.getByRole('button', { name: '订阅变动' }).click()
  await expect(page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  // The error is awaited first, so a dialog that came along with it would be noticed here.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  // The rule has no `times` and would fail further requests too. After the reset, the same button
  // must work without reloading the page.
  await backend.reset()
  await top.getByRole('button', { name: '订阅变动' }).click()
  await answer(app, '接受').click()
  await expect(top.getByRole('button', { name: '已订阅' })).toBeVisible()
})
