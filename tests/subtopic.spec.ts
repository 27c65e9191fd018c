import jsQR from 'jsqr'
import { expect, signedIn, test } from './journey'

const topic = 'pages/topicality/subtopic/subtopic'
const album = 'android.permission.WRITE_EXTERNAL_STORAGE'

test('a topic opens with its first situation; each situation has its own services and favourite', async ({ app, backend }) => {
  await app.start({ storage: { ...signedIn, city: '广州', citycode: 'gz' }, at: 'pages/topicality/index/index?id=1&city=sz&title=居住证' })
  const { top, page } = app
  await expect.poll(app.path).toBe(topic)
  await expect(top.getByRole('button', { name: '已收藏' })).toBeVisible()
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['深圳', 'sz'])
  await top.getByText('登记申请表').click()
  await page.getByText('点击下载').click()
  await expect(page.getByText('打开', { exact: true })).toBeVisible()
  await page.keyboard.press('Escape')

  await top.getByRole('button', { name: '签注续期', exact: true }).click()
  await top.getByRole('button', { name: '收藏', exact: true }).click()
  await expect(page.getByText('收藏成功，可在我的-我的收藏中查看')).toBeVisible()
  expect(await backend.requests('zhuanti_collect.php', { action: 'add' })).toMatchObject([
    { fields: { zt_id: '13', name: '深圳居住证签注', citycode: 'sz', cityname: '深圳' } },
  ])
  expect(await backend.requests('zhuanti_static.php', { action: 'visit' })).toMatchObject([
    { fields: { type: '子总专题', kid: '12', pid: '1', title: '深圳居住证办理', is_sub: 'true' } },
  ])

  await top.getByRole('button', { name: '电子居住证', exact: true }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  await app.back()
  await expect.poll(app.path).toBe(topic)
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('a tap on 收藏 waits for the saved state, and never adds a topic a second time', async ({ app, backend }) => {
  const late = await app.hold('zhuanti_collect.php', { action: 'check' })
  await app.start({ storage: signedIn, at: `${topic}?id=12&city=sz` })
  const star = app.top.getByRole('button', { name: /收藏/ })
  await expect(star).toHaveAttribute('aria-busy', 'true')
  await star.click()
  await late.release()
  await expect(star).toHaveAccessibleName('已收藏')
  expect(await backend.requests('zhuanti_collect.php', { action: 'add' })).toEqual([])
  expect(await backend.requests('zhuanti_collect.php', { action: 'del' })).toEqual([])
})

test('the page shows the situation that was tapped last, even if earlier answers arrive later', async ({ app, backend }) => {
  await app.start({ at: `${topic}?id=101&city=gz` })
  const { top } = app
  const guides = top.locator('.article-row')
  await expect(guides.first()).toContainText('广州社保')
  const late = await app.hold('zhuanti.php', { action: 'childDetail', id: 31 })
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'childDetail', id: 32 }, times: 1, status: 500 })
  await top.getByRole('button', { name: '跨市转移', exact: true }).click()
  await late.asked
  await top.getByRole('button', { name: '领失业金', exact: true }).click()
  await top.getByText('再试一次').click()
  await expect(guides.first()).toContainText('失业金')
  await late.release()
  await expect(guides.first()).toContainText('失业金')
})

test('if a topic was opened without a network, one tap on 刷新一下 loads all of it', async ({ app, backend }) => {
  await backend.rule({ path: '*', status: 500 })
  await app.start({ phone: { network: 'none' }, storage: { ...signedIn, city: '广州', citycode: 'gz' }, at: `${topic}?id=109&city=gz` })
  await app.settled()
  await backend.reset()
  await app.page.evaluate(() => window.phone.set({ network: 'wifi' }))
  await app.top.getByText('刷新一下').click()
  await expect(app.top.locator('.article-row').first()).toContainText('广州')
  await app.settled()
  await expect(app.top.getByText('再试一次')).toBeHidden()
})

test('a topic is shared with chats as a card and on the timeline as a poster', async ({ app }) => {
  test.slow()
  await app.start({ at: `${topic}?id=111&city=gz&title=好去处` })
  const { top, page } = app
  await top.getByRole('button', { name: '分享' }).click()
  const drawer = page.locator('.sheet').filter({ visible: true })
  await drawer.getByRole('button', { name: '微信好友' }).click()
  const draw = await page.evaluateHandle(() => HTMLCanvasElement.prototype.toBlob)
  await page.evaluate(() => (HTMLCanvasElement.prototype.toBlob = done => done(null))) // as if the phone had no memory left for the picture
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect(page.getByText('没有成功，请再试一次')).toBeVisible({ timeout: 30_000 })
  await draw.evaluate(toBlob => (HTMLCanvasElement.prototype.toBlob = toBlob))
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect
    .poll(() => app.acts('share'), { timeout: 30_000 })
    .toMatchObject([
      {
        type: 5,
        title: 'Korvena专题分享',
        miniProgram: { path: `${topic}?id=111&city=gz`, webUrl: 'http://www.korvena.com/app/m.html?travel' },
      },
      { type: 2, title: 'Korvena专题分享', imageUrl: expect.stringContaining('blob:') },
    ])
  const counted = (await app.acts('statistics')).filter(({ event }) => event === 'F_C_share')
  expect(counted).toHaveLength(6)
  expect(counted.slice(0, 3)).toMatchObject([
    { cityname: '广州' },
    { subtopicName: '广州灯光秀', type: 'child' },
    { subtopicName: '好去处', type: 'all' },
  ])
})

test('the poster of a topic shows the chosen situation, and its QR code opens it', async ({ app }) => {
  test.slow()
  await app.start({ phone: { permissions: { [album]: false } }, at: `${topic}?id=111&city=gz&title=好去处` })
  const { top, page } = app
  await top.getByRole('button', { name: '看展', exact: true }).click()
  await expect(top.locator('.article-row').first()).toBeVisible()
  await top.getByRole('button', { name: '分享' }).click()
  await expect(page.locator('.topic-poster [aria-pressed=true]')).toHaveText('看展')
  const drawer = page.locator('.sheet').filter({ visible: true })
  await drawer.getByRole('button', { name: '保存图片' }).click()
  await expect(page.getByText('保存失败，请重试')).toBeVisible({ timeout: 30_000 })
  await page.evaluate(album => window.phone.set({ permissions: { [album]: true } }), album)
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect
    .poll(() => app.acts('share'), { timeout: 30_000 })
    .toMatchObject([{ scene: 'WXSceneTimeline', type: 2, imageUrl: expect.stringContaining('blob:') }])
  const [{ imageUrl }] = await app.acts('share')
  const foot = await page.evaluate(async address => {
    const picture = await createImageBitmap(await (await fetch(address)).blob())
    const [width, height] = [Math.round(picture.width * 0.4), Math.round(picture.height * 0.214)]
    const paper = new OffscreenCanvas(width, height).getContext('2d')!
    paper.drawImage(picture, 0, height - picture.height)
    return { width, height, data: [...paper.getImageData(0, 0, width, height).data] }
  }, imageUrl)
  expect(jsQR(Uint8ClampedArray.from(foot.data), foot.width, foot.height)?.data).toBe(
    `http://www.korvena.com/app/m.html?path=${topic}&query={"id":112,"city":"gz"}`,
  )

  expect(await app.acts('save')).toHaveLength(1)
  await drawer.getByRole('button', { name: '保存图片' }).click()
  await expect(page.getByText('已保存')).toBeVisible()
})
