import { expect, signedIn, test, type App } from './journey'

const SETTINGS = 'pages/mine/setting/setting'
const story = (number: number) => `https://m.korvena.com/news/${number}.shtm`

/** The pages of the stack, and the number of the browser's current entry. */
const stack = ({ page }: App) =>
  page.evaluate(() => [[...document.querySelectorAll<HTMLElement>('.page')].map(({ dataset }) => dataset.page), history.state.entry])

test("the browser's history matches the open pages after quick steps, forward and a reload", async ({ app }) => {
  const { page } = app
  await app.start({ at: SETTINGS })
  await page.getByText('关于我们').click()
  await app.top.getByText('用户协议').click()
  await app.back()
  await app.top.getByText('隐私协议').click()
  await expect
    .poll(() => stack(app))
    .toEqual([['pages/index/index', SETTINGS, 'pages/mine/aboutWe/aboutWe', 'pages/mine/aboutWe/privacyPolicy'], 4])

  await page.evaluate(() => history.go(-2))
  const settings = [['pages/index/index', SETTINGS], 2]
  await expect.poll(() => stack(app)).toEqual(settings)
  await page.goForward()
  await expect.poll(() => stack(app)).toEqual(settings)
  await page.reload()
  await expect.poll(() => stack(app)).toEqual(settings)
  await page.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => stack(app)).toEqual([['pages/index/index'], 1])
})

test('a page that fails to render keeps its title bar and shows a retry button', async ({ app }) => {
  await app.start({ at: 'tests/pages/broken' })
  await expect(app.top.getByRole('button', { name: '返回' })).toBeVisible()
  await app.top.getByRole('button', { name: '再试一次' }).click()
  await expect(app.top.getByText('咨询')).toBeVisible()
})

test('if the code of a page failed to load, another try restarts the app, but takes no input away without a question', async ({ app }) => {
  await app.start({ at: 'pages/life/education/index', storage: signedIn })
  await app.lose(/assets\/question.*js$/)
  await app.top.getByLabel('学校名称').fill('深圳大学')
  const openQuestions = () => app.page.evaluate(() => window.phone.launch('korvena:///pages/mine/question'))
  const again = app.top.getByRole('button', { name: '再试一次' })
  const warning = app.page.getByRole('dialog', { name: '尚未保存的内容会丢失' })
  await openQuestions()
  const late = await app.hold('/')
  await again.click()
  await late.asked
  await app.back()
  await late.release()
  await expect(warning).toHaveCount(0)
  await expect(app.top.getByLabel('学校名称')).toHaveValue('深圳大学')

  await openQuestions()
  await again.click()
  await warning.getByRole('button', { name: '确定' }).click()
  await expect(app.top.getByRole('heading', { name: '常见问题' })).toBeVisible()
  await expect(again).toHaveCount(0)
})

test('the second tap of a double tap does nothing on the new page or popup', async ({ app }) => {
  await app.start({ at: SETTINGS })
  await app.page.getByText('关于我们').dblclick()
  await expect.poll(app.path).toBe('pages/mine/aboutWe/aboutWe')
  await app.top.getByRole('button', { name: '返回' }).dblclick()
  await expect.poll(app.path).toBe(SETTINGS)
  await app.page.getByText('字体').dblclick()
  await app.page.getByRole('button', { name: '大', exact: true }).click()
  await expect.poll(() => app.stored('sizetype')).toBe('l')
})

test('a late answer opens no page after the user has moved to another one', async ({ app }) => {
  await app.start({ at: 'pages/project/xinguanyimiao/xinguanyimiao?citycode=cq' })
  const late = await app.hold('zhuanti.php', { action: 'xinguanjiezhong' })
  await app.top.getByRole('button', { name: '接种点查询' }).click()
  await late.asked
  await app.top.getByRole('button', { name: '接种指引' }).click()
  await late.release()
  expect(await app.path()).toBe('pages/project/xinguanyimiao/jiezhongzhiyin/jiezhongzhiyin')
})

test('the back key returns to the previous web page, and the title bar closes the web view', async ({ app }) => {
  const { page } = app
  await app.start({ at: `pages/webview/webview?path=${encodeURIComponent(story(1))}` })
  const html = page.frameLocator('iframe').locator('html')
  const shows = (number: number) => expect.poll(() => html.evaluate(() => location.href)).toContain(`/${number}.shtm`)
  for (const number of [2, 3]) {
    const arrived = page.waitForResponse(`**/news/${number}.shtm`)
    await html.evaluate((_, next) => (location.href = next), story(number).replace('https://', '/@'))
    await (await arrived).finished()
  }
  await shows(3)
  await page.evaluate(() => window.phone.back())
  await shows(2)
  await page.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => stack(app)).toEqual([['pages/index/index'], 1])
  await app.back()
  await expect(page.getByText('再按一次退出应用')).toBeVisible()
})
