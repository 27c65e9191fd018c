/*
 * Tests the exam pages, the list of companies for graduates and the national exam page. The checks
 * cover moving between sections, turning addresses inside texts into links, subscribing without
 * duplicate questions, filtering, and leaving for web pages or a mini program. Taps that leave the
 * app are checked through the recorded acts or the path.
 */
import { expect, signedIn, test } from './journey'

test('the tabs of an exam scroll to their sections, and follow when the user scrolls', async ({ app }) => {
  await app.start({ at: 'pages/topicality/kgkb/index?city=sz' })
  const { top } = app
  await expect(top.getByText('广东考公考编指南')).toBeVisible()
  await top.getByRole('tab', { name: '成绩查询' }).click()
  await expect(top.getByText('短信通知')).toBeVisible()
  await top.getByRole('tab', { name: '最新报名' }).click()
  await top.getByRole('button', { name: '公务员录用考试' }).click()

  // The locator is evaluated anew at each use, so it follows the selection from tab to tab.
  const chosen = top.locator('.section-tabs [aria-selected=true]')
  await expect(top.locator('.section-tabs [role=tab]')).toHaveCount(13)
  await expect(chosen).toHaveText('招考公告及最新消息')
  await top.getByRole('tab', { name: '准考证打印' }).click()
  await expect(top.getByRole('heading', { name: /准考证打印$/ })).toBeInViewport()
  await expect(chosen).toHaveText('准考证打印')
  // Wheel events go to whatever lies under the mouse, so the pointer must be over the content
  // first.
  await app.page.mouse.move(195, 500)
  // A single turn of the wheel may come too early or not reach the end, so it is repeated until
  // the expected tab is selected. The distance of 20,000 pixels is meant to exceed the page, which
  // simply stops at its edge.
  const scroll = (by: number, to: string) =>
    expect(async () => {
      await app.page.mouse.wheel(0, by)
      await expect(chosen).toHaveText(to, { timeout: 500 })
    }).toPass()
  await scroll(20_000, '报名常用工具及操作指引')
  await scroll(-20_000, '招考公告及最新消息')
})

test('exam details keep the text around a link, except in the row for the registration page', async ({ app, backend }) => {
  // These three fields give exactly three rows. The entrance text is replaced by 点击查看, while
  // `score_way` keeps its words and only the address in it becomes a button.
  const exam = {
    type: '统考',
    registration_entrance: '报名请到 https://bm.example.com 办理',
    score_way: '登录 https://cf.example.com 凭准考证号查询',
  }
  await backend.rule({ path: 'qywx/kgkb.php', fields: { action: 'detail' }, body: { state: 1, message: '', data: { exam } } })
  await app.start({ at: 'pages/topicality/kgkb/detail?id=305' })
  await expect(app.top.locator('dd')).toHaveText([exam.type, '点击查看', exam.score_way])
  await app.top.getByRole('button', { name: 'https://cf.example.com' }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
})

test('quick taps on the exam subscription open one dialog, and an unknown exam shows a message', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: 'pages/topicality/kgkb/detail?id=305' })
  await app.top.getByRole('button', { name: '已订阅提醒' }).click()
  // The exam starts out subscribed. 取消 ends that subscription, so that the button offers a new
  // one.
  await app.page.getByRole('button', { name: '取消', exact: true }).click()
  // Holding the session check opens a gap between tap and dialog. The second tap falls into this
  // gap and must not lead to a second question.
  const session = await app.hold('qywx/recruitment.php', { action: 'is_login' })
  await app.top.getByRole('button', { name: '订阅考试最新消息' }).click()
  await session.asked
  await app.top.getByRole('button', { name: '订阅考试最新消息' }).click()
  await session.release()
  await app.page.getByRole('button', { name: '同意' }).click()
  await expect(app.top.getByRole('button', { name: '已订阅提醒' })).toBeVisible()
  await expect(app.page.getByRole('dialog')).toHaveCount(0) // only one question, also after several taps
  expect((await backend.requests('zhuanti_sub.php', { action: 'add' }))[0]!.fields.param_id).toBe('305')

  await app.page.goto(`${backend.origin}/#/pages/topicality/kgkb/detail?id=9`)
  await expect(app.top.getByText('暂无该考试的信息')).toBeVisible()
})

test('companies for graduates can be filtered by kind, and a new search removes the filter', async ({ app }) => {
  await app.start({ at: 'pages/topicality/xiaozhao/index' })
  const { top } = app
  await top.getByRole('button', { name: '企业类型' }).click()
  await top.getByRole('button', { name: '银行', exact: true }).click()
  await top.getByRole('button', { name: '确定' }).click()
  // The kind is part of the heading: 汇民银行银行 is the name 汇民银行 followed by 银行. 知行公益基金会 shows no kind
  // and still stays in the filtered list.
  await expect(top.locator('.firm h2')).toHaveText(['汇民银行银行', '江湾城市商业银行银行', '知行公益基金会'])
  await top.getByRole('searchbox').fill('芯片')
  await top.getByRole('searchbox').press('Enter')
  await expect(top.locator('.firm h2')).toHaveText(['星河智能大厂'])
  // The button has its general name again, which shows that the search dropped the chosen kind.
  await expect(top.getByRole('button', { name: '企业类型' })).toBeVisible()
  await top.getByRole('button', { name: '投递入口' }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
})

test('the national exam page opens web pages, app pages and a mini program', async ({ app }) => {
  await app.start({ at: 'pages/life/guokao/index/index' })
  // The year is matched as two digits, so the test does not depend on a particular one.
  await expect(app.top.getByText(/^历年国考回顾\+\d\d国考动态$/)).toBeVisible()
  await app.top.getByRole('button', { name: '职位表一键筛选' }).click()
  expect(await app.acts('miniProgram')).toMatchObject([{ path: 'zhiwei/index' }])
  await app.top.getByRole('button', { name: '分享' }).click()
  await app.top.getByRole('button', { name: '复制链接' }).click()
  expect((await app.acts('clipboard'))[0].text).toMatch(/^https?:\/\/m\.korvena\.com\/job\/gwyks\/$/)
  await app.top.getByRole('button', { name: '面试名单这样公布' }).click()
  await expect.poll(app.path).toBe('pages/topicality/kgkb/detail')
  await expect(app.top.getByText('招录机关会电话通知本人')).toBeVisible()
})
