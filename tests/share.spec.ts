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
