/*
 * Runs the app in a browser through uploads and forms, and checks both what the user sees and what
 * the backend was sent. The tests get their tools from the journey fixture: backend.rule prepares
 * an answer, app.hold keeps a request open, and backend.requests and app.acts read back what
 * happened. A rule or hold has to stand before the tap that sends its request, or the request
 * slips past it. The tests go from files to unsaved input, then to an ended session, and last to a
 * change of user above pages that are still open.
 */
import { expect, newcomer, signedIn, test } from './journey'

const RECRUITING = 'qywx/recruitment.php'
/**
 * The size is stated apart from the content, so a file above 20MB needs no real bytes. Type and
 * content are the same for every name, so CV.txt can be refused only for its name.
 */
const file = (name: string, size = 3000) => ({ name, type: 'application/pdf', content: '%PDF', size })

test('the app checks the type and size of a resume file, uploads it, and can rename it', async ({ app, backend }) => {
  // This gives 20971520 bytes; large.pdf has one byte more, the smallest size that must be
  // refused.
  const twentyMb = 20 * 1024 * 1024
  await app.start({
    storage: { ...signedIn, citycode: 'sz' },
    at: 'pages/life/resume/resume',
    phone: { nextFiles: [file('CV.txt'), file('large.pdf', twentyMb + 1), file('小南 a&b.v2.pdf', 50_000), file('空白.pdf')] },
  })
  await app.top.getByText('上传新附件').click()
  const choose = app.top.getByRole('button', { name: '去选择文件' })
  await choose.click()
  // The consent is asked for at the first choice; the later choices go on without it.
  await app.page.getByText('接受', { exact: true }).click()
  await expect(app.page.getByText('不支持此类型文件')).toBeVisible()
  await choose.click()
  await expect(app.page.getByText('文件超过20MB')).toBeVisible()

  // After a refusal, the user sees the reason, and the next try starts from the beginning.
  await backend.rule({ path: 'user.php', fields: { action: 'upload_file' }, times: 1, body: { state: 0, message: '文件已损坏' } })
  await choose.click()
  await expect(app.page.getByText('文件已损坏')).toBeVisible()
  // The transfer itself succeeded, and only the state 0 in the body refused the file, so the
  // report carries status 200. Exactly one report also shows that the refusals of CV.txt and
  // large.pdf sent none like it.
  await expect.poll(() => backend.requests(RECRUITING, { action: 'error_log', site: 1, status: 200 })).toHaveLength(1)
  // The refused upload has used up this document, so it is put in line again; otherwise the next
  // choice would get another file.
  await app.page.evaluate(next => window.phone.set({ nextFiles: [next] }), file('小南 a&b.v2.pdf', 50_000))
  await choose.click()
  await expect.poll(app.path).toBe('pages/life/resume/resume')

  // The lookahead keeps out the second button of the same row, whose name goes on with "：更多".
  const row = app.top.getByRole('button', { name: /^小南 a&b\.v2\.pdf(?!：)/ })
  await expect(row).toContainText('审核中')
  await app.top.getByRole('button', { name: '小南 a&b.v2.pdf：更多' }).click()
  await app.page.getByRole('button', { name: '重命名' }).click()
  const name = app.top.getByLabel('附件名')
  // Only the last ending is cut off: "小南 a&b.v2.pdf" becomes "小南 a&b.v2", and the dot inside the
  // name stays.
  await expect(name).toHaveValue('小南 a&b.v2')
  await name.fill('  新 简历 ')
  await app.top.getByRole('button', { name: '保存' }).click()
  // The ending comes back by itself and the inner space stays. An untrimmed name would show as "新
  // 简历 .pdf", which this text doesn't match.
  await expect(app.top.getByText('新 简历.pdf')).toBeVisible()
  // File names are personal, so the statistics must not contain them; searching the whole list as
  // one string covers every field.
  expect(JSON.stringify(await app.acts('statistics'))).not.toContain('a&b')

  // Five is the maximum.
  await app.top.getByText('上传新附件').click()
  // The same tap opened the upload page at the start, so the one successful upload took the last
  // free place.
  await expect(app.page.getByText('最多上传5份附件', { exact: true })).toBeVisible()
})

test('feedback is sent with its pictures, and the thanks appear only after a success', async ({ app, backend }) => {
  await app.start({
    storage: signedIn,
    at: 'pages/package1/zpFeedback/zpFeedback',
    phone: { nextFiles: [file('d.png')] },
  })
  await app.top.getByLabel('问题描述').last().fill(' 地图打不开 ')
  // The form does without a picture that the service refuses.
  await backend.rule({ path: 'user.php', fields: { action: 'upload_file' }, times: 1, body: { state: 0, message: '图片已损坏' } })
  await app.top.getByRole('button', { name: '添加图片' }).click()
  await expect(app.page.getByText('图片已损坏')).toBeVisible()
  await expect(app.top.getByRole('button', { name: '图片1', exact: true })).toHaveCount(0)
  // One choice brings three files: b.png has 5000000 bytes and is left out, while a.png and c.png
  // go on to the upload.
  await app.page.evaluate(next => window.phone.set({ nextFiles: next }), [file('a.png'), file('b.png', 5e6), file('c.png')])
  // With slow answers, the tap on 提交 can come while the pictures are still on their way; they have
  // to be in the report all the same.
  await backend.rule({ path: 'user.php', delay: 800 })
  await app.top.getByRole('button', { name: '添加图片' }).click()
  await expect(app.page.getByText('有超过4MB的图片未上传')).toBeVisible()
  await backend.rule({ path: RECRUITING, fields: { action: 'feedback' }, times: 1, body: { state: 0, message: '提交太频繁' } })
  const submit = app.top.getByRole('button', { name: '提交' })
  await submit.click()
  await expect(app.page.getByText('提交太频繁')).toBeVisible()
  // The rule was good for one answer, so this second try succeeds. Nothing is typed again, because
  // a refusal has to leave the form as it was.
  await submit.click()
  await expect(app.top.getByText('提交成功~感谢你的反馈')).toBeVisible()
  const [first] = await backend.requests(RECRUITING, { action: 'feedback' })
  // This is the refused first request, and it already has the trimmed text and both pictures,
  // joined by a comma in the order of choice.
  expect(first!.fields).toMatchObject({ description: '地图打不开', identity: '1', feedback_img: expect.stringMatching(/a\.png,.*c\.png$/) })
})

test('a form with unsaved input asks before it closes, an unchanged form closes at once', async ({ app }) => {
  const question = app.page.getByText('是否确认退出，退出内容将不会保存？')
  for (const [at, field, text] of [
    ['pages/package1/zpFeedback/zpFeedback', '问题描述', '职位搜不到'],
    ['pages/life/basic/basic', '姓名', '林小北'],
    ['pages/life/companyCertification/comMessage/index', '公司职务', '人事'],
    ['pages/life/completeInfo/index/index', '姓名', '林小北'],
    ['pages/package1/emailChecking/emailChecking', '邮箱', 'bei@example.com'],
    ['pages/life/editResume/editResume', '附件名', '新简历'],
  ] as const) {
    await app.start({ at, storage: signedIn })
    await app.top.getByLabel(field).fill(text)
    await app.back()
    await question.waitFor()
    await app.page.getByText('取消', { exact: true }).click()
    // The old question has to be gone first, or the next one could be mistaken for it.
    await expect(question).toHaveCount(0)
    await expect(app.top.getByLabel(field)).toHaveValue(text)
    await app.back()
    await app.page.getByText('确定', { exact: true }).click()
    await expect.poll(app.path).not.toBe(at)
  }
  await app.page.goto(`${app.origin}/#/pages/life/basic/basic`)
  // Waiting for the stored name matters: a value that the app fills in itself must not count as
  // input, and then the back key leaves without a question.
  await expect(app.top.getByLabel('姓名')).toHaveValue('林小南')
  await app.back()
  await expect.poll(app.path).not.toBe('pages/life/basic/basic')

  // A portrait that is still uploading counts as input, too.
  await app.page.goto(`${app.origin}/#/pages/life/basic/basic`)
  await app.page.evaluate(next => window.phone.set({ nextFiles: [next] }), file('me.png'))
  // The hold is never released, so the upload can't finish before the question is checked. Waiting
  // for late.asked makes sure that it has begun before the back key.
  const late = await app.hold('user.php')
  await app.top.getByRole('button', { name: '头像' }).click()
  await late.asked
  await app.back()
  await expect(question).toBeVisible()
})

test('a name of only spaces counts as missing, and the back key waits until the form is saved', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/completeInfo/index/index', storage: signedIn })
  const { page, top } = app
  const save = top.getByRole('button', { name: '保存' })
  await top.getByLabel('姓名').fill('  ')
  await top.getByLabel('身份证号').fill('11010519491231002X')
  await top.getByLabel('公司职务').fill('人事')
  await save.click()
  await expect(page.getByText('请填写完整信息')).toBeVisible()
  // The other two fields have values, so exactly one mark means that the two spaces were taken as
  // no name.
  await expect(top.locator('.lacks')).toHaveCount(1)

  await top.getByLabel('姓名').fill('林小北')
  // Only the saving request is held, so the form stays in its saving state until the release
  // below.
  const late = await app.hold(RECRUITING, { action: 'store_boss_info' })
  await save.click()
  await expect(page.getByText('保存中')).toBeVisible()
  await app.back()
  await expect(page.getByText('是否确认退出，退出内容将不会保存？')).toHaveCount(0)
  expect(await app.path()).toBe('pages/life/completeInfo/index/index')
  await late.release()
  await expect.poll(app.path).not.toBe('pages/life/completeInfo/index/index')
  // One request in all: the refused first tap sent nothing, and the back key didn't save a second
  // time.
  expect(await backend.requests(RECRUITING, { action: 'store_boss_info' })).toHaveLength(1)
})

/** The answer to the next request: the session has ended. */
const ended = { path: RECRUITING, times: 1, body: { state: 0, message: '登录已过期，请重新登录', data: { status: 1001 } } }
const login = 'pages/life/login_temp/login_temp'

test('if the session has ended, saving an email address opens the login, and keeps the address', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: 'pages/package1/emailChecking/emailChecking?type=1' })
  await app.top.getByLabel('邮箱').fill('bei@example.com')
  await app.top.getByPlaceholder('请输入邮箱验证码').fill('123456')
  // This answer goes to the next request to that path, whatever its action, so it is set just
  // before the tap.
  await backend.rule(ended)
  await app.top.getByRole('button', { name: '确认' }).click()
  await expect.poll(app.path).toBe(login)
  await app.back()
  await expect(app.top.getByLabel('邮箱')).toHaveValue('bei@example.com')
})

test('if the session has ended, saving a form opens only the login, without an error message', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: 'pages/life/basic/basic' })
  await app.top.getByLabel('姓名').fill('林小北')
  await app.top.getByRole('radio', { name: '离职' }).click()
  // Requests of the opening page must be finished here, or one of them would use up the answer
  // meant for the saving.
  await app.settled()
  await backend.rule(ended)
  await app.top.getByRole('button', { name: '保存' }).click()
  await expect.poll(app.path).toBe(login)
  await expect(app.page.getByText('服务器繁忙，请稍后重试')).toHaveCount(0)
  await app.back()
  await expect(app.top.getByLabel('姓名')).toHaveValue('林小北')
  // A late reaction could still close the form or open the login again, so the path is read only
  // after everything has come to rest.
  await app.settled()
  expect(await app.path()).toBe('pages/life/basic/basic')
})

test('if another user signs in above an open form, it no longer has the input of the last user', async ({ app, backend }) => {
  const forms = [
    ['pages/life/education/index?type=add', '学校名称'],
    ['pages/life/companyCertification/comMessage/index', '姓名'],
  ] as const
  const next = await newcomer(backend)
  await app.start({ storage: signedIn })
  for (const [at, label] of forms) {
    await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
    await app.top.getByLabel(label).fill('林小北')
    // The app returns to the front with the storage of another user while the form stays open. The
    // storage is changed back at the end of each round, so that the next form is filled in by the
    // first user again.
    await app.comeBack({ storage: next })
    await expect(app.top.getByLabel(label)).toHaveValue('')
    await app.comeBack({ storage: signedIn })
  }
})

test('pages with a text of the last user close when another user signs in above them', async ({ app }) => {
  await app.start({ storage: signedIn, phone: { signIn: { openId: 'o-zhen-42', nickName: '阿珍', avatarUrl: '' } } })
  // Waits until the page is open before the next one is launched above it. The path has no query,
  // so "pages/life/superiority/index?advantage=会做面包" is compared up to the question mark.
  const open = async (at: string) => {
    await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
    await expect.poll(app.path).toBe(at.split('?')[0])
  }
  await open('pages/life/superiority/index?advantage=会做面包')
  await open('pages/life/completeInfo/index/index')
  await open('pages/work-strategy/index/exper-share-area/post-exper/post-exper?workTypeId=1')
  await open('pages/desiredPosition/index/index')
  await open('pages/life/education/index?type=edit&id=301')
  await open('pages/mine/login')
  await app.top.getByRole('checkbox').click()
  await app.top.getByRole('button', { name: '微信登录' }).click()
  // Directly below the login lay the education form. Ending on the index page shows that it and
  // the four pages under it have closed.
  await expect.poll(app.path).toBe('pages/index/index')
})
