import { expect, test } from './journey'

test('pickers open where the choice stands and give what was chosen', async ({ app }) => {
  await app.start({ at: 'tests/pages/pickers' })
  const { page } = app
  const cell = (name: string) => page.locator('.van-cell').filter({ hasText: name })
  const chosen = app.picker.locator('.van-picker-column__item--selected')

  await cell('地区').click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '罗湖区'])
  await app.turn('', '珠海市')
  await expect(chosen).toHaveText(['广东省', '珠海市', '香洲区'])
  await app.back()
  await expect(cell('地区')).toContainText('广东省 深圳市 罗湖区')
  await cell('地区').click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '罗湖区'])
  await app.pick('', '', '南山区')
  await expect(cell('地区')).toContainText('广东省 深圳市 南山区')

  await cell('城市').click()
  await expect(chosen).toHaveText(['广东', '广州', '天河区'])
  await app.turn('上海')
  await expect(chosen).toHaveText(['上海', '上海', '全部'])
  await expect(cell('城市')).toContainText('0: 上海')
  await app.pick()
  await expect(cell('城市')).toContainText('上海 sh 全部')
})

test('a list that did not come is asked for again by the tap that needs it, with a word when that fails, too', async ({ app, backend }) => {
  const { page, top } = app
  const chosen = app.picker.locator('.van-picker-column__item--selected')
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'get_city' }, times: 2, status: 500 })
  await app.start({ at: 'pages/project/shequdianhua/shequdianhua?citycode=gz' })
  await expect(top.getByText('全部区县')).toBeVisible()
  await top.getByRole('button', { name: '切换城市' }).click()
  await expect(page.getByText('列表没有打开，请再试一次')).toBeVisible()
  await expect(app.picker).toBeHidden()
  await top.getByRole('button', { name: '切换城市' }).click()
  await expect(chosen).toHaveText(['广东', '广州'])
})

test('so are the districts of the malls', async ({ app, backend }) => {
  const { page, top } = app
  await backend.rule({ path: '/tour/openapi/api/v1/leisure/pageBaseData', times: 2, status: 500 })
  await app.start({ at: 'pages/topicality2/tour/mallactivity/index/index?citycode=sz' })
  await top.getByRole('tab', { name: '推荐商场' }).click()
  await top.getByRole('button', { name: '全城' }).click()
  await expect(page.getByText('列表没有打开，请再试一次')).toBeVisible()
  await expect(top.locator('.districts')).toBeHidden()
  await top.getByRole('button', { name: '全城' }).click()
  await top.locator('.districts').getByText('福田区', { exact: true }).click()
  await expect(top.locator('.shangchang-card')).toHaveCount(4)
})
