/*
 * Checks the page about HPV vaccination: its lists and filters, sharing, the handling of odd
 * answers, and the subscription. The city decides which places and articles appear and what a
 * subscription is for, so several tests switch it midway with `pickCity` or open the page with a
 * `citycode`. The subscription test follows one tap through the system settings and back, and
 * compares the button with the `check` and `add` requests sent to `api`.
 */
import { expect, signedIn, test, type App } from './journey'

const at = 'pages/project/jiujiayimiao/jiujiayimiao'
const sz = { city: '深圳', citycode: 'sz' }
const api = 'zhuanti_sub_block.php'
/**
 * A string has to match the whole name. A regular expression may match a part of it, which suits
 * labels that go on with changing text.
 */
const button = (app: App, name: string | RegExp) => app.top.getByRole('button', { name, exact: typeof name === 'string' })
const tab = (app: App, name: string) => app.top.getByRole('tab', { name })
const places = ({ top }: App) => top.getByText('点位名称')
const answer = ({ page }: App, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true })

async function pickCity(app: App, province: string, city: string) {
  await button(app, /^切换城市/).click()
  await app.pick(province, city)
}

test('vaccination places can be filtered by booking method, and articles by vaccine', async ({ app }) => {
  await app.start({ storage: sz, at })
  await expect(places(app)).toHaveCount(2)
  await expect(tab(app, '咨询电话')).toHaveCount(0)
  await expect(button(app, '高考指南'), 'a screen reader says what is on a slide').toHaveCount(1)
  await button(app, '点击查看更多点位').click()
  // The list starts with two of five places. The filter then leaves two, so there is nothing more
  // to unfold and the button disappears.
  await expect(places(app)).toHaveCount(5)
  await tab(app, '现场预约').click()
  await expect(places(app)).toHaveCount(2)
  await expect(button(app, '点击查看更多点位')).toHaveCount(0)
  await expect(app.top.getByText('预约平台')).toHaveCount(0)

  await button(app, /\[地图\]$/)
    .first()
    .click()
  // The address is encoded and has to be decoded before Chinese characters can match. The pattern
  // expects latitude before longitude, for example 22.54,114.05.
  await expect
    .poll(() => decodeURIComponent(app.page.url()))
    .toMatch(/hesuanjiance\/map\/map\?location=22\.\d+,11[34]\.\d+&title=\S+中心&content=\S+区\S+号/)
  await app.back()

  const readings = app.top.getByRole('region', { name: '疫苗资讯' }).getByRole('button')
  await expect(readings).toHaveCount(6)
  await button(app, '查看全部').click()
  await expect.poll(() => readings.count()).toBeGreaterThan(6)
  await tab(app, '四价资讯').click()
  await expect(readings.first()).toContainText('四价')

  await pickCity(app, '上海', '上海')
  await expect(readings.first()).toContainText('九价')
  await expect(tab(app, '网上预约')).toHaveAttribute('aria-selected', 'false') // a single tab can't be selected
  await button(app, '分享').click()
  await button(app, 'QQ').click()
  const [{ href, title }] = await app.acts('share')
  // The title repeats the link, and both contain the code of the city that was picked last, not of
  // the stored one at the start.
  expect([href, title]).toEqual([
    'http://m.sh.korvena.com/news/jiujiayimiao/',
    '上海九价疫苗-上海Korvena http://m.sh.korvena.com/news/jiujiayimiao/',
  ])
})

test('the HPV page uses an answer only if its message is "success", and hides missing details', async ({ app, backend }) => {
  // An `id` of 0 stands for an entry without an article behind it, which the page has to leave
  // out.
  const reading = (title: string, id: number) => ({ title, publictime: '', url_arr: { id, type: 'news', citycode: 'sz' } })
  const data = {
    onsitedate: { place: [{ name: '', addr: '福中路1号', yy_time: '0000-00-00 00:00:00', tel: '12345' }] },
    art_list: { jiujia: [reading('没有文章', 0), ...[1, 2, 3, 4, 5].map(id => reading(`第${id}篇`, id))] },
  }
  // In both rules `state` contradicts `message`. Here the state looks good, but the data must be
  // ignored. In the next rule the message alone makes the same data count.
  await backend.rule({
    path: 'zhuanti.php',
    fields: { action: 'jiujiayimiao', citycode: 'gz' },
    body: { state: 1, message: '系统维护', data },
  })
  await backend.rule({
    path: 'zhuanti.php',
    fields: { action: 'jiujiayimiao', citycode: 'sz' },
    body: { state: 0, message: 'success', data },
  })
  await app.start({ storage: sz, at })
  await expect(app.top.locator('dt')).toHaveText(['咨询电话'])
  // Of the six entries, five have an article, and the folded list shows four of them.
  await expect(app.top.getByText(/^第\d篇$/)).toHaveCount(4)
  await expect(app.top.getByText('没有文章')).toHaveCount(0)
  await app.start({ at: `${at}?citycode=gz` })
  await expect(app.top.getByText('暂时没有可以预约的点位，过几天再来看看')).toBeVisible()
  await expect(tab(app, '国产疫苗')).toBeVisible()
})

test('a subscription continues once after the trip to the settings, for the city of the tap', async ({ app, backend }) => {
  // Reduces each `add` request to its type and city, so one comparison covers how many were sent
  // and for which city.
  const added = async () => (await backend.requests(api, { action: 'add' })).map(({ fields }) => [fields.sub_type, fields.city_name])
  await app.start({ storage: { ...signedIn, ...sz }, phone: { platform: 'ios' }, at })
  await expect.poll(() => backend.requests(api, { action: 'check' })).toHaveLength(1)
  await expect(button(app, '去订阅')).toBeVisible()
  expect(await app.stored('jiujialocalPush')).toBe(true)

  await app.comeBack({ phone: { notifications: false } })
  await expect.poll(() => app.stored('jiujialocalPush')).toBe(false)
  await button(app, '去订阅').click()
  await answer(app, '确定').click()
  await expect.poll(() => app.acts('settings')).toHaveLength(1)
  // The user returns without having allowed notifications. The wish must stay pending and send
  // nothing yet.
  await app.comeBack({ phone: { notifications: false } })
  // Switching the city while the wish is pending separates the city of the tap from the city on
  // screen.
  await pickCity(app, '广东', '佛山')
  expect(await added()).toEqual([])
  await app.comeBack({ phone: { notifications: true } })
  await expect.poll(added).toEqual([['4', '深圳']])
  await expect(button(app, '去订阅')).toBeVisible() // the tap was for 深圳, not for 佛山
  await pickCity(app, '广东', '深圳')
  await button(app, '已订阅').click()
  await expect(app.page.getByText('取消订阅')).toBeVisible()
  // One more return with notifications allowed: a wish that has been fulfilled, and since
  // cancelled, must not be carried out again.
  await app.comeBack({ phone: { notifications: true } })
  // Waits for a fresh check of the subscription, so that the button is judged by its result and
  // not by the state before the return.
  await expect.poll(async () => (await backend.requests(api, { action: 'check' })).length).toBeGreaterThan(3)
  await expect(button(app, '去订阅')).toBeVisible()
  expect(await added()).toHaveLength(1)
})

test('a subscription requires a login and the name of the city', async ({ app, backend }) => {
  // Without the list of cities, the page opened with `citycode=gz` knows a code but no name.
  await backend.rule({ path: 'city.php', status: 500 })
  await app.start({ storage: sz, at })
  await button(app, '去订阅').click()
  await expect(app.page.getByText('请先登录哦~')).toBeVisible()
  await answer(app, '取消').click()
  // Signs in without a reload of its own. The values are written as JSON, the format in which the
  // app keeps them.
  await app.page.evaluate(
    storage => Object.entries(storage).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value))),
    signedIn,
  )
  await app.page.goto(`${app.origin}/#/${at}?citycode=gz`)
  await button(app, '去订阅').click()
  await expect(app.page.getByText('请选择城市')).toBeVisible()
  // Neither attempt may reach the server, the one without a login nor the one without a name.
  expect(await backend.requests(api)).toEqual([])
})
