/*
 * Talks with the keyword robot through buttons, typed questions and links. The answers pile up in
 * one log where old buttons stay usable, so the test has to say which of several equal buttons it
 * taps.
 */
import { expect, test } from './journey'

test('the keyword robot answers by category and by question, and 更多 continues its own list', async ({ app, backend }) => {
  // Only the first start fails, so the tap on 再试一次 gets a real answer.
  await backend.rule({ path: 'robot.php', fields: { action: 'init' }, times: 1, status: 500 })
  await app.start({ at: 'pages/robot/robot', storage: { city: '成都', citycode: 'cd' } })
  const list = app.top.getByRole('log')
  // The newest button of that name is meant, as older answers may have the same one.
  const tap = (name: string) => list.getByRole('button', { name, exact: true }).last().click()
  await tap('再试一次')
  await tap('社保医保')
  await tap('失业金')
  await expect(list.getByText('交满一年失业保险')).toBeVisible()
  await list.getByRole('link', { name: '完整指南' }).click()
  await expect(app.top.getByRole('heading', { name: '失业金' })).toBeVisible()
  await app.back()

  await tap('常见问题')
  await tap('全部问题')
  const more = list.getByRole('button', { name: '更多', exact: true })
  await more.click()
  await expect(more).toHaveCount(2)
  // This is the button of the older list. It asks from offset 8 again, because each list keeps its
  // own position and doesn't go on from the newest one.
  await more.first().click()
  await expect
    .poll(async () => (await backend.requests('robot.php', { action: 'answer', content: '更多' })).map(({ fields }) => fields.offset))
    .toEqual(['8', '8'])

  const ask = async (question: string) => {
    await app.top.getByPlaceholder('请输入咨询关键字').fill(question)
    await app.top.getByRole('button', { name: '发送', exact: true }).click()
  }
  await ask('产假工资怎么领')
  await list.getByRole('link', { name: '生育津贴' }).click()
  await expect(app.top.getByRole('button', { name: '收藏' })).toBeVisible()
  await app.back()

  await ask('量子力学')
  await expect(list.getByText('没有找到')).toBeVisible()
  await list.getByRole('link', { name: '120' }).click()
  expect(await app.acts('call')).toEqual([{ number: '120' }])
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})
