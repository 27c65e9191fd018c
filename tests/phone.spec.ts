/*
 * Drives the app inside a simulated phone and checks what a restart, a stay in the background, a
 * push message, a link and a quit do to its pages. The tests act on the phone through
 * `window.phone` and its on-screen buttons, and read the page in front through `app.top`. What the
 * phone did is then read from its log with `app.acts`.
 */
import { expect, test } from './journey'

test('the simulated phone keeps its profile and its log when the app restarts', async ({ app }) => {
  await app.start()
  await app.page.evaluate(() => {
    window.phone.set({ platform: 'ios', location: null })
    window.phone.restart()
  })
  await expect(app.page.locator('.status-bar')).toBeVisible()
  // These values are read once, without a retry, so the wait for the status bar has to come first.
  expect(await app.page.evaluate(() => [window.phone.profile.platform, window.phone.profile.location])).toEqual(['ios', null])
  expect(await app.acts('restart')).toHaveLength(1)

  await app.page.evaluate(() => window.phone.reset())
  expect(await app.page.evaluate(() => [window.phone.profile.platform, window.phone.profile.consent])).toEqual(['android', false])
})

test('a page that opens while the app is in the background gets onShow once, on the return', async ({ app }) => {
  await app.start({ at: 'tests/pages/life' })
  // A locator is looked up anew at each use, so `life` follows whichever page is on top. That's
  // why the list shrinks to `load` when the second page opens, and continues with the first page's
  // own events after the way back.
  const life = app.top.locator('li')
  await expect(life).toHaveText(['load', 'show'])

  await app.page.getByRole('button', { name: '设置' }).click()
  await expect(life).toHaveText(['load', 'show', 'hide'])
  await app.page.getByRole('button', { name: '再开一页' }).click()
  await expect(life).toHaveText(['load'])
  await app.page.getByRole('button', { name: '回到应用' }).click()
  await expect(life).toHaveText(['load', 'show'])

  await app.back()
  await expect(life).toHaveText(['load', 'show', 'hide', 'show'])
  expect(await app.acts('settings')).toEqual([{ action: 'app-settings:', extras: {} }])
})

test('a link or a notification that starts the app opens its page', async ({ app, backend }) => {
  await app.start()
  const leave = async () => {
    await expect(app.top.getByRole('tab', { name: '推荐' })).toBeVisible()
    // Two presses in one call take the user from the home page to the phone's screen, where the
    // app's icon is.
    await app.page.evaluate(() => (window.phone.back(), window.phone.back()))
    await expect(app.page.getByRole('button', { name: 'Korvena' })).toBeVisible()
  }
  await leave()
  // The part before the `@` comes back as `msg_id` in the click report, and the part after it is
  // the page to open.
  await app.page.evaluate(() => window.phone.tapPush('m-3@pages/mine/question'))
  await expect.poll(app.path).toBe('pages/mine/question')
  await expect.poll(() => backend.requests('zhuanti_sub.php', { action: 'tj_click', msg_id: 'm-3' })).toHaveLength(1)
  // `leave` waits for the home page's tab, so the opened page has to be closed first.
  await app.back()
  await leave()
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/mine/sdkList'))
  await expect.poll(app.path).toBe('pages/mine/sdkList')
})

test('after the user has quit the app, a tap on its icon starts it again', async ({ app }) => {
  await app.start({ phone: { consent: false } })
  await app.page.getByRole('button', { name: '暂不同意' }).click()
  await app.page.getByRole('button', { name: '退出应用' }).click()
  await app.page.getByRole('button', { name: 'Korvena' }).click()
  await expect(app.page.getByRole('button', { name: '暂不同意' })).toBeVisible()
  expect(await app.acts('quit')).toHaveLength(1)
})
