import { expect, newcomer, signedIn, test, type App } from './journey'

const at = 'pages/topicality/subtopic/subtopic?id=13&city=sz&title=居住证'
const api = 'zhuanti_sub.php'
const buttons = ({ top }: App) => ({ off: top.getByRole('button', { name: '点击订阅' }), on: top.getByRole('button', { name: '已订阅' }) })
const question = ({ page }: App, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })

test('after the login, the consent and the system settings, a tap on 点击订阅 continues by itself', async ({ app, backend }) => {
  const { page } = app
  await app.start({ at, phone: { notifications: false } })
  const { off, on } = buttons(app)
  await off.click()
  await question(app, '立即登录').click()
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '微信登录' }).click()

  await question(app, '接受').click()
  await expect.poll(() => app.acts('settings')).toHaveLength(1)
  await page.evaluate(() => {
    window.phone.set({ notifications: true })
    window.phone.foreground()
  })
  await expect(on).toBeVisible()
  expect(await backend.requests(api, { action: 'add' })).toMatchObject([
    { method: 'POST', fields: { cid: expect.stringMatching(/./), sub_id: '1' } },
  ])

  await expect(on, 'a screen reader is where it was before the login').toBeFocused()
  await expect(page.getByRole('status').last(), 'and hears the change').toHaveText('订阅成功')

  await on.click()
  await expect(off).toBeVisible()
  // Every sign-in stores this value. A page that the user has only opened must not subscribe because of it.
  await app.comeBack({ storage: { triggerSubcribe: true } })
  await expect.poll(async () => (await backend.requests(api, { action: 'check' })).length).toBeGreaterThan(2)
  await expect(off).toBeVisible()
  expect(await backend.requests(api, { action: 'add' })).toHaveLength(1)
})

test('a tap on 点击订阅 continues after the login, even if the first request then fails', async ({ app, backend }) => {
  await app.start({ at })
  await buttons(app).off.click()
  await question(app, '立即登录').click()
  await backend.rule({ path: api, status: 500 })
  await app.page.getByRole('checkbox').click()
  await app.page.getByRole('button', { name: '微信登录' }).click()
  await expect.poll(app.path).toBe('pages/topicality/subtopic/subtopic')
  const again = app.top.getByRole('button', { name: '再试一次' })
  await expect(again).toBeVisible()
  await backend.reset()
  await again.click()
  await question(app, '接受').click()
  await expect(buttons(app).on).toBeVisible()
})

test('without consent or permission for notifications, the app sends no subscription', async ({ app, backend }) => {
  await app.start({ at, storage: signedIn, phone: { notifications: false } })
  const { off } = buttons(app)
  await off.click()
  await question(app, '拒绝').click()
  await expect(app.page.getByText('您可在“设置-权限管理”中修改此设置')).toBeVisible()
  await off.click({ force: true })
  await expect(app.page.getByRole('button', { name: '接受' })).toBeHidden()
  await expect(app.page.getByText('您可在')).toBeHidden()

  await off.click()
  await question(app, '接受').click()
  await app.page.evaluate(() => window.phone.foreground())
  await expect(app.page.getByText('订阅前，您需要打开通知权限，请前往设置')).toBeVisible()
  await question(app, '取消').click()
  await app.comeBack()
  await expect(off).toBeVisible()
  await expect(app.page.getByRole('dialog')).toBeHidden()
  expect(await backend.requests(api, { action: 'add' })).toEqual([])
})

test('on iOS, a return from the settings without the permission opens no further dialog', async ({ app }) => {
  await app.start({ at, storage: { ...signedIn, userPush: true }, phone: { platform: 'ios', notifications: false } })
  const { off } = buttons(app)
  const told = app.page.getByText('请先打开APP通知权限')
  await off.click()
  await expect(told).toBeVisible()
  await question(app, '确定').click()
  await expect.poll(() => app.acts('settings')).toHaveLength(1)
  await app.page.evaluate(() => window.phone.foreground())
  await app.settled()
  await expect(told).toBeHidden()
  await off.click()
  await expect(told).toBeVisible()
})

test('an unfinished subscription does not continue for the next user of the phone', async ({ app, backend }) => {
  await app.start({ at, storage: signedIn, phone: { platform: 'ios', notifications: false } })
  const { off } = buttons(app)
  await off.click()
  await question(app, '接受').click()
  await expect.poll(() => app.acts('settings')).toHaveLength(1)
  await app.comeBack({ phone: { notifications: false } })
  await app.comeBack({ phone: { notifications: true }, storage: { ...(await newcomer(backend)), userPush: false } })
  await app.settled()
  await off.click()
  await expect(question(app, '接受')).toBeVisible()
  expect(await backend.requests(api, { action: 'add' })).toEqual([])
})

test('while the service is down, a tap on 订阅 shows an error instead of the consent dialog', async ({ app, backend }) => {
  await backend.rule({ path: api, status: 500 })
  await app.start({ at: 'pages/desiredPosition/result/index?city=深圳', storage: { ...signedIn, city: '深圳', citycode: 'sz' } })
  await app.top.getByRole('button', { name: '订阅', exact: true }).click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  await expect(app.page.getByRole('dialog')).toBeHidden()
})

test('the app reports a visit in whole seconds, but not if its content has not loaded', async ({ app, backend }) => {
  const now = Date.now()
  await app.page.clock.setFixedTime(now)
  await app.start({ at, storage: signedIn })
  await expect(buttons(app).off).toBeVisible()
  const late = await app.hold('zhuanti.php', { action: 'childDetail', id: 12 })
  await app.page.clock.setFixedTime(now + 1600)
  await app.top.getByRole('button', { name: '首次办理', exact: true }).click()
  await late.asked
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
  await late.release()
  const visits = await backend.requests('zhuanti_static.php', { action: 'visit' })
  expect(visits).toHaveLength(1)
  const record = Object.entries(visits[0]!.fields).filter(([key]) => !['platform', 'version', 'duration'].includes(key))
  expect(record.flat().join(' ')).toBe(
    'action visit cityname 深圳 openid o-desk-0001 cid cid-desk-0001 type 子总专题 title 深圳居住证签注 kid 13 pid 1 is_sub true',
  )
  expect(visits[0]!.fields.duration).toBe('2')
})
