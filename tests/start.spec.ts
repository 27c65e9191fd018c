import { expect, test } from './journey'

test('a typed address opens above the home page, and back leads home', async ({ app }) => {
  await app.start({ at: 'pages/article/hotnews/hotnews?city=gz' })
  await expect(app.page.getByRole('heading', { name: '热点资讯' }).first()).toBeVisible()
  await app.back()
  await expect.poll(app.path).toBe('pages/index/index')
})
