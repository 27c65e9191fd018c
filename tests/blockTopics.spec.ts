import { expect, signedIn, test } from './journey'

const at = 'pages/topicality/zhuanti/zhuanti?action=yibao&city=sz'
const api = 'zhuanti_all_app.php'

test('the blocks of a topic fold long lists, and their items open the right pages', async ({ app }) => {
  await app.start({ at })
  const { top, page } = app
  const part = (title: string) => top.locator('section', { has: page.getByRole('heading', { name: title }) })
  const leadsTo = async (path: string, query: RegExp) => {
    await expect.poll(app.path).toBe(path)
    expect(decodeURIComponent(page.url())).toMatch(query)
    await app.back()
    await expect.poll(app.path).toBe('pages/topicality/zhuanti/zhuanti')
  }

  const news = part('最新消息')
  await expect(news.locator('article')).toHaveCount(3)
  await news.getByRole('button', { name: '查看全部最新消息' }).click()
  await expect(news.locator('article')).toHaveCount(4)
  await news.getByRole('button', { name: '新生儿出生90天内参保' }).click()
  await leadsTo('pages/article/detail/detail', /city=sz/)

  const fees = part('看病怎么报销')
  await expect(fees.getByText('起付线', { exact: true })).toBeHidden()
  await fees.getByRole('button', { name: '住院' }).click()
  await expect(fees.getByText('起付线', { exact: true })).toBeVisible()
  await expect(fees.getByRole('button', { name: '意外受伤' })).toBeHidden()
  await fees.getByRole('button', { name: '点击查看更多' }).click()
  await expect(fees.getByRole('button', { name: '意外受伤' })).toBeVisible()

  await part('常用入口').getByRole('button', { name: '社保专题' }).click()
  await leadsTo('pages/topicality/subtopic/subtopic', /id=101&city=sz/)
  const offices = part('去哪里办')
  await offices.getByRole('button', { name: '查看' }).first().click()
  await leadsTo('pages/webview/ztwebview', /path=https:\/\/m\.korvena\.com\/shenghuo\/dianhua\//)
  await offices.getByRole('tab', { name: '医院医保办' }).click()
  await expect(offices.getByRole('columnheader')).toHaveText(['医院', '能办什么'])
  await expect(part('报销比例一览').getByRole('columnheader')).toHaveText(['医院等级', '在职', '退休'])
})

test('after a change of the city, the topic page shows and shares the topic of the new city', async ({ app, backend }) => {
  await app.start({ at, storage: signedIn })
  const { top, page } = app
  const news = top.getByRole('region', { name: '资讯' })
  await expect(news.getByRole('tab', { selected: true })).toHaveText('医保资讯')
  await news.getByRole('tab', { name: '异地就医' }).click()

  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '广州')
  await expect(top.getByText('广州医保专题')).toBeVisible()
  await expect(news.getByRole('tab', { selected: true })).toHaveText('医保资讯')
  await app.settled()
  expect((await backend.requests(api)).map(({ fields }) => fields.citycode)).toEqual(['sz', 'gz'])
  expect(await backend.requests('index.php', { keywords: '医保资讯', citycode: 'gz', path: 'list' })).toHaveLength(1)
  expect(await backend.requests('zhuanti_static.php', { action: 'visit' })).toMatchObject([
    { fields: { cityname: '深圳', type: '专题配置', title: '深圳医保专题', slug: 'yibao', is_sub: 'false' } },
  ])

  await top.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: '微信好友' }).click()
  expect(await app.acts('share')).toMatchObject([{ href: 'http://m.gz.korvena.com/news/zhuantiyibao/' }])
})
