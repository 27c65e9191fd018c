/*
 * Plays an employer who posts, corrects, stops and deletes jobs, manages mailboxes and looks for
 * candidates. The helpers act on the page in front, while `asColleague` changes the same job
 * behind the app's back. Many tests lose an answer, refuse a request or end the session at a
 * chosen moment, then check the messages and the recorded requests: no job is posted twice, and no
 * field is lost. The order of rules and taps matters, because a rule with `times: 1` is spent on
 * the first request that it matches.
 */
import { expect, newcomer, signedIn, test, type App, type Backend } from './journey'

const SERVICE = 'qywx/enterprise_side.php'
const list = 'pages/life/jobListPage/jobListPage'
/**
 * Names overlap, as in 发布 and 发布职位, so a string has to match in full. For a pattern, Playwright
 * ignores `exact`.
 */
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
const cards = ({ top }: App) => top.locator('.posting-head')
const tab = ({ top }: App, name: string) => top.getByRole('tab', { name, exact: true })
/**
 * Takes the last match, because an earlier 确认 may still be in the document, such as the one of a
 * form.
 */
const confirm = ({ page }: App) => page.getByRole('button', { name: '确认', exact: true }).last().click()
/** Opens the picker of a row, and confirms it without turning it. */
async function pick(app: App, row: string) {
  // The button's name continues with the chosen value, as in 工作经验 with 经验不限, so only its start is
  // compared.
  await button(app, new RegExp(`^${row}`)).click()
  await app.pick()
}

/** Fills in a new job, except the pay and the mailbox. */
async function write(app: App) {
  await app.top.getByLabel('职位名称').fill('鸿蒙开发工程师')
  await app.top.getByLabel('职位描述').fill('开发手持终端上的应用')
  await app.top.getByLabel('招聘人数').fill('2')
  // One row after the other: each picker has to be confirmed before the next one opens.
  for (const row of ['招聘类型', '工作经验', '学历要求', '年龄要求', '工作城市']) await pick(app, row)
  await button(app, /^职位类型/).click()
  await app.top.getByRole('button', { name: '鸿蒙开发', exact: true }).click()
  // Leaves the choice of a mailbox open, and the caller goes on from there with an existing
  // address or a new one.
  await button(app, /^投递邮箱/).click()
}

/** Changes the job on the top page, as a colleague on another phone would. Without `change`, it only reads the job. */
async function asColleague(backend: Backend, change: object = {}) {
  // Repeats the app's last request for a job, so the app must have opened one before. The repeated
  // fields already name the job, and an `action` in `change` turns the reading into another
  // operation.
  const { host, path, fields } = (await backend.requests(SERVICE, { action: 'position_detail' })).at(-1)!
  const query = new URLSearchParams({ ...fields, ...change } as Record<string, string>)
  return (await fetch(`${backend.origin}/@${host}/smartprogram/${path}?${query}`)).json()
}

test('the form for a job shows missing fields, and posts the job once if the answer gets lost', async ({ app, backend }) => {
  await app.start({ at: list, storage: signedIn })
  await expect(cards(app)).toHaveCount(10)
  await button(app, '发布职位').click()
  await button(app, '发布').click()
  await expect(app.page.getByText('有必填项未填')).toBeVisible()
  await write(app)
  await app.top.getByRole('radio', { name: 'hr@yunzhan.example.com' }).click()
  await button(app, '确认').click()
  // The current city has its own jobs, so the form doesn't ask for another one.
  await expect(app.top.getByText('职位发布城市')).toHaveCount(0)
  await button(app, '发布').click()
  await expect(app.page.getByText('请选择薪资范围').last()).toBeVisible()
  await pick(app, '薪资范围')
  // The answer gets lost, and the request for the list of jobs fails. The app doesn't post the job twice. If the user has changed it
  // meanwhile, the app shows whether the change is saved.
  await backend.rule({ path: SERVICE, fields: { action: 'add_position' }, drop: 'answer', times: 1 })
  await backend.rule({ path: SERVICE, fields: { action: 'position_list' }, drop: true, times: 1 })
  await button(app, '发布').click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  await app.top.getByLabel('招聘人数').fill('3')
  const refusal = { state: 0, message: '审核中的职位暂不能修改', data: [] }
  // The app has found its job by now, so the changed number goes out as an update, and this
  // refusal answers it.
  await backend.rule({ path: SERVICE, fields: { action: 'update_position' }, body: refusal, times: 1 })
  await button(app, '发布').click()
  await expect(app.page.getByText('职位已提交审核，后来的修改没有保存：审核中的职位暂不能修改')).toBeVisible()
  // With 2 again, the form equals the job that was posted. Nothing is left to save, and the app
  // returns to the list.
  await app.top.getByLabel('招聘人数').fill('2')
  await button(app, '发布').click()

  await expect.poll(app.path).toBe(list)
  await expect(cards(app).first()).toContainText(/鸿蒙开发工程师.*审核中/)
  // `again` collects every further attempt to post. It must be empty after three more taps on 发布.
  const [sent, ...again] = await backend.requests(SERVICE, { action: 'add_position' })
  expect(again).toEqual([])
  // These are the values of pickers that were confirmed without turning, so the pay is 8 to 12
  // over 12 months.
  expect(sent!.fields).toMatchObject({
    age: '1',
    education: '0',
    cityid: sent!.fields.work_cityid,
    min_salary: '8',
    max_salary: '12',
    monthly_salary: '12',
    is_certified: '1',
  })
})

test('a new employer adds a mailbox and posts a first job, and the app asks for the certification', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/postPositon/postPositon', storage: await newcomer(backend) })
  await write(app)
  await button(app, '添加邮箱').click()
  await app.top.getByLabel('邮箱').fill('he@qingchuan.cn')
  await app.top.getByPlaceholder('请输入邮箱验证码').fill('286401')
  await button(app, '确认').click()
  await app.top.getByRole('radio', { name: 'he@qingchuan.cn' }).click()
  await button(app, '确认').click()
  await app.top.getByRole('checkbox', { name: '面议' }).click()
  await button(app, '发布').click()
  await expect(app.top.getByRole('heading', { name: '职位创建成功' })).toBeVisible()
  expect(await app.stored('createJob')).toBe('')
  const [sent] = await backend.requests(SERVICE, { action: 'add_position' })
  // With 面议 ticked, no pay is sent. `is_certified` is 0 here, and 1 for the employer of the test
  // before.
  expect(sent!.fields).toMatchObject({ min_salary: '', max_salary: '', monthly_salary: '', is_certified: '0' })
})

test('the form for a job keeps its fields if the user has to log in', async ({ app, backend }) => {
  const signIn = async () => {
    const login = app.page.getByRole('button', { name: '微信登录' })
    await expect(login).toBeVisible()
    await app.top.getByRole('checkbox').click()
    await login.click()
  }
  await app.start({ at: 'pages/life/postPositon/postPositon' })
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  // Going back from the login leaves a form that can be filled in, and the next row that needs the
  // service asks for the login again.
  await app.back()
  await app.top.getByLabel('职位名称').fill('鸿蒙开发工程师')
  await button(app, /^工作经验/).click()
  await signIn()
  // The tap before the login didn't leave a picker open, so the row is tapped again.
  await pick(app, '工作经验')

  // Status 1002 makes the app ask for a login. The rule applies once, so the list of mailboxes
  // loads afterwards without another tap on the row.
  await backend.rule({
    path: SERVICE,
    fields: { action: 'position_email_list' },
    times: 1,
    body: { state: 0, message: '登录已失效', data: { status: 1002 } },
  })
  await button(app, /^投递邮箱/).click()
  await signIn()
  await app.top.getByRole('radio', { name: 'hr@yunzhan.example.com' }).click()
  await button(app, '确认').click()
  await expect(button(app, /^投递邮箱/)).toContainText('hr@yunzhan.example.com')
  await expect(app.top.getByLabel('职位名称')).toHaveValue('鸿蒙开发工程师')
  await expect(button(app, /^工作经验/)).toContainText('经验不限')
})

test('an employer reads why a job was refused, and corrects it', async ({ app, backend }) => {
  await app.start({ at: list, storage: signedIn })
  await tab(app, '审核失败').click()
  await button(app, '电话销售').click()
  await expect(app.top.getByText(/“底薪\+提成&奖金”请写明金额；招聘人数#10.*超过50%/)).toBeVisible()
  await button(app, '编辑').click()
  await expect(app.top.getByLabel('职位名称')).toHaveValue('电话销售')
  await app.top.getByLabel('职位名称').fill('电话客服')
  await app.back()
  // Going back with an unsaved change brings up a question, and 取消 keeps the user in the form.
  await app.page.getByRole('button', { name: '取消' }).last().click()
  // If the session ends, nothing is lost: the user can send the job after a new login.
  await backend.rule({
    path: SERVICE,
    fields: { action: 'update_position' },
    times: 1,
    body: { state: 0, message: '登录已失效', data: { status: 1002 } },
  })
  await button(app, '发布').click()
  const login = app.page.getByRole('button', { name: '微信登录' })
  await expect(login).toBeVisible()
  await app.top.getByRole('checkbox').click()
  await login.click()
  await expect(app.top.getByLabel('职位名称')).toHaveValue('电话客服')
  // The answer gets lost, and the request that looks for the change fails. The app doesn't take the change for a colleague's.
  await backend.rule({ path: SERVICE, fields: { action: 'update_position' }, drop: 'answer', times: 1 })
  // This rule changes nothing. It uses up the reading of the job before the update is sent, so
  // that the next rule hits the reading after the lost answer.
  await backend.rule({ path: SERVICE, fields: { action: 'position_detail' }, times: 1 })
  await backend.rule({ path: SERVICE, fields: { action: 'position_detail' }, drop: true, times: 1 })
  await button(app, '发布').click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  // The name now differs from the one already saved by the lost update. The app must recognise
  // 电话客服 as its own change and save 电话客服专员 without asking.
  await app.top.getByLabel('职位名称').fill('电话客服专员')
  await button(app, '发布').click()
  await expect(cards(app)).toContainText(/电话客服专员.*审核中/)
  // A job under review can't be changed, so its page has no bar with actions.
  await expect(app.top.locator('.foot-bar')).toHaveCount(0)
  await app.back()
  await expect(cards(app)).toHaveCount(2)

  await tab(app, '正在招聘').click()
  await button(app, '测试工程师').click()
  await button(app, '停止招聘').click()
  await confirm(app)
  await expect(cards(app)).toContainText('已停止')
  await button(app, '恢复招聘').click()
  await expect(app.top.getByLabel('职位名称')).toHaveValue('测试工程师')
  // Only stopping sends a status. 恢复招聘 opens the form instead, because the job has to be posted
  // again.
  expect(await backend.requests(SERVICE, { action: 'update_position_status', status: 0 })).toHaveLength(1)
})

test('if two colleagues change a job at the same time, the changes of both are saved', async ({ app, backend }) => {
  await app.start({ at: list, storage: signedIn })
  await tab(app, '正在招聘').click()
  await button(app, '测试工程师').click()
  await button(app, '编辑').click()
  await app.top.getByLabel('职位描述').fill('测试手持终端')
  const { data: job } = await asColleague(backend)
  // An update carries the whole job, so the change is laid over the fields read before. `action`
  // comes last, so that neither of them can replace it.
  const colleague = (change: object) => asColleague(backend, { ...job, ...change, action: 'update_position' })

  await colleague({ number: '7' })
  // This request isn't carried out. The job is under review because of the colleague's change.
  await backend.rule({ path: SERVICE, fields: { action: 'update_position' }, status: 502, times: 1 })
  await button(app, '发布').click()
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toBeVisible()
  // The description now clashes with the user's 测试手持终端, while the number is a field that the user
  // hasn't touched. That's why the app asks this time.
  await colleague({ number: '9', content: '测试网关' })
  await button(app, '发布').click()
  await expect(app.page.getByText('同事刚刚也作了修改，是否仍以您填写的为准？')).toBeVisible()
  await confirm(app)
  await expect(app.top.getByText('测试手持终端')).toBeVisible()
  // Fields are merged one by one: the user's description wins after the question, and the
  // colleague's 9 stays.
  await expect(app.top.getByText('9', { exact: true })).toBeVisible()
  await app.back()

  // If a colleague has stopped the job, the app asks before it posts the job again.
  await cards(app).nth(1).click()
  await button(app, '编辑').click()
  // The form must have loaded the job before the colleague stops it. Otherwise it would start from
  // the stopped job, and there would be no change to notice.
  await expect(app.top.getByLabel('职位名称')).not.toHaveValue('')
  await asColleague(backend, { action: 'update_position_status', status: 0 })
  await button(app, '发布').click()
  await expect(app.page.getByText('同事刚刚停止了这个职位，是否重新发布？')).toBeVisible()
  await app.page.getByRole('button', { name: '取消' }).click()
  // The colleague posts it again. There is nothing left to ask.
  const { data: stopped } = await asColleague(backend, { action: 'position_detail' })
  // Sending the whole job as an update puts a stopped job up again, just as 恢复招聘 does through the
  // form.
  await asColleague(backend, { ...stopped, action: 'update_position' })
  await button(app, '发布').click()
  await expect(app.page.getByText('修改成功')).toBeVisible()
})

test('a job that a colleague has deleted shows a message and disappears from the list', async ({ app, backend }) => {
  await app.start({ at: list, storage: signedIn })
  await button(app, '电话销售').click()
  await button(app, '删除').click()
  // Status 4 deletes the job. It happens while the app's own question is open, so the user
  // confirms the deletion of a job that is already gone.
  await asColleague(backend, { action: 'update_position_status', status: 4 })
  await confirm(app)
  await expect(app.top.getByText('该职位已经不在了')).toBeVisible()
  await expect(button(app, '编辑')).toHaveCount(0)
  await app.back()
  await expect(button(app, 'UI设计师')).toBeVisible()
  await expect(button(app, '电话销售')).toHaveCount(0)
})

test('if the last page of jobs is gone, the service may leave out its list, and the other jobs still show', async ({ app, backend }) => {
  await app.start({ at: list, storage: signedIn })
  // The list loads its second page when the end of the first comes into view. The test needs that
  // page loaded, so that the way back asks for it again.
  await cards(app).last().scrollIntoViewIfNeeded()
  await expect.poll(() => backend.requests(SERVICE, { action: 'position_list', page: 2 })).toHaveLength(1)
  await button(app, '电话销售').click()
  // The answer has a count but no list. The 10 jobs it counts are those of the first page, which
  // must stay on show.
  await backend.rule({
    path: SERVICE,
    fields: { action: 'position_list', page: 2 },
    body: { state: 1, message: 'success', data: { count: 10 } },
  })
  await app.back()
  await expect(cards(app)).toHaveCount(10)
})

test('an employer adds a mailbox with a code, and deletes it', async ({ app }) => {
  await app.start({ at: 'pages/package1/qyEmailManage/qyEmailManage', storage: signedIn })
  await button(app, '添加邮箱').click()
  await app.top.getByLabel('邮箱').fill('hr@yunzhan.example.com')
  await button(app, '获取验证码').click()
  // The address belongs to the account already, so no code is sent for it.
  await expect(app.page.getByText('已添加过该邮箱')).toBeVisible()
  await app.top.getByLabel('邮箱').fill('new@yunzhan.example.com')
  await app.top.getByPlaceholder('请输入邮箱验证码').fill('123456')
  await button(app, '确认').click()
  await button(app, '删除new@yunzhan.example.com').click()
  await confirm(app)
  await expect(app.top.getByText('new@yunzhan.example.com')).toHaveCount(0)
})

test('an employer finds candidates for each job, reads a resume and copies the phone number', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/tuijianTalent/home/home', storage: signedIn })
  await expect(app.top.locator('.candidate')).toHaveCount(10)
  // The button shows the job whose candidates are listed, and the number of cards falls from 10 to
  // 8 with the other job.
  await button(app, /Java开发工程师/).click()
  await app.page.getByRole('option', { name: /前端开发工程师/ }).click()
  await expect(app.top.locator('.candidate')).toHaveCount(8)
  await app.top.locator('.candidate').first().click() // in its middle: the whole card opens the resume
  await expect(app.top.getByRole('img', { name: '简历' })).toBeVisible()
  await button(app, '打电话').click()
  await confirm(app)
  await expect.poll(() => app.acts('clipboard')).toHaveLength(1)
  // Lets late requests arrive before they are counted, so that a view or a call that is logged
  // twice would show up.
  await app.settled()
  expect(await backend.requests(SERVICE, { action: 'view_resume_log' })).toHaveLength(1)
  expect(await backend.requests(SERVICE, { action: 'add_log', type: 2 })).toHaveLength(1)
})
