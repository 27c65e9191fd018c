/*
 * Checks the user's own page and the pages behind its entries: what needs a login, what the stored
 * data change, and how the version service's answer is shown. The tests seed the storage through
 * `app.start`, find entries by their exact text, and replace server answers with `backend.rule`.
 * Checks that something stays away come after the requests that could have caused it, because they
 * would pass too early otherwise.
 */
import { expect, test, type App } from './journey'

const at = 'pages/mine/mine'
const user = { login: true, userInfo: { openId: 'o-desk-0001', nickName: '小南', avatarUrl: '' } }

const entry = ({ top }: App, name: string) => top.getByText(name, { exact: true })

test('favourites and subscriptions require a login, but visited pages do not', async ({ app }) => {
  // `userInfo` stays in the storage while `login` is false, so the test shows that stored user
  // data alone don't count as a login.
  await app.start({ storage: { ...user, login: false }, at })
  await expect(entry(app, '点击登录')).toBeVisible()
  for (const name of ['我的收藏', '我的订阅', '个人信息收集清单']) {
    await entry(app, name).click()
    await expect(app.page.getByRole('dialog')).toContainText('请先登录哦~')
    // The dialog has to be closed before the next round, or it would still be there when the next
    // entry is tapped and checked.
    await app.page.getByRole('dialog').getByText('取消').click()
  }
  await entry(app, '我的足迹').click()
  await expect.poll(app.path).toBe('pages/mine/myFoot')
})

test('a customer service chat can be opened again, and its unread dot disappears after a visit', async ({ app }) => {
  const chat = 'https://work.kefuchat.cn/kfid/kfca?sign=abc'
  await app.start({ storage: { ...user, contactUrl: `/pages/webview/webview?path=${chat}` }, at })
  await expect(app.top.getByRole('img', { name: '未读' })).toBeVisible()
  await entry(app, '专属客服-我的咨询').click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  await app.back()
  await expect(entry(app, '专属客服-我的咨询')).toBeVisible()
  await expect(app.top.getByRole('img', { name: '未读' })).toBeHidden()
  expect(await app.acts('statistics')).toContainEqual({ event: 'concat' })
})

test("only five quick taps on the hidden corner open the developers' page", async ({ app }) => {
  await app.start({ at })
  // `now` lives outside `tapAfter`, so the pauses add up over several calls. The page's clock
  // stands still between taps, and the speed of the test has no influence on them.
  let now = Date.now()
  const tapAfter = async (...pauses: number[]) => {
    for (const pause of pauses) {
      await app.page.clock.setFixedTime((now += pause))
      await app.top.getByText('入口').click()
    }
  }
  // The taps come at 0, 900, 1800 and 2700 ms, then at 3800, 4700, 5600 and 6500. The pause of
  // 1100 ms ends the first row after four taps, and the second row also has only four. The tap at
  // 7400 below is its fifth. So the longest allowed pause lies between 900 and 1100 ms.
  await tapAfter(0, 900, 900, 900, 1100, 900, 900, 900)
  expect(await app.path()).toBe(at)
  await tapAfter(900)
  await expect.poll(app.path).toBe('pages/login_temp/login_temp')
})

test('the update badge and message match the answer of the version service', async ({ app, backend }) => {
  // `news` comes as text in some answers and as a number in another, and the page has to
  // understand both.
  const answers = [
    { news: '1', badge: true, shows: '有新的版本发布哦~为了您的用户体验，是否立即更新呢？' },
    { news: 2, badge: true, shows: '有新的内容更新哦~为了您的用户体验，是否立即更新呢？' },
    { news: '0', badge: false, shows: '已经是最新版本了哦~' },
  ]
  await app.start({ at })
  await expect.poll(() => backend.requests('app_version.php')).toHaveLength(2) // one request of the home page, and one of this page
  const badge = app.top.getByText('new', { exact: true })
  for (const { news, badge: shown, shows } of answers) {
    await backend.reset()
    await backend.rule({ path: 'app_version.php', body: { new: news, version: '4.1.0', url: 'https://img.korvena.com/update.zip' } })
    await entry(app, '检测更新').dblclick()
    await expect(app.page.getByText(shows)).toBeVisible()
    // With `visible: false`, the check passes if the badge is hidden or doesn't exist.
    await expect(badge).toBeVisible({ visible: shown })
    // An offered update leaves a dialog open, which has to go before the next round. The answer
    // '0' shows a message without this button.
    if (shown) await app.page.getByText('稍后进行').click()
  }
  expect(await app.stored('server_version')).toBe('4.1.0')
  expect((await backend.requests('app_version.php'))[0]!.fields).toMatchObject({ plat: 'common', version: '400' })
})

test('an update is offered once per start, and again after a tap on 检测更新', async ({ app, backend }) => {
  await backend.rule({ path: 'app_version.php', body: { new: 1, version: '4.1.0', url: '' } })
  await app.start()
  const offer = app.page.getByRole('dialog', { name: '版本更新' })
  await offer.getByRole('button', { name: '稍后进行' }).click()
  for (const tab of ['我的', '首页']) await app.top.getByRole('navigation').getByText(tab).click()
  // The start and the two changes of the tab cause one request each. The test waits for the third
  // and for the app to settle, because a hidden dialog proves nothing while an answer is still on
  // its way.
  await expect.poll(() => backend.requests('app_version.php')).toHaveLength(3)
  await app.settled()
  await expect(offer).toBeHidden()
  await app.top.getByRole('navigation').getByText('我的').click()
  await entry(app, '检测更新').click()
  await expect(offer).toBeVisible()
})

test('the lists of personal information show the stored data, and lead to it without a login', async ({ app }) => {
  await app.start({ storage: { userInfo: { openId: 'o-desk-0001', nickName: '小南' } }, at: 'pages/mine/aboutWe/aboutWe' })
  await expect(app.top.getByText('v 4.0.0')).toBeVisible()
  await entry(app, '个人信息收集清单').click()
  await entry(app, '用户基本信息').click()
  // The texts are matched in this order: a stored name is shown as it is, an absent value as 未收集,
  // and another one only as asterisks.
  await expect(app.top.locator('dl')).toContainText(['已收集信息内容小南', '未收集', '已收集信息内容********'])
  await app.comeBack({ storage: { userInfo: { openId: 'o-2', nickName: '小北' } } }) // another user has signed in
  // The page is still open while the storage changes, so it has to read the data again when the
  // user comes back.
  await expect(app.top.locator('dl').first()).toContainText('小北')
  await app.back()
  await entry(app, '用户使用过程信息').click()
  await app.top.locator('section', { hasText: '我的足迹记录' }).getByText('查看').click()
  await expect.poll(app.path).toBe('pages/mine/myFoot')
})

test("opening the common questions sends the user's id and name to the feedback service", async ({ app, backend }) => {
  await app.start({ storage: user, at })
  await entry(app, '常见问题').click()
  await expect.poll(() => backend.requests('/products/korvena', { openid: 'o-desk-0001', nickname: '小南', os: 'android' })).toHaveLength(2)
  // The pattern ends after the path, so the user's id and name must not appear in the address of
  // the frame.
  await expect(app.top.locator('iframe')).toHaveAttribute('src', /\/products\/korvena$/)
})
