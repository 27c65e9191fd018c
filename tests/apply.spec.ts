import { expect, signedIn, test, type App } from './journey'

const job = (id: number) => `pages/stationDetails/index/index?id=${id}&is_job=1&citycode=sz`
const notice = (id: number) => `pages/stationDetails/index/index?id=${id}&citycode=sz`
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
const resume = ({ top }: App, name: string) => top.getByRole('checkbox', { name })

test('a seeker finds a job, applies with two resumes, and sees it in the list of applications', async ({ app, backend }) => {
  await app.start({ at: 'pages/life/jobj/jobj?city=sz&noHomeTipsPop=1', storage: signedIn })
  await app.top.getByRole('searchbox').fill('Java')
  await app.top.getByRole('searchbox').press('Enter')
  await app.top.getByRole('button', { name: 'Java开发工程师' }).click()
  await button(app, '投递简历').click()

  await button(app, '确定').click()
  await expect(app.page.getByText('请选择简历')).toBeVisible()
  await expect(resume(app, '作品集.pdf')).toBeDisabled() // under review
  await resume(app, '小南-前端开发-5年.pdf').click()
  await resume(app, '小南-产品经理.docx').click()
  await button(app, '确定').click()
  await expect(app.top.getByText('投递成功，若符合条件，会电话/短信/邮箱联系您')).toBeVisible()
  expect(
    (await backend.requests('qywx/recruitment.php', { action: 'send_resume' })).map(({ fields }) => [fields.resume_id, fields.is_online]),
  ).toEqual([['71,72', '0']])

  await button(app, '查看投递记录').click()
  await expect(app.top.locator('.job-card h2').first()).toHaveText('Java开发工程师')
  await app.top.locator('.job-card h2').first().click()
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  await expect(app.page.getByText('已投递过该职位')).toBeVisible()
  await expect(button(app, '确定')).toBeHidden()
})

test('a seeker can apply after completing the online resume, and again if the answer was lost', async ({ app, backend }) => {
  const path = 'qywx/recruitment.php'
  const incomplete = { state: 1, message: '', data: { had_write: 1, onLine_resume: 0 } }
  await backend.rule({ path, fields: { action: 'checkLineResume' }, body: incomplete, times: 1 })
  await backend.rule({ path, fields: { action: 'send_resume' }, drop: 'answer', times: 1 })
  await app.start({ at: job(23002), storage: signedIn })
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  const hint = app.top.getByText('在线简历信息未完善，请填写必填项信息')
  await expect(hint).toBeVisible()
  await button(app, '完善简历').click()
  await app.back()
  await expect(hint).toBeHidden()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  await expect(app.page.getByText('服务器繁忙，请重试')).toBeVisible()
  await button(app, '确定').click()
  await expect.poll(app.path).toBe('pages/life/deliverySuccess/deliverySuccess')
})

test("the apply button offers the employer's own way: phone, mini program or web page", async ({ app }) => {
  await app.start({ at: job(23005) })
  await button(app, '投递简历').click()
  await expect(app.page.getByText(/请拨打下方电话进行报名 +400.880.2135/)).toBeVisible()
  await app.page.getByRole('button', { name: '复制' }).click()
  expect(await app.acts('clipboard')).toEqual([{ text: '400-880-2135' }])

  for (const [id, program] of [
    [23039, '#小程序://岗位直通车/Kf83hT2q'],
    [23055, '#小程序://建安人才/Xw71mQ9d'],
  ] as const) {
    await app.page.goto(`${app.origin}/#/${job(id)}`)
    await button(app, '投递简历').click()
    await app.page.getByRole('button', { name: '确定' }).click()
    await expect.poll(async () => (await app.acts('miniProgram')).at(-1)?.id).toBe(program)
  }

  await app.page.evaluate(() => window.phone.set({ installed: [] }))
  await button(app, '投递简历').click()
  await app.page.getByRole('button', { name: '确定' }).click()
  await expect(app.page.getByText('链接已复制')).toBeVisible()
  expect((await app.acts('clipboard')).at(-1)).toEqual({ text: '#小程序://建安人才/Xw71mQ9d' })

  await app.page.goto(`${app.origin}/#/${job(23023)}`)
  await button(app, '投递简历').click()
  await expect.poll(app.path).toBe('pages/webview/ztwebview')
})

test('a seeker without an e-mail address must confirm one before the application is sent', async ({ app, backend }) => {
  const body = { state: 1, message: '成功', data: { data: [] } }
  await backend.rule({ path: 'qywx/recruitment.php', fields: { action: 'base_info' }, body })
  await app.start({ at: job(23002), storage: signedIn })
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  const email = app.top.getByLabel('邮箱', { exact: true })
  await email.fill('nan@example')
  await button(app, '获取验证码').click()
  await expect(app.page.getByText('请输入正确格式的邮箱')).toBeVisible()
  await email.fill('nan@example.com')
  await button(app, '获取验证码').click()
  await expect(app.top.getByText(/^\d+s后重新获取$/)).toBeVisible()
  await app.top.getByLabel('验证码').fill('000000')
  await button(app, '确定').last().click()
  await expect(app.page.getByText('验证码错误或已过期')).toBeVisible()
  await app.top.getByLabel('验证码').fill('271828')
  await button(app, '确定').last().click()
  await expect.poll(app.path).toBe('pages/life/deliverySuccess/deliverySuccess')
  expect(await backend.requests('qywx/recruitment.php', { action: 'send_resume' })).toHaveLength(1)
})

test('a job notice accepts resumes, opens its web page, or shows how to apply', async ({ app, backend }) => {
  await app.start({ at: notice(3023004), storage: signedIn })
  await expect(button(app, '在地图中查看')).toBeVisible()
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  await expect.poll(app.path).toBe('pages/life/deliverySuccess/deliverySuccess')
  const [sent] = await backend.requests('qywx/recruitment.php', { action: 'send_resume' })
  expect(sent!.fields).toMatchObject({ position_id: '0', article_id: '3023004', email: 'zhaopin@sz-water.example.com', city_code: 'sz' })

  await app.page.goto(`${app.origin}/#/${notice(3023002)}`)
  await app.top.getByRole('tab', { name: '公告详情' }).click()
  await button(app, '报名方式').click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  await app.page.goto(`${app.origin}/#/${notice(3023005)}`)
  await expect(button(app, '报名方式')).toBeVisible()
  await app.page.context().setOffline(true)
  await button(app, '报名方式').click()
  await expect(app.page.getByText('报名提示')).toBeVisible()
})

test('applying requires a login, and is not possible for deleted or closed jobs', async ({ app }) => {
  await app.start({ at: job(23001) })
  await button(app, '收藏').click()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  await app.back()
  await button(app, '投递简历').click()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')

  await app.page.goto(`${app.origin}/#/${job(999)}`)
  await expect(app.top.getByText('该职位已下线')).toBeVisible()
  await expect(button(app, '投递简历')).toBeHidden()
  await app.page.goto(`${app.origin}/#/${job(23035)}`)
  await expect(app.top.getByText('停止招聘')).toBeVisible()
  await expect(app.top.getByText('该职位已关闭')).toBeVisible()
  await expect(button(app, '投递简历')).toBeHidden()
})

test('a job can be added to the favourites, shared with a friend, and saved as a poster', async ({ app, backend }) => {
  await app.start({ at: job(23001), storage: signedIn })
  await button(app, '收藏').click()
  await expect(button(app, '已收藏')).toBeVisible()
  await button(app, '分享').click()
  await button(app, '生成海报').click()
  await expect(app.page.getByText('图片已保存到相册')).toBeVisible()
  await app.page.getByRole('button', { name: '好哒' }).click()
  expect(await backend.requests('qrcode.php', { scene: '1ooszoo23001oofalseoot' })).toHaveLength(1)

  await button(app, '分享').click()
  await button(app, '分享给好友').click()
  await expect
    .poll(async () => (await app.acts('share'))[0])
    .toMatchObject({ type: 5, title: '云栈科技·Java开发工程师', imageUrl: expect.stringMatching(/^blob:/) })
})

test('after the login on the company page, the tapped company is added to the favourites', async ({ app, backend }) => {
  await app.start({
    at: 'pages/life/company/company?id=23001&city=sz',
    phone: { signIn: { openId: 'o-new', nickName: '阿宁', avatarUrl: '' } },
  })
  await button(app, '收藏').click()
  await button(app, '手机号快速登录').click()
  await expect(app.page.getByText('请先阅读并同意协议')).toBeVisible()
  await app.top.getByRole('checkbox').click()
  await button(app, '手机号快速登录').click()
  await button(app, '绑定手机号完成登录').click()
  await expect(app.top.getByText('绑定手机号', { exact: true })).toBeHidden()
  expect([await app.stored('login'), await app.stored('isAuth_phone'), await app.stored('session_key')]).toEqual([true, true, ''])
  expect((await backend.requests('user.php', { action: 'store_phone' })).map(({ fields }) => [fields.platform, fields.version])).toEqual([
    ['wx', '22.07.07'],
  ])
  // After the login, the tap on the star was carried out.
  await expect(button(app, '取消收藏')).toBeVisible()
})

test('a user can change the phone number once a month, and retry at once if no code was sent', async ({ app, backend }) => {
  await app.page.clock.install()
  await app.start({ at: 'pages/life/basic/basic', storage: signedIn })
  const row = button(app, /^手机号/)
  await row.click()
  const number = app.top.getByRole('textbox', { name: '手机号' })
  const change = async (phone: string) => {
    await number.fill(phone)
    await app.top.getByLabel('验证码').fill('271828')
    await button(app, '提交').click()
  }
  await change('12400138000')
  await expect(app.top.getByText('手机号无效')).toBeVisible()
  await change('13800138000')
  await expect(app.page.getByText('不能与原手机号一样')).toBeVisible()

  await backend.rule({ path: 'user.php', fields: { action: 'send_code' }, times: 1, body: { state: 0, message: '发送太频繁，请稍后再试' } })
  await button(app, '发送验证码').click()
  await expect(app.page.getByText('发送太频繁，请稍后再试')).toBeVisible()
  await button(app, '发送验证码').click()
  await expect(app.top.getByText('59秒后重新获取')).toBeVisible()
  await app.page.clock.runFor(59_000)
  await expect(button(app, '发送验证码')).toBeVisible()

  await change('13900139000')
  await expect(row).toContainText('139')
  await row.click()
  await change('13700137000')
  await expect(app.page.getByText('修改频率过高（一个月只能修改一次）')).toBeVisible()
})

test("a job's document shows a message if the download fails, and its folder if it is saved", async ({ app, backend }) => {
  await backend.rule({ path: `/files/${encodeURI('上位机开发岗位说明.docx')}`, times: 1, status: 404 })
  await app.start({ at: job(23025) })
  const document = button(app, /^上位机开发岗位说明.docx/)
  await document.click()
  await expect(app.page.getByText('下载失败')).toBeVisible()
  await document.click()
  await expect(app.page.getByText('文件已保存：Download/上位机开发岗位说明.docx')).toBeVisible()
  await expect.poll(() => app.acts('openFile')).toHaveLength(1)
})

test('if adding a job to the favourites fails, a message appears and the next tap tries again', async ({ app, backend }) => {
  await app.start({ at: job(23001), storage: signedIn })
  await expect(button(app, '收藏')).toBeVisible()
  await backend.rule({ path: 'qywx/recruitment.php', fields: { action: 'collect_position' }, drop: true, times: 1 })
  await button(app, '收藏').click()
  await expect(app.page.getByText('没有成功，请检查网络后再试')).toBeVisible()
  await button(app, '收藏').click()
  await expect(button(app, '已收藏')).toBeVisible()

  // A tap on the star before its state is known doesn't remove the job from the favourites.
  const late = await app.hold('qywx/recruitment.php', { action: 'is_collect_position' })
  await app.page.reload()
  await late.asked
  await button(app, '收藏').click()
  await late.release()
  await expect(button(app, '已收藏')).toBeVisible()
  expect(await backend.requests('qywx/recruitment.php', { action: 'del_collect_position' })).toEqual([])
})

test('after a lost answer, a second application shows that the first one has arrived', async ({ app, backend }) => {
  await backend.rule({ path: 'qywx/recruitment.php', fields: { action: 'send_resume' }, drop: 'answer', times: 1 })
  await app.start({ at: job(23002), storage: signedIn })
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  await expect(app.page.getByText('服务器繁忙，请重试')).toBeVisible()
  await resume(app, '小南-前端开发-5年.pdf').click()
  await button(app, '确定').click()
  await expect(app.page.getByText('已投递过该职位')).toBeVisible()
})

test('a job that the employer has closed meanwhile takes no resume, and says so', async ({ app, backend }) => {
  const closed = '该职位已关闭'
  const body = { state: 0, message: closed, data: { msg: closed } }
  await backend.rule({ path: 'qywx/recruitment.php', fields: { action: 'send_resume' }, body })
  await app.start({ at: job(23002), storage: signedIn })
  await button(app, '投递简历').click()
  await resume(app, '在线简历').click()
  await button(app, '确定').click()
  await expect(app.page.getByText(closed)).toBeVisible()
  await expect(button(app, '确定')).toBeHidden()
})
