import { expect, test, type App } from './journey'

const HOME = 'pages/index/index'
const CITY = 'pages/city/city'
const inShenzhen = { city: '深圳', citycode: 'sz' }

const city = (app: App, name: string, section?: string) =>
  (section ? app.top.locator('section', { has: app.page.getByRole('heading', { name: section }) }) : app.top).getByRole('button', {
    name,
    exact: true,
  })
const storedAll = (app: App, ...keys: string[]) => Promise.all(keys.map(app.stored))

test('a city picked in the city list becomes the current city and appears among the recent cities', async ({ app, backend }) => {
  await app.start({ storage: inShenzhen })
  await city(app, '深圳').click()
  await expect(city(app, '深圳', '当前定位')).toBeVisible()
  const late = await app.hold('city.php', { action: 'list' }, 1)
  await city(app, '佛山', '热门城市').click()
  await expect.poll(app.path).toBe(HOME)
  await expect.poll(() => backend.requests('service.php', { action: 'home_tese_list', cityname: '佛山' })).toHaveLength(1)
  await late.release()
  await expect(city(app, '佛山')).toBeVisible()
  expect(await storedAll(app, 'city', 'citycode')).toEqual(['佛山', 'fs'])

  await city(app, '佛山').click()
  await city(app, '珠海', 'Z').click()
  await expect(city(app, '珠海')).toBeVisible()
  await city(app, '珠海').click()
  const recent = app.top.locator('section', { hasText: '常用城市' })
  await expect(recent.getByRole('button')).toHaveText(['', '珠海', '佛山'])
  await recent.getByRole('button', { name: '清空常用城市' }).click()
  await expect(recent).toBeHidden()
  expect(await app.stored('usualData')).toBe('')
})

test('a city picked for a form counts as complete only after its district is picked', async ({ app, backend }) => {
  await app.start({
    at: `${CITY}?pagetype=basic&chooseArea=true`,
    storage: { ...inShenzhen, basic_city: '深圳', basic_area: '南山区', basic_city_flag: true },
  })
  const popup = app.top.locator('.sheet')

  await backend.rule({ path: 'city.php', fields: { action: 'city_area' }, drop: true, times: 1 })
  await city(app, '广州', '热门城市').click()
  await expect(app.page.getByText('网络似乎出问题啦')).toBeVisible()
  expect(await storedAll(app, 'city', 'basic_city', 'basic_city_flag')).toEqual(['深圳', '深圳', true])

  await expect(popup).toBeHidden()
  await city(app, '广州', '热门城市').click()
  await expect(popup.getByRole('button', { name: '天河区' })).toBeVisible()
  await popup.getByRole('heading', { name: '广州' }).click()
  await expect(popup).toBeHidden()
  expect(await storedAll(app, 'city', 'citycode', 'basic_city', 'basic_city_flag')).toEqual(['深圳', 'sz', '广州', false])

  await city(app, '广州', '热门城市').click()
  await popup.getByRole('button', { name: '天河区' }).click()
  await expect.poll(app.path).toBe(HOME)
  expect(await storedAll(app, 'basic_city', 'basic_area', 'basic_city_flag')).toEqual(['广州', '天河区', true])
})

test('a job form offers only cities with jobs, and accepts one without districts at once', async ({ app, backend }) => {
  await app.start({
    at: `${CITY}?pagetype=station&chooseArea=true&fromZp=1`,
    storage: {
      ...inShenzhen,
      station_area: '南山区',
      station_city_flag: false,
      usualData: [
        { cityname: '西安', citycode: 'xa' },
        { cityname: '珠海', citycode: 'zh' },
      ],
    },
  })
  await expect(city(app, '珠海', '常用城市')).toBeVisible()
  await expect(city(app, '西安')).toHaveCount(0)
  await app.page.getByPlaceholder('请输入城市名称查询').fill('安')
  await expect(app.top.getByText('没有找到相关城市')).toBeVisible()
  await app.page.getByPlaceholder('请输入城市名称查询').fill('东')
  await city(app, '东莞', '搜索结果').click()
  await expect.poll(app.path).toBe(HOME)
  expect(await storedAll(app, 'city', 'station_city', 'station_area', 'station_city_flag')).toEqual(['深圳', '东莞', '', true])
  await app.settled()
  const asked = await backend.requests('city.php')
  expect(asked.filter(({ fields }) => ['list', 'hot'].includes(fields.action!) && fields.filter === '1')).toHaveLength(4)
  expect(asked.filter(({ fields }) => fields.action === 'city_area')).toMatchObject([
    { fields: { platform: 'wx', version: '22.07.07', citycode: 'dg' } },
  ])
})

test('picking a city from the guide tab opens the guides of that city', async ({ app }) => {
  await app.start({ at: `${CITY}?pagetype=info`, phone: { location: null } })
  await expect(city(app, '正在定位')).toBeDisabled()
  await city(app, '杭州', '热门城市').click()
  await expect.poll(app.path).toBe('pages/vtl/vtl')
  expect(app.page.url()).toContain('city=hz')
})

for (const { page, path, fields } of [
  { page: 'topicality2/tour/index/index?citycode=gz', path: '/tour/openapi/api/v1/home/index', fields: { city: 'gz' } },
  { page: 'project/ditiegongjiao/ditiegongjiao?cityname=广州', path: 'zhuanti.php', fields: { action: 'metro_zhuanti', city: '广州' } },
])
  test(`${page} sends its request once, without waiting for the city list`, async ({ app, backend }) => {
    const cities = await app.hold('city.php', { action: 'list' })
    await app.start({ storage: inShenzhen, at: `pages/${page}` })
    await expect.poll(() => backend.requests(path, fields)).toHaveLength(1)
    await cities.release()
    expect(await backend.requests(path, fields)).toHaveLength(1)
  })

test('the job page requests no jobs before the code of its city is known', async ({ app, backend }) => {
  const cities = await app.hold('city.php', { action: 'list' })
  await app.start({ storage: inShenzhen, at: 'pages/life/jobj/jobj?cityname=广州' })
  await expect(app.top.getByRole('button', { name: '筛选' })).toBeVisible()
  await cities.release()
  expect(await backend.requests('index.php', { action: 'get_position', citycode: 'gz' })).not.toHaveLength(0)
  expect(await backend.requests('index.php', { action: 'get_position', citycode: '' })).toHaveLength(0)
})

test('the city search ignores late answers to earlier texts, and a letter scrolls to its cities', async ({ app }) => {
  await app.page.setViewportSize({ width: 320, height: 568 }) // the letters must still fit below the search field
  await app.start({ storage: { ...inShenzhen, sizetype: 'l' }, at: CITY })
  await app.page.locator('[data-index=X]').click()
  await expect(city(app, '西安')).toBeInViewport()
  await expect(city(app, '东莞', 'D')).not.toBeInViewport()
  await app.page.locator('[data-index=hot]').click()
  await expect(city(app, '西安')).not.toBeInViewport()

  await app.settled()
  const late = await app.hold('city.php', {}, 1)
  const search = app.page.getByPlaceholder('请输入城市名称查询')
  await search.fill('州')
  await late.asked
  await search.fill('珠')
  await expect(city(app, '珠海', '搜索结果')).toBeVisible()
  await late.release()
  await expect(city(app, '广州')).toBeHidden()
})
