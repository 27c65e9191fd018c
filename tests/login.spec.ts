import { expect, test, type App } from './journey'

const APP_LOGIN = '/ucenter/api/v1/login/appLogin'
const BIND_STATUS = '/ucenter/api/v1/user/bindStatus'

const stranger = { openId: 'o-zhen-42', nickName: '阿珍', avatarUrl: 'https://img.korvena.com/avatar/azhen.svg' }
const sessionOf = ({ stored }: App) => Promise.all(['login', 'token', 'isAuth_phone'].map(stored))

async function agreeAndTap({ page }: App, way: string) {
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: way }).click()
}

test('a user who accepts the terms signs in with WeChat and returns to the previous page', async ({ app, backend }) => {
  await app.start({ at: 'pages/mine/mine' })
  await app.page.getByText('点击登录').click()
  await app.page.getByRole('button', { name: '微信登录' }).click()
  await expect(app.page.getByRole('dialog')).toContainText('请阅读并勾选下方协议后再登录！')
  await app.page.getByText('我知道了').click()
  expect(await app.acts('signIn')).toEqual([])

  await agreeAndTap(app, '微信登录')
  await expect(app.top.getByText('小南')).toBeVisible()
  expect(await app.path()).toBe('pages/mine/mine')
  expect(await sessionOf(app)).toEqual([true, expect.any(String), true])
  expect(await app.stored('user_id')).toBe(await app.stored('uid'))

  await app.settled()
  const [login] = await backend.requests(APP_LOGIN)
  expect(login!.fields).toMatchObject({ openId: 'o-desk-0001', busiCode: 'krv2' })
  expect((await backend.requests('user.php', { action: 'upt_cid' }))[0]!.fields).toMatchObject({
    cid: 'cid-desk-0001',
    openid: 'o-desk-0001',
  })
  await expect.poll(() => backend.requests('/qmr/qmr/api/v1/index/struct/user/info', { nickname: '小南' })).toHaveLength(1)
})

test('a new Apple user gets a default name, and not the phone status of the previous user', async ({ app, backend }) => {
  await app.start({ phone: { platform: 'ios', signIn: stranger }, storage: { isAuth_phone: true, login: false }, at: 'pages/mine/login' })
  await agreeAndTap(app, '通过Apple登录')
  await expect.poll(app.path).toBe('pages/index/index')
  expect(await sessionOf(app)).toEqual([true, expect.any(String), ''])
  expect(await app.stored('nickName')).toBe('iOS用户o-zhen')
  expect((await backend.requests(APP_LOGIN))[0]!.fields.busiCode).toBe('krv3')
})

test('the login page stays open if the service fails, and closes if the service refuses the user', async ({ app, backend }) => {
  await backend.rule({ path: APP_LOGIN, drop: true, times: 1 })
  await backend.rule({ path: APP_LOGIN, status: 500, times: 1 })
  await backend.rule({ path: APP_LOGIN, body: { code: 100001, message: '账号已停用', data: {} } })
  await app.start({ storage: { token: 'old', isAuth_phone: '' }, at: 'pages/mine/login' })
  await agreeAndTap(app, '微信登录')
  await expect.poll(() => backend.requests(APP_LOGIN)).toHaveLength(1)
  await expect(app.page.getByText('正在登录')).toBeHidden()
  await app.page.getByRole('button', { name: '微信登录' }).click()
  await expect(app.page.getByText('登录失败，请稍后再试')).toBeVisible()
  expect(await app.path()).toBe('pages/mine/login')

  await app.page.getByRole('button', { name: '微信登录' }).click()
  await expect(app.page.getByText('账号已停用')).toBeVisible()
  expect(await app.path()).toBe('pages/index/index')
  expect(await sessionOf(app)).toEqual(['', 'old', ''])
  expect(await backend.requests(BIND_STATUS)).toEqual([])
})

test('leaving the login page before the answer signs nobody in', async ({ app }) => {
  await app.start({ at: 'pages/mine/login' })
  const late = await app.hold(APP_LOGIN)
  await agreeAndTap(app, '微信登录')
  await expect(app.page.getByText('正在登录')).toBeVisible()
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
  await late.release()
  expect(await sessionOf(app)).toEqual(['', '', ''])
  await expect(app.page.getByText('正在登录')).toBeHidden()
})

test("the developers' page shows only the end of each secret, and a refused login opens no session", async ({ app, backend }) => {
  await backend.rule({ path: APP_LOGIN, body: { code: 100001, message: '', data: { token: 'secret-1234' } }, times: 1 })
  await app.start({ storage: { user_id: 7 }, at: 'pages/login_temp/login_temp' })
  const tap = () => app.page.getByRole('button', { name: '微信登录' }).click()
  await tap()
  await expect(app.page.getByText('token：****1234')).toBeVisible()
  await expect(app.page.getByText('正在登录')).toBeHidden()
  expect(await app.stored('login')).toBe('')

  await tap()
  await expect.poll(() => app.stored('vtl_token')).not.toBe('')
  expect(await app.stored('login')).toBe(true)
  const secrets: string[] = await Promise.all(['token', 'ptoken', 'vtl_token'].map(app.stored))
  await expect(app.top).toContainText(`****${secrets[2]!.slice(-4)}`)
  for (const secret of secrets) await expect(app.top).not.toContainText(secret)

  await app.page.getByText('测试获取用户在Vantrel的订单').click()
  await expect(app.page.getByText('获取完成')).toBeVisible()
})

test('the login of a seeker is finished only after a phone number is bound', async ({ app, backend }) => {
  await backend.rule({ path: APP_LOGIN, body: { code: 100001, message: '账号已停用', data: {} }, times: 1 })
  await app.start({ phone: { signIn: stranger }, at: 'pages/life/login_temp/login_temp' })
  await agreeAndTap(app, '微信登录')
  await expect(app.page.getByText('账号已停用')).toBeVisible()
  await app.page.getByRole('button', { name: '微信登录' }).click()

  const bind = app.top.getByRole('button', { name: '绑定手机号' })
  await bind.click()
  await expect(app.page.getByRole('dialog')).toContainText('请先获取手机验证码')
  await app.page.getByText('我知道了').click()
  await app.top.getByPlaceholder('手机号').fill('14212345678')
  await app.top.getByText('发送验证码').click()
  await expect(app.page.getByText('请先输入手机号')).toBeVisible()
  await app.top.getByPlaceholder('手机号').fill('13912345678')
  await app.top.getByText('发送验证码').click()
  await expect(app.top.getByText(/^已发送5\ds$/)).toBeVisible()
  await app.top.getByRole('checkbox').click()

  await app.top.getByPlaceholder('验证码').fill('000000')
  await bind.click()
  await expect(app.page.getByText('验证码错误或已过期')).toBeVisible()
  await app.top.getByPlaceholder('验证码').fill('482913')
  await bind.click()
  await expect(app.page.getByText('手机号绑定成功')).toBeVisible()
  await expect.poll(app.path).toBe('pages/index/index')
  expect(await sessionOf(app)).toEqual([true, expect.any(String), true])
  expect(await backend.requests('user.php', { action: 'send_code' })).toHaveLength(1)
})
