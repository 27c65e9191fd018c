import { expect, signedIn, test } from './journey'

test('the company list can be filtered and searched, and each filter removed alone', async ({ app, backend }) => {
  await app.start({ at: 'pages/zpCompany/index/index?city=sz' })
  const { top } = app
  const last = async () => (await backend.requests('qywx/recruitment.php', { action: 'qy_list' })).at(-1)!.fields
  const cards = top.locator('.job-card')
  await expect(cards).toHaveCount(10)

  await top.getByRole('button', { name: '筛选' }).click()
  await top.getByRole('button', { name: '100-499人' }).click()
  await top.getByRole('button', { name: '女性友好' }).last().click()
  await top.getByRole('button', { name: '确定' }).click()
  await expect.poll(last).toMatchObject({ scale: '100-499人', tag_id: expect.any(String) })
  await top.getByRole('button', { name: '清除女性友好' }).click()
  await expect.poll(async () => (await last()).tag_id).toBeUndefined()
  expect((await last()).scale).toBe('100-499人')
  await top.getByRole('button', { name: '清除100-499人' }).click()

  await top.getByRole('searchbox').fill('云栈')
  await top.getByRole('searchbox').press('Enter')
  await expect(cards).toHaveCount(1)
  await cards.getByRole('button', { name: '深圳云栈科技有限公司' }).click()
  await expect(top.getByText('公司介绍')).toBeVisible()
  await top.getByRole('tab', { name: '职位 10' }).click()
  await expect(top.locator('.job-card')).toHaveCount(10)
  await expect(top.getByText('精选职位')).toBeVisible()
})

test('a company page shows its notice, photos and video, and can be added to the favourites', async ({ app, backend }) => {
  const storage = { ...signedIn, city: '广州', citycode: 'gz' }
  await app.start({ storage, at: 'pages/life/company/company?city=sz&id=23012&infotab_id=3023011' })
  const { top } = app
  await expect(top.getByRole('heading', { name: '深圳市第三人民医院招聘药师和检验技师' })).toBeVisible()
  await top.getByRole('button', { name: '深圳市第三人民医院公开招聘护理人员' }).click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  await app.back()

  await top.getByRole('button', { name: '收藏' }).click()
  await expect(top.getByRole('button', { name: '取消收藏' })).toBeVisible()
  expect(await backend.requests('qywx/recruitment.php', { action: 'collect_com', com_id: 23012 })).toHaveLength(1)

  await app.page.goto(`${backend.origin}/#/pages/life/company/company?scene=${encodeURIComponent('id=23001&city=sz&s=1')}`)
  await expect(top.getByRole('tab')).toHaveText(['企业详情', '职位 10'])
  await top.getByRole('button', { name: '点击观看实地考察视频' }).click()
  expect(await app.acts('video')).toEqual([{ channel: 'sphKorvenaJobs', id: 'export/23001' }])
  await top.getByRole('button', { name: '查看全部' }).click()
  await expect(top.getByRole('button', { name: /第.张照片/ })).toHaveCount(7)
  await app.back()
  await top.getByRole('button', { name: '返回' }).click()
  await expect.poll(app.path).toBe('pages/life/jobj/jobj')
  await expect(top.getByRole('heading', { name: '深圳招聘' })).toBeVisible()
})

test("a link in a company's notice opens the job, and an unknown company shows a message", async ({ app, backend }) => {
  await app.start({ at: 'pages/life/company/company?city=sz&id=23012&infotab_id=3023011' })
  await app.top.locator('[data-href*="/job/jobdetail/"]').click()
  await expect.poll(app.path).toBe('pages/stationDetails/index/index')
  await app.page.goto(`${backend.origin}/#/pages/life/company/company?city=sz&id=23025`)
  await expect(app.top.getByText('该企业信息目前正在审核中')).toBeVisible()
  await app.page.goto(`${backend.origin}/#/pages/life/company/company?city=sz&id=23999`)
  await expect(app.top.getByText('暂无数据')).toBeVisible()
})
