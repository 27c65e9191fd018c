import { expect, signedIn, test } from './journey'
import { api, isLate, javascript, type Feature } from './oldest'

/** Browser features that the oldest phones lack, as owner and name. With an empty name, the whole owner is missing. */
const lacking = Object.entries<Feature>({ ...api, ...javascript.builtins }).flatMap(([owner, { __compat, ...members }]) =>
  Object.entries<Feature>({ '': { __compat }, ...members })
    .filter(([, feature]) => isLate(feature))
    .map(([member]) => [owner, member] as const),
)

const PAGES = [
  'pages/article/detail/detail?id=2022000&type=news&city=sz',
  'pages/tools/weather/index/index',
  'pages/city/city',
  'pages/search/search?keywords=居住证',
  'pages/work-strategy/index/index?name=居住证&citycode=sz',
  'pages/topicality/index/index?id=1&city=sz&title=居住证',
  'pages/topicality2/tour/index/index',
  'pages/new-robot/new-robot',
  'pages/life/jobj/jobj?city=gz&noHomeTipsPop=1',
  'pages/stationDetails/index/index?id=23001&is_job=1&citycode=sz',
  'pages/life/onlineResume/index/index',
  'pages/mine/myCollect/scIndex',
  'pages/mine/mine',
]

test('the app runs on older phones that lack newer browser features', async ({ app }) => {
  expect(lacking.length).toBeGreaterThan(1000)
  await app.page.addInitScript(lacking => {
    for (const [owner, member] of lacking) {
      const place = (window as any)[owner]
      if (!member) delete (window as any)[owner]
      else if (place?.prototype && member in place.prototype) delete place.prototype[member]
      else if (place) delete place[member]
    }
  }, lacking)
  await app.start({ storage: { ...signedIn, city: '深圳', citycode: 'sz' } })
  await expect(app.top.getByText('全部').first()).toBeVisible()
  for (const address of PAGES) {
    await app.page.evaluate(address => window.phone.launch(`korvena://${address}`), address)
    await expect.poll(app.path).toBe(address.split('?')[0])
    await expect.poll(async () => (await app.top.last().innerText()).length, address).toBeGreaterThan(30)
  }
})
