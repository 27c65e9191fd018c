/*
 * Checks the school enrolment guide: which request each choice of district, stage and registration
 * sends, which content appears, and what happens when there is none. The choices build on each
 * other in the first test, so its steps cannot be reordered without changing the expected requests
 * and statistics.
 */
import { expect, test } from './journey'

test('the school guide follows the chosen district, stage and household registration', async ({ app, backend }) => {
  // Returns the fields of the latest guide request, or `undefined` if none was sent yet.
  const asked = async () => (await backend.requests('zhuanti.php', { action: 'edu_rxzn' })).at(-1)?.fields
  await app.start({ at: 'pages/project/ruxuezhinan/ruxuezhinan' })
  const { top, page } = app
  const place = top.getByRole('button', { name: '选择城市和区县' })
  await place.click()
  await app.pick('深圳', '南山区')
  await top.getByRole('button', { name: '初中' }).click()

  await expect(place).toHaveText('深圳 · 南山区')
  await expect(top.getByText('怎样升入初中')).toBeVisible()
  // `platform` and `token` are taken out to show that this request carries neither.
  const { platform, token, ...fields } = (await asked())!
  expect([fields, platform, token]).toEqual([
    { action: 'edu_rxzn', city: '深圳', district: '南山区', xueji: '初中', huji: '本地户籍' },
    undefined,
    undefined,
  ])

  await top.getByRole('button', { name: '户籍' }).click()
  await app.pick('非本地户籍')
  await expect(top.getByText('以后能在这里中考吗')).toBeVisible()
  await top.getByRole('tab', { name: '入学材料' }).click()

  // Another city in the drawer is used when the drawer closes. The tab stays the same.
  await top.getByRole('button', { name: '学习阶段' }).click()
  await top.locator('.drawer').getByRole('button', { name: '选择城市和区县' }).click()
  await app.pick('天津', '全部')
  // While the drawer is open, the last request is still the one for 深圳, so the pick alone sends
  // nothing.
  expect((await asked())!.city).toBe('深圳')
  await app.back()
  await expect(top.getByText('学籍信息表')).toBeVisible()
  // 全部 is sent as an empty district, and the registration chosen earlier is kept.
  expect(await asked()).toMatchObject({ city: '天津', district: '', huji: '非本地户籍' })
  await top.getByRole('button', { name: '学籍信息表' }).click()
  await expect(top.getByText('在小学办公室领取')).toBeVisible()

  await top.getByRole('button', { name: '学习阶段' }).click()
  await top.getByRole('button', { name: '幼儿园', exact: true }).click()
  await expect(top.getByText('没有本地户口能上吗')).toBeVisible()
  // The first entry comes from opening the page and has no details. The others join city and
  // stage, such as 深圳 and 初中. Changing the registration adds no entry.
  expect((await app.acts('statistics')).filter(({ event }) => event === 'admissionguide').map(({ details }) => details)).toEqual([
    undefined,
    '深圳初中',
    '天津初中',
    '天津幼儿园',
  ])
  await expect(page.getByText('暂无数据')).toBeHidden()
})

test('opening a rule of the school guide closes the one before, and an empty guide shows a message', async ({ app }) => {
  await app.start({ at: 'pages/project/ruxuezhinan/components/detail?schoolIndex=1&city=中山&qu=全部' })
  const { top } = app
  await top.getByRole('button', { name: '家里老二入学' }).click()
  await expect(top.getByText('可以申请同一所学校')).toBeVisible()
  await expect(top.getByText('当年8月31日前')).toBeHidden()
  await top.getByRole('button', { name: '户籍' }).click()
  await app.pick('非本地户籍')
  await expect(top.getByText('暂无数据')).toBeVisible()
})

test('an exam without an address shows a message instead of opening a page', async ({ app, backend }) => {
  // The answer has an address for `high` alone, so 中考 must show a message while 高考 still opens its
  // page.
  await backend.rule({
    path: 'zhuanti.php',
    fields: { action: 'edu_zgkao' },
    body: JSON.stringify({ state: 1, data: { path: { high: 'https://m.korvena.com/edu/gaokaozhuanti/' } } }),
  })
  await app.start({ at: 'pages/project/ruxuezhinan/ruxuezhinan' })
  await app.top.getByRole('button', { name: '中考' }).click()
  await expect(app.page.getByText('深圳的中考指南还在准备中')).toBeVisible()
  await app.top.getByRole('button', { name: '高考' }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
})
