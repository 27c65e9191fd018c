import { expect, test } from './journey'

test('a user in 成都 finds a free weekend event from the home page, and how to get in', async ({ app }) => {
  await app.start({ storage: { city: '成都', citycode: 'cd' } })
  const { top, page } = app
  await top
    .getByRole('button', { name: /周末去哪儿/ })
    .first()
    .click()
  await top.getByRole('tab', { name: '活动', exact: true }).click()
  const market = top.locator('.youhui-card', { hasText: '花市' })
  await expect(market).toContainText('免费')
  await market.getByRole('button').click()
  const site = page.frameLocator('iframe')
  await expect(site.getByRole('heading')).toHaveText([/花市/, /^即日起至/, '免费'])
  await expect(site.getByText('不用预约，直接入场')).toBeVisible()

  await app.back()
  await top.getByRole('button', { name: '热门活动' }).click()
  await expect(site.locator('section', { hasText: '这个周末' }).getByRole('link', { name: /花市.*免费/ })).toBeVisible()
})

test('the user opens an offer from the list and buys it', async ({ app }) => {
  await app.start({ at: 'pages/topicality2/tour/index/index?city=成都&citycode=cd' })
  const { top, page } = app
  await top.getByRole('button', { name: /云间汤泉双人日场票.*立即买/ }).click()
  const site = page.frameLocator('iframe')
  await site.getByRole('link', { name: /云间汤泉双人日场票/ }).click()
  await expect(site.getByText('￥198')).toBeVisible()
  await expect(site.getByText(/到店地址：云间汤泉/)).toBeVisible()
  await site.getByText('2份').click()
  await site.getByRole('textbox', { name: '手机号' }).fill('13800138000')
  await site.getByRole('button', { name: '立即购买' }).click()
  await expect(site.getByText(/券码会以短信发给您/)).toBeVisible()
})
