/*
 * Follows a job seeker through the personal page, login, subscriptions, privacy settings, job
 * intention and favourites. Tests that pass signedIn as storage begin with a session, while the
 * others start as a visitor and go through the login page when the app opens it. Besides the
 * screen, they check the requests at the backend and the values that the app leaves in storage,
 * since pages hand choices to each other there. Several tests count requests or steps back to show
 * that something happened exactly once.
 */
import { expect, signedIn, test, type App } from './journey'

const centre = 'pages/zpMine/index/index'
const RECRUITING = 'qywx/recruitment.php'
/**
 * A string has to match the whole name, so 订阅 doesn't find 取消订阅. A regular expression decides for
 * itself how much it matches.
 */
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
/**
 * Expects the login page to be open already. Callers then check for themselves where the app goes
 * afterwards.
 */
const signIn = async ({ page }: App) => {
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '微信登录' }).click()
}

test('a visitor signs in when a page needs it, sees their favourites, and signs out again', async ({ app, backend }) => {
  await app.start({ at: centre })
  // The three counters are masked for a visitor, and the next check shows that the app doesn't
  // even ask for the personal data.
  await expect(app.top.getByText('**')).toHaveCount(3)
  expect(await backend.requests(RECRUITING, { action: 'personal_center' })).toEqual([])
  await button(app, '隐私中心').click()
  await signIn(app)
  await expect(app.top.getByText('林小南')).toBeVisible()
  // The optional space in the pattern accepts the number and the label with or without a gap.
  await expect(button(app, /^25 ?投递记录/)).toBeVisible()

  await button(app, /^15 ?我的收藏/).click()
  await app.top.getByRole('tab', { name: '企业' }).click()
  await expect(app.top.locator('.company-card')).toHaveCount(3)
  await app.back()

  // A late answer for the earlier session doesn't count.
  const late = await app.hold(RECRUITING, { action: 'personal_center' })
  await button(app, /^23 ?我的足迹/).click()
  await expect(app.top.locator('.job-card').first()).toBeVisible()
  await app.back()
  // Coming back to the page asks for the personal data again. Waiting for that request makes sure
  // that it belongs to the session which the next tap ends.
  await late.asked
  await button(app, '退出登录').click()
  await expect(app.top.getByText('点击登录/注册')).toBeVisible()
  await late.release()
  await expect(app.top.getByText('**')).toHaveCount(3)
  // Logging out empties token and isAuth_phone but keeps openid.
  expect(await Promise.all(['token', 'isAuth_phone', 'openid'].map(app.stored))).toEqual(['', '', signedIn.openid])
})

test('if one counter fails, the others still load; an ended session opens only one login page', async ({ app, backend }) => {
  await backend.rule({ path: RECRUITING, fields: { action: 'collection_com_list' }, status: 500 })
  await app.start({ at: centre, storage: signedIn })
  await expect(button(app, /^25 ?投递记录/)).toBeVisible()
  // The company list is part of the favourites counter. When it fails, a dash appears instead of a
  // number that would be too low.
  await expect(button(app, /^– ?我的收藏/)).toBeVisible()
  await app.settled()

  // Without times, the rule stays in force, so further requests with this token also report an
  // ended session.
  await backend.rule({
    path: RECRUITING,
    fields: { token: signedIn.token },
    body: { state: 0, message: '登录已过期，请重新登录', data: { status: 1001 } },
  })
  await button(app, '求职意向').click()
  await app.back()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  // A single step back has to reach the personal page. A second login page would still be in the
  // way here.
  await app.back()
  await expect.poll(app.path).toBe(centre)
  await expect(app.top.getByText('点击登录/注册')).toBeVisible()
})

test('the list of viewed jobs opens the login once, and loads after the user has signed in', async ({ app, backend }) => {
  await app.start({ at: 'pages/package1/myFootprint/myFootprint' })
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  // Leaving the login must not open it again; the page offers 立即登录 instead.
  await app.back()
  await app.top.getByText('立即登录').click()
  await signIn(app)
  await expect(app.top.locator('.job-card')).toHaveCount(10)
  // One request in total means that none was sent before the login.
  expect(await backend.requests(RECRUITING, { action: 'footprint_position_list' })).toHaveLength(1)
})

test('the app asks before it subscribes to new jobs, and waits a few seconds after a refusal', async ({ app, backend }) => {
  // The fake clock has to be installed before the app loads, so that the app's timers and dates
  // use it.
  await app.page.clock.install()
  await app.start({ at: centre, storage: signedIn })
  const subscribe = button(app, '订阅')
  await subscribe.click()
  await app.page.getByText('拒绝', { exact: true }).click()
  // This tap comes right after the refusal and must not bring the question back. Moving the clock
  // by 3000 ms ends the pause without a real wait.
  await subscribe.click()
  await expect(app.page.getByText('是否接受？')).toBeHidden()
  await app.page.clock.fastForward(3000)
  await subscribe.click()
  await app.page.getByText('接受', { exact: true }).click()
  await button(app, '取消订阅').click()
  // 取消 here carries out the unsubscribing, as the del request below shows. exact keeps it apart
  // from 取消订阅.
  await app.page.getByText('取消', { exact: true }).click()
  await expect(subscribe).toBeVisible()
  expect(await backend.requests('zhuanti_sub.php', { action: 'del' })).toHaveLength(1)
})

test('if the login has expired, a tap on 订阅 opens the login page first', async ({ app }) => {
  // 49 × 3,600,000 ms puts the last login 49 hours back, while the token itself is still in
  // storage.
  await app.start({ at: centre, storage: { ...signedIn, loginUpdateTime: Date.now() - 49 * 3_600_000 } })
  await button(app, '订阅').click()
  await signIn(app)
  await expect.poll(app.path).toBe(centre)
  // The login returns to the page, and a new tap then brings the question.
  await button(app, '订阅').click()
  await expect(app.page.getByText('是否接受？')).toBeVisible()
})

test('hiding the resume from employers needs a confirmation; if it fails, the switch turns back', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/privacy/companySee/companySee', storage: signedIn })
  const hidden = app.top.getByRole('switch')
  await hidden.click()
  await app.page.getByRole('button', { name: '取消' }).click()
  // After 取消 the switch has to be off again, and no request may have been sent.
  await expect(hidden).not.toBeChecked()
  expect(await backend.requests(RECRUITING, { action: 'resume_hidden' })).toEqual([])

  await backend.rule({
    path: RECRUITING,
    fields: { action: 'resume_hidden' },
    body: { state: 0, message: '简历审核中，暂不能隐藏', data: [] },
    times: 1,
  })
  // The rule refuses the first request and is then used up. So the first round ends with the
  // switch off and a message, the second with it on.
  for (const outcome of [false, true]) {
    await hidden.click()
    await app.page.getByRole('button', { name: '确定' }).click()
    if (!outcome) await expect(app.page.getByText('简历审核中，暂不能隐藏')).toBeVisible()
    await expect(hidden).toBeChecked({ checked: outcome })
  }
  await app.settled()
  // Showing the resume again takes one tap, without a confirmation.
  await hidden.click()
  await expect(hidden).not.toBeChecked()
  await app.settled()
  // The last request counts, so the app has to settle first. Form values arrive as strings, hence
  // '0' and not 0.
  expect((await backend.requests(RECRUITING, { action: 'resume_hidden' })).at(-1)!.fields.is_hidden).toBe('0')
})

test('the user blocks several companies at once; the list skips none after others are unblocked', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/privacy/companyBan/companyBan', storage: signedIn })
  await expect(button(app, /^解除/)).toHaveCount(2)
  await button(app, '添加').click()
  const name = app.top.getByPlaceholder('请输入公司全称')
  // The leading space and the 60 ms between keys test the input handling: the three keystrokes may
  // cause one request only, with the space removed.
  await name.pressSequentially(' 有限', { delay: 60 })
  await expect(button(app, /^屏蔽所选公司（\d+）$/)).toBeVisible()
  expect((await backend.requests(RECRUITING, { action: 'search_shield_com' })).map(({ fields }) => fields.keyword)).toEqual(['有限'])
  await app.top.getByRole('checkbox', { name: '简称' }).first().click()
  await button(app, /^屏蔽所选公司/).click()
  await expect.poll(app.path).toBe('pages/life/privacy/companyBan/companyBan')

  // Twenty entries are the first part of the list; the rest loads on scrolling.
  await expect(button(app, /^解除/)).toHaveCount(20)
  for (let left = 19; left > 16; left--) {
    await button(app, /^解除/).first().click()
    // Waiting for the new count makes sure that the next tap meets the updated list.
    await expect(button(app, /^解除/)).toHaveCount(left)
  }
  const scroll = () => app.top.locator('.page-scroller').evaluate(element => element.scrollTo(0, element.scrollHeight))
  await scroll()
  // The request joins the company names with dots, so splitting it gives their number. With 25
  // names, the list must end at 25 + 2 − 3 = 24: two were blocked before, and three were
  // unblocked. Those three move later entries forward, so a next part that simply began at entry
  // 21 would miss three companies.
  const blocked = (await backend.requests(RECRUITING, { action: 'shield_com' }))[0]!.fields.com_name_string.split('.').length
  // One scroll may load only one part, so scrolling is repeated until the count fits. The short
  // timeout lets a failed check give way to the next scroll quickly.
  await expect(async () => {
    await scroll()
    await expect(button(app, /^解除/)).toHaveCount(blocked + 2 - 3, { timeout: 500 })
  }).toPass()
})

test('the user chooses up to three positions, from the list, by a search or as free text', async ({ app }) => {
  await app.start({ at: 'pages/stationClass/index/index', storage: signedIn })
  const search = app.top.getByPlaceholder('搜索岗位')
  await button(app, '安卓开发').click()
  await search.fill('安卓')
  await button(app, /^安卓开发/).click()
  // The same position was chosen from the list and again from the search, and still counts once.
  await expect(app.top.getByText('已选（1/3）')).toBeVisible()
  await search.fill('短视频拍摄')
  // The back key first closes only the search. The next time, the choice would be lost, so the app asks.
  await app.top.getByText('点击直接添加').waitFor()
  await app.back()
  await expect(search).toHaveValue('')
  await app.back()
  await app.page.getByText('取消', { exact: true }).click()
  await search.fill('短视频拍摄')
  await app.top.getByText('点击直接添加').click()
  await button(app, 'Java').click()
  // 安卓开发, 短视频拍摄 and Java already fill the three places, so PHP is the fourth and is refused.
  await button(app, 'PHP').click()
  await expect(app.page.getByText('最多选中3个职位')).toBeVisible()
  await button(app, '取消：Java').click()
  await button(app, '保存').click()
  // Free text is stored with an empty id, while a position from the list brings its own.
  await expect
    .poll(() => app.stored('post_arr'))
    .toEqual([
      { id: expect.any(String), name: '安卓开发' },
      { id: '', name: '短视频拍摄' },
    ])
  expect(await app.stored('stationFlag')).toBe(true)
})

test('if a form needs only one position or industry, the first tap chooses it', async ({ app }) => {
  await app.start({ at: 'pages/stationClass/index/index?fromPostJob=1' })
  await app.top.getByPlaceholder('搜索岗位').fill('没有这个岗位')
  // Waiting for this message first shows that the search has finished, so the missing offer of
  // free text below isn't just a late one.
  await expect(app.top.getByText('没有找到相关职位')).toBeVisible()
  await expect(app.top.getByText('点击直接添加')).toBeHidden()
  await app.top.getByPlaceholder('搜索岗位').fill('安卓')
  await button(app, /^安卓开发/).click()
  await expect.poll(() => app.stored('postJobChooseItem')).toMatchObject({ id: expect.any(String), allName: '技术/前端与移动/安卓开发' })

  // Only the part after # changes, which moves to another page of the app. The expected parent_id
  // is the string from this address.
  await app.page.goto(`${app.origin}/#/pages/tradeClass/index/index?parent_id=13`)
  await button(app, '机器人').click()
  await expect.poll(() => app.stored('qy_industry')).toMatchObject({ name: '机器人', parent_id: '13' })
})

test('the job intention form keeps its input during the login, and leads to matching jobs', async ({ app, backend }) => {
  const form = 'pages/desiredPosition/index/index'
  await app.start({ at: form })
  expect(await backend.requests('network.php', { action: 'fill_job_boss' })).toEqual([])
  await app.top.getByRole('radio', { name: '男' }).click()
  await app.top.getByRole('radio', { name: '学生' }).click()
  await button(app, /^工作城市/).click()
  await button(app, '广州').first().click()
  await expect.poll(app.path).toBe(form)
  await button(app, '登录').click()
  await signIn(app)
  // 学生 was chosen before the login, so the form must have survived the way to the login page and
  // back.
  await expect(app.top.getByRole('radio', { name: '学生' })).toBeChecked()

  await button(app, '提交').click()
  // The same words can also stand in the form itself, so the last match is taken.
  await expect(app.page.getByText('请选择最高学历', { exact: true }).last()).toBeVisible()
  await button(app, /^最高学历/).click()
  // The picker is confirmed without scrolling, so its preset value is sent. The salary below works
  // the same way, and the request shows the results: education 4 and a salary from 6 to 10.
  await button(app, '确认').click()
  await button(app, /^求职意向/).click()
  await button(app, '安卓开发').click()
  await button(app, '保存').click()
  await button(app, /^薪资要求/).click()
  await button(app, '确认').click()
  await button(app, '提交').click()

  await expect(app.top.getByText('方式1')).toBeVisible()
  const order = (await backend.requests())
    .map(({ fields }) => fields.action)
    .filter(action => ['update_job_status', 'user_job'].includes(action))
  // The job status has to be sent before the intention, and each exactly once.
  expect(order).toEqual(['update_job_status', 'user_job'])
  expect((await backend.requests('user.php', { action: 'user_job' }))[0]!.fields).toMatchObject({
    sex: '1',
    identity: '学生',
    education: '4',
    city: '广州',
    post: '',
    min_salary: '6',
    max_salary: '10',
    position: '',
  })
  await button(app, '查看').click()
  await expect(app.top.getByRole('tab', { name: '推荐' })).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.locator('.job-card').first()).toBeInViewport()
  await expect(app.top.getByRole('tab', { name: '安卓开发' })).toBeVisible()
})

test('the form shows the saved job intention, and stays open if the service refuses a change', async ({ app, backend }) => {
  await backend.rule({
    path: 'user.php',
    fields: { action: 'user_job' },
    body: { state: 0, message: '求职意向含有敏感词', data: [] },
    times: 1,
  })
  await app.start({ at: 'pages/desiredPosition/index/index?formOnline=1', storage: signedIn })
  await expect(button(app, /^求职意向 前端开发,产品经理/)).toBeVisible()
  await expect(button(app, /^薪资要求.* 12k-20k/)).toBeVisible()
  await button(app, '提交').click()
  await expect(app.page.getByText('求职意向含有敏感词')).toBeVisible()
  // The refusal applied once, so the same form goes through unchanged on the second try.
  await button(app, '提交').click()
  await expect.poll(app.path).toBe('pages/index/index')
  // With formOnline=1, submitting leads to the main page and sends no job status, unlike the form
  // in the test before.
  expect(await backend.requests('qywx/recruitment.php', { action: 'update_job_status' })).toEqual([])
})

test('the list of jobs uses the city and the free text of the job intention', async ({ app, backend }) => {
  await app.start({ at: `${centre}?city=sz`, storage: signedIn })
  await button(app, '求职意向').click()
  await button(app, /^工作城市/).click()
  await button(app, '广州').first().click()
  await button(app, /^求职意向/).click()
  // The saved positions are removed first, so that the free text is the only one left.
  for (const name of ['前端开发', '产品经理']) await button(app, `取消：${name}`).click()
  // The space belongs to the text: it has to come back as one tab and one keyword, not as two.
  await app.top.getByPlaceholder('搜索岗位').fill('司机 夜班')
  await app.top.getByText('点击直接添加').click()
  await button(app, '保存').click()
  await button(app, '提交').click()

  await button(app, '订阅').click()
  await app.page.getByRole('button', { name: '接受' }).click()
  await expect(app.top.getByText('已订阅')).toBeVisible()
  await app.back()
  // The subscription was made on another page, so this page has to show the new state after the
  // return.
  await expect(button(app, '取消订阅')).toBeVisible()

  await button(app, '求职意向').click()
  await button(app, '提交').click()
  await button(app, '查看').click()
  // The personal page was opened with city=sz, but the list has to follow the 广州 of the intention,
  // with gz in the request below.
  await expect(app.top.getByRole('heading', { name: '广州招聘' })).toBeVisible()
  await expect(app.top.getByRole('tab', { name: '司机 夜班' })).toBeVisible()
  await expect.poll(() => backend.requests('index.php', { action: 'getPosition', citycode: 'gz', keywords: '司机 夜班' })).toHaveLength(1)
  await app.top.getByRole('tab', { name: '在招职位' }).click()
  await app.top.getByText('上新职位提醒').click()
  await expect.poll(app.path).toBe('pages/life/subscribeCode/isubscribeCode')
})

test('favourite jobs, companies and applications open in their own city', async ({ app }) => {
  const { top } = app
  // The user's city differs from that of the saved jobs, so a page that used the current city
  // would ask for wh instead of sz.
  const inWuhan = { ...signedIn, city: '武汉', citycode: 'wh' }
  await app.start({ at: 'pages/life/myCollect/myCollect', storage: inWuhan })
  const jobs = top.locator('.job-card')
  // Kept for the comparison after the return, when the removed favourite must no longer be first.
  const first = await jobs.first().innerText()
  await jobs.first().getByRole('button').first().click()
  await expect.poll(() => app.page.url()).toContain('citycode=sz')
  await button(app, '已收藏').click()
  await expect(button(app, '收藏')).toBeVisible()
  await app.back()
  await expect.poll(() => jobs.first().innerText()).not.toBe(first)
  await top.getByRole('tab', { name: '企业' }).click()
  await top.locator('.company-card').first().getByRole('button').first().click()
  await expect(top.getByRole('tab', { name: /^职位 \d/ })).toBeVisible()

  await app.page.goto(`${app.origin}/#/pages/life/deliveryRecord/deliveryRecord`)
  await top.locator('.job-card').nth(3).getByRole('button').first().click()
  await top.locator('.company').click()
  await expect(top.getByRole('tab')).toHaveText(['企业详情', '公告', /^职位 \d/])
})

test("the QR code page needs a subscription; without one, the job seeker's main page opens", async ({ app, backend }) => {
  // Fails the first attempt only, so that 再试一次 gets the code.
  await backend.rule({ path: 'user.php', fields: { action: 'gzh_qr_code' }, status: 502, times: 1 })
  await app.start({ at: 'pages/life/subscribeCode/isubscribeCode?sub_id=31' })
  await button(app, '再试一次').click()
  await expect(app.top.getByAltText('公众号二维码')).toBeVisible()
  // The last request is the repeated one, and toEqual allows no fields besides these two.
  expect((await backend.requests('user.php', { action: 'gzh_qr_code' })).at(-1)!.fields).toEqual({ action: 'gzh_qr_code', sub_id: '31' })

  await app.page.goto(`${app.origin}/#/pages/life/subscribeCode/isubscribeCode`)
  await expect.poll(app.path).toBe(centre)
  // Back leads to the main page and not to the QR code page, so the redirect must not leave that
  // page in the history.
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})
