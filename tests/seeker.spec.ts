import { expect, signedIn, test, type App } from './journey'

const centre = 'pages/zpMine/index/index'
const RECRUITING = 'qywx/recruitment.php'
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
const signIn = async ({ page }: App) => {
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: '微信登录' }).click()
}

test('a stranger signs in where it is needed, finds what they have gathered, and signs out again', async ({ app, backend }) => {
  await app.start({ at: centre })
  await expect(app.top.getByText('**')).toHaveCount(3)
  expect(await backend.asked(RECRUITING, { action: 'personal_center' })).toEqual([])
  await button(app, '隐私中心').click()
  await signIn(app)
  await expect(app.top.getByText('林小南')).toBeVisible()
  await expect(button(app, /^25 ?投递记录/)).toBeVisible()

  await button(app, /^15 ?我的收藏/).click()
  await app.top.getByRole('tab', { name: '企业' }).click()
  await expect(app.top.locator('.company-card')).toHaveCount(3)
  await app.back()

  // A late answer to the session that was left doesn't count.
  await backend.rule({ path: RECRUITING, fields: { action: 'personal_center' }, delay: 800, times: 1 })
  await button(app, /^23 ?我的足迹/).click()
  await expect(app.top.locator('.job-card').first()).toBeVisible()
  await app.back()
  await button(app, '退出登录').click()
  await expect(app.top.getByText('点击登录/注册')).toBeVisible()
  await app.page.waitForTimeout(1000)
  await expect(app.top.getByText('**')).toHaveCount(3)
  expect(await Promise.all(['token', 'isAuth_phone', 'openid'].map(app.stored))).toEqual(['', '', signedIn.openid])
})

test('each counter has its own answer, and a session that has ended opens one login page', async ({ app, backend }) => {
  await backend.rule({ path: RECRUITING, fields: { action: 'collection_com_list' }, status: 500 })
  await app.start({ at: centre, storage: signedIn })
  await expect(button(app, /^25 ?投递记录/)).toBeVisible()
  await expect(button(app, /^– ?我的收藏/)).toBeVisible()

  await backend.rule({ path: RECRUITING, body: { state: 0, message: '登录已过期，请重新登录', data: { status: 1001 } }, times: 5 })
  await button(app, '求职意向').click()
  await app.back()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  await app.back()
  await expect.poll(app.path).toBe(centre)
  await expect(app.top.getByText('点击登录/注册')).toBeVisible()
})

test('lists of a seeker open the login once, stay signed out for whoever turns back, and load after a login', async ({ app, backend }) => {
  await app.start({ at: 'pages/package1/myFootprint/myFootprint' })
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  await app.back()
  await app.top.getByText('立即登录').click()
  await signIn(app)
  await expect(app.top.locator('.job-card')).toHaveCount(10)
  expect(await backend.asked(RECRUITING, { action: 'footprint_position_list' })).toHaveLength(1)
})

test('new jobs are subscribed to after a question, and a refusal is left alone for a while', async ({ app, backend }) => {
  await app.start({ at: centre, storage: signedIn })
  const subscribe = button(app, '订阅')
  await subscribe.click()
  await app.page.getByText('拒绝', { exact: true }).click()
  await subscribe.click()
  await expect(app.page.getByText('是否接受？')).toBeHidden()
  await app.page.waitForTimeout(3000)
  await subscribe.click()
  await app.page.getByText('接受', { exact: true }).click()
  await button(app, '取消订阅').click()
  await app.page.getByText('取消', { exact: true }).click()
  await expect(subscribe).toBeVisible()
  expect(await backend.asked('zhuanti_sub.php', { action: 'del' })).toHaveLength(1)
})
