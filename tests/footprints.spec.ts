import { expect, test } from './journey'

const visit = (id: number, title: string, time: string) => ({
  id,
  title,
  type: 'article',
  images: '',
  publictime: '',
  city: 'gz',
  date: Date.parse(`2026-03-${time}+08:00`) / 1000,
  path: 'pages/article/detail/detail',
})

test('visited pages are grouped by day, filtered by a calendar, and deleted with a long press', async ({ app }) => {
  const article = '地铁新线"A&B" 100% #1'
  const footData = [
    visit(1, article, '03T23:59:59'),
    visit(2, '凌晨', '04T00:00:00'),
    null,
    { id: 9, title: '坏了', date: '昨天' },
    visit(3, '早上', '04T08:05:09'),
    visit(1, article, '12T07:00:00'),
  ]
  await app.start({ storage: { footData }, at: 'pages/mine/myFoot' })
  const titles = app.top.locator('.title-row b')
  await expect(titles).toHaveText([article, '凌晨', '早上', article])
  await expect(app.top.getByRole('heading', { level: 2 })).toHaveText(['3月12日', '3月4日', '3月3日'])

  const dateLine = app.top.getByRole('button', { name: /^\d{4}-\d\d-\d\d$/ })
  const today = await dateLine.textContent()
  const pick = async (day: string) => {
    await dateLine.click()
    await app.top.getByRole('gridcell', { name: day }).click()
  }
  await pick('5 十七')
  await expect(dateLine).toHaveText('2026-03-05')
  await expect(titles).toHaveCount(0)
  await app.top.getByRole('button', { name: '看全部足迹' }).click()
  await expect(titles).toHaveCount(4)
  await pick('4 十六')
  await expect(titles).toHaveText(['凌晨', '早上'])
  await expect(app.top.getByText('2026-03-04 08:05')).toBeVisible()
  await app.pullDown()
  await expect(titles).toHaveCount(4)
  await expect(dateLine).toHaveText(today!)

  const press = async (answer: string) => {
    await titles.first().hover()
    await app.page.mouse.down()
    await app.page.getByRole('button', { name: answer }).waitFor()
    await app.page.mouse.up()
    await app.page.getByRole('button', { name: answer }).click()
  }
  await press('我再想想')
  await press('确定删除')
  await expect(titles).toHaveText(['凌晨', '早上', article])
  await titles.last().click()
  await expect.poll(app.path).toBe('pages/article/detail/detail')
  expect(app.page.url()).toContain('id=1&type=article&city=gz')
  await app.back()

  for (const _ of [1, 2, 3]) await press('确定删除')
  await expect(app.top.getByText('空空如我，快快添加内容吧！')).toBeVisible()
  await expect(dateLine).toHaveCount(0)
})

test('what was read today is from yesterday after a night, also if the app stays open', async ({ app }) => {
  await app.page.clock.setFixedTime(new Date('2026-03-04T22:00:00+08:00'))
  await app.start({ storage: { footData: [visit(2, '早上', '04T08:05:09')] }, at: 'pages/mine/myFoot' })
  await expect(app.top.getByText('今天 08:05')).toBeVisible()
  await app.page.clock.setFixedTime(new Date('2026-03-05T07:00:00+08:00'))
  await app.comeBack()
  await expect(app.top.getByText('昨天 08:05')).toBeVisible()
  // The user goes on at midnight, without leaving the app.
  await app.page.clock.setFixedTime(new Date('2026-03-06T00:05:00+08:00'))
  await app.back()
  await app.top.getByRole('navigation').getByText('我的').click()
  await app.top.getByText('我的足迹').click()
  await expect(app.top.getByText('前天 08:05')).toBeVisible()
})
