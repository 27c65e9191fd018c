import { expect, test } from './journey'

test('feedback is sent once, and the text stays in the form if sending fails', async ({ app, backend }) => {
  const api = 'wenti.php'
  await backend.rule({ path: api, times: 1, body: { state: 0, message: '' } })
  await app.start({ at: 'pages/feedback/feedback', storage: { city: '广州', citycode: 'gz' } })
  const { top, page } = app
  const submit = top.getByRole('button', { name: '提交' })
  const text = top.getByPlaceholder('说说你遇到的问题或建议(最多100字)')
  await submit.click()
  await expect(page.getByText('请输入具体问题')).toBeVisible()

  await top.getByRole('radio', { name: '产品体验' }).click()
  await text.fill('字'.repeat(98))
  await text.pressSequentially('字字字')
  await expect(page.getByText('已写满100字'), 'a screen reader says that the rest is lost').toHaveCount(1)
  await submit.click()
  await expect.poll(async () => (await backend.requests(api)).length).toBe(1)
  await app.settled()
  await expect(text).toHaveValue('字'.repeat(100))
  const late = await app.hold(api)
  await submit.dblclick()
  await late.release()
  // The back key doesn't return to a form that was sent.
  await page.evaluate(() => window.phone.back())
  await page.getByRole('button', { name: '我知道了' }).click()
  await expect.poll(app.path).toBe('pages/index/index')
  expect((await backend.requests(api)).slice(1)).toMatchObject([
    { method: 'POST', fields: { action: 'add', laiyuan: 'APP-广州-问题反馈-产品体验', remark: '字'.repeat(100) } },
  ])
})
