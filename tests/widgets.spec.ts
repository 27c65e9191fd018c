import { expect, test } from './journey'

test('an attachment is downloaded again after a failure, then opened and kept', async ({ app, backend }) => {
  const { page } = app
  const guide = { path: '/files/guide.pdf' }
  await backend.rule({ ...guide, times: 1, status: 404 })
  await backend.rule({ ...guide, times: 1, drop: true })
  await backend.rule({ ...guide, delay: 200 })
  await app.start({ at: 'tests/pages/download' })

  for (const failure of ['a missing file', 'a broken connection']) {
    await test.step(failure, async () => {
      await page.getByText('guide.pdf').click()
      await page.getByRole('button', { name: '点击下载' }).click()
      await expect(page.getByText('失败请重新下载')).toBeVisible()
      await expect(page.getByText('任务正在下载')).toBeHidden()
      await expect(page.getByText('失败请重新下载')).toBeHidden()
    })
  }

  await page.getByText('guide.pdf').click()
  await expect(page.getByText('pdf文件')).toBeVisible()
  await expect(page.getByText('zip压缩包')).toBeVisible()
  await page.getByRole('button', { name: '点击下载' }).dblclick()
  await expect(page.getByText('任务正在下载')).toBeVisible()
  await page.getByRole('button', { name: '打开' }).click()
  await expect.poll(() => app.acts('openFile')).toHaveLength(1)
  expect(await app.acts('save')).toMatchObject([{ to: 'files' }])
  expect(await backend.asked(guide.path)).toHaveLength(3)
})
