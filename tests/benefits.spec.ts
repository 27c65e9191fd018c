import { expect, newcomer, signedIn, test } from './journey'

const TOUR = 'pages/topicality2/tour'
const API = '/tour/api/v1/benefit'
const SZ = 'city=深圳&citycode=sz'
const city = { city: '深圳', citycode: 'sz' }
const WON = 3205

test('a user signs up for a benefit, and sees the date of the draw', async ({ app, backend }) => {
  await app.start({ storage: { ...signedIn, ...city }, at: `${TOUR}/fuliindex/fuliindex` })
  const { top, page } = app
  await top.getByRole('tab', { name: '粉丝专享' }).click()
  await expect(top.getByRole('button', { name: /老街坊早茶券/ })).toBeVisible()
  await top.getByRole('tab', { name: '专享福利' }).click()
  await top.getByRole('button', { name: /深圳海洋馆亲子票/ }).click()
  await top.getByRole('button', { name: '我要参与' }).click()

  const sheet = page.locator('.join')
  await expect(sheet).toContainText('13800138000')
  await sheet.getByRole('button', { name: '我要参与' }).click()
  await expect(page.getByText('请先阅读并同意《专属福利参与方式》')).toBeVisible()
  expect(await backend.requests(`${API}/entry`)).toHaveLength(0)
  await sheet.getByRole('checkbox').click()
  await backend.rule({ path: `${API}/entry`, times: 1, drop: 'answer' })
  await sheet.getByRole('button', { name: '我要参与' }).click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await sheet.getByRole('button', { name: '我要参与' }).click()
  await expect(sheet).toContainText(/开奖时间为 “\d{4}-\d\d-\d\d \d\d:\d\d”/)
  await sheet.getByRole('button', { name: '确定' }).click()
  await expect(top.getByRole('button', { name: '已参与' })).toBeDisabled()
  expect(await app.stored('stringsCache')).toEqual(['100001/3201'])
})

test('a refused sign-up shows the reason, and counts as done only if the user had signed up before', async ({ app, backend }) => {
  await app.start({ storage: { ...signedIn, ...city }, at: `${TOUR}/detail/detail?id=3203&${SZ}` })
  const { top, page } = app
  await top.getByRole('button', { name: '我要参与' }).click()
  const sheet = page.locator('.join')
  await sheet.getByRole('checkbox').click()
  const answers = [
    [{ drop: true }, '福利参与失败。'],
    [{ body: { code: 200307 } }, '本福利的名额不足'],
    [{ body: { code: '200301' } }, '您已参加过本福利'],
  ] as const
  for (const [answer, words] of answers) {
    await backend.rule({ path: `${API}/entry`, times: 1, ...answer })
    await sheet.getByRole('button', { name: '我要参与' }).click()
    await expect(page.getByText(words)).toBeVisible()
    await page.getByRole('button', { name: '我知道了' }).click()
  }
  await expect(sheet).toBeHidden()
  await expect(top.getByRole('button', { name: '已参与' })).toBeDisabled()
})

test('a sign-up with an expired session closes the form and offers the login', async ({ app }) => {
  await app.start({ storage: { ...signedIn, ...city }, at: `${TOUR}/detail/detail?id=3203&${SZ}` })
  const { top, page } = app
  await top.getByRole('button', { name: '我要参与' }).click()
  const sheet = page.locator('.join')
  await sheet.getByRole('checkbox').click()
  await page.evaluate(() => localStorage.setItem('token', '"ended"'))
  await sheet.getByRole('button', { name: '我要参与' }).click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(sheet).toBeHidden()
  await top.getByRole('button', { name: '登录参与福利' }).click()
  expect(await app.path()).toBe(`${TOUR}/login_temp/login_temp`)
})

test('the next user of the phone can join the same benefit, and the phone number form is empty', async ({ app, backend }) => {
  const boss = await newcomer(backend)
  await app.start({
    storage: { ...signedIn, ...city, stringsCache: [`${signedIn.uid}/3203`], fuliCode: ['KRV-3205'] },
    at: `${TOUR}/detail/detail?id=3203&${SZ}`,
  })
  const { top, page } = app
  await expect(top.getByRole('button', { name: '已参与' })).toBeVisible()
  await app.comeBack({ storage: { token: '', uid: '', login: false } })
  await top.getByRole('button', { name: '登录参与福利' }).click()
  expect(await app.path()).toBe(`${TOUR}/login_temp/login_temp`)
  await app.back()
  await backend.rule({ path: '/ucenter/api/v1/user/bindStatus', body: { code: 100000, data: { mobile: '13900139000' } } })
  await app.comeBack({ storage: boss })
  await top.getByRole('button', { name: '我要参与' }).click()

  const change = page.locator('.phone-change')
  for (const _ of [1, 2]) {
    await page.locator('.join').getByRole('button', { name: '修改手机号' }).click()
    await expect(change.getByPlaceholder('请输入手机号')).toHaveValue('')
    await expect(change.getByPlaceholder('请输入验证码')).toHaveValue('')
    await change.getByPlaceholder('请输入手机号').fill('13900139000')
    await change.getByPlaceholder('请输入验证码').fill('123456')
    await backend.rule({ path: '/ucenter/api/v1/user/h5MobileChange', times: 1, drop: true }) // the app finds the new number
    await change.getByRole('button', { name: '提交' }).click()
    await expect(page.getByText('手机号绑定成功')).toBeVisible()
  }
})

test('after the login, a winner sees the prize message once, and then the code of the prize', async ({ app, backend }) => {
  await app.start({ storage: city, at: `${TOUR}/detail/detail?id=${WON}&${SZ}` })
  const { top, page } = app
  await top.getByRole('button', { name: '登录查看中奖结果' }).click()
  expect(await app.path()).toBe(`${TOUR}/login_temp/login_temp`)
  await top.getByRole('checkbox').click()
  await top.getByRole('button', { name: '微信登录' }).click()
  await expect(page.getByText('恭喜中奖！')).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await top.getByRole('button', { name: '查看福利' }).click()
  await expect(top.getByRole('img', { name: '福利码' })).toBeVisible()
  await expect(top.getByText('请凭码到【城南小剧场】核销使用')).toBeVisible()

  await top.getByRole('button', { name: '查看活动详情' }).click()
  await expect(top.getByRole('button', { name: '查看福利' })).toBeVisible()
  await expect(page.getByText('恭喜中奖！')).toBeHidden()
  expect(await backend.requests(`${API}/entryRes1`)).toHaveLength(2)
})

test('a winner can request the draw result again if it failed to load', async ({ app, backend }) => {
  await backend.rule({ path: `${API}/entryRes1`, times: 1, status: 502, body: 'Bad Gateway' })
  await app.start({ storage: { ...signedIn, ...city }, at: `${TOUR}/detail/detail?id=${WON}&${SZ}` })
  const { top, page } = app
  await expect(top.getByText('没有查到中奖结果')).toBeVisible()
  await expect(top.getByRole('button', { name: '我要参与' })).toBeHidden()
  await top.getByRole('button', { name: '再试一次' }).click()
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect(top.getByRole('button', { name: '查看福利' })).toBeVisible()
})

test('the benefit centre lists won, used and lost benefits, and offers a login if the session ends', async ({ app, backend }) => {
  await app.start({ storage: { ...signedIn, ...city }, at: `${TOUR}/fuliindex/fuliindex?${SZ}` })
  const { top } = app
  await expect(top.locator('.tucked')).toBeVisible()
  await top.getByRole('button', { name: '福利中心' }).click() // one tap is enough, also when the button has moved to the edge
  await expect(top.getByRole('heading')).toHaveText(['福利中心', '已中奖福利', '已核销福利', '未中奖福利'])
  await top.getByRole('button', { name: /汤泉早鸟票/ }).click()
  await expect(top.getByText('福利码无效')).toBeVisible()
  await top.getByRole('button', { name: '查看最新专属福利' }).click()
  await expect.poll(app.path).toBe(`${TOUR}/fuliindex/fuliindex`)
  await app.back()
  await app.back()

  await backend.rule({ path: `${API}/lottery/get`, times: 1, body: { code: 200304, message: '福利码不存在', data: {} } })
  await top.getByRole('button', { name: /城南小剧场/ }).click()
  await expect(top.getByText('福利码无效')).toBeVisible()
  await app.back()
  await backend.rule({ path: `${API}/lottery/get`, times: 1, status: 502, body: 'Bad Gateway' })
  await top.getByRole('button', { name: /城南小剧场/ }).click()
  await top.getByRole('button', { name: '再试一次' }).click()
  await expect(top.getByRole('img', { name: '福利码' })).toBeVisible()
  expect(await app.stored('token')).toBe(signedIn.token)

  await backend.rule({ path: `${API}/lotteryList`, times: 1, body: { code: 100006 } })
  await app.back()
  await expect(top.getByText('您未登录')).toBeVisible()
  expect(await app.stored('token')).toBe('')
  await top.getByRole('button', { name: '点击登录' }).click()
  expect(await app.path()).toBe('pages/mine/login')
})
