/*
 * Searches the metro plans of one city, switches to another, and shares the result. The search
 * text outlives the switch, and the shared link and title follow the city on show, not the stored
 * one.
 */
import { expect, test } from './journey'

test('the user searches the metro plans of a city, opens a line and shares the page', async ({ app, backend }) => {
  await app.start({ at: 'pages/project/ditieguihua/ditieguihua', storage: { city: '深圳', citycode: 'sz' } })
  const { top, page } = app
  const lines = top.locator('.plan-lines button')
  await expect(lines.first()).toContainText('6号线支线南延')
  await top.getByRole('searchbox').fill('13号线')
  await top.getByRole('button', { name: '搜索' }).click()
  await expect(lines).toHaveText(['13号线二期北延'])

  await top.getByRole('button', { name: '切换城市' }).click()
  await app.pick('广东', '广州')
  await expect(lines).toHaveText(['13号线二期西段'])
  expect((await backend.requests('zhuanti.php', { action: 'dtgh_list' })).at(-1)!.fields).toMatchObject({
    city: '广州',
    keywords: '13号线',
  })
  // The picker changes the city of this page only; the app's own city stays as it was.
  expect(await app.stored('city')).toBe('深圳')

  // A click needs exactly one match, which the search for 13号线 has ensured.
  await lines.click()
  await expect(top.getByText('2027-09-28')).toBeVisible()
  await top.getByRole('button', { name: '分享' }).click()
  await page.getByRole('button', { name: 'QQ' }).click()
  const link = 'http://m.gz.korvena.com/news/ditieguihua/'
  expect(await app.acts('share')).toMatchObject([
    {
      href: link,
      title: `广州火车地铁规划-广州Korvena ${link}`,
      imageUrl: `${link}resource/images/banner.png`,
      summary: 'Korvena实时为您提供精准的便民资讯！',
    },
  ])
  await page.getByRole('button', { name: '取消' }).click()
  await top.getByRole('button', { name: '查看详情' }).first().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
})
