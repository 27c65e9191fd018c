import { expect, test } from './journey'

const at = 'pages/project/jiankangma/jiankangma'
const article = (id: number) => ({ id, type: 'news', url: '' })

test('a health code shows its apply button at once, and the meaning of its colours when unfolded', async ({ app }) => {
  const { top } = app
  await app.start({ at: `${at}?city=广州&citycode=gz` })
  const codes = top.getByRole('article')
  const code = codes.filter({ hasText: '广东健康码' })
  await expect(code.getByRole('button', { name: '网页申领', exact: true })).toBeInViewport({ ratio: 1 })
  await expect(code.getByText('红色码')).toBeHidden()
  await code.getByText('>点击展开<').click()
  await expect(code.getByText(/^红色码./)).toBeVisible()
  await expect(code.getByText('>点击展开<')).toBeHidden()
  await expect(codes.filter({ hasText: '全国防疫健康码' }).getByText('红色码')).toBeHidden()

  await code.getByRole('button', { name: '点击查看老人小孩申领攻略' }).click()
  await expect(top.getByRole('heading', { name: '老人小孩没有手机，广州健康码怎么办？' })).toBeVisible()
  await app.back()
  await code.getByRole('button', { name: '网页申领', exact: true }).click()
  await expect.poll(app.path).toBe('pages/webview/ztwebview')
  await expect(top.frameLocator('iframe').getByRole('heading', { name: '广州健康码申领' })).toBeVisible()
})

test('missing details of a health code are left out, and text without an address is no link', async ({ app, backend }) => {
  const list = [
    {
      name: '甲码',
      site_url: 'https://a.cn/',
      site_gl: null,
      xcx_url: '搜索小程序“甲码”',
      xcx_gl: '1',
      xcx_gl_arr: article(2022000),
      yongtu: '进站出示',
      red: '',
      yellow: '暂缓外出',
      green: null,
    },
    {
      name: '乙码',
      site_url: 'https://b.cn/',
      site_gl: 'x',
      xcx_url: 'https://b.cn/xcx',
      app_url: 'https://b.cn/app',
      yongtu: '就医出示',
      yongtu_arr: { url: 'https://b.cn/use' },
    },
  ]
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'jiankangma' }, body: { state: 1, data: { list } } })
  await backend.rule({ path: 'zhuanti.php', fields: { action: 'zhuanma' }, body: { state: 1, data: { jkm_lunbo: null, jkm_info: null } } })
  await app.start({ at: `${at}?citycode=bj` })
  const [first, second] = [app.top.getByRole('article').nth(0), app.top.getByRole('article').nth(1)]
  for (const code of [first, second]) await code.getByText('>点击展开<').click()
  await expect(first.getByRole('button')).toHaveText(['操作指南'])
  await expect(first.getByRole('listitem')).toHaveText(['黄色码暂缓外出'])
  await expect(second.getByRole('button')).toHaveText(['网页申领', 'APP申领', '就医出示'])
  await expect(app.top.getByText(/^(常见问题|健康码转码申请)/)).toHaveCount(0)
  expect((await backend.requests('zhuanti.php', { action: 'jiankangma' })).map(({ fields }) => fields.citycode)).toEqual(['bj'])

  await second.getByRole('button', { name: '就医出示' }).click()
  await expect.poll(app.path).toBe('pages/webview/ztwebview')
})

test('picking a city loads its health codes, and only its policy page makes it the current city', async ({ app }) => {
  const { page, top } = app
  await app.start({ at: `${at}?citycode=sz`, storage: { city: '上海', citycode: 'sh' } })
  const news = top.getByRole('region', { name: '资讯' })
  const rows = news.getByRole('button').filter({ hasText: /[今昨前]天|\d{4}-/ })
  await expect(rows).toHaveCount(5)
  await news.getByRole('button', { name: '查看全部' }).click()
  await expect(rows).not.toHaveCount(5)
  await news.getByRole('tab', { name: '疫情资讯' }).click()
  await expect(rows.filter({ hasText: /疫情|隔离|封控|风险/ }).first()).toBeVisible()
  await top.getByText('>点击展开<').first().click()

  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '佛山')
  await expect(top.getByText('从外地来佛山居住')).toBeVisible()
  await expect(top.getByText('>点击展开<')).toHaveCount(2)
  await expect(news.getByRole('tab', { name: '健康码资讯' })).toHaveAttribute('aria-selected', 'true')
  await expect(rows.filter({ hasText: '佛山健康码' }).first()).toBeVisible()
  await expect(rows).toHaveCount(5)

  expect(await app.stored('citycode')).toBe('sh')

  await top.getByRole('button', { name: '转码流程' }).click()
  await expect(top.getByRole('heading', { name: '佛山健康码转码流程' })).toBeVisible()
  await app.back()
  await top.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: '复制链接' }).click()
  await expect(page.locator('.share-drawer')).toBeHidden()
  expect(await app.acts('clipboard')).toEqual([{ text: 'http://m.fs.korvena.com/news/jiankangma/' }])
  await top.getByRole('button', { name: '查看出行防疫政策' }).click()
  await expect.poll(app.path).toBe('pages/project/gelizhengce/gelizhengce')
  expect([await app.stored('city'), await app.stored('citycode')]).toEqual(['佛山', 'fs'])
})
