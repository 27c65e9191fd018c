/*
 * Drives the search page as a user would, and checks both the screen and the requests that reach
 * the backend. A test prepares answers with backend.rule or delays them with app.hold, opens a
 * page with app.start, searches and reads the result. A rule or hold has to be in place before the
 * step that sends its request, which is why many stand before app.start. Locators look for their
 * elements anew at each use, so one built early still works after the page has changed.
 */
import { expect, signedIn, test, type App } from './journey'

const SEARCH = 'pages/search/search'

/**
 * Taps the search box before filling the field, so the same steps serve for a first search and for
 * another one from the results. fill replaces the earlier text instead of adding to it.
 */
async function searchFor({ top }: App, text: string) {
  await top.locator('.search-box').click()
  await top.getByRole('searchbox').fill(text)
  await top.getByRole('button', { name: '搜索', exact: true }).click()
}
/**
 * hasText matches part of a heading, so 公租房- finds it whatever follows the hyphen. Several
 * headings can match, so some callers add first().
 */
const found = ({ top }: App, title: string) => top.locator('h2', { hasText: title })
/**
 * Without exact, 资讯 would also match the tab 热门资讯.
 */
const tab = ({ top }: App, name: string) => top.getByRole('tab', { name, exact: true })

test('the search history shows the latest words first, and the user can delete one or all', async ({ app, backend }) => {
  const { page, top } = app
  await app.start({ storage: signedIn, at: SEARCH })
  for (const word of ['公租房', '居住证', '灯光秀']) {
    await searchFor(app, word)
    await expect(found(app, `${word}-`).first()).toBeVisible()
    // The next search waits for this one to finish, so the words enter the history in the order of
    // the loop.
    await app.settled()
  }
  await app.back()
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/search/search'))
  const history = top.locator('section').filter({ hasText: '搜索历史' })
  const words = history.getByRole('listitem')
  // An array compares the complete list in order. The words were searched as 公租房, 居住证, 灯光秀, so the
  // reverse is expected.
  await expect(words).toHaveText(['灯光秀', '居住证', '公租房'])

  // From here until 完成, a tap on a word deletes it.
  await history.getByRole('button', { name: '删除历史' }).click()
  await words.getByRole('button', { name: '居住证' }).click()
  await expect(words).toHaveText(['灯光秀', '公租房'])
  // The word can leave the list before its request has arrived, so the request is polled for.
  await expect.poll(() => backend.requests('user.php', { option: 'del_one', value: '居住证' })).toHaveLength(1)
  await history.getByRole('button', { name: '完成' }).click()

  await history.getByRole('button', { name: '删除历史' }).click()
  await history.getByRole('button', { name: '全部删除' }).click()
  // 取消 has to keep both remaining words; 确定 below removes the whole section, not just its words.
  await page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  await expect(words).toHaveCount(2)
  await history.getByRole('button', { name: '全部删除' }).click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await expect(history).toBeHidden()
  await expect.poll(() => backend.requests('user.php', { option: 'del' })).toHaveLength(1)

  await top.getByRole('button', { name: '消费券', exact: true }).click()
  await expect(top.getByRole('searchbox')).toHaveValue('消费券')
  await expect(found(app, '消费券-专题')).toBeVisible()
})

test('typing replaces a suggested word, and after a second tap it adds to the text', async ({ app }) => {
  await app.start({ at: `${SEARCH}?keywords=公租房` })
  const field = app.top.getByRole('searchbox')
  await field.click()
  // insertText types at the current selection. fill would clear the field itself and hide the
  // difference between the first and the second tap.
  await app.page.keyboard.insertText('居住证')
  await expect(field).toHaveValue('居住证')
  await field.click()
  await app.page.keyboard.insertText('丢了')
  await expect(field).toHaveValue('居住证丢了')
})

test('if a word of the search history fails to be deleted, it comes back with an error message', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: SEARCH })
  await searchFor(app, '公租房')
  await expect(found(app, '公租房-').first()).toBeVisible()
  await app.settled()
  await app.back()
  await app.page.evaluate(() => window.phone.launch('korvena:///pages/search/search'))
  const history = app.top.locator('section').filter({ hasText: '搜索历史' })
  await history.getByRole('button', { name: '删除历史' }).click()
  // Fails one deletion; other user.php calls keep their normal answers because the rule also asks
  // for del_one.
  await backend.rule({ path: 'user.php', fields: { option: 'del_one' }, times: 1, status: 500 })
  await history.getByRole('button', { name: '公租房' }).click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  // Checked after the error message, so this sees the word that came back and not the one that was
  // about to go.
  await expect(history.getByRole('button', { name: '公租房' })).toBeVisible()
})

test('in a large city, the search shows ranked lists, and ignores late answers to earlier searches', async ({ app, backend }) => {
  const { top } = app
  // Held from before the start, so the entry below is tapped before the app has an answer from
  // phb.php.
  const news = await app.hold('phb.php')
  await app.start({ at: `${SEARCH}?keywords=周末去哪儿` })
  const recommended = top
    .locator('.hot-entry')
    .filter({ has: app.page.getByText('资讯', { exact: true }) })
    .last()
  const title = await recommended.locator('.two-lines').innerText()
  await recommended.click()
  await news.release()
  const hotNews: { id: number; title: string }[] = await (
    await fetch(`${backend.origin}/@app.korvena.com/smartprogram/phb.php?citycode=sz`)
  ).json()
  // The title read from the screen gives the expected id. The & after it matters: without it,
  // id=12 would also accept id=123.
  await expect(app.page).toHaveURL(new RegExp(`article/detail/detail\\?id=${hotNews.find(news => news.title === title)!.id}&`))
  expect(await app.acts('statistics')).toContainEqual({ event: 'hotMessage', title })
  await app.back()

  await tab(app, '热门资讯').click()
  await expect(top.getByRole('listitem').filter({ hasText: /^10/ })).toBeVisible()
  expect(await backend.requests('fenci.php')).toEqual([])

  // The order makes the answer late: asked resolves once the first request is out, the second
  // search then shows its result, and release lets the old answer through afterwards.
  const late = await app.hold('index.php', { keywords: '社保' })
  await searchFor(app, '社保')
  await late.asked
  await searchFor(app, '周末去哪儿')
  await expect(found(app, '周末去哪儿-资讯')).toBeVisible()
  await late.release()
  await expect(found(app, '周末去哪儿-资讯')).toBeVisible()

  const byTime = app.page.getByRole('button', { name: '时间排序' })
  // The position is read once, because the first tap may cover the button. Raw taps don't wait for
  // it to be reachable, so the second one lands on the same point at once.
  const { x, y } = (await top.getByRole('button', { name: '排序' }).first().boundingBox())!
  for (let taps = 0; taps < 2; taps++) await app.page.touchscreen.tap(x + 9, y + 9)
  await expect(byTime).toBeVisible()
  // One step back has to close the menu, so the two taps must not have opened it twice.
  await app.back()
  await expect(byTime).toBeHidden()
  await expect(tab(app, '指南')).toHaveCount(0)
  await tab(app, '资讯').click()
  const articles = top.locator('.article-row')
  // The 25 articles arrive as 10, 10 and 5, and the button goes away with the last part.
  await expect(articles).toHaveCount(10)
  await top.getByRole('button', { name: '查看更多' }).click()
  await expect(articles).toHaveCount(20)
  await top.getByRole('button', { name: '查看更多' }).click()
  await expect(articles).toHaveCount(25)
  await expect(top.getByText('查看更多')).toBeHidden()
  // Back first returns from the chosen tab to 全部 and stays on the search page.
  await app.back()
  await expect(tab(app, '全部')).toHaveAttribute('aria-selected', 'true')
  expect(await app.path()).toBe(SEARCH)
})

test('if one ranked list fails or is empty, the search page still shows the others', async ({ app, backend }) => {
  // Two ways to lack a list: an error whose body isn't JSON, and a successful answer with null
  // data. Neither may leave an empty tab behind.
  await backend.rule({ path: 'search_rank.php', fields: { action: 'tuijian' }, status: 500, body: '维护中' })
  await backend.rule({ path: 'search_rank.php', fields: { action: 'zhuanti' }, body: { state: 1, message: '', data: null } })
  await app.start({ at: SEARCH })
  await expect(app.top.locator('.hot-lists').getByRole('tab')).toHaveText(['热门服务', '热门资讯'])
  await expect(app.top.locator('.hot-entry')).toHaveCount(10)

  // Set after the start, so it meets the search below: a null answer has to read as no results.
  await backend.rule({ path: 'index.php', fields: { action: 'list' }, body: null })
  await searchFor(app, '社保')
  await tab(app, '资讯').click()
  await expect(app.top.getByText('没有找到相关内容')).toBeVisible()
})

test('the search understands a question with a typo, and hands an unknown one to the assistant', async ({ app }) => {
  const { top } = app
  await app.start({ at: SEARCH })
  // 社报 is the typo for 社保, and the suggestion has to name the right card.
  await searchFor(app, '社报卡丢了怎么补')
  await expect(top.getByRole('button', { name: '社保卡：补卡换卡' })).toBeVisible()
  await searchFor(app, '量子力学是什么')
  await top.getByRole('button', { name: '问一问' }).click()
  await expect(app.top.getByRole('log').getByText('量子力学是什么')).toBeVisible()
  await expect(app.top.getByRole('log').getByText('马上打120')).toBeVisible()
})

test('in a small city, the search results show the guide with one tab for each case', async ({ app }) => {
  const { top } = app
  await app.start({ storage: { city: '佛山', citycode: 'fs' }, at: SEARCH })
  await searchFor(app, '居住证')
  await expect(tab(app, '热门推荐')).toHaveCount(0)
  await expect(top.locator('.guide-cases').getByRole('tab')).toHaveText(['首次申领', '签注续期', '地址变更', '遗失补领'])
  await tab(app, '地址变更').click()
  await expect(top.locator('.guide-text')).toContainText('跨区搬家')
  for (const name of ['查看更多', '查看完整攻略']) {
    // Both buttons have to open the same guide. back() returns to the results, where the chosen
    // case must still be selected for the second round.
    await top.locator('.found').first().getByRole('button', { name }).click()
    await expect.poll(app.path).toBe('pages/topicality/vtl/vtl')
    // selectCondition counts from zero: 首次申领 is 0, 签注续期 1 and 地址变更 2. The URL is decoded because
    // it carries the Chinese name in escaped form.
    expect(decodeURIComponent(app.page.url())).toContain('articleName=居住证&city=fs&selectCondition=2')
    await app.back()
  }

  await searchFor(app, '驾照丢了')
  await expect(top.locator('.guide-cases').getByRole('tab')).toHaveText(['遗失补证', '期满换证', '外地转入'])
  // No tab was tapped, so the guide opens at the case selected from the beginning, 遗失补证.
  await top.getByRole('button', { name: '查看完整攻略' }).click()
  await expect(app.top.getByText('驾驶证指南｜遗失补证').first()).toBeVisible()
})

test('a service that is a document is offered for download', async ({ app, backend }) => {
  const { page, top } = app
  // The query after .docx means that the address doesn't end with the file extension.
  const path = 'https://m.korvena.com/files/guide.docx?from=search'
  await backend.rule({
    path: 'service.php',
    fields: { app_type: '服务' },
    body: { state: 1, data: [{ title: '居住证 <b>申请表</b>', path }] },
  })
  await app.start({ at: SEARCH })
  await searchFor(app, '居住证')
  // The tags are part of the expected name, so the title has to appear as plain text and not as
  // markup.
  await top.getByRole('button', { name: '居住证 <b>申请表</b>' }).click()
  await expect(page.getByText('word文件')).toBeVisible()
  expect(await app.path()).toBe(SEARCH)
})

test('a trip needs two different cities, and the user can swap them', async ({ app, backend }) => {
  const { page, top } = app
  await app.start({ at: SEARCH })
  await searchFor(app, '疫苗')
  const trip = top.locator('.trip')
  const exchange = trip.getByRole('button', { name: '交换出发地和目的地' })
  const choose = async (end: string, ...names: string[]) => {
    // The ^ keeps out the button 交换出发地和目的地, which contains both words but starts with neither.
    await trip.getByRole('button', { name: new RegExp(`^${end}`) }).click()
    await app.pick(...names)
  }
  // Waits until the message has gone too, so it can't be on the screen during the next step.
  const refused = async (text: string) => {
    await expect(page.getByText(text)).toBeVisible()
    await expect(page.getByText(text)).toBeHidden()
  }

  await exchange.click()
  await refused('请选择出发地或目的地')
  await choose('目的地', '广东', '深圳')
  await refused('请不要选择相同的城市')
  // An empty answer for one lookup only; the choice of 兰州 below gets a normal one.
  await backend.rule({ path: 'citycode.php', times: 1, body: { state: 1, data: [] } })
  await choose('目的地', '澳门')
  await refused('暂时没有查到这个城市，请稍后再试')
  await expect(trip).toContainText('可选区县')

  await choose('目的地', '甘肃', '兰州', '七里河区')
  await expect(trip).toContainText('七里河区')
  await expect(trip).toContainText('暂缓进城')
  await exchange.click()
  await expect(trip).toContainText('非必要不出城')
  await expect(tab(app, '指南')).toBeVisible()
  const asked = await backend.requests('zhuanti.php', { action: 'geli_all_new' })
  // One request for the opening state, one for the valid choice and one for the swap, which
  // exchanges cities and districts together. The refused choices add none.
  expect(asked.map(({ host, fields }) => [host, fields.citycode, fields.arrive, fields.leavequ, fields.arrivequ])).toEqual([
    ['B', 'sz', 'sz', '全部', '全部'],
    ['B', 'sz', 'lz', '全部', '七里河区'],
    ['B', 'lz', 'sz', '七里河区', '全部'],
  ])
  await top.getByRole('button', { name: '查询', exact: true }).click()
  await expect.poll(app.path).toBe('pages/project/xinxingfeiyan/xinxingfeiyan')
})
