/*
 * Opens the page of policies and phone numbers with different addresses, and compares its headings
 * in order. `type` decides between leaving and entering a city, and the other parameters decide
 * which rules appear above the phone numbers.
 */
import { expect, test } from './journey'

const at = 'pages/project/gelizhengce/telephone/telephone'

test('the page shows the phone numbers for leaving a city, and a tap copies one', async ({ app, backend }) => {
  await app.start({ at: `${at}?citycode=gz&type=from&selects=2` })
  await expect(app.top.locator('h2, h3')).toHaveText(['出广州', '疫情防控资讯电话'])
  await app.top.getByRole('button', { name: '小字版' }).click()
  await expect(app.top.getByRole('button', { name: '大字版' })).toBeVisible()
  await app.top.getByRole('button', { name: '...点击展开' }).click()
  await expect(app.top.getByRole('button', { name: '...点击展开' })).toHaveCount(0)
  await app.top.getByRole('button', { name: '复制广州政务服务热线12345' }).click()
  await expect(app.page.getByText('复制成功')).toBeVisible()
  expect(await backend.requests('zhuanti.php', { action: 'geli_tel', citycode: 'gz' })).toHaveLength(1)
})

test('for entering a city, the page shows only the risk levels that the address allows', async ({ app }) => {
  // `dfshow=0` and `zfshow=1` leave the medium risk level as the only one among the headings.
  await app.start({ at: `${at}?citycode=&fromcitycode=gz&type=go&dfshow=0&zfshow=1&id=0` })
  await expect(app.top.locator('h2, h3')).toHaveText(['中风险地区进广州', '登记/报备规定:', '疫情防控资讯电话'])
})

test('for an area with special rules, the page shows these instead of the risk levels', async ({ app, backend }) => {
  const data = { zhengce: '<p>先联系社区</p>', update_at: '2022-03-01', remarks: ['带好证件', '', '先打电话'], url_arr: {} }
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'geli_all_zc', id: 7 }, body: { state: 1, data } })
  // `id=7` selects the special rules from the backend rule above. They take the place of the risk
  // levels, although `dfshow=1` would allow one.
  await app.start({ at: `${at}?citycode=gz&fromcitycode=sz&type=go&dfshow=1&id=7` })
  await expect(app.top.locator('h2, h3')).toHaveText(['特殊地区进广州', '疫情防控资讯电话'])
  await expect(app.top.getByText('管控开始于2022-03-01')).toBeVisible()
  await expect(app.top.locator('li i')).toHaveText(['1', '3']) // the empty point isn't shown, but counts
})
