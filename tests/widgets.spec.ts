import { expect, test } from './journey'

test('an attachment is downloaded again after a failure, then opened and kept', async ({ app, backend }) => {
  const { page } = app
  const guide = { path: '/files/guide.pdf' }
  await backend.rule({ ...guide, times: 1, status: 404 })
  await backend.rule({ ...guide, times: 1, drop: true })
  await app.start({ at: 'tests/pages/download' })

  for (const failure of ['a missing file', 'a broken connection']) {
    await test.step(failure, async () => {
      await page.getByText('guide.pdf').click()
      await page.getByRole('button', { name: '点击下载' }).click()
      await expect(page.getByText('失败请重新下载')).toBeVisible()
      await expect(page.getByText('任务正在下载')).toBeHidden()
      await expect(page.getByText('失败请重新下载')).toBeHidden()
    })
  }

  await page.getByText('guide.pdf').click()
  await expect(page.getByText('pdf文件')).toBeVisible()
  await expect(page.getByText('zip压缩包')).toBeVisible()
  const late = await app.hold(guide.path)
  await page.getByRole('button', { name: '点击下载' }).dblclick()
  await expect(page.getByText('任务正在下载')).toBeVisible()
  await late.release()
  await page.getByRole('button', { name: '打开' }).click()
  await expect.poll(() => app.acts('openFile')).toHaveLength(1)
  expect(await app.acts('save')).toMatchObject([{ to: 'files' }])
  expect(await backend.asked(guide.path)).toHaveLength(3)
})

test('a place goes to a map app that is on the phone', async ({ app }) => {
  const { page } = app
  await app.start({ at: 'tests/pages/map', phone: { platform: 'ios', installed: ['tengxun'] } })
  await page.getByText('去天安门').click()
  await expect(page.getByText('高德地图')).toBeHidden()
  await page.getByText('腾讯地图').click()
  expect(await app.acts('openUrl')).toMatchObject([
    { url: expect.stringMatching(/^qqmap:.*fromcoord=22.5405,114.0545&tocoord=39.908\d+,116.397\d+&to=%E5%A4%A9/) },
  ])

  await app.back()
  await expect(page.getByText('请选择打开方式')).toBeHidden()
  await page.getByText('地铁站').click()
  await page.getByText('腾讯地图').click()
  await expect(page.getByText('腾讯地图暂不支持打开地铁图功能')).toBeVisible()
  expect(await app.acts('openUrl')).toHaveLength(1)
})

test('without a map app every request says what to install', async ({ app }) => {
  await app.start({ at: 'tests/pages/map', phone: { installed: [] } })
  const toast = app.page.getByText('请安装高德地图、百度地图或腾讯地图')
  for (const place of ['机场', '地铁站']) {
    await app.page.getByText(place).click()
    await expect(toast).toBeVisible()
    await expect(toast).toBeHidden()
  }
})

test('a question over the app answers once, and the back key closes nothing else', async ({ app }) => {
  const { page } = app
  await app.start({ at: 'tests/pages/modal', storage: { sizetype: 'l' } })
  const modal = page.getByRole('dialog')
  const answers = page.getByRole('list', { name: '回答' })
  const ask = async (name: string) => {
    await expect(modal).toBeHidden()
    await page.getByText(name, { exact: true }).click()
  }

  await ask('删除提问')
  await modal.getByRole('button', { name: '确定删除' }).click()
  await ask('删除提问')
  await modal.click({ position: { x: 5, y: 5 } })
  await modal.getByRole('button', { name: '我再想想' }).click()
  await expect(answers).toHaveText('确认拒绝 cancel')

  await ask('长文字')
  await expect(modal.getByRole('button', { name: '下载资源包' })).toBeInViewport()
  await app.back()
  await expect(modal).toBeHidden()

  await ask('返回键无效')
  await app.back()
  await expect(modal).toBeVisible()
  await modal.getByRole('button', { name: '确认' }).click()

  await ask('点击遮罩')
  await page.mouse.click(10, 700)
  await expect(modal).toBeHidden()
  await expect(answers).toHaveText('确认拒绝 cancel确认拒绝 cover')
  expect(await app.path()).toBe('tests/pages/modal')
})

test('a question inside a page starts from its defaults and reports the answer', async ({ app }) => {
  const { page } = app
  await app.start({ at: 'tests/pages/modal' })
  const modal = page.getByRole('dialog', { name: '订阅提醒' })
  await page.getByText('页内提问').click()
  await modal.getByRole('button', { name: '立即订阅' }).click()
  await expect(modal).toBeHidden()
  await page.getByText('页内默认').click()
  await expect(page.getByRole('dialog', { name: '提示' }).getByRole('button')).toHaveText(['确定'])
  await app.back()
  await expect(page.getByRole('list', { name: '回答' }).getByRole('listitem')).toHaveText([/"confirm":true/, /"cancel":true/])
})

test('who agrees to notifications is subscribed once the system allows them', async ({ app }) => {
  const { page } = app
  await app.start({ at: 'tests/pages/authority', phone: { notifications: false } })
  const agree = page.getByRole('button', { name: '同意', exact: true })
  await page.getByText('订阅').click()
  await page.getByRole('button', { name: '不同意' }).click()
  expect(await app.stored('triggerSubcribe')).toBe(false)

  await page.getByText('订阅', { exact: true }).click()
  await agree.click()
  expect(await app.stored('triggerSubcribe')).toBe(true)
  await page.evaluate(() => window.phone.foreground())
  await agree.click()
  await page.evaluate(() => {
    window.phone.set({ notifications: true })
    window.phone.foreground()
  })
  await expect(page.getByText('已订阅')).toBeVisible()
  await expect(agree).toBeHidden()
})

test('the city search shows the answer to the latest text, and a letter leads to its cities', async ({ app }) => {
  const { page, top } = app
  await app.start({ at: 'tests/pages/city' })
  const row = (name: string) => top.getByRole('button', { name, exact: true })
  await page.locator('[data-index=X]').click()
  await expect(row('西安')).toBeInViewport()
  await expect(row('东莞')).not.toBeInViewport()

  const late = await app.hold('city.php', {}, 1)
  const search = page.getByPlaceholder('请输入城市名称查询')
  await search.fill('州')
  await late.asked
  await search.fill('珠')
  await expect(row('珠海')).toBeVisible()
  await late.release()
  await expect(row('广州')).toBeHidden()
  await row('珠海').click()
  await search.fill('')
  await expect(top.locator('section', { hasText: '当前城市' }).getByRole('button', { name: '珠海' })).toBeVisible()
})

test('a long page offers the way back to its top', async ({ app }) => {
  await app.start({ at: 'tests/pages/city' })
  const button = app.page.getByRole('button', { name: '回到顶部' })
  const scroller = app.top.locator('.page-scroller')
  await expect(app.top.getByText('珠海')).toBeAttached()
  await scroller.evaluate(element => element.scrollTo(0, 1001))
  await expect(button).toBeVisible()
  await scroller.evaluate(element => element.scrollTo(0, 1000))
  await expect(button).toBeHidden()
  await scroller.evaluate(element => element.scrollTo(0, 1300))
  await button.click()
  await expect.poll(() => scroller.evaluate(element => element.scrollTop)).toBe(0)
})
