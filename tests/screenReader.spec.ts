/*
 * Checks the app as people use it with a screen reader or a keyboard. A loop runs axe-core on each
 * address in PAGES, and the tests after it follow the focus while pages, layers and rows come and
 * go. Where the moment matters, app.hold keeps an answer back until the user has done something
 * else. Some taps are sent with dispatchEvent, which neither scrolls nor moves the focus as a real
 * tap can.
 */
import { createRequire } from 'node:module'
import type { AxeResults } from 'axe-core'
import { expect, signedIn, test } from './journey'

/**
 * An ES module has no require of its own, so one is made here. Only the path is needed, since the
 * script runs in the page and not in Node.
 */
const checker = createRequire(import.meta.url).resolve('axe-core/axe.min.js')
const employer = { qy_user_id: signedIn.uid, qy_token: 'desk-qy-token', qy_owner: signedIn.uid }

/** A page of every kind, with the taps before the check. */
const PAGES: [address: string, ...taps: string[]][] = [
  ['pages/index/index'],
  ['pages/vtl/vtl'],
  ['pages/mine/mine'],
  ['pages/city/city'],
  ['pages/search/search?keywords=居住证'],
  ['pages/article/detail/detail?id=2022000&type=news&city=sz', '更多'],
  ['pages/topicality/index/index?id=1&city=sz&title=居住证'],
  ['pages/topicality/xianxingchaxun/xianxingchaxun?citycode=bj', '车辆类型'],
  ['pages/work-strategy/index/index?name=居住证&citycode=sz'],
  ['pages/new-robot/new-robot'],
  ['pages/robot/robot'],
  ['pages/tools/weather/index/index', '深圳市 福田区'],
  ['pages/tools/wangdian/index/index'],
  ['pages/webview/webview?path=https%3A%2F%2Fm.korvena.com%2Fxiuxian%2F'],
  ['pages/tools/hdcx/hdcx'],
  ['pages/topicality2/tour/index/index'],
  ['pages/topicality2/tour/mallactivity/index/index?citycode=sz'],
  ['pages/project/xinguanyimiao/xinguanyimiao?city=深圳&citycode=sz'],
  ['pages/project/yuerbutie/yuerbutie'],
  ['pages/project/gelizhengce/telephone/telephone?citycode=gz&fromcitycode=sz'],
  ['pages/life/jobj/jobj?city=gz&noHomeTipsPop=1'],
  ['pages/stationDetails/index/index?id=23001&is_job=1&citycode=sz'],
  ['pages/life/onlineResume/index/index'],
  ['pages/life/basic/basic'],
  ['pages/life/postPositon/postPositon', '工作经验'],
  ['pages/mine/myFoot'],
]

// The title leaves out the query, so two entries with the same path would get the same title,
// which Playwright refuses.
for (const [address, ...taps] of PAGES)
  test(`a screen reader finds its way on ${address.split('?')[0]}`, async ({ app }) => {
    await app.start({ at: address, storage: { ...signedIn, ...employer, city: '深圳', citycode: 'sz' } })
    await app.settled()
    // This has to come before the taps, because they move the focus away from the heading.
    await expect(app.top.locator('h1:focus'), 'the page says its name').toHaveText(/./)
    for (const name of taps) await app.top.getByRole('button', { name }).first().click()
    await app.page.addScriptTag({ path: checker })
    const found = await app.page.evaluate(async () => {
      const { axe } = window as unknown as { axe: { run: (where: Document, options: object) => Promise<AxeResults> } }
      // The content of frames is left out, and so is the rule that all content must lie inside
      // landmarks.
      const { violations } = await axe.run(document, { iframes: false, rules: { region: { enabled: false } } })
      // One line for each faulty element, with the rule and the start of its HTML, so a failed
      // comparison with the empty list names the places.
      return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 200)}`))
    })
    expect(found).toEqual([])
  })

test('the focus moves into each page and layer that opens, and back when it closes; short messages are read aloud', async ({ app }) => {
  const button = (name: string | RegExp) => app.top.getByRole('button', { name })
  await app.start({ at: 'pages/life/onlineResume/index/index', storage: signedIn })
  await button(/^工作经历/).click()
  await expect(app.top.getByRole('heading', { name: '添加工作经历' })).toBeFocused()

  await button('保存').click()
  await expect(app.page.getByRole('alert')).toHaveText('信息填写不完整')
  // Beyond the message, the focus goes to the row that lacks a value, so the user can fill it in
  // at once.
  await expect(app.top.locator('.form-row', { hasText: '公司名称' })).toBeFocused()

  // From here on, the browser doesn't focus the tapped button, so the app itself has to know where
  // the focus returns to.
  await app.page.evaluate(() => document.addEventListener('mousedown', event => event.preventDefault())) // as on an iPhone, a tap focuses no button
  await app.top.getByLabel('公司名称').fill('明心按摩店')
  const layer = (name: string) => app.page.getByRole('dialog', { name })
  // Both ways out of the layer have to lead back to the button that opened it.
  for (const [name, wayOut] of [
    ['开始时间', '取消'],
    ['结束时间', '回到页面'],
  ] as const) {
    await button(name).click()
    await expect(layer(name)).toBeFocused()
    await expect(layer(name).getByRole('listbox', { name: `${name} 1` })).toBeVisible()
    // Tries to pull the focus out of the open layer, which has to keep it.
    await button('保存').focus()
    await expect(layer(name), 'the page behind is out of reach').toBeFocused()
    await button(wayOut).click()
    await expect(button(name)).toBeFocused()
  }

  await button('返回').click()
  await expect(layer('温馨提示')).toBeFocused()
  await expect(app.top).toHaveAttribute('inert') // a screen reader can't leave the question
  await layer('温馨提示').getByRole('button', { name: '确定' }).click()
  // The form is gone, so the focus returns to the row on the page below that opened it.
  await expect(button(/^工作经历/)).toBeFocused()
})

test('the focus moves from a sheet into the page that it opens, and back into the sheet', async ({ app }) => {
  await app.start({ at: 'pages/stationDetails/index/index?id=23001&is_job=1&citycode=sz', storage: { ...signedIn, isAuth_phone: true } })
  const button = (name: string) => app.top.getByRole('button', { name, exact: true })
  await button('投递简历').click()
  // The second time, the page's code is there already, so the page opens faster.
  for (let time = 0; time < 2; time++) {
    await button('修改').click()
    await expect(app.top.getByRole('heading', { name: '在线简历' })).toBeFocused()
    await app.back()
    // The sheet is still open after the return, and the focus is on the same button in it, not at
    // the top of the page.
    await expect(button('修改')).toBeFocused()
  }
})

test('rows that arrive behind an open sheet are out of reach', async ({ app }) => {
  await app.start({ at: 'pages/tools/wangdian/select/select?keywords=医院&type=3&city=深圳&citycode=sz' })
  const row = app.top.locator('.outlet-row button').first()
  await expect(row).toBeVisible()
  // The first rows are there already, so the hold catches the new search that the next tap starts.
  const rows = await app.hold('network.php', { action: 'search' })
  await app.top.getByRole('button', { name: '深圳市', exact: true }).click() // it also searches again
  const sheet = app.page.getByRole('dialog', { name: '选择地区' })
  await expect(sheet).toBeFocused()
  // The rows arrive only now, with the sheet already open, so a barrier that was set once for the
  // rows of that time would miss them.
  await rows.release()
  await expect(row).toBeVisible()
  await row.focus()
  await expect(sheet).toBeFocused()
  // The sheet closes, and the same row can take the focus again, so the barrier is lifted for late
  // rows, too.
  await app.back()
  await row.focus()
  await expect(row).toBeFocused()
})

test('when the focused control disappears, the focus moves to what takes its place', async ({ app, backend }) => {
  const button = (name: string) => app.page.getByRole('button', { name, exact: true })
  await backend.rule({ path: 'zhuanti_sub.php', fields: { action: 'list' }, times: 1, status: 503 })
  await app.start({ at: 'pages/mine/subscribe', storage: signedIn })
  await expect(button('再试一次')).toBeVisible()
  // The failed request is over by now, so the hold catches the one from 再试一次.
  const answer = await app.hold('zhuanti_sub.php', { action: 'list' })
  await button('再试一次').click()
  // The tapped button has gone, so the focus waits on the loading sign and moves to the first row
  // when the list arrives.
  await expect(app.top.getByRole('status', { name: '加载中' })).toBeFocused()
  answer.release()
  await expect(app.top.getByRole('checkbox').first()).toBeFocused()

  await button('取消订阅：招聘会订阅').click()
  await button('确定').click()
  // The button that opened the question has gone with the subscription, so the focus can't return
  // to it and goes to a neighbour.
  await expect(app.top.getByRole('checkbox').nth(1)).toBeFocused()
})

test('on the search page, a screen reader stays at the end of the unfolded words, and goes on with the results', async ({ app }) => {
  const button = (name: string) => app.top.getByRole('button', { name, exact: true })
  await app.start({ at: 'pages/search/search?keywords=居住证', storage: { city: '深圳', citycode: 'sz' } })
  await button('展开').click()
  // 收起 takes the place of 展开, and the focus must not get lost in the exchange.
  await expect(button('收起')).toBeFocused()
  await button('搜索').click()
  await expect(app.top.getByRole('tab', { name: '办事指南' })).toBeVisible()
  await expect(app.top.getByRole('heading', { name: '搜索', exact: true })).toBeFocused()
})

test('after a tap for more rows, a screen reader goes on with the first new one', async ({ app }) => {
  await app.start({ at: 'pages/index/index', storage: { city: '深圳', citycode: 'sz' } })
  const more = app.top.getByRole('button', { name: '查看更早的内容' })
  await expect(more).toBeVisible()
  const buttons = app.top.locator('.feed button')
  // The button for more is the last one in the feed, and the first new row takes over its index:
  // with 11 buttons, both have index 10.
  const first = (await buttons.count()) - 1
  await more.dispatchEvent('click') // as a screen reader does it: scrolling there would load the rows before the tap
  await expect(buttons.nth(first)).toBeFocused()
  // Without this check, a focus that stayed on the button for more could pass if no row had
  // arrived.
  await expect(buttons.nth(first)).not.toHaveText(/查看更早的内容/)
})

// In both lists one tap shows all the rows that are left, and the third value names the first row
// it adds.
for (const [address, label, row] of [
  ['pages/tools/wangdian/detail/detail?id=1', '查看更多', '公积金提取'],
  ['pages/life/myCollect/myCollect', '上滑查看更多', '招聘项目专员'],
] as const)
  test(`if the button "${label}" disappears, because all rows are shown, a screen reader goes on with the first new one`, async ({
    app,
  }) => {
    await app.start({ at: address, storage: signedIn })
    const more = app.top.getByRole('button', { name: label })
    await more.dispatchEvent('click')
    await expect(app.top.getByRole('button', { name: row })).toBeFocused()
    await expect(more).toBeHidden()
  })

test('a user who taps for more rows and then into the search field can type while the rows arrive', async ({ app }) => {
  await app.start({ at: 'pages/life/search/index?citycode=sz&keywords=师', storage: signedIn })
  const rows = await app.hold('index.php', { page: '2' })
  await app.top.getByRole('button', { name: '上滑查看更多' }).dispatchEvent('click')
  // The request has to be on its way before the tap into the field; the rows then arrive while the
  // user is already there.
  await rows.asked
  const field = app.top.getByRole('searchbox')
  await field.click()
  await rows.release()
  await app.settled()
  // No loading button is left, so the rows have been handled, and a focus that they took away
  // would show in the next line.
  await expect(app.top.getByRole('button', { name: '正在加载' })).toHaveCount(0)
  await expect(field).toBeFocused()
})

test('only users of a keyboard see a frame around the focus', async ({ app }) => {
  await app.start({ at: 'pages/life/onlineResume/index/index', storage: signedIn })
  const row = app.top.getByRole('button', { name: /^工作经历/ })
  // Reads the style of whatever has the focus at that moment. It doesn't wait, so the focus has to
  // be checked before.
  const frame = () => app.page.evaluate(() => getComputedStyle(document.activeElement!).outlineStyle)
  await row.tap()
  await expect(app.top.getByRole('heading', { name: '添加工作经历' })).toBeFocused()
  await app.back()
  await expect(row).toBeFocused()
  expect(await frame()).toBe('none')

  // The key press tells the app that a keyboard is in use, and from then on the frame shows.
  await app.page.keyboard.press('Tab')
  await expect(row).not.toBeFocused()
  expect(await frame()).toBe('solid')
})

test('a keyboard can turn a picker, close a layer and answer a question', async ({ app }) => {
  const { keyboard } = app.page
  const button = (name: string | RegExp) => app.top.getByRole('button', { name })
  await app.start({ at: 'pages/life/education/index', storage: signedIn })
  await button('学历').press('Enter')
  const choices = app.top.getByRole('listbox', { name: '学历' })
  await choices.getByRole('option', { name: '大专' }).press('Enter')
  // Enter turns the picker to the choice but leaves it open; Escape then closes it.
  await expect(choices.getByRole('option', { selected: true })).toHaveText('大专')
  await keyboard.press('Escape')
  await expect(button('学历')).toBeFocused()

  await app.page.evaluate(() => window.phone.launch('korvena:///pages/life/resume/resume'))
  const more = button(/更多/).first()
  await more.press('Enter')
  await button('删除').press('Enter') // it closes the menu, and asks
  await expect(app.page.getByRole('dialog', { name: '提示' })).toBeFocused()
  await keyboard.press('Escape')
  // 删除 opened the question but vanished with its menu, so the focus goes back one step further, to
  // the button that opened the menu.
  await expect(more).toBeFocused()
})

test("a carousel doesn't shift when a hidden picture gets the focus", async ({ app }) => {
  await app.start({ at: 'pages/topicality2/tour/index/index', storage: { city: '深圳', citycode: 'sz' } })
  const carousel = app.top.locator('.van-swipe').first()
  // Browsers scroll a focused element into view, which would move the carousel's box on top of its
  // own shift and leave it askew.
  await carousel.getByRole('button').last().focus()
  expect(await carousel.evaluate(({ scrollLeft }) => scrollLeft)).toBe(0)
})
