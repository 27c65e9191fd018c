import { expect, test, type App } from './journey'

const PAGE = 'pages/new-robot/new-robot'
const field = (app: App) => app.top.getByPlaceholder('请输入想了解的问题')
const send = (app: App) => app.top.getByRole('button', { name: '发送' }).click()
const ask = async (app: App, question: string) => {
  await field(app).fill(question)
  await send(app)
}
const list = (app: App) => app.top.getByRole('log')

test('A question gets its answer, in view from its beginning; a closer one can be tapped', async ({ app }) => {
  await app.start({ at: PAGE })
  await ask(app, '身份证丢了怎么办')
  await expect(list(app).getByRole('heading', { name: '身份证：遗失补领' })).toBeInViewport({ ratio: 1 })
  await expect(list(app).getByText('正在思考中...')).toBeHidden()

  await ask(app, '公积金怎么提取？')
  await list(app).getByRole('button', { name: '租房提取公积金' }).click()
  await expect(list(app).getByRole('heading', { name: '租房提取公积金' })).toBeInViewport({ ratio: 1 })
})

test('What nobody knows is admitted; yesterday’s conversation is still there', async ({ app }) => {
  await app.start({ at: PAGE })
  await ask(app, '量子力学是什么')
  await expect(list(app).getByText('这个问题我还没有学会')).toBeVisible()
  await expect(list(app).getByRole('button', { name: /订阅/ })).toBeVisible()

  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
  await app.page.getByRole('button', { name: '问一问' }).first().click()
  await expect(app.top.getByText('下拉查看历史记录')).toBeVisible()
  await app.pullDown()
  await expect(list(app).getByText('量子力学是什么')).toBeAttached()
})

test('A question without an answer can be sent again, also while others follow', async ({ app, backend }) => {
  await backend.rule({ path: 'robot_new.php', fields: { action: 'reply', keywords: '居住证' }, times: 1, status: 500 })
  await app.start({ at: PAGE })
  await ask(app, '居住证')
  await ask(app, '人工')
  await list(app).getByRole('button', { name: '没有得到答案，再问一次' }).click()
  await expect(list(app).getByRole('button', { name: '居住证：首次申领' })).toBeVisible()
})
