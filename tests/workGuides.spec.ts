import jsQR from 'jsqr'
import { expect, signedIn, test, type App } from './journey'

const at = (name: string, query = '') => `pages/work-strategy/index/index?name=${name}&citycode=sz${query}`
const button = (app: App, name: string) => app.top.getByRole('button', { name, exact: true })
const part = (app: App, title: string) => app.top.locator('.fold', { has: app.page.getByRole('button', { name: title, exact: true }) })
const says = (app: App, text: string) => expect(app.page.getByText(text)).toBeVisible()

test('the user finds a service in its category, reads its guide and changes the city', async ({ app, backend }) => {
  await app.start({ storage: { ...signedIn, clientid: 'c-1' }, at: 'pages/work-strategy/structured/structured?name=户籍证件&citycode=gz' })
  await button(app, '居住证').click()
  await expect(app.top.getByRole('button', { name: '广州' })).toBeVisible()

  // A cut text has a button that shows all of it. A short one has none.
  await button(app, '办理条件').click()
  await part(app, '办理条件').getByRole('button', { name: '查看全部' }).click()
  await expect(part(app, '办理条件').getByRole('button', { name: '查看全部' })).toHaveCount(0)
  // All parts show the tab at the same position. A part with fewer tabs shows its first one.
  await button(app, '办理流程').click()
  await button(app, '办理费用及时限').click()
  await app.top.getByRole('tab', { name: '看图办' }).click()
  await expect(part(app, '办理流程').getByText('点击查看大图').first()).toBeVisible()
  await expect(part(app, '办理费用及时限').getByText('15个工作日内制证')).toBeVisible()
  // A look at 材料清单 closes none of the parts.
  await app.top.getByRole('tab', { name: '材料清单' }).click()
  await app.top.getByRole('tab', { name: '办事指南' }).click()
  await expect(part(app, '办理费用及时限').getByText('15个工作日内制证')).toBeVisible()

  await app.top.getByRole('tab', { name: '签注续期' }).click()
  await expect(part(app, '办理条件').getByText('居住证每年签注一次')).toHaveCount(0)
  await app.settled()
  const [visit] = await backend.requests('zhuanti_static.php', { action: 'visit', type: '结构化页面' })
  expect(visit!.fields).toMatchObject({ cityname: '广州', title: '首次申领', slug: '居住证' })

  await app.top.getByRole('tab', { name: '经验分享' }).click()
  await expect(app.top.getByText('过期了两个月，还能补')).toBeVisible()

  await app.top.getByRole('button', { name: '广州' }).click()
  await app.pick('合肥')
  await expect(app.top.getByRole('button', { name: '合肥' })).toBeVisible()
  await expect(app.top.getByRole('tab', { name: '首次申领' })).toHaveAttribute('aria-selected', 'true')
})

test('the list of papers changes with the chosen situation, and its forms can be downloaded', async ({ app }) => {
  await app.start({ at: at('居住证', '&infoIndex=1') })
  const rows = app.top.locator('li')
  await expect(rows.first()).toContainText('租赁合同')
  await app.top.getByRole('radio', { name: '在校学生' }).click()
  await expect(rows.first()).toContainText('学生证')
  await expect(app.top.getByText('租赁合同')).toHaveCount(0)
  await button(app, '保存图片').click()
  const papers = app.page.locator('.guide-poster li')
  await expect(papers.first()).toHaveText('学生证或在读证明')
  await expect(papers.filter({ hasText: '租赁合同' })).toHaveCount(0)
  await app.back()
  await app.top.getByRole('button', { name: '居住登记申请表' }).click()
  await app.top.getByText('下载居住登记申请表').click()
  await says(app, '点击下载')
})

test('the poster of a guide can be shared and saved, and its QR code opens the guide', async ({ app }) => {
  await app.start({ at: at('居住证', '&infoIndex=1') })
  const { page } = app
  await button(app, '保存图片').click()
  await expect(page.locator('.guide-poster li')).toHaveText([
    '租赁合同',
    '房产证或购房合同',
    '单位宿舍证明',
    '劳动合同或近半年社保记录',
    '学生证或在读证明',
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
  expect(code?.data).toBe('http://www.korvena.com/app/m.html?path=pages/work-strategy/index/index&query={"name":"居住证","citycode":"sz"}')

  await drawer.getByRole('button', { name: '保存图片' }).click()
  await page.getByRole('button', { name: '同意读取' }).click()
  await expect(page.getByText('保存成功')).toBeVisible()
  await page.locator('.guide-poster').click()
  await expect(drawer).toBeVisible()
  await page.mouse.click(5, 400)
  await expect(drawer).toBeHidden()
})

test('a guide is added to the favourites with its case, opens there again, and is removed', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: at('港澳通行证') })
  await app.top.getByRole('tab', { name: '到期换发' }).click()
  const late = await app.hold('banshi_collect.php', { action: 'add' })
  await button(app, '收藏').click()
  await Promise.all([late.release(), says(app, '收藏成功')])
  expect(await button(app, '已收藏').count(), 'the button has changed when the message appears').toBe(1)

  await app.page.goto(`${app.origin}/#/pages/mine/myCollect/scIndex`)
  await app.top.getByRole('tab', { name: '办事' }).click()
  await app.top.getByRole('button', { name: '深圳 港澳通行证到期换发', exact: true }).click()
  await expect(app.top.getByRole('tab', { name: '到期换发' })).toHaveAttribute('aria-selected', 'true')
  await button(app, '已收藏').click()
  await says(app, '取消收藏')
  expect(await backend.requests('banshi_collect.php', { action: 'del' })).toHaveLength(1)
})

test('the user rates a guide once, and must give a reason if it did not help', async ({ app, backend }) => {
  await backend.rule({ path: 'wenti.php', times: 1, status: 500 })
  await app.start({ at: at('护照') })
  const tell = async (word: string) => {
    await button(app, '更多').click()
    await button(app, word).click()
  }
  await tell('有用') // fails, so the user can try again
  await expect.poll(() => backend.requests('wenti.php')).toHaveLength(1)
  await tell('无用')
  await app.page.getByText('确认').click()
  await says(app, '请选择原因')
  await app.page.getByRole('radio', { name: '其他' }).click()
  await app.page.getByPlaceholder('在这里备注').fill('少了照片的要求')
  await app.page.getByText('确认').click()
  await says(app, '已收到您的反馈')
  await tell('有用')
  await says(app, '请不要重复提交')
  const last = (await backend.requests('wenti.php')).at(-1)!
  expect(last.fields).toMatchObject({ laiyuan: 'APP-深圳-护照-首次申领', type: '没帮助', result: '其他', remark: '少了照片的要求' })
})

test('the guide shows a message if the city or the case has no content', async ({ app, backend }) => {
  await app.start({ at: 'pages/work-strategy/index/index?name=公租房&citycode=fs' })
  await says(app, '当前标题暂无数据')
  await button(app, '换个城市看看').click()
  await says(app, '选择城市')
  await backend.rule({ path: '/qmr/qmr/api/v1/index/struct/offices/info', times: 1, status: 500 })
  await app.page.goto(`${app.origin}/#/${at('台湾通行证')}`)
  await button(app, '再试一次').click()
  await app.top.getByRole('tab', { name: '遗失补发' }).click()
  await expect(app.top.getByText('当前标题暂无数据').filter({ visible: true })).toBeVisible()
})

test('an answer of the assistant links to the guide and opens the right case', async ({ app }) => {
  await app.start({ storage: { city: '广州', citycode: 'gz' }, at: 'pages/new-robot/new-robot' })
  await app.top.getByPlaceholder('请输入想了解的问题').fill('港澳通行证怎么续签')
  await app.top.getByRole('button', { name: '发送' }).click()
  await button(app, '完整指南').click()
  await expect(app.top.getByRole('tab', { name: '续签签注' })).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.getByRole('button', { name: '广州' })).toBeVisible()
})

test('the assistant opened from a guide uses its city, and the back key returns to the guide', async ({ app, backend }) => {
  await app.start({ storage: { city: '深圳', citycode: 'sz' }, at: 'pages/work-strategy/index/index?name=居住证&citycode=gz' })
  await app.top.locator('.hint').click()
  await says(app, '我是Nelo，是你在广州的生活小助手')
  await app.settled()
  expect((await backend.requests('robot_new.php', { action: 'cnxw' })).map(({ fields }) => fields.cityname)).toEqual(['广州'])
  await app.back()
  await expect(app.top.getByRole('button', { name: '广州' })).toBeVisible()
  expect(await app.path()).toBe('pages/work-strategy/index/index')
})
