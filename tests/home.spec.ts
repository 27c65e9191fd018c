/*
 * Drives the home page on a simulated phone (`app`) against a scripted server (`backend`), and
 * compares what the page shows with what is in localStorage and which requests went out. Many
 * tests turn on three cities that can differ: the one on screen, the one stored under `city` and
 * `citycode`, and the one where the phone is. Storage and location are handed to `app.start`,
 * because the start itself already depends on them. Where the order of answers matters, a test
 * holds a request, waits until it has been asked, acts, and then releases it. Checks that
 * something is absent come after a wait for an event that would have brought it.
 */
import { expect, signedIn, test, type App, type Backend } from './journey'

const HOME = 'pages/index/index'
/**
 * In milliseconds, like `Date.now()`: 86,400,000. Tests subtract it from the present to plant a
 * time stamp that is one day old.
 */
const DAY = 24 * 3600_000
/**
 * The address says 广州市, but the tests expect 广州 in storage and on the button, so this location
 * also exercises the conversion of the name.
 */
const guangzhou = {
  latitude: 23.13,
  longitude: 113.26,
  address: { province: '广东省', city: '广州市', district: '天河区', poiName: '体育中心' },
}
/**
 * The app treats this city as not served. Its province decides the replacement, which the tests
 * expect to be 广州.
 */
const shantou = {
  latitude: 23.35,
  longitude: 116.68,
  address: { province: '广东省', city: '汕头市', district: '金平区', poiName: '小公园' },
}
const inShenzhen = { city: '深圳', citycode: 'sz' }

test('the home page shows a placeholder on the first start, and stored content on the next', async ({ app, backend }) => {
  // The hold must exist before the start. Otherwise the answer could arrive before the placeholder
  // is looked for.
  const late = await app.hold('index.php', { action: 'indexlist' })
  await app.start()
  await expect(app.top.getByRole('status', { name: '加载中' })).toBeVisible()
  await late.release()
  await expect(app.top.getByRole('region', { name: '服务' }).getByRole('button')).toHaveCount(8)
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()

  // With every answer 20 seconds late, the eight services after the reload can only come from what
  // the first visit stored. This holds as long as the timeout of `expect` is shorter than the
  // delay.
  await backend.rule({ path: '*', delay: 20_000 })
  await app.page.reload()
  await expect(app.top.getByRole('region', { name: '服务' }).getByRole('button')).toHaveCount(8)
})

test('a start requests the city list once, without waiting for the host check', async ({ app, backend }) => {
  const cities = () => backend.requests('city.php', { action: 'list' })
  // The host check stays unanswered while the city list is awaited. If the app waited for the
  // check, the poll below would time out.
  const probe = await app.hold('apitest.php')
  await app.start()
  await expect.poll(cities).toHaveLength(1)
  await probe.release()
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  // `toMatchObject` also compares the length of an array, so a second request for the list after
  // the release would fail here.
  expect(await cities()).toMatchObject([{ host: 'A' }])
})

test('feed, accounts and channels load at the same time, and the recommendations are the first tab', async ({ app, backend }) => {
  const late = await app.hold('service.php', { action: 'home_recom' })
  await app.start({ storage: inShenzhen })
  await late.asked
  // The feed is still held, so these three requests can arrive only if they don't wait for it. No
  // path is given, the action alone selects the request.
  for (const action of ['get_index_gzh', 'indexlist', 'config'])
    await expect.poll(() => backend.requests(undefined, { action })).toHaveLength(1)
  // No tab may appear before the feed has answered. Otherwise another tab would be first, and
  // selected, for a moment.
  await expect(app.top.getByRole('tab')).toHaveCount(0)
  await late.release()
  await expect(app.top.getByRole('tab').first()).toHaveText('推荐')
  await expect(app.top.getByRole('tab', { name: '推荐' })).toHaveAttribute('aria-selected', 'true')
})

test('a first start without services shows an error, and one tap loads everything', async ({ app, backend }) => {
  await backend.rule({ path: '*', drop: true })
  await app.start()
  await expect(app.top.getByText('网络似乎出问题啦')).toBeVisible()
  // The rule that drops the requests has to go before the tap, because the tap is expected to
  // succeed the first time.
  await backend.reset()
  await app.top.getByText('刷新一下').click()
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  // Nothing was in storage, so the name in this request shows that the app has settled on 深圳 by
  // itself.
  await expect.poll(() => backend.requests('zhuanti_static.php', { action: 'online', cityname: '深圳' })).toHaveLength(1)
})

test('allowing the location changes the home page to the city where the phone is', async ({ app, backend }) => {
  // The day-old `currentTime` makes the app ask about the location. Another test sets it back
  // again before a restart to get the same question a second time.
  await app.start({ phone: { location: guangzhou }, storage: { ...inShenzhen, currentTime: Date.now() - DAY } })
  await expect(app.page.getByRole('dialog')).toContainText('Korvena将向你获取位置信息权限,以便为你提供更精准的本地信息')
  await app.page.getByRole('button', { name: '下一步' }).click()
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
  // Name and code are stored under separate keys and have to change together.
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['广州', 'gz'])
  expect(await backend.requests('zhuanti_static.php')).toEqual([])
})

test('a picked city changes to the city of the phone only if the user agrees', async ({ app }) => {
  // In the test above, the stored city gives way without a further question. Here 佛山 is picked by
  // hand, so this text has to come first.
  const offer = app.page.getByText('当前城市与您定位城市不一样，是否切换城市？')
  const answer = (name: string) => app.page.getByRole('button', { name, exact: true }).click()
  await app.start({ phone: { location: guangzhou }, storage: { ...inShenzhen, currentTime: Date.now() - DAY } })
  await answer('取消')
  await app.top.getByRole('button', { name: '深圳', exact: true }).click()
  // The name can match several buttons in the list of cities, and Playwright refuses to click an
  // ambiguous locator.
  await app.top.getByRole('button', { name: '佛山', exact: true }).first().click()
  await expect(app.top.getByRole('button', { name: '佛山', exact: true })).toBeVisible()

  // Both steps run in one call, so the restarted app is sure to find the old time stamp.
  await app.page.evaluate(then => (localStorage.setItem('currentTime', String(then)), window.phone.restart()), Date.now() - DAY)
  await answer('下一步')
  await expect(offer).toBeVisible()
  await answer('取消')
  // Opening the home page again after the refusal must neither change the city nor repeat the
  // offer.
  await app.top.getByRole('navigation').getByText('首页').click()
  await expect(app.top.getByRole('button', { name: '佛山', exact: true })).toBeVisible()
  await expect(offer).toBeHidden()
  expect(await app.stored('citycode')).toBe('fs')
})

test('dialogs of the home page wait until a page opened by a link or a notification is closed', async ({ app, backend }) => {
  // The update brings a second dialog besides the question about the location, hence the count of
  // two further down.
  await backend.rule({ path: 'app_version.php', body: { new: 1, url: '', version: '4.0.1' } })
  await app.start({ at: 'pages/mine/question', phone: { location: guangzhou }, storage: { ...inShenzhen, currentTime: Date.now() - DAY } })
  const questions = app.page.locator('.app-modal')
  // The text before the @ is the id of the message, the text after it is the page to open.
  const notice = (path: string) => app.page.evaluate(path => window.phone.tapPush(`m-1@${path}`), path)
  // The version request shows that the home page is already at work below. Without this wait, a
  // count of zero dialogs would prove little.
  await expect.poll(() => backend.requests('app_version.php')).toHaveLength(1)
  await notice('pages/city/city')
  await expect(app.top.getByRole('button', { name: '广州', exact: true }).first()).toBeVisible()
  await expect(questions).toHaveCount(0)
  // The first step back closes the list of cities, the second one the page on which the app was
  // started.
  await app.back()
  await app.back()
  await expect(questions).toHaveCount(2)

  await notice('pages/mine/question')
  await expect.poll(app.path).toBe('pages/mine/question')
  await expect(questions).toHaveCount(0)
  await app.back()
  // Two dialogs are open, and one may cover the other. A dispatched event reaches the button
  // anyway, while a real click would need it to be uncovered.
  await questions.getByText('下一步').dispatchEvent('click')
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
  await expect(questions).toHaveCount(1) // the new home page offers the update again, but only once
})

test('if a notification opens a page above a form, the input is not lost without a question', async ({ app }) => {
  await app.start({ at: 'pages/feedback/feedback', storage: inShenzhen })
  const text = app.top.getByRole('textbox')
  await text.fill('地铁站没有扶梯')
  const notice = (link: string) => app.page.evaluate(link => window.phone.tapPush(`m-1@${link}`), link)
  const story = 'https://sz.korvena.com/news/2022010.shtm'
  const toHome = app.top.getByRole('button', { name: '首页', exact: true })
  // Locators are looked up only when they are used, so both ways out can be prepared before a
  // notification has opened a page.
  for (const [link, way] of Object.entries({ '': app.top.getByRole('navigation').getByText('我的'), [story]: toHome })) {
    await notice(link)
    await way.click()
    // Refusing to leave keeps the form alive below. One step back then has to show the text as it
    // was typed.
    await app.page.locator('.app-modal', { hasText: '退出内容将不会保存' }).getByRole('button', { name: '取消' }).click()
    await app.page.evaluate(() => window.phone.back())
    await expect(text).toHaveValue('地铁站没有扶梯')
  }

  // Nothing is lost if the form stays below.
  await notice('')
  await notice(story)
  await toHome.click()
  await expect.poll(app.path).toBe('pages/index/index')
  await app.page.evaluate(() => window.phone.back())
  await expect(text).toHaveValue('地铁站没有扶梯')
})

test('after a refusal, the app offers the city of the phone again two days later', async ({ app, backend }) => {
  // `localFlag` is already true here, so the offer comes without the question about the location
  // before it.
  await app.start({ phone: { location: guangzhou }, storage: { city: '佛山', citycode: 'fs', localFlag: true, localFirstFlag: 0 } })
  const offer = app.page.getByText('当前城市与您定位城市不一样，是否切换城市？')
  await expect(offer).toBeVisible()
  await app.page.getByRole('button', { name: '取消' }).click()
  await expect.poll(() => backend.requests('zhuanti_static.php', { action: 'online', cityname: '广州' })).toHaveLength(1)

  await app.page.reload()
  await expect(app.top.getByRole('heading', { name: '热点资讯' })).toBeVisible()
  // Once the location has been stored, the app has had what it needs for the offer. Only then does
  // a count of zero mean that it was held back.
  await expect.poll(() => app.stored('maidianLocalInfo')).toHaveProperty('citydata')
  await expect(offer).toHaveCount(0)

  // The refusal is moved 172,801,000 ms into the past, one second more than two days, so the
  // result doesn't depend on how the exact limit is treated.
  await app.page.evaluate(
    then => (localStorage.setItem('lastRejectedTime', String(then)), window.phone.restart()),
    Date.now() - 2 * DAY - 1000,
  )
  await expect(offer).toBeVisible()
  await app.page.getByRole('button', { name: '确认' }).click()
  await expect.poll(() => app.stored('citycode')).toBe('gz')
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
})

test('after signing out, the app offers the city of the phone again, even if it was refused', async ({ app }) => {
  // A refusal at this very moment would hold the offer back for two days, so if it appears below,
  // signing out has lifted the refusal.
  const brothers = { city: '武汉', citycode: 'wh', localFlag: true, localFirstFlag: 0, lastRejectedTime: Date.now() }
  await app.start({ phone: { location: guangzhou }, storage: { ...signedIn, ...brothers } })
  await app.settled()
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/mine/setting/setting'))
  await app.page.getByRole('button', { name: '退出账号' }).click()
  await app.page.getByRole('button', { name: '立即退出' }).click()
  await app.back()
  await expect(app.page.getByText('当前城市与您定位城市不一样，是否切换城市？')).toBeVisible()
})

test('a city picked on the weekend page stays until the user accepts another one', async ({ app }) => {
  // The phone and the stored city agree at the start, so there is nothing to offer until 上海 is
  // picked.
  await app.start({
    phone: { location: guangzhou },
    storage: { city: '广州', citycode: 'gz', localFlag: true, localFirstFlag: 1 },
    at: 'pages/topicality2/tour/index/index',
  })
  await app.top.getByRole('button', { name: '广州', exact: true }).click()
  await app.top.getByRole('button', { name: '上海', exact: true }).click()
  await expect(app.top.getByRole('button', { name: '上海', exact: true })).toBeVisible()
  await app.back()
  await app.back()
  await expect(app.page.getByText('当前城市与您定位城市不一样，是否切换城市？')).toBeVisible()
  // The offer alone changes nothing: the picked city stays stored while the question is open.
  expect(await app.stored('citycode')).toBe('sh')
})

test('in a city that is not served, the app shows the older home page of the provincial capital', async ({ app, backend }) => {
  const exam = { stime: '6 月 25 日前后', method: '小程序', rukou: '', deal: '' }
  // Fixes the exam data, so that the block looked for below doesn't depend on the default answers.
  await backend.rule({ path: 'service.php', fields: { action: 'gaokao_chengji' }, body: { state: 1, data: [exam] } })
  await app.start({ phone: { location: shantou }, storage: { city: '佛山', citycode: 'fs', localFlag: true, localFirstFlag: 1 } })
  await expect(app.page.getByText('非常抱歉，汕头市尚未开通运营服务。 现将为您切换至广州。')).toBeVisible()
  await app.page.getByRole('button', { name: '好的，我知道了' }).click()
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['广州', 'gz'])
  await expect(app.top.getByText('高考成绩查询（第一时间更新）')).toBeVisible()
  // The content must have arrived and been stored before the server slows down, since the page
  // after the reload has nothing else to show.
  await app.settled()
  await backend.rule({ path: '*', delay: 20_000 })
  await app.page.reload()
  await app.top.getByRole('region', { name: '热点资讯' }).getByText('更多').click()
  await expect.poll(app.path).toBe('pages/article/hotnews/hotnews')
})

test('if the next part of the feed fails to load, a tap requests the same days again', async ({ app, backend }) => {
  await app.start()
  // Lists the end dates of the main feed in the order of the requests. The accounts use the same
  // action and are left out by their `gzh_id`.
  const windows = async () =>
    (await backend.requests('service.php', { action: 'home_recom' }))
      .filter(({ fields }) => !fields.gzh_id)
      .map(({ fields }) => fields.end_date)
  // The button may lie below the visible part of the page, so the test asks only whether it
  // exists, and dispatches its click without scrolling.
  const more = app.top.getByText('查看更早的内容')
  await expect(more).toBeAttached()
  await app.settled() // the accounts load their own feeds, too
  // The rule works once and would also match the feed of an account. If one of those were still
  // loading, it could use up the failure.
  await backend.rule({ path: 'service.php', fields: { action: 'home_recom' }, status: 500, times: 1 })
  await more.dispatchEvent('click')
  await app.top.getByText('加载失败，点这里再试一次').dispatchEvent('click')
  await expect.poll(windows).toHaveLength(3)
  // With the dates [a, b, b], the second b is the retry. A date that had moved on after the
  // failure would leave a gap in the feed.
  const [first, failed, again] = await windows()
  expect(again).toBe(failed)
  expect(first).not.toBe(failed)

  await backend.rule({ path: 'service.php', fields: { action: 'home_recom' }, body: { state: 1, data: {} } })
  await more.dispatchEvent('click') // it skips days without a card, until there are too many of them
  await expect(app.top.getByText('没有更多了，去别处逛逛吧')).toBeAttached()
})

test('the home page loads its other blocks even if the feed and the accounts fail', async ({ app, backend }) => {
  // Covers two ways to fail: here the server answers but reports no success, and for `network.php`
  // the connection breaks.
  await backend.rule({ path: 'service.php', fields: { action: 'home_recom' }, body: { state: 0 } })
  await backend.rule({ path: 'network.php', drop: true })
  await app.start({ storage: inShenzhen })
  // The channels depend on neither of the two, so theirs is the only tab left.
  await expect(app.top.getByRole('tab')).toHaveText(['频道'])
  await expect(app.top.getByRole('heading', { name: '本地资讯' })).toBeVisible()
  for (const action of ['config', 'online']) await expect.poll(() => backend.requests(undefined, { action })).toHaveLength(1)
  await expect.poll(() => backend.requests('app_version.php')).toHaveLength(1)

  await backend.reset()
  await app.top.getByRole('button', { name: '再试一次' }).click()
  // After the retry, the recommendations move in front of the channels and become the selected
  // tab, as on a normal start.
  await expect(app.top.getByRole('tab')).toHaveText(['推荐', '深圳生活圈', '深圳办事通', '频道'])
  await expect(app.top.getByRole('tab', { name: '推荐' })).toHaveAttribute('aria-selected', 'true')

  await app.top.getByRole('tab', { name: '深圳生活圈' }).click()
  await app.top.locator('.feed-card button').first().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
})

test('after a change of the city, the services of the old city disappear, even if loading fails', async ({ app, backend }) => {
  const services = app.top.getByRole('region', { name: '服务' })
  // Changes the city behind the back of the page, as another page could do, and lets the tap on 首页
  // pick it up. The extra quotation marks are needed because strings are stored as JSON.
  const moveTo = async (city: string, citycode: string) => {
    await app.page.evaluate(
      ([city, citycode]) => Object.assign(localStorage, { city: `"${city}"`, citycode: `"${citycode}"` }),
      [city, citycode],
    )
    await app.top.getByRole('navigation').getByText('首页').click()
    await expect(app.top.getByRole('button', { name: city, exact: true })).toBeVisible()
  }
  await app.start({ storage: inShenzhen })
  await expect(services).toContainText('港澳通行证')

  // Matches the old city only, so its answer can be made to arrive after the move.
  const late = await app.hold('service.php', { action: 'tools', city: '深圳' })
  await app.top.getByRole('navigation').getByText('首页').click()
  await late.asked
  // The new city gets no services at all. Any that are still visible must therefore belong to 深圳.
  await backend.rule({ path: 'service.php', fields: { action: 'tools', city: '佛山' }, drop: true })
  await moveTo('佛山', 'fs')
  // Now the answer for 深圳 reaches a page that already shows 佛山, and it must not bring the services
  // back.
  await late.release()
  await expect(app.top.getByRole('heading', { name: '热点资讯' })).toBeVisible()
  await expect(services).toHaveCount(0)
  // A leftover list in storage would show up again at the next start, even if the page itself
  // looks right.
  expect(await app.stored('hotvtlData')).toEqual([])
})

test('leaving the app before a new city has loaded stores no services of the old city', async ({ app }) => {
  await app.start({ storage: inShenzhen })
  await expect(app.top.getByRole('region', { name: '服务' })).toContainText('港澳通行证')
  // While this answer is held, the app is in the state in which the user might leave it: the new
  // city is chosen, its services are unknown.
  const late = await app.hold('service.php', { action: 'tools', city: '广州' })
  await app.top.getByRole('button', { name: '深圳', exact: true }).click()
  await app.top.getByRole('button', { name: '广州', exact: true }).first().click()
  await late.asked
  // The old list has to be cleared when the change begins, not when the new one arrives.
  await expect.poll(() => app.stored('hotvtlData')).toEqual([])
  await late.release()
})

/** Opens an article of another city, which becomes the current city, and goes back to the home page. */
async function readInGuangzhou(app: App, backend: Backend) {
  await backend.rule({
    path: 'index.php',
    fields: { action: 'content' },
    body: { id: 501, title: '广州入户', content: [{ content: '<p>先看条件。</p>', links: [] }] },
  })
  // The `city` in the link is what changes the current city, the article only has to load.
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/article/detail/detail?id=501&type=news&city=gz'))
  // Going back earlier could show the home page before the new city is stored.
  await expect.poll(() => app.stored('citycode')).toBe('gz')
  await app.back()
}

test('the home page follows a change of the city on another page, and repeats no dialog', async ({ app, backend }) => {
  await app.start({ storage: { ...inShenzhen, currentTime: Date.now() - DAY } })
  await expect(app.top.getByRole('button', { name: '搜索入户' })).toBeVisible()
  // This is the question about the location. It stays unanswered through both changes of the city,
  // so a repeated one would raise the count to two.
  await expect(app.page.locator('.app-modal')).toHaveCount(1)
  await readInGuangzhou(app, backend)
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
  // The hint in the search field belongs to the city: 入户 in 深圳, 公租房 in 广州, and a general text in
  // 珠海.
  await expect(app.top.getByRole('button', { name: '搜索公租房' })).toBeVisible()

  await app.pickAbove('珠海', 'zh')
  await expect(app.top.getByRole('button', { name: '珠海', exact: true })).toBeVisible()
  await expect(app.top.getByRole('button', { name: '请搜索关键词' })).toBeVisible()
  await expect(app.top.getByRole('navigation').getByRole('button')).toHaveText(['首页', '指南', '我的'])
  await app.settled()
  await expect(app.page.locator('.app-modal')).toHaveCount(1)
})

test('picking a city closes the offer to change to the provincial capital', async ({ app }) => {
  await app.start({ phone: { location: shantou }, storage: { city: '中山', citycode: 'zs', localFlag: true, localFirstFlag: 1 } })
  await expect(app.page.getByText('现将为您切换至广州')).toBeVisible()
  await app.pickAbove('佛山', 'fs')
  await expect(app.top.getByRole('button', { name: '佛山', exact: true })).toBeVisible()
  // If the offer stayed open, confirming it would replace the city that the user has just picked.
  await expect(app.page.getByText('现将为您切换至广州')).toBeHidden()
})

test('the home page follows a change of the city even while it is still loading', async ({ app, backend }) => {
  await app.start({ storage: inShenzhen })
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  // Lets the feeds of the first visit finish, so that the hold catches a request of the reload.
  await app.settled()
  const late = await app.hold('service.php', { action: 'home_recom' }, 1)
  await app.page.reload()
  await late.asked
  await readInGuangzhou(app, backend)
  // The stored city is already 广州, but the page keeps its old name until the held feed has
  // arrived.
  await expect(app.top.getByRole('button', { name: '深圳', exact: true })).toBeVisible()
  await late.release()
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
})

test('pressing back twice quickly quits the app', async ({ app }) => {
  await app.start()
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  await app.back()
  await expect(app.page.getByText('再按一次退出应用')).toBeVisible()
  // The first press only shows the hint. It must not have asked the phone to quit.
  expect(await app.acts('quit')).toEqual([])
  await app.back()
  await expect.poll(() => app.acts('quit')).toHaveLength(1)
})

test('after the home page has opened twice, a tapped push message is still counted only once', async ({ app, backend }) => {
  await app.start({ storage: inShenzhen })
  // Opens the home page a second time. If each opening added its own listener for push messages,
  // the tap below would be counted twice.
  await app.top.getByRole('navigation').getByText('首页').click()
  await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  await app.page.evaluate(() => window.phone.tapPush('m-7@https://wenda.korvena.com/q/77.html'))
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  await expect.poll(() => backend.requests('zhuanti_sub.php', { action: 'tj_click', msg_id: 'm-7' })).toHaveLength(1)
  await app.back()
  await expect.poll(app.path).toBe(HOME)
  // This link leads to a question and names no city, so the current one has to survive.
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['深圳', 'sz'])
})

test('an update of the pages is offered, downloaded and installed', async ({ app, backend }) => {
  await backend.rule({ path: 'app_version.php', body: { new: '2', url: 'https://www.korvena.com/update/korvena.zip', version: '4.0.1' } })
  await app.start()
  await expect(app.page.getByRole('dialog')).toContainText('有新的内容更新哦~为了您的用户体验，是否立即更新呢？')
  await app.page.getByRole('button', { name: '下载资源包' }).click()
  // Repeats the whole check until it passes. Each `[{}]` stands for exactly one call with any
  // details, so a second install or restart would fail.
  await expect(async () => expect([await app.acts('install'), await app.acts('restart')]).toMatchObject([[{}], [{}]])).toPass()
  expect(await backend.requests('app_version.php', { plat: 'common', version: '400' })).not.toEqual([])
})
