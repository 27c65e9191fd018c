/*
 * Drives the employer side of the recruiting pages in a browser: notifications, signing out,
 * deleting an account, and editing the company page or the recruiter card. Tests start the app
 * with a prepared storage and page, act through visible labels, and then check the screen, the
 * path, the stored keys or the requests that reached the backend. A backend rule has to be in
 * place before the step whose request it answers. Where two people edit the same company, a plain
 * `fetch` with the employer's own token plays the second one, so the app gets no signal of that
 * change.
 */
import type { Locator } from '@playwright/test'
import { expect, signedIn, test, type Backend } from './journey'

/**
 * One user id serves both roles: the spread brings the seeker's keys, and the `qy_` keys add the
 * employer's session. `colleague` sends the same `qy_token`, so its changes land in the same
 * company.
 */
const employer = { ...signedIn, qy_user_id: signedIn.user_id, qy_token: 'desk-qy-token' }
const centre = 'pages/life/companyCertification/mine/index'

/** A colleague of the same company makes a change on another phone. */
const colleague = ({ origin }: Backend, fields: Record<string, string>) =>
  fetch(`${origin}/@app.korvena.com/smartprogram/qywx/enterprise_side.php`, {
    method: 'POST',
    body: new URLSearchParams({ qy_user_id: String(employer.qy_user_id), token: employer.qy_token, ...fields }),
  })

test('a notification that was read no longer counts as unread in the employer centre', async ({ app }) => {
  await app.start({ storage: employer, at: centre })
  const { top } = app
  await expect(top.getByLabel('2条未读')).toBeVisible()
  await top.getByText('系统通知').click()
  await top.getByRole('button', { name: /未通过审核/ }).click()
  await expect(top.getByText('不能向求职者收取任何费用')).toBeVisible()
  await app.back()
  // One of the two marks must be gone from the list before the centre is opened again. The last
  // step then checks that the centre has counted anew and not kept the 2 it showed first.
  await expect(top.getByLabel('未读')).toHaveCount(1)
  await app.back()
  await expect(top.getByLabel('1条未读')).toBeVisible()
})

test('signing out as a seeker also signs the employer out', async ({ app }) => {
  // Unlike `employer`, this start adds no `qy_` keys of its own. The employer centre opened below
  // therefore has to work from the seeker's sign-in.
  await app.start({ storage: { ...signedIn, showZhaopinTip: 1 }, at: 'pages/life/companyCertification/index/index' })
  const { top } = app
  await top.getByRole('button', { name: '前往招聘' }).click()
  await top.getByRole('button', { name: '个人中心' }).click()
  await expect(top.getByText('林晓彤')).toBeVisible()
  await top.getByText('找工作').click()
  await expect.poll(app.path).toBe('pages/life/jobj/jobj')
  await top.getByRole('button', { name: '个人中心' }).click()
  await top.getByRole('button', { name: '退出登录' }).click()
  await app.back()
  await expect.poll(app.path).toBe('pages/life/companyCertification/index/index')
  // The same button that led to the employer centre before must now end at the login page.
  await top.getByRole('button', { name: '前往招聘' }).click()
  await expect.poll(app.path).toBe('pages/life/login_temp/login_temp')
  // The redirect alone would not prove that the session is gone, so both employer keys must read
  // as empty too.
  expect([await app.stored('qy_token'), await app.stored('qy_user_id')]).toEqual(['', ''])
})

test('signing out as an employer also signs the seeker out, and opens no login page', async ({ app }) => {
  await app.start({ storage: signedIn, at: 'pages/zpMine/index/index' })
  const { top } = app
  await expect(top.getByText('林小南')).toBeVisible()
  await top.getByRole('button', { name: /我要招人/ }).click()
  await top.getByRole('button', { name: '前往招聘' }).click()
  await top.getByRole('button', { name: '个人中心' }).click()
  await top.getByRole('button', { name: '退出登录' }).click()
  await expect.poll(app.path).toBe('pages/life/companyCertification/index/index')
  await app.back()
  await expect(top.getByText('点击登录/注册')).toBeVisible()
  // A poll would pass at once and miss a login page that opens a moment later. The path is
  // therefore read a single time, after the app has settled.
  await app.settled()
  expect(await app.path()).toBe('pages/zpMine/index/index')
})

test('an account is removed from the phone only after the service has deleted it', async ({ app, backend }) => {
  await app.start({ storage: employer, at: centre })
  // With `times: 1`, only the first attempt is refused; the second one gets the backend's normal
  // answer.
  await backend.rule({ path: 'user.php', fields: { action: 'logout' }, times: 1, body: { state: 0, message: '请稍后再试', data: [] } })
  const leave = async () => {
    await app.top.getByText('注销账号').click()
    await app.page.getByRole('button', { name: '立即注销' }).click()
  }
  await leave()
  await expect(app.page.getByText('请稍后再试')).toBeVisible()
  // This check means something only after the message is visible. Before the refusal arrives, the
  // token would still be there in any case.
  expect(await app.stored('token')).toBe(employer.token)
  await leave()
  // Arriving at the home page marks the end of the removal, so the keys are read only after it.
  await expect.poll(app.path).toBe('pages/index/index')
  expect([await app.stored('qy_token'), await app.stored('token'), await app.stored('openid')]).toEqual(['', '', ''])
})

test('changes of the company page wait for a review, and a refused text returns to the form', async ({ app, backend }) => {
  await app.start({ storage: employer, at: 'pages/life/editComInfo/index/index' })
  const { top, page } = app
  /** Opens the page again and again until the review is done. */
  const reviewed = (outcome: Locator, text: string) =>
    expect(async () => {
      // Each round leaves the form and opens it again, so a failed round ends where the next one
      // can begin. The short timeouts make a round fail quickly, because `toPass` gets a newer
      // state by repeating the trip and not by waiting on an open page.
      await app.back()
      await top.getByText('公司介绍').click()
      await expect(outcome).toBeVisible({ timeout: 1500 })
      await expect(top.getByLabel('公司简介')).toHaveValue(text, { timeout: 1500 })
    }).toPass()
  await top.getByText('公司介绍').click()
  await top.getByLabel('公司简介').fill('我们做社区食堂，给老人送饭。')
  await top.getByRole('button', { name: /^上班时间/ }).click()
  await app.pick()
  const change = { path: 'qywx/enterprise_side.php', fields: { action: 'info_audit' } }
  // The answer to the first save gets lost, so the page cannot learn from it that the change
  // arrived. It must still show 审核中, and the request check below makes sure that it did not get
  // there by sending the change twice.
  await backend.rule({ ...change, drop: 'answer', times: 1 })
  const save = async () => {
    await top.getByRole('button', { name: '保存' }).click()
    await page.getByRole('button', { name: '确认' }).click()
  }
  await save()
  await expect(top.getByText('审核中')).toBeVisible()
  await expect(top.getByText('我们做社区食堂，给老人送饭。')).toBeVisible()
  await expect(top.getByRole('button', { name: /^上班时间 09:00/ })).toBeDisabled() // still readable, also for screen readers
  // `again` must be empty, so the change was sent no more than once. If nothing was sent, `again`
  // is empty as well, but then `sent!.fields` throws and the test still fails.
  const [sent, ...again] = await backend.requests(change.path, change.fields)
  expect(again).toEqual([])
  // No step names an hour, as `pick` is called without arguments, yet the request must carry both
  // 09:00 and 18:00.
  expect(sent!.fields).toMatchObject({ type: '2', com_intro: '我们做社区食堂，给老人送饭。', comStartTime: '09:00', comEndTime: '18:00' })
  await reviewed(top.getByRole('button', { name: '保存' }), '我们做社区食堂，给老人送饭。')

  // The refused text is in the form again, so that the user can correct it.
  await top.getByLabel('公司简介').fill('驳回')
  await save()
  await expect(top.getByText('审核中')).toBeVisible()
  // No new rule is set for this outcome, and the earlier one was used up by the first save. The
  // refusal comes from the text 驳回 itself.
  await reviewed(top.getByText('审核失败'), '驳回')
  // After a refusal, an edit in a different field must be enough to have 保存 on offer.
  await top.getByLabel('公司官网').fill('korvena.com')
  await expect(top.getByRole('button', { name: '保存' })).toBeVisible()
})

test('refused photos can be changed and sent again, and photos under review can be opened', async ({ app, backend }) => {
  // The rule comes before the start because the page asks for the review state while it opens. It
  // covers one request only, so the 审核中 after saving comes from the backend's normal answer.
  await backend.rule({
    path: 'qywx/enterprise_side.php',
    fields: { action: 'view_info_audit' },
    times: 1,
    body: { state: 1, message: '', data: { status: 3, info: [{ url: 'a.jpg' }], audit_description: '照片不清楚' } },
  })
  await app.start({ storage: employer, at: 'pages/life/editComInfo/comPhoto/comPhoto' })
  const { top, page } = app
  await expect(top.getByText('照片不清楚')).toBeVisible()
  // The phone hands out these files at the next choice, so they must be set before the tap on
  // 添加照片.
  await page.evaluate(() => window.phone.set({ nextFiles: [{ name: '1.png', type: 'image/png', content: 'png', size: 3000 }] }))
  await top.getByRole('button', { name: '添加照片', exact: true }).click()
  await top.getByRole('button', { name: '删除照片1' }).click()
  // There were two photos, `a.jpg` and the added one. After the first is deleted, the other takes
  // over the name 照片1. Without `exact`, the locator would also match 删除照片1.
  await expect(top.getByRole('button', { name: '照片1', exact: true })).toBeFocused() // a screen reader goes on in the form
  await expect(top.getByRole('button', { name: '保存' })).toBeVisible()
  await app.back()
  await expect(page.getByText('是否确认退出，退出内容将不会保存？')).toBeVisible()
  // Cancelling keeps the page and its edits, which the next step saves.
  await page.getByRole('button', { name: '取消' }).click()
  await top.getByRole('button', { name: '保存' }).click()
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('保存成功！')).toBeVisible()
  await expect(top.getByText('审核中')).toBeVisible()
  await top.getByRole('button', { name: '照片1', exact: true }).click()
  await expect(page.locator('.van-image-preview')).toBeVisible()
})

test('if two colleagues change different fields of the company page, both changes are saved', async ({ app, backend }) => {
  const change = { path: 'qywx/enterprise_side.php', fields: { action: 'info_audit' } }
  await app.start({ storage: employer, at: 'pages/life/editComInfo/comIntro/comIntro' })
  const { top, page } = app
  await top.getByLabel('公司简介').fill('我们做社区食堂，给老人送饭。')
  await top.getByRole('button', { name: '保存' }).click()
  // The open question fixes the moment of the conflict: the form is filled in, but the change is
  // not confirmed yet.
  await expect(page.getByText('保存的信息需要审核后才能发布，是否确认保存')).toBeVisible()
  const company = await (await colleague(backend, { action: 'qy_info' })).json()
  // The record is spread first, so that `action`, `type` and `com_url` win over fields of the same
  // name in it.
  await colleague(backend, { ...company.data, action: 'info_audit', type: '2', com_url: 'https://www.yunzhan.example.com' })
  await page.getByRole('button', { name: '确认' }).click()
  await expect(page.getByText('保存成功！')).toBeVisible()
  // The colleague's request has the same path and action, so the app's own is the last one. It
  // must contain the new `com_url`; values loaded when the form opened would write the old address
  // back.
  const { fields } = (await backend.requests(change.path, change.fields)).at(-1)!
  expect(fields).toMatchObject({ com_intro: '我们做社区食堂，给老人送饭。', com_url: 'https://www.yunzhan.example.com' })
})

test('a new name on the recruiter card keeps the position that a colleague has changed meanwhile', async ({ app, backend }) => {
  await app.start({ storage: employer, at: centre })
  await app.top.getByText('林晓彤').click()
  await app.top.getByLabel('姓名').fill('林晓')
  // The form is already open with the earlier position, so saving that copy unchanged would undo
  // 招聘总监.
  await colleague(backend, { action: 'store_card', name: '林晓彤', post: '招聘总监' })
  await app.top.getByRole('button', { name: '保存' }).click()
  // `exact` is needed because the old name 林晓彤 contains 林晓 and would match as well.
  await app.top.getByText('林晓', { exact: true }).click()
  await expect(app.top.getByLabel('公司职务')).toHaveValue('招聘总监')
})

test('an employer who comes back from the forms sees the changed company page', async ({ app, backend }) => {
  await app.start({ storage: employer, at: centre })
  await app.top.getByText('公司主页').click()
  await app.top.getByRole('button', { name: '编辑公司主页' }).click()
  await app.top.getByText('公司相册').waitFor()
  const changed = { id: '23001', com_check: '1', com_intro: '我们做社区食堂。' }
  // The rule is set only when the form is open, so the first visit shows the old text and the new
  // one can come only from loading again.
  await backend.rule({ path: 'network.php', fields: { action: 'service' }, body: [changed] })
  await app.back()
  await expect(app.top.getByText('我们做社区食堂。')).toBeVisible()
  await app.settled()
  // Loading again on return must not count as a second visit in the statistics.
  expect((await app.acts('statistics')).filter(({ event }) => event === 'zhaopin_company_click')).toHaveLength(1)
})
