import { expect, test } from './journey'

const at = 'pages/topicality/xianxingchaxun/xianxingchaxun'
const notice = '暂无最新限行规定'

test('a new city or vehicle replaces the old restrictions, and late answers are ignored', async ({ app }) => {
  const late = await app.hold('zhuanti.php', { action: 'xianxingchaxun', category: '货车' })
  await app.start({ at: `${at}?citycode=bj` })
  const { top, page } = app
  const type = top.getByRole('button', { name: '车辆类型' })

  await expect(top.getByText('五环路以内道路')).toBeVisible()
  await top.getByRole('tab', { name: '外地车' }).click()
  await expect(top.getByText('需要先办理进京证')).toBeVisible()

  await type.click()
  await app.pick('货车')
  await expect(type).toHaveText('货车')
  await late.asked
  await type.click()
  await app.pick('新能源车')
  await expect(top.getByText('不受尾号限制')).toBeVisible()
  await late.release()
  await expect(top.getByText('不受尾号限制')).toBeVisible()

  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('上海', '上海')
  await expect(type).toHaveText('燃油车')
  await expect(top.getByRole('tab', { selected: true })).toHaveText('本地车')
  await expect(top.getByText(notice)).toBeVisible()
  await top.getByRole('tab', { name: '外地车' }).click()
  await expect(top.getByText('全市高架道路')).toBeVisible()

  await top.getByRole('button', { name: '本月限行' }).click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  expect(page.url()).toContain('city=sh')
})

test('a page left open overnight shows the number plates of the new day', async ({ app, backend }) => {
  await app.page.clock.setFixedTime(new Date('2027-01-05T22:00:00+08:00'))
  await app.start({ at: `${at}?citycode=bj` })
  await expect(app.top.getByText('五环路以内道路')).toBeVisible()
  const asked = async () => (await backend.requests('zhuanti.php', { action: 'xianxingchaxun' })).length
  await app.comeBack()
  await app.settled()
  expect(await asked()).toBe(1)
  await app.page.clock.setFixedTime(new Date('2027-01-06T07:00:00+08:00'))
  await app.comeBack()
  await expect.poll(asked).toBe(2)
})

test('the page shows 暂无最新限行规定 only after the request has succeeded', async ({ app, backend }) => {
  await backend.rule({ path: 'zhuanti.php', fields: { category: '燃油车' }, status: 500, times: 1 })
  await app.start({ at: `${at}?city=wh` })
  const { top } = app
  await top.getByRole('button', { name: '处罚标准' }).click()
  await expect(app.page.getByText('暂无数据,敬请期待')).toBeVisible()
  await expect(top.getByText(notice)).toBeHidden()
  await top.getByRole('button', { name: '再试一次' }).click()
  await expect(top.getByText(notice)).toBeVisible()
})

test('if the vehicle types failed to load, a tap on 车辆类型 requests them again', async ({ app, backend }) => {
  const kinds = { path: 'zhuanti.php', fields: { action: 'category' } }
  await backend.rule({ ...kinds, body: { state: 0, message: '稍后再来' }, times: 1 })
  const first = await app.hold(kinds.path, kinds.fields)
  await app.start({ at: `${at}?citycode=bj` })
  await first.release()
  await app.top.getByRole('button', { name: '车辆类型' }).click()
  await app.pick('新能源车')
  await expect(app.top.getByText('不受尾号限制')).toBeVisible()
})
