import { expect, test } from './journey'

test('the share drawer has a panel where the user changes the text size', async ({ app }) => {
  await app.start({ at: 'tests/pages/my-share' })
  const { page } = app
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await tap('分享')
  await expect(page.locator('.share-item')).toHaveText(['微信好友', '朋友圈', 'QQ', '复制链接', '保存图片', '调整字号', '刷新', '投诉'])
  await tap('调整字号')
  await tap('大号')
  await expect(page.locator('output')).toHaveText('l')
  await tap('关闭')
  await tap('分享')
  await expect(page.locator('.share-item')).toHaveCount(8)
})
