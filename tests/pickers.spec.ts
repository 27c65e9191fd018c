/*
 * Checks that pickers open at the current choice, drop an unconfirmed one, and recover when their
 * list didn't load. `app.turn` moves the columns and leaves the picker open, while `app.pick` also
 * confirms. The failure tests spoil two requests, so that the first tap ends in a message and the
 * second gets the list.
 */
import { expect, test } from './journey'

test('a picker opens at the current choice, and the back key closes it without a change', async ({ app }) => {
  await app.start({ at: 'pages/tools/weather/index/index' })
  // The pattern stops after the city, so the same locator still finds the button when the district
  // changes from 福田区 to 南山区.
  const region = app.top.getByRole('button', { name: /^深圳市 / })
  const chosen = app.picker.locator('.van-picker-column__item--selected')
  await expect(region).toHaveText('深圳市 福田区')
  await region.click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '福田区'])
  await app.turn('', '珠海市')
  // The district follows the city: 福田区 isn't in 珠海市, so the last column moves to 香洲区.
  await expect(chosen).toHaveText(['广东省', '珠海市', '香洲区'])
  await app.back()
  await expect(app.picker).toBeHidden()
  await expect(region).toHaveText('深圳市 福田区')
  await region.click()
  await expect(chosen).toHaveText(['广东省', '深圳市', '福田区'])
  await app.pick('', '', '南山区')
  await expect(region).toHaveText('深圳市 南山区')
})

test('if the list of cities failed to load, a tap on 切换城市 requests it again', async ({ app, backend }) => {
  const { page, top } = app
  const chosen = app.picker.locator('.van-picker-column__item--selected')
  // One failure wouldn't do: the list has to be missing after the start and also fail on the first
  // tap.
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'get_city' }, times: 2, status: 500 })
  await app.start({ at: 'pages/project/shequdianhua/shequdianhua?citycode=gz' })
  await expect(top.getByText('全部区县')).toBeVisible()
  // Without this wait, the tap could meet the start's own request while that is still under way.
  await app.settled()
  await top.getByRole('button', { name: '切换城市' }).click()
  await expect(page.getByText('列表没有打开，请再试一次')).toBeVisible()
  await expect(app.picker).toBeHidden()
  await top.getByRole('button', { name: '切换城市' }).click()
  await expect(chosen).toHaveText(['广东', '广州'])
})

test('if the districts of the malls failed to load, a tap on 全城 requests them again', async ({ app, backend }) => {
  const { page, top } = app
  await backend.rule({ path: '/tour/openapi/api/v1/leisure/pageBaseData', times: 2, status: 500 })
  await app.start({ at: 'pages/topicality2/tour/mallactivity/index/index?citycode=sz' })
  await top.getByRole('tab', { name: '推荐商场' }).click()
  await app.settled()
  await top.getByRole('button', { name: '全城' }).click()
  await expect(page.getByText('列表没有打开，请再试一次')).toBeVisible()
  await expect(top.locator('.choice-tiles')).toBeHidden()
  await top.getByRole('button', { name: '全城' }).click()
  await top.locator('.choice-tiles').getByText('福田区', { exact: true }).click()
  await expect(top.locator('.shangchang-card')).toHaveCount(4)
})
