import { expect, test, type App } from './journey'

const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const tab = (app: App, name: RegExp) => app.top.getByRole('tab', { name })
const sz = { city: '深圳', citycode: 'sz' }

/** Moves the columns of the picker that is open, from the first one on. */
async function pick(app: App, ...names: string[]) {
  for (const [column, name] of names.entries()) await app.page.locator('.van-picker-column').nth(column).getByText(name, { exact: true }).click()
  await app.page.getByRole('button', { name: '确认', exact: true }).click()
}

test('risk areas of the country, of the located city and of a district with its places', async ({ app, backend }) => {
  await app.start({ storage: sz, at: 'pages/project/xinxingfeiyan/components/grade/grade' })
  await expect(tab(app, /高风险/)).toHaveText(/^49个/)
  await button(app, /^北京石景山区\s*\d/).click()
  await expect(app.top.getByText(/街道：/)).toHaveCount(3)
  await tab(app, /低风险/).click()
  await tab(app, /高风险/).click()
  await expect(app.top.getByText(/街道：/)).toHaveCount(3)
  expect(await backend.asked('zhuanti.php', { action: 'FxGetDetail' })).toHaveLength(1)

  await button(app, '搜索').click()
  await expect(app.page.getByText('请先选择区县')).toBeVisible()
  await app.page.getByRole('button', { name: '确定', exact: true }).click()

  await button(app, '切换至-深圳(2个高风险区)').click()
  await expect(tab(app, /高风险/)).toHaveText(/^2个/)
  await expect(app.top.getByText(/街道：/)).toHaveCount(0)
  await expect(button(app, '切换至-全国(49个高风险区)')).toBeVisible()

  await button(app, '选择地区').click()
  await pick(app, '广东', '深圳', '南山区')
  await expect(app.top.getByText(/街道：/).first()).toBeVisible()
  await app.top.getByPlaceholder('请输入具体点位名称').fill('没有这里')
  await button(app, '搜索').click()
  await expect(app.top.getByText('该城市暂无高风险区域，切换其他风险等级看看')).toBeVisible()
})
