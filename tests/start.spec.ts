import { expect, test } from './journey'

const HOME = 'pages/index/index'

test('the first start asks for consent up to two times, and sends no request before it', async ({ app, backend }) => {
  await app.start({ phone: { consent: false } })
  const { page } = app
  await page.getByText('《隐私政策》').click()
  expect(await app.acts('openUrl')).toMatchObject([{ url: expect.stringContaining('/siyinzhengce.htm') }])
  await page.getByRole('button', { name: '暂不同意' }).click()
  await expect(page.getByRole('heading', { name: '温馨提示' })).toBeVisible()
  await page.getByRole('button', { name: '退出应用' }).click()
  expect(await app.acts('quit')).toHaveLength(1)
  expect(await backend.requests()).toEqual([])

  await page.reload()
  await page.getByRole('button', { name: '暂不同意' }).click()
  await page.getByRole('button', { name: '同意并继续' }).click()
  await expect.poll(app.path).toBe(HOME)
  await page.reload()
  await expect.poll(app.path).toBe(HOME)
})

test('on iOS, the app starts without asking for consent or permissions', async ({ app }) => {
  await app.start({ phone: { platform: 'ios', consent: false } })
  await expect.poll(app.path).toBe(HOME)
  expect(await app.acts('permission')).toEqual([])
})

test('each start stores the push id, ends an expired login and increases the start counter', async ({ app }) => {
  const old = Date.now() - 48 * 3600_000 - 1000
  await app.start({
    phone: { clientId: { id: 'cid-9', delay: 300 } },
    storage: { login: true, token: 't', loginUpdateTime: old, loadNum: 1, sizetype: 'l' },
  })
  await expect.poll(app.path).toBe(HOME)
  expect(await app.stored('login')).toBe(false)
  expect(await app.stored('token')).toBe('t')
  expect(await app.stored('loadNum')).toBe(2)
  await expect.poll(() => app.stored('clientid')).toBe('cid-9')
  expect(await app.acts('permission')).toMatchObject([{ name: 'android.permission.POST_NOTIFICATIONS' }])
})

test('a page that is opened by its address lies above the home page, and the back key leads there', async ({ app }) => {
  await app.start({ at: 'pages/webview/ztwebview?path=https%3A%2F%2Fwww.korvena.com%2F' })
  await expect.poll(app.path).toBe('pages/webview/ztwebview')
  await app.back()
  await expect.poll(app.path).toBe(HOME)
})

test('a launch link opens its page once', async ({ app }) => {
  await app.start()
  await expect.poll(app.path).toBe(HOME)
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/tools/weather/index/index'))
  await expect.poll(app.path).toBe('pages/tools/weather/index/index')
  await app.back()
  await expect.poll(app.path).toBe(HOME)
  await app.comeBack()
  await expect.poll(app.path).toBe(HOME)
})

test('the home page shows the city even if the storage and the answers are damaged', async ({ app, backend }) => {
  const rows = [null, 7, {}]
  await backend.rule({ path: 'index.php', body: rows })
  await app.start({
    storage: {
      city: 5,
      citycode: { sz: 1 },
      host: 'nowhere',
      hotvtlData: rows,
      hotzx: 'x',
      maidianLocalInfo: 1,
      userInfo: null,
      sizetype: 'xl',
      loadNum: 'x',
    },
  })
  await expect(app.top.getByRole('button', { name: '深圳', exact: true })).toBeVisible()
  await expect(app.top.getByText('港澳通行证')).toBeVisible()
  await app.top.getByRole('tab', { name: '频道' }).click()
  await expect(app.top.getByText('常见问题')).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['深圳', 'sz'])
})
