/*
 * Checks the job market, its search page, and the ways to and from them. Most expectations are
 * read from the newest `getPosition` request, because its fields show which filters, text and city
 * were really applied. A visit to the job market can open a question about the wanted job on top
 * of the page. Tests that are not about it keep it away with a parameter in the address or with
 * `askedBefore`.
 */
import { expect, signedIn, test, type App } from './journey'

/**
 * `noHomeTipsPop=1` suppresses the question about the wanted job. The test of that question opens
 * the page without it.
 */
const home = 'pages/life/jobj/jobj?city=sz&noHomeTipsPop=1'
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
/** The storage of a user who has closed the question about the wanted job. */
const askedBefore = { closeDataJob: { count: 1, lastClose: Date.now() } }
/** A choice in a sheet. */
const option = ({ top }: App, name: string) => top.locator('[aria-pressed]', { hasText: name })

test('jobs can be filtered by district and education, and a filter applies only after 确定', async ({ app, backend }) => {
  await app.start({ at: home })
  await expect(app.top.locator('.job-card').first()).toBeVisible()
  // The fields of the newest request for jobs. There must be one already, which is why a card is
  // awaited first.
  const last = async () => (await backend.requests('index.php', { action: 'getPosition' })).at(-1)!.fields

  await button(app, '筛选').click()
  await button(app, '本科').click()
  await button(app, '20K以上').click()
  await expect(app.top.getByText('筛选 • 2')).toBeVisible()
  // Back closes the sheet while two choices are marked. They must not reach a request.
  await app.back()
  expect((await last()).education).toBeUndefined()

  await button(app, '筛选').click()
  await button(app, '本科').click()
  await button(app, '确定').click()
  await expect.poll(async () => (await last()).education).toBe('4')
  await expect(app.top.locator('.job-card', { hasText: '大专' })).toHaveCount(0)

  // The name of the city can match more than one button here, and the last one opens the
  // districts.
  await button(app, '深圳').last().click()
  await button(app, '南山区').click()
  await button(app, '福田区').click()
  await button(app, '确定').click()
  // Both districts travel in one field, joined by a dot.
  await expect.poll(async () => (await last()).work_areaid).toBe('1.3')
})

test('the first screen of the job market shows at least one complete job', async ({ app }) => {
  await app.start({ at: 'pages/life/jobj/jobj?city=gz&noHomeTipsPop=1' })
  await app.settled()
  const edge = async (part: string) => (await app.top.locator(part).first().boundingBox())!
  const bar = await edge('.bottom-bar')
  // The lower edge of the first card must not pass the upper edge of the bar. With the bar at 600,
  // a card at 400 with a height of 180 ends at 580 and passes. Polling allows for a layout that is
  // still moving.
  await expect.poll(async () => edge('.job-card').then(({ y, height }) => y + height)).toBeLessThanOrEqual(bar.y)
})

test('after the user closes the question about the wanted job, a reload does not show it again', async ({ app }) => {
  // The fake clock has to be installed before the page loads, so that the timers of the page run
  // on it.
  await app.page.clock.install()
  await app.start({ at: 'pages/life/jobj/jobj?city=sz' })
  await expect(app.top.getByText('我要找工作')).toBeVisible()
  await app.back()
  await expect(app.top.getByText('我要招聘')).toBeVisible()
  expect(await app.stored('closeDataJob')).toMatchObject({ count: 1 })
  await app.page.reload()
  await expect(app.top.locator('.job-card').first()).toBeVisible()
  // Moves past the delay after which the question could open. Without this, it would be hidden
  // simply because its time had not come.
  await app.page.clock.fastForward(1500)
  await expect(app.top.getByText('我要找工作')).toBeHidden()
})

test('the hint for employers opens the personal centre', async ({ app }) => {
  await app.start({ at: 'pages/life/jobj/jobj?city=gz', storage: signedIn })
  await app.top.getByRole('button', { name: '我要招聘' }).click()
  await expect.poll(app.path).toBe('pages/zpMine/index/index')
  // The stored mark stays behind after the hint has been used.
  expect(await app.stored('showZhaopinTip')).toBe(1)
})

test('a signed-in seeker can open the subscription page, and sees jobs for the wanted position', async ({ app, backend }) => {
  await app.start({ at: home, storage: signedIn })
  await app.top.getByText('上新职位提醒').click()
  await expect.poll(app.path).toBe('pages/life/subscribeCode/isubscribeCode')
  await app.back()
  await app.top.getByRole('tab', { name: '推荐' }).click()
  await app.top.getByRole('tab', { name: '产品经理' }).click()
  await expect(app.top.locator('.job-card h2').first()).toContainText('产品')
  // Choosing the wanted position must send exactly one request for it.
  expect(await backend.requests('qywx/recruitment.php', { action: 'position_sub' })).toHaveLength(1)
  // The text in the search field narrows this list, too.
  await app.top.getByRole('searchbox').fill('没有这种工作')
  await app.top.getByRole('searchbox').press('Enter')
  await expect.poll(app.path).toBe('pages/life/search/index')
  // The text is still in the field after the return, so the list for the wanted position is now
  // empty.
  await app.back()
  await expect(app.top.getByText('没有匹配的职位，请重新修改筛选条件')).toBeVisible()
})

test('tapping a tag explains it without opening the job, and a city without jobs shows its news', async ({ app }) => {
  await app.start({ at: home })
  await app.top.locator('.job-card .tag-chip').first().click()
  await expect(app.top.getByText(/^什么是.+？$/)).toBeVisible()
  // The tag lies inside the card. If its tap also reached the card, the job would open and the
  // path would change.
  expect(await app.path()).toBe('pages/life/jobj/jobj')

  await app.page.goto(`${app.origin}/#/pages/life/jobj/jobj?city=xa`)
  await expect(app.top.getByText('西安的职位还没有上线，先看看其他城市吧')).toBeVisible()
  await expect(app.top.getByRole('tab', { name: '最新职位' })).toBeVisible()
})

test('a job search can be filtered by position and kind of company, and each filter removed alone', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/jobj/jobj?city=gz&noHomeTipsPop=1', storage: signedIn })
  // The search takes its city from here on, so the change to 广州 has to be complete before it
  // starts.
  await expect.poll(() => app.stored('citycode')).toBe('gz')
  await app.top.getByRole('searchbox').fill('员')
  await app.top.getByRole('searchbox').press('Enter')
  const last = async () => (await backend.requests('index.php', { action: 'getPosition' })).at(-1)!.fields
  await expect(app.top.getByText('Korvena广州招聘')).toBeVisible()
  await button(app, '职位类型').click()
  await button(app, '生产与制造').click()
  await option(app, '质检员').click()
  await expect(app.top.locator('.job-card')).toHaveCount(1)

  // The tree opens at the chosen entry.
  await button(app, '质检员').first().click()
  await expect(option(app, '质检员')).toBeInViewport()
  await app.back()
  await button(app, '清除质检员').click()
  // A removed filter is sent as an empty field, it doesn't vanish from the request.
  await expect.poll(async () => (await last()).post_id).toBe('')

  await button(app, '企业类型').click()
  await option(app, '国有企业').click()
  await expect(app.top.getByText('对【国有企业职位】感兴趣？')).toBeVisible()
  await button(app, '关闭').click()
  await expect(app.top.getByText('对【国有企业职位】感兴趣？')).toBeHidden()
  // The key contains the name of the filter, so closing this question says nothing about other
  // kinds of company.
  expect(await app.stored('closeDataSearch国有企业')).toMatchObject({ count: 1 })

  await app.top.getByRole('searchbox').fill('司机')
  await app.top.getByRole('searchbox').press('Enter')
  await expect.poll(async () => (await last()).keywords).toBe('司机')

  // The home page searches for the text in its own field, also after a change of the filters.
  await app.back()
  // The search page has meanwhile looked for 司机, but the field of the page below keeps its own
  // text.
  await expect(app.top.getByRole('searchbox')).toHaveValue('员')
  await button(app, '筛选').click()
  await button(app, '本科').click()
  await button(app, '确定').click()
  await expect.poll(last).toMatchObject({ keywords: '员', education: '4' })
  await button(app, 'Korvena首页').click()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('a job search keeps its text in another city, and back leads to the job page of that city', async ({ app, backend }) => {
  await app.start({ at: home, storage: askedBefore })
  await app.top.getByRole('searchbox').fill('司机')
  await app.top.getByRole('searchbox').press('Enter')
  await expect.poll(app.path).toBe('pages/life/search/index')
  await button(app, '深圳').click()
  await button(app, '广州').first().click()
  await expect(app.top.getByText('Korvena广州招聘')).toBeVisible()
  await expect(app.top.getByRole('searchbox')).toHaveValue('司机')
  await expect(app.top.locator('.job-card h2').first()).toContainText('司机')
  // Comparing the whole list shows that the new city was searched once, and not first without the
  // text.
  expect((await backend.requests('index.php', { action: 'getPosition', citycode: 'gz' })).map(({ fields }) => fields.keywords)).toEqual([
    '司机',
  ])
  // Back has to lead to the job page of 广州, although the search was opened from the one of 深圳.
  await button(app, '返回').click()
  await expect(app.top.getByText('广州招聘', { exact: true })).toBeVisible()
  await button(app, '返回').click()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('seekers can subscribe to new jobs of one kind only in cities that offer it', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/search/index?city=zh&id=5', storage: signedIn })
  await button(app, '去订阅').click()
  await expect(app.page.getByText('当前城市暂未开通订阅')).toBeVisible()
  await app.page.goto(`${app.origin}/#/pages/life/search/index?city=gz&id=5`)
  await expect(app.top.getByText('Korvena广州招聘')).toBeVisible()
  await button(app, '去订阅').click()
  await app.page.getByRole('button', { name: '同意' }).click()
  await expect(button(app, '去订阅')).toBeHidden()
  // A single entry proves that the attempt in the first city sent nothing. Its value is the `id`
  // from the address.
  expect((await backend.requests('zhuanti_sub.php', { action: 'add' })).map(({ fields }) => fields.param_id)).toEqual(['5'])
})

test('back leads from a shared resume template to the job market, and then to the home page', async ({ app }) => {
  // The app starts on the template, so no page lies below it and back has to open the next higher
  // one. `askedBefore` keeps the question from covering the job market.
  await app.start({ storage: askedBefore, at: 'pages/life/resumeModel/resumeModel?s=1' })
  await button(app, '返回').click()
  await expect.poll(app.path).toBe('pages/life/jobj/jobj')
  await button(app, '返回').click()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('after a long scroll, a button returns to the top of the page', async ({ app }) => {
  await app.start({ at: 'pages/life/jobj/jobj?city=sz&noHomeTipsPop=1' })
  await expect(app.top.locator('.job-card').nth(9)).toBeAttached()
  const toTop = button(app, '回到顶部')
  const scroller = app.top.locator('.page-scroller')
  // The button appears above 1000 pixels, not at 1000. The second step also shows that it goes
  // away again, and the third brings it back for the tap.
  for (const [far, offered] of [
    [1001, true],
    [1000, false],
    [1300, true],
  ] as const) {
    // The function runs in the browser and can't see the variables of the test, so the distance is
    // passed as an argument.
    await scroller.evaluate((element, far) => element.scrollTo(0, far), far)
    await expect(toTop).toBeVisible({ visible: offered })
  }
  await toTop.click()
  await expect.poll(() => scroller.evaluate(element => element.scrollTop)).toBe(0)
})
