import jsQR from 'jsqr'
import { expect, test } from './journey'

test('the share drawer shares by itself and leaves the rest to its page', async ({ app }) => {
  await app.start({ phone: { installed: ['qq'] }, at: 'tests/pages/my-share' })
  const { page } = app
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const opener = page.locator('.open')
  await opener.click()
  await expect(page.locator('.share-item')).toHaveText(['微信好友', '朋友圈', 'QQ', '复制链接', '保存图片', '调整字号', '刷新', '投诉'])
  await tap('朋友圈')
  await expect(page.getByText('微信未安装，请安装后重试！')).toBeVisible()
  await tap('QQ')
  expect(await app.acts('share')).toMatchObject([{ target: 'qq', type: 2, title: '居住证办理指南' }])
  await page.locator('.van-overlay').click({ position: { x: 9, y: 9 } })
  for (const name of ['复制链接', '保存图片', '刷新', '投诉', '调整字号', '大号']) await tap(name)
  await expect(page.locator('output')).toHaveText('copylink downImg renew complaintBtn adjustFont:l')

  await tap('关闭')
  await opener.click()
  await tap('取消')
  await expect(page.locator('.share-drawer')).toBeHidden()
})

test('the poster of a guide is drawn before it is sent, and its code leads to the guide', async ({ app }) => {
  await app.start({ at: 'tests/pages/forward' })
  const { page } = app
  await page.getByText('办事指南').click()
  await expect(page.locator('.guide-poster li')).toHaveText([
    '居民身份证原件及复印件',
    '近期一寸免冠彩色照片',
    '居住登记满12个月的凭证',
    '劳动合同或者社保缴纳记录',
    '房屋租赁合同',
    '更多',
  ])
  const drawer = page.locator('.sheet', { hasText: '分享图片至' })
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect
    .poll(() => app.acts('share'))
    .toMatchObject([{ scene: 'WXSceneTimeline', type: 2, imageUrl: expect.stringContaining('blob:') }])

  const [{ imageUrl }] = await app.acts('share')
  const corner = await page.evaluate(async address => {
    const picture = await createImageBitmap(await (await fetch(address)).blob())
    const [width, height] = [Math.round(picture.width * 0.32), Math.round(picture.height * 0.22)]
    const paper = new OffscreenCanvas(width, height).getContext('2d')!
    paper.drawImage(picture, 0, height - picture.height)
    return { width, height, data: [...paper.getImageData(0, 0, width, height).data] }
  }, imageUrl)
  const code = jsQR(Uint8ClampedArray.from(corner.data), corner.width, corner.height)
  expect(code?.data).toBe('http://www.korvena.com/app/m.html?path=pages/work-strategy/index/index&query={"name":"身份证","citycode":"sz"}')

  await drawer.getByRole('button', { name: '保存图片' }).click()
  await page.getByRole('button', { name: '同意读取' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  await page.locator('.guide-poster').click()
  await expect(drawer).toBeVisible()
  await page.mouse.click(5, 400)
  await expect(drawer).toBeHidden()
})

test('a child topic sends a card to chats, its fresh poster to the timeline, also after one that failed, and counts both', async ({
  app,
}) => {
  await app.start({ at: 'tests/pages/forward' })
  const { page } = app
  await page.getByText('子专题').click()
  const drawer = page.locator('.sheet').filter({ visible: true })
  await drawer.getByRole('button', { name: '微信好友' }).click()
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect(page.getByText('没有成功，请再试一次')).toBeVisible()
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect
    .poll(() => app.acts('share'))
    .toMatchObject([
      {
        type: 5,
        title: 'Korvena专题分享',
        miniProgram: { path: 'pages/topicality/subtopic/subtopic?id=123&city=sz', webUrl: 'http://www.korvena.com/app/m.html?travel' },
      },
      { type: 2, title: 'Korvena专题分享', imageUrl: expect.stringContaining('blob:') },
    ])
  const counted = (await app.acts('statistics')).filter(({ event }) => event === 'F_C_share')
  expect(counted).toHaveLength(6)
  expect(counted.slice(0, 3)).toMatchObject([
    { cityname: '深圳' },
    { subtopicName: '居住证续签', type: 'child' },
    { subtopicName: '居住证', type: 'all' },
  ])
})

test('a topic is copied and shared from the foot of its page, which also leads on', async ({ app }) => {
  await app.start({ at: 'tests/pages/forward?bar=health' })
  const { page } = app
  const tap = (name: string) => app.top.getByRole('button', { name }).filter({ visible: true }).click()
  await tap('分享')
  await tap('复制链接')
  await expect(page.locator('.share-drawer').filter({ visible: true })).toHaveCount(0)
  expect(await app.acts('clipboard')).toEqual([{ text: 'http://m.sh.korvena.com/news/jiankangma/' }])
  await tap('查看出行防疫政策')
  await expect.poll(app.path).toBe('pages/project/gelizhengce/gelizhengce')
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['上海', 'sh'])
})

test('the tourism topic saves its picture by a long press, and any tap closes its drawer', async ({ app }) => {
  await app.start({ at: 'tests/pages/forward?bar=tourism' })
  const { page } = app
  const drawer = page.locator('.share-drawer').filter({ visible: true })
  await page.getByRole('button', { name: '分享' }).click()
  await page.locator('.share-poster').dispatchEvent('pointerdown')
  await page.getByRole('button', { name: '同意读取' }).click()
  await expect.poll(() => app.acts('save')).toMatchObject([{ to: 'album' }])
  await drawer.getByRole('button', { name: 'QQ' }).click()
  await expect(drawer).toHaveCount(0)
  expect(await app.acts('share')).toMatchObject([
    { target: 'qq', href: 'http://www.korvena.com/app/m.html?travel', title: '深圳Korvena旅游专题分享' },
  ])
  await page.getByRole('button', { name: '周末去哪儿' }).click()
  await expect.poll(app.path).toBe('pages/tools/weather/index/index')
})
