import { expect, test } from './journey'

test('pickers open where the choice stands and give what was chosen', async ({ app }) => {
  await app.start({ at: 'tests/pages/pickers' })
  const { page } = app
  const cell = (name: string) => page.locator('.van-cell').filter({ hasText: name })
  const chosen = page.locator('.van-picker-column__item--selected').filter({ visible: true })

  await cell('地区').click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '罗湖区'])
  await page.getByText('珠海市').click()
  await expect(chosen).toHaveText(['广东省', '珠海市', '香洲区'])
  await app.back()
  await expect(cell('地区')).toContainText('广东省 深圳市 罗湖区')
  await cell('地区').click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '罗湖区'])
  await page.getByText('南山区', { exact: true }).filter({ visible: true }).click()
  await page.getByRole('button', { name: '确认' }).filter({ visible: true }).click()
  await expect(cell('地区')).toContainText('广东省 深圳市 南山区')

  await cell('城市').click()
  await expect(chosen).toHaveText(['广东', '广州', '天河区'])
  await page.getByText('上海', { exact: true }).filter({ visible: true }).click()
  await expect(chosen).toHaveText(['上海', '上海', '全部'])
  await expect(cell('城市')).toContainText('0: 上海')
  await page.getByRole('button', { name: '确认' }).filter({ visible: true }).click()
  await expect(cell('城市')).toContainText('上海 sh 全部')
})
