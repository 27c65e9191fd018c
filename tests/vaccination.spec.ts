import { expect, signedIn, test, type App } from './journey'

const at = 'pages/project/xinguanyimiao/'
const SITES = `${at}jiezhongdian/jiezhongdian`
const storage = { ...signedIn, city: '深圳', citycode: 'sz', province: '湖北' }
const ofSites = (action: string) => ({ path: 'zhuanti.php', fields: { action } })
const site = (outpName: string, more = {}) => ({ outpName, outpDay: '', outpAddress: '', outpPhone: '', ...more })

async function pick({ page }: App, ...names: string[]) {
  for (const name of names) await page.getByRole('dialog').getByText(name, { exact: true }).click()
  await page.getByRole('button', { name: '确认' }).click()
}

test('the sites of the city in the address come page by page; a page that failed is asked for again, and a search has no more of them', async ({ app, backend }) => {
  const { top } = app
  await backend.rule({ ...ofSites('xinguanjiezhong'), body: { state: 1, data: { list: [site('城南门诊', { outpPhone: '020-81234567' }), site('接种车')] } } })
  await backend.rule({ ...ofSites('xinguanjiezhong_page'), times: 1, status: 500 })
  await app.start({ at: `${SITES}?city=广州&citycode=gz`, storage })
  const cards = top.getByRole('article')
  await expect(cards).toHaveText([/城南门诊.*咨询电话/, /^接种车$/])
  await top.getByRole('button', { name: '拨打城南门诊的电话' }).click()
  expect(await app.acts('call')).toEqual([{ number: '020-81234567' }])

  await top.getByRole('button', { name: '查看更多' }).click()
  await top.getByText('加载失败，点这里再试一次').click()
  await expect(cards).toHaveCount(12)
  await top.getByRole('button', { name: '查看更多' }).click()
  await expect(cards).toHaveCount(22)
  const pages = await backend.asked('zhuanti.php', { action: 'xinguanjiezhong_page' })
  expect(pages.map(({ fields }) => [fields.citycode, fields.page, fields.keywords])).toEqual(['1', '1', '2'].map(page => ['gz', page, '']))

  await top.getByRole('searchbox').fill('天河区')
  await top.getByRole('button', { name: '搜索' }).click()
  await expect(cards).toHaveCount(3)
  await expect(top.getByRole('button', { name: '查看更多' })).toBeHidden()
  await top.getByRole('searchbox').fill('')
  await expect(cards).toHaveText([/城南门诊/, /接种车/])
})

test('the sites and the news come each by themselves; a picked city without a list leads to its web page, and the current city stays', async ({ app, backend }) => {
  const { top } = app
  await backend.rule({ ...ofSites('xinguanjiezhong'), times: 1, body: { state: 0, message: '', data: {} } })
  await app.start({ at: SITES, storage })
  await expect(top.getByText('最新进展')).toBeVisible()
  await top.getByRole('button', { name: '再试一次' }).click()
  await expect(top.getByRole('article')).toHaveCount(10)

  await top.getByRole('button', { name: '全部，切换城市' }).click()
  await pick(app, '珠海')
  await expect(top.getByText('香洲区').first()).toBeVisible()
  await top.getByRole('button', { name: '切换城市：' }).click()
  await pick(app, '中山')
  await expect.poll(app.path).toBe('pages/webview/webview')
  await expect(top.locator('iframe')).toHaveAttribute('src', /m\.zs\.korvena\.com\/news\/xinguanyimiao\/resource\/pages\/jiezhongdian\.php\?$/)
  expect(await app.stored('city')).toBe('深圳')
  await app.back()
  await expect.poll(app.path).not.toBe(SITES)
})
