import { expect, newcomer, signedIn, test, type App } from './journey'

const AREA = 'pages/life/companyCertification'
const SERVICE = 'qywx/enterprise_side.php'
const button = ({ top }: App, name: string | RegExp) => top.getByRole('button', { name, exact: typeof name === 'string' })
const toast = ({ page }: App, text: string) => expect(page.getByText(text, { exact: true })).toBeVisible()
/** Selects a picture of this size in an upload field. */
async function pick(app: App, square: string, size = 3000) {
  await app.page.evaluate(size => window.phone.set({ nextFiles: [{ name: `${size}.png`, type: 'image/png', content: 'png', size }] }), size)
  await button(app, square).click()
}

test('a new employer first enters a name and a position, and then writes a job', async ({ app, backend }) => {
  await app.start({ storage: await newcomer(backend), at: `${AREA}/index/index` })
  await button(app, '前往招聘').click()
  await expect.poll(app.path).toBe(`${AREA}/comMessage/index`)
  await button(app, '保存').click()
  await toast(app, '请填写您的姓名')
  await app.top.getByLabel('姓名').fill('何'.repeat(21))
  await toast(app, '姓名最多20个字')
  await app.top.getByLabel('姓名').fill('何小姐')
  await app.top.getByLabel('公司职务').fill('人事经理')
  await button(app, '保存').click()
  await expect.poll(app.path).toBe('pages/life/postPositon/postPositon')
  await app.back()
  await expect.poll(app.path).toBe(`${AREA}/index/index`)
  // Some services send no list instead of an empty one.
  await backend.rule({ path: SERVICE, fields: { action: 'position_list' }, body: { state: 1, message: 'success', data: { count: '0' } } })
  await button(app, '前往招聘').click()
  await expect.poll(app.path).toBe('pages/life/postPositon/postPositon')
})

test('a new company is certified in three steps and a review', async ({ app, backend }) => {
  test.slow() // the review takes a while
  await app.start({ storage: await newcomer(backend), at: `${AREA}/certification/index` })
  const name = app.top.getByLabel('企业全称')
  await expect(name).toBeVisible()
  await expect(app.page.locator('.van-toast')).toBeHidden() // a new company shows no error
  await name.fill('深圳云栈科技有限公司')
  await toast(app, '该企业已经认证过')
  await button(app, '下一步').click()
  await toast(app, '请填写企业简称')
  await app.top.getByLabel('企业简称').fill('晴川')
  await app.back()
  await app.page.getByRole('button', { name: '取消' }).click() // what has been typed stays
  await button(app, /^企业性质/).click()
  await app.pick()
  await button(app, /^人员规模/).click()
  await app.pick()
  await button(app, /^所在行业/).click()
  await app.top.getByText('计算机软件').click()
  await button(app, /^企业所在地/).click()
  await app.pick()
  await expect(button(app, /^企业所在地/)).toContainText('广东省-深圳市-罗湖区') // it opens at the current city
  await button(app, '下一步').click()
  await toast(app, '该企业已经认证过，请重新输入企业全称')
  // The tap waits for the check of a name that has just been typed.
  await name.fill('北京晴川科技有限公司')
  await button(app, '下一步').click()

  const identity = app.top.getByRole('heading', { name: '实名认证' })
  await expect(identity).toBeVisible()
  await button(app, '返回').click() // as the back key does
  await expect(name).toHaveValue('北京晴川科技有限公司')
  await button(app, '下一步').click()
  await expect(identity).toBeVisible()
  await pick(app, '上传第一面', 10 * 1024 * 1024 + 1)
  await toast(app, '图片不能超过10MB')
  await backend.rule({ path: 'user.php', times: 1, body: { state: 0, message: '图片已损坏' } })
  await pick(app, '上传第一面', 10 * 1024 * 1024)
  await toast(app, '图片已损坏')
  await pick(app, '上传第二面')
  await button(app, '下一步').click()
  await toast(app, '图片没有上传成功，请重新上传')
  await button(app, '重新上传').click()
  await button(app, '下一步').click()

  await button(app, '提交审核').click()
  await toast(app, '请选择认证方式')
  await button(app, '营业执照 + 企业邮箱认证').click()
  await pick(app, '上传营业执照')
  await app.top.getByLabel('企业邮箱').fill('he@QQ.com')
  await toast(app, '该邮箱不是企业邮箱')
  await app.top.getByLabel('企业邮箱').fill('he@qingchuan.cn')
  await button(app, '获取验证码').click()
  await expect(app.top.getByText('秒后可重新获取')).toBeVisible()
  await app.top.getByPlaceholder('请输入验证码').fill('286401')
  await button(app, '提交审核').click()
  await expect(app.top.getByRole('heading', { name: '审核中' })).toBeVisible()
  const [sent] = await backend.requests(SERVICE, { action: 'update_qy_info', auth_type: 1 })
  expect(sent!.fields).toMatchObject({
    com_name: '北京晴川科技有限公司',
    cityid: '440300',
    areaid: '440303',
    qy_email: 'he@qingchuan.cn',
    id_card: expect.stringContaining('/uploads/'),
  })
  expect(sent!.fields).not.toHaveProperty('proxy_img')

  // When the company is certified, the list of its jobs replaces this page.
  await expect(async () => {
    await app.comeBack()
    await expect.poll(app.path, { timeout: 5000 }).toBe('pages/life/jobListPage/jobListPage')
  }).toPass()
})

test('a company that a colleague has entered meanwhile replaces the one in the form', async ({ app, backend }) => {
  await app.start({ storage: await newcomer(backend), at: `${AREA}/certification/index` })
  await app.top.getByLabel('企业全称').fill('阿娟菜馆')
  await app.top.getByLabel('企业简称').fill('阿娟家')
  for (const row of [/^企业性质/, /^人员规模/, /^企业所在地/]) {
    await button(app, row).click()
    await app.pick()
  }
  await button(app, /^所在行业/).click()
  await app.top.getByText('计算机软件').click()

  const company = { com_name: '佛山市阿娟私房菜馆', abbreviation: '阿娟私房菜' }
  await backend.rule({ path: SERVICE, fields: { action: 'store_qy_base_info' }, body: { state: 0, message: '您已经填写过企业信息' } })
  await backend.rule({ path: SERVICE, fields: { action: 'qy_info' }, body: { state: 1, message: 'success', data: company } })
  await button(app, '下一步').click()
  await toast(app, '您已经填写过企业信息')
  await expect(app.top.getByRole('heading', { name: '实名认证' })).toBeVisible()
  await button(app, /新建公司/).click()
  await expect(app.top.getByLabel('企业全称')).toHaveValue(company.com_name)
})

test('a refused company sees the reason, and goes through all steps of the certification again', async ({ app, backend }) => {
  await backend.rule({
    path: SERVICE,
    fields: { action: 'qy_certified_status' },
    body: { state: 1, message: '', data: { status: 1006, audit_description: '营业执照不清晰' } },
  })
  await app.start({ storage: signedIn, at: `${AREA}/index/index` })
  await button(app, '前往招聘').click()
  await expect(app.top.getByText('审核失败原因：营业执照不清晰')).toBeVisible()
  // The place in the form has no name before the regions have come. A tap on 下一步 waits for them.
  const regions = await app.hold(SERVICE, { action: 'qy_option', option: 'province' })
  await button(app, '重新提交审核').click()
  await expect(app.top.getByLabel('企业全称')).toHaveValue('深圳云栈科技有限公司')
  await expect(button(app, /^企业所在地/)).toContainText('还没有加载出来')
  await button(app, '下一步').click()
  await regions.release()
  await expect(app.top.getByRole('heading', { name: '实名认证' })).toBeVisible()
  expect((await backend.requests(SERVICE, { action: 'update_qy_info' }))[0]!.fields.com_addr_text).toMatch(/^广东省\/深圳市\/.+区$/)
  await button(app, '下一步').click()
  await button(app, '营业执照 + 授权招聘委托书').click()
  await button(app, '查看示例').click()
  await button(app, '复制链接').click()
  await toast(app, '复制成功')
  await app.back()
  await button(app, '提交审核').click()
  await expect.poll(app.path).toBe(`${AREA}/result/index`)
  const [sent] = await backend.requests(SERVICE, { action: 'update_qy_info', auth_type: 0 })
  expect(sent!.fields.proxy_img).toMatch(/^papers\/\d+\/proxy_img/)
})

test("the company's e-mail address and code stay in the form if the session ends during sending", async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: `${AREA}/certification/index` })
  await button(app, '营业执照 + 企业邮箱认证').click()
  await app.top.getByLabel('企业邮箱').fill('he@qingchuan.cn')
  await app.top.getByPlaceholder('请输入验证码').fill('286401')
  const refusal = { state: 0, message: '登录已失效', data: { status: 1002 } }
  await backend.rule({ path: SERVICE, fields: { action: 'update_qy_info' }, times: 1, body: refusal })
  await button(app, '提交审核').click()
  const login = app.page.getByRole('button', { name: '微信登录' })
  await expect(login).toBeVisible()
  await app.top.getByRole('checkbox').click()
  await login.click()
  await expect(app.top.getByLabel('企业邮箱')).toHaveValue('he@qingchuan.cn')
  await button(app, '提交审核').click()
  await expect(app.top.getByRole('heading', { name: '审核中' })).toBeVisible()
})

test("the advice button shows the QR code of the city's consultant, if there is one", async ({ app }) => {
  await app.start({ at: `${AREA}/index/index` })
  const advice = button(app, '入驻咨询')
  await expect(app.top.locator('.tucked')).toBeVisible()
  await advice.click() // the first tap only brings the button back from the edge
  await advice.click()
  const box = app.page.locator('.consult')
  for (const [city, found] of [
    ['北京', '招聘顾问的二维码'],
    ['长春', '抱歉，该城市没有对应二维码'],
  ] as const) {
    await box.getByRole('button').click()
    await app.pick(city)
    await expect(box.getByAltText(found).or(box.getByText(found))).toBeVisible()
  }
})

test('a recruiter registers, and the identity number is sent only in encrypted form', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: 'pages/life/completeInfo/index/index' })
  await app.top.getByLabel('姓名').fill('林晓彤')
  await button(app, '保存').click()
  await toast(app, '请填写完整信息')
  await app.top.getByLabel('公司职务').fill('招聘经理')
  await app.top.getByLabel('身份证号').fill('110105194912310021')
  await button(app, '保存').click()
  await toast(app, '请输入正确的身份证号')
  await app.top.getByLabel('身份证号').fill('11010519491231002X')
  await button(app, '保存').click()
  await expect.poll(app.path).toBe('pages/index/index')
  expect(JSON.stringify(await backend.requests())).not.toContain('11010519491231002X')
})
