import jsQR from 'jsqr'
import { expect, signedIn, test } from './journey'

const tab = 'pages/vtl/vtl'

test('the guide tab shows the guides of the current city, and opens lists and articles', async ({ app, backend }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: tab })
  const { top } = app
  await expect(top.getByRole('heading', { name: '户籍证件' })).toBeVisible()
  await app.settled()
  expect(await backend.requests('index.php', { action: 'sitelist' })).toMatchObject([
    { fields: { citycode: 'vtl', vtl: '1', pagesize: '4' } },
  ])
  expect(await backend.requests('service.php', { action: 'index' })).toMatchObject([{ fields: { city: '深圳', citycode: 'sz' } }])
  expect(await backend.requests('service.php', { action: 'lunbo', block: '办事攻略' })).toHaveLength(1)

  await top.getByRole('tab', { name: '公积金' }).click()
  await expect
    .poll(() => app.page.evaluate(() => location.hash))
    .toContain('pages/article/channel/list?id=6703&type=vtl&city=sz&menuIndex=2')
  await app.back()
  await top.locator('.popular .article-row').first().click()
  await expect(top.locator('h1').last()).toContainText('深圳居住证指南')
})

test('the guides of another city load after the network returns, and make it the current city', async ({ app }) => {
  await app.start({ phone: { network: 'none' }, storage: { city: '深圳', citycode: 'sz' }, at: `${tab}?city=gz` })
  await app.top.getByText('刷新一下').click()
  await expect(app.top.getByText('网络似乎出问题啦')).toBeVisible()
  await app.page.evaluate(() => window.phone.set({ network: 'wifi' }))
  await app.top.getByText('刷新一下').click()
  await expect(app.top.getByText('广州居住证指南').first()).toBeVisible()
  await expect.poll(async () => [await app.stored('city'), await app.stored('citycode')]).toEqual(['广州', 'gz'])
})

test('if the app starts at the guide tab, it offers the city where the phone is', async ({ app }) => {
  const cities = await app.hold('city.php') // the home page below has no city yet
  await app.start({
    phone: {
      location: { latitude: 23.13, longitude: 113.26, address: { province: '广东省', city: '广州市', district: '天河区', poiName: '' } },
    },
    at: tab,
  })
  await expect.poll(app.path).toBe(tab)
  await expect(app.top.getByRole('navigation')).toBeVisible()
  await cities.release()
  await expect(app.top.getByText('深圳居住证指南').first()).toBeVisible()
  await app.page.getByText('当前城市与您定位城市不一样，是否切换城市？').waitFor()
  await app.page.getByRole('button', { name: '确认' }).click()
  await expect(app.top.getByRole('button', { name: '广州', exact: true })).toBeVisible()
})

const guide = 'pages/topicality/vtl/vtl'

test('a guide opens at the searched case, and changes only to cities that have this guide', async ({ app, backend }) => {
  await app.start({
    storage: { city: '深圳', citycode: 'sz', clientid: 'cid-desk-0001' },
    at: `${guide}?articleName=公租房&city=sz&selectCondition=2`,
  })
  const { top, page } = app
  await expect(top.getByRole('heading', { name: '深圳公租房办理指南' })).toBeVisible()
  await expect(top.getByRole('radio', { checked: true })).toHaveText('续租退租')
  await expect(top.locator('.guide-whole')).toContainText('续租退租')
  expect(await backend.requests('index.php', { action: 'zt' })).toMatchObject([{ fields: { citycode: 'vtl', h1_name: '公租房', id: '' } }])

  const moveTo = async (city: string) => {
    await top.getByRole('button', { name: /^(深圳|广州)$/ }).click()
    await app.pick('广东', city)
  }
  await moveTo('佛山')
  await expect(page.getByText('非常抱歉，该城市暂未上线内容')).toBeVisible()
  await expect(top.getByRole('heading', { name: '深圳公租房办理指南' })).toBeVisible()
  await moveTo('广州')
  await expect(top.getByRole('heading', { name: '广州公租房办理指南' })).toBeVisible()
  await expect(top.getByRole('radio').first()).toBeChecked()
  expect(await app.stored('citycode')).toBe('sz')
  await app.settled()
  expect(await backend.requests('zhuanti_static.php', { action: 'visit' })).toMatchObject([
    { fields: { type: '办事专题', cityname: '深圳', title: '深圳公租房办理指南', cid: 'cid-desk-0001' } },
  ])
})

test('a guide can be saved and removed, and its star changes only after the service confirms it', async ({ app, backend }) => {
  await backend.rule({ path: 'index.php', fields: { action: 'content' }, times: 1, status: 500 }) // the tap on the star loads it again
  await app.start({ storage: signedIn, at: `${guide}?h1_name=居住证&city=gz` })
  const { top, page } = app
  await top.getByRole('link', { name: '申请表' }).click()
  await expect(page.getByRole('button', { name: '点击下载' })).toBeVisible()
  await app.back()
  await expect(top.getByText('有些内容没有加载出来')).toBeVisible()
  await top.getByRole('button', { name: '收藏', exact: true }).click()
  await top.getByRole('button', { name: '确定' }).click()
  const kept = top.getByRole('button', { name: '已收藏' })
  await expect(kept).toBeVisible()
  await page.getByRole('button', { name: '我知道了' }).click()
  await backend.rule({
    path: 'user.php',
    fields: { action: 'collect', option: 'del' },
    times: 1,
    body: { state: 0, message: '', data: [] },
  })
  await kept.click()
  await expect.poll(() => backend.requests('user.php', { option: 'del' })).toHaveLength(1)
  await app.settled()
  await expect(kept).toBeVisible()
  await kept.click()
  await expect(top.getByRole('button', { name: '收藏', exact: true })).toBeVisible()
})

test('a very long guide is shared as one picture with a QR code that opens the guide', async ({ app, backend }) => {
  test.slow()
  const paragraphs = Array.from({ length: 120 }, (_, i) => `<p>第${i + 1}步：带齐材料，到街道政务服务大厅办理，窗口会当场核对。</p>`).join(
    '',
  )
  await backend.rule({
    path: 'index.php',
    fields: { action: 'vtlhtml' },
    body: { id: 1, title: '全部步骤', content: [{ content: `${paragraphs}<h2 style="background-color:#00f">完</h2>`, links: [] }] },
  })
  await app.start({ at: `${guide}?h1_name=居住证&city=gz` })
  const { top, page } = app
  await top.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: '生成图片' }).click()
  await top.getByRole('button', { name: 'QQ' }).click({ timeout: 30_000 })
  await page.getByRole('button', { name: '拒绝使用' }).click({ timeout: 30_000 })
  await expect.poll(() => app.acts('share')).toMatchObject([{ target: 'qq', type: 2, imageUrl: expect.stringContaining('blob:') }])
  expect(await app.acts('save')).toEqual([])

  const [{ imageUrl }] = await app.acts('share')
  const picture = await page.evaluate(async address => {
    const drawn = await createImageBitmap(await (await fetch(address)).blob())
    const { width, height } = drawn
    const part = (top: number, size: number) => {
      const paper = new OffscreenCanvas(width, size).getContext('2d')!
      paper.drawImage(drawn, 0, -top)
      return [...paper.getImageData(0, 0, width, size).data]
    }
    const end = part(height - width / 4, width / 4)
    return { width, head: part(0, width), blue: end.some((value, i) => i % 4 === 2 && value > 200 && end[i - 1]! < 60 && end[i - 2]! < 60) }
  }, imageUrl)
  expect(picture.blue, 'the end of the text is in the picture').toBe(true)
  expect(jsQR(Uint8ClampedArray.from(picture.head), picture.width, picture.width)?.data).toBe(
    'http://www.korvena.com/app/m.html?path=pages/topicality/vtl/vtl&query={"h1_name":"居住证","city":"gz"}',
  )
})
