import { expect, signedIn, test, type App } from './journey'

const title = '深圳"落户&补贴" 100% 兑现 #2025+1'
const article = { id: 77, title, classid: 3, classname: '入户', images: '', publictime: '今天', nav: 'article' }
const chooser = `pages/mine/myCollect/selectFile?article_id=77&citycode=sz&collectValue=${encodeURIComponent(JSON.stringify(article))}`
const home = 'pages/mine/myCollect/scIndex'
const wholeCollection = 'pages/mine/myCollect/myCollect'

const button = ({ top }: App, name: string) => top.getByRole('button', { name, exact: true })
/** A favourite with its checkbox. */
const row = ({ top }: App, text: string) => top.locator('.title-row', { hasText: text })
const tick = (app: App, text: string) => row(app, text).getByRole('checkbox').click()
const says = (app: App, text: string) => expect(app.page.getByText(text, { exact: true })).toBeVisible()

test('an article with special characters in its title can be saved in a new folder', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: chooser })
  await button(app, '创建收藏夹').click()
  await button(app, '生活').click()
  await expect(app.top.getByRole('radio', { name: '美食' })).toBeChecked()
  await app.top.getByRole('radio', { name: '亲子' }).click()
  await button(app, '确定').click()
  await says(app, '已经有同名收藏夹了，请重新选择！')
  await app.top.getByRole('radio', { name: '宠物' }).click()
  await backend.rule({ path: 'user.php', fields: { option: 'collect_add' }, times: 1, status: 500 })
  await button(app, '确定').click()
  await says(app, '服务器繁忙，请稍后重试')
  await button(app, '确定').click()
  await says(app, '新建成功')

  await expect(app.top.getByRole('radio', { name: '宠物' })).toBeChecked()
  await backend.rule({ path: 'user.php', fields: { option: 'add' }, times: 1, body: { state: 0, message: '收藏夹已满', data: [] } })
  await button(app, '确定').click()
  await says(app, '收藏夹已满')
  expect(await app.path()).toBe('pages/mine/myCollect/selectFile')
  await button(app, '确定').click()
  await says(app, '收藏成功')

  await app.page.goto(`${app.origin}/#/${home}`)
  await button(app, '宠物').click()
  await row(app, title).getByRole('button').click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
})

test('a late answer closes the page that sent the request, and not the page above it', async ({ app }) => {
  await app.start({ storage: signedIn, at: chooser })
  await expect(button(app, '入学')).toBeVisible()
  const late = await app.hold('user.php', { option: 'add' })
  await button(app, '确定').click()
  await button(app, '创建收藏夹').click()
  await expect.poll(app.path).toBe('pages/mine/myCollect/createFile')
  await says(app, '加载中...')
  await Promise.all([late.release(), says(app, '收藏成功')])
  expect(await app.path()).toBe('pages/mine/myCollect/createFile')
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})

test('the favourites open the login page once, and show the list after signing in', async ({ app }) => {
  await app.start({ at: 'pages/mine/processMessage' })
  await app.top.locator('section', { hasText: '我的收藏记录' }).getByRole('button').click()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  await app.back()
  await app.top.getByRole('button', { name: '立即登录' }).click()
  await expect.poll(app.path).toBe('pages/mine/login')
  await app.back()
  await expect(button(app, '立即登录')).toBeVisible()
  await app.back()
  await expect.poll(app.path).toBe('pages/mine/processMessage')

  await app.top.locator('section', { hasText: '我的收藏记录' }).getByRole('button').click()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  await app.back()
  await button(app, '立即登录').click()
  await app.page.getByRole('checkbox').click()
  await button(app, '微信登录').click()
  await expect(button(app, '待办')).toBeVisible()
  await app.top.getByRole('tab', { name: '办事' }).click()
  await expect(app.top.getByText('港澳通行证续签签注')).toBeVisible()
})

test('one tap on the retry button reloads all tabs of the favourites', async ({ app, backend }) => {
  for (const path of ['user.php', 'banshi_collect.php', 'zhuanti_collect.php']) await backend.rule({ path, drop: true })
  await app.start({ storage: signedIn, at: home })
  const again = app.top.getByText('再试一次')
  const found = { 文章: '待办', 办事: '港澳通行证续签签注', 专题: '深圳居住证办理' }
  for (const tab of Object.keys(found)) {
    await app.top.getByRole('tab', { name: tab }).click()
    await expect(again).toBeVisible()
  }
  await backend.reset()
  await again.click()
  for (const [tab, row] of Object.entries(found)) {
    await app.top.getByRole('tab', { name: tab }).click()
    await expect(app.top.getByText(row, { exact: true })).toBeVisible()
  }
})

test('a damaged favourite does not hide the others, and can be deleted', async ({ app, backend }) => {
  const rows = [
    { id: 1, value: '{"id":5,"ti', citycode: 'sz', collect: '' },
    { id: 2, value: JSON.stringify(article), citycode: 'sz', collect: '宠物' },
  ]
  await backend.rule({ path: 'user.php', fields: { option: 'list', page: 1 }, body: { state: 1, message: '', data: rows } })
  await app.start({ storage: signedIn, at: wholeCollection })
  await expect(row(app, title)).toContainText('宠物')
  await button(app, '批量编辑').click()
  const remove = async () => {
    await button(app, '删除').click()
    await app.page.getByRole('button', { name: '确定删除' }).click()
  }
  await remove()
  await says(app, '请选择要删除的文章哦~')
  expect(await backend.requests('user.php', { option: 'del_batch' })).toEqual([])

  await tick(app, '未分类')
  await backend.rule({ path: 'user.php', fields: { option: 'del_batch' }, times: 1, body: { state: 0, message: '稍后再试', data: [] } })
  await remove()
  await says(app, '稍后再试')
  expect(await backend.requests('user.php', { option: 'del_batch', ids: 1 })).toHaveLength(1)
  await expect(row(app, '未分类').getByRole('checkbox')).toBeChecked()
  await remove()
  await says(app, '删除成功！')
  await expect(button(app, '批量编辑')).toBeVisible()
})

test('favourites can be pinned, moved to another folder, and removed from their folder', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: home })
  await button(app, '入学').click()
  const titles = app.top.locator('.title-row b')
  const [first, second, third, last] = (await expect(titles)
    .toHaveCount(4)
    .then(() => titles.allTextContents())) as [string, string, string, string]

  const edit = async (title: string, ...taps: string[]) => {
    await button(app, '批量编辑').click()
    await tick(app, title)
    for (const name of taps) await app.page.getByRole('button', { name, exact: true }).click()
  }
  await edit(last, '更多', '置顶')
  await says(app, '置顶成功')
  await expect(titles).toHaveText([last, first, second, third])

  await edit(first, '更多', '移动至')
  await expect(button(app, '确定')).toBeDisabled() // without a choice, the articles would have no folder
  await app.top.getByText('亲子').click()
  await says(app, '已选择亲子')
  await button(app, '确定').click()
  await expect(titles).toHaveText([last, second, third])
  await edit(second, '删除', '立即删除')
  await says(app, '删除成功')
  await expect(titles).toHaveText([last, third])
  expect(await backend.requests('user.php', { option: 'del_batch' })).toEqual([])

  await button(app, '去添加').click()
  await tick(app, second)
  await expect(app.top.getByText('已选择：1个')).toBeVisible()
  await backend.rule({ path: 'user.php', fields: { option: 'mod_batch' }, times: 1, body: { state: 0, message: '收藏夹已满', data: [] } })
  await button(app, '添加').click()
  await says(app, '收藏夹已满')
  await button(app, '添加').click()
  await expect(titles).toHaveText([last, second, third])
})

test('folders can be renamed, shared and deleted, except the default ones', async ({ app }) => {
  await app.start({ storage: signedIn, at: home })
  const menu = async (folder: string, action: string) => {
    await app.top.getByRole('button', { name: `${folder}：更多` }).click()
    await app.page.getByRole('button', { name: action, exact: true }).click()
  }
  await menu('待办', '删除收藏夹')
  await says(app, '该文件夹不可以删除哦~')
  await app.page.getByText('我知道了').click()
  await app.page.getByText('取消', { exact: true }).click()

  await menu('入学', '重选名')
  await button(app, '学习').click()
  await app.top.getByRole('radio', { name: '高考' }).click()
  await button(app, '确定').click()
  await says(app, '重选名成功')

  await menu('高考', '分享')
  for (const _ of [1, 2, 3, 4]) await app.page.getByRole('button', { name: '换一句' }).click()
  await app.page.getByRole('button', { name: '微信' }).click()
  await says(app, '分享成功')
  const [{ title, miniProgram }] = await app.acts('share')
  expect(title).toBe('好的资讯值得分享，好的信息众人皆需。')
  expect(atob(decodeURIComponent(miniProgram.path.split('?user=')[1]))).toBe('100001.101')

  await menu('高考', '删除收藏夹')
  await app.page.getByRole('button', { name: '确定删除' }).click()
  await says(app, '删除成功！')
  await expect(button(app, '高考')).toHaveCount(0)
})

test('a saved guide opens in its own city, and saved outlets appear beside the articles', async ({ app }) => {
  const nodes = [
    { com_name: '没有编号' },
    { id: 6, com_name: '宝安社保服务大厅', com_addr: '宝民一路' },
    { id: 2, com_name: '福田区行政服务大厅', com_addr: '深南大道' },
  ]
  await app.start({ storage: { ...signedIn, nodes }, at: home })
  await app.top.getByRole('tab', { name: '办事' }).click()
  await app.top.getByRole('button', { name: '港澳通行证续签签注：更多' }).click()
  await app.page.getByRole('button', { name: '删除攻略' }).click()
  await expect(row(app, '港澳通行证续签签注')).toHaveCount(0)
  await button(app, '广州 居住证首次申领').click()
  await expect.poll(app.path).toBe('pages/work-strategy/index/index')
  await expect(app.top.getByRole('tab', { name: '首次申领' })).toHaveAttribute('aria-selected', 'true')
  await expect(app.top.getByRole('button', { name: '广州' })).toBeVisible()
  await app.back()

  await app.top.getByRole('tab', { name: '网点' }).click()
  await expect(app.top.getByRole('button', { name: '导航' })).toHaveCount(2)
  await button(app, '业务范围').first().click()
  await says(app, '暂无业务信息')
  await button(app, '业务范围').last().click()
  await expect(app.page.getByText('受理区级审批事项')).toBeVisible()
})

test('several subscriptions can be cancelled together, and those that the service refuses stay', async ({ app, backend }) => {
  await backend.rule({ path: 'zhuanti_sub.php', fields: { action: 'list' }, times: 1, body: { state: 1, message: '', data: [] } })
  await app.start({ storage: signedIn, at: 'pages/mine/subscribe' })
  await expect(app.top.getByText('还没有订阅')).toBeVisible()
  await expect(button(app, '删除')).toHaveCount(0)
  await app.pullDown()
  await app.top.getByRole('button', { name: '取消订阅：招聘会订阅' }).click()
  await app.page.getByRole('button', { name: '确定' }).click()
  await expect(app.top.locator('.title-row')).toHaveCount(3)

  await button(app, '删除').click()
  expect(await backend.requests('zhuanti_sub.php', { action: 'del' })).toHaveLength(1)
  await backend.rule({ path: 'zhuanti_sub.php', fields: { action: 'del', id: 3 }, body: { state: 1, message: '', data: { status: 1 } } })
  await app.top.getByRole('checkbox', { name: '全选' }).click()
  await expect(app.top.getByRole('checkbox', { name: '选择：国考订阅' })).toBeChecked()
  await button(app, '删除').click()
  await app.page.getByRole('button', { name: '我再想想' }).click()
  expect(await backend.requests('zhuanti_sub.php', { action: 'del' })).toHaveLength(1)
  await button(app, '删除').click()
  await app.page.getByRole('button', { name: '取消订阅', exact: true }).click()
  await expect(app.top.locator('.title-row')).toHaveCount(1)
  await button(app, '广州 广州市教师公开招聘考试：考试公告').click()
  await expect.poll(app.path).toBe('pages/topicality/kgkb/detail')
  expect(decodeURIComponent(app.page.url())).toContain('id=305&city=广州')
})

test('a job subscription opens in its own city, and leaves the list after it is cancelled there', async ({ app }) => {
  await app.start({ storage: { ...signedIn, city: '广州', citycode: 'gz', userPushZp: true }, at: 'pages/zpMine/index/index' })
  await button(app, '订阅').click()
  await expect(button(app, '取消订阅')).toBeVisible()

  await app.page.evaluate(() => {
    localStorage.setItem('wantedCity', '"深圳"')
    window.phone.launch('korvena:///pages/mine/subscribe')
  })
  const row = button(app, '广州 招聘订阅')
  await row.click()
  await button(app, '取消订阅').click()
  await app.page.getByRole('dialog').getByText('取消', { exact: true }).click()
  await expect(button(app, '订阅')).toBeVisible()
  await app.back()
  await expect(app.top.locator('.title-row')).toHaveCount(4)
  await expect(row).toHaveCount(0)
})

test('a new favourite stays marked if an older request answers later', async ({ app }) => {
  await app.start({ at: 'pages/article/detail/detail?id=2022010&type=news&city=sz', storage: { ...signedIn, collectCue: 'collectCue' } })
  const star = (name: string) => app.top.getByRole('button', { name, exact: true })
  await expect(star('收藏')).toBeVisible()
  await app.settled()
  const late = await app.hold('user.php', { option: 'list', valueid: 2022010 }, 1)
  await app.comeBack()
  await late.asked
  await star('收藏').click()
  await app.top.getByText('全部', { exact: true }).click()
  await app.top.getByRole('button', { name: '确定' }).click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  await late.release()
  await expect(star('已收藏')).toBeVisible()
})
