import { expect, test, vi } from 'vitest'
import { createBackend } from '../app.ts'
import { placeOf } from '../places/cities.ts'
import { openBenefits } from './benefits.ts'
import { eventsOf, weekendsOf } from './events.ts'
import { sightsOf } from './sights.ts'

const DAY = 86_400_000
const chengdu = placeOf('cd')
const backend = createBackend()
const host = 'http://localhost/@app.korvena.com'
const ask = async (path: string, fields = {}) =>
  (
    await (
      await backend.request(`${host}/${path}`, {
        method: 'POST',
        body: JSON.stringify(fields),
        headers: { 'content-type': 'application/json' },
      })
    ).json()
  ).data
const page = async (path: string, init?: RequestInit) => (await backend.request(`http://localhost/@m.cd.korvena.com${path}`, init)).text()

test('on any day, the list has no past events, and some free ones for Saturday', () => {
  const start = +new Date(2026, 11, 24, 7)
  for (let at = 0; at < 60; at++) {
    const now = new Date(start + at * 0.3 * DAY)
    const saturday = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 6 - now.getDay(), 12)
    const events = eventsOf(chengdu, now)
    expect(events.filter(({ ends }) => ends && ends <= now)).toEqual([])
    for (const { starts, ends, period } of events)
      if (starts.toDateString() === ends?.toDateString()) expect(`${now} ${period}`).toMatch(/（周[六日]）$/)
    const free = events.filter(({ price, starts, ends }) => price === '免费' && starts < saturday && (!ends || ends > saturday))
    expect(free.length, String(now)).toBeGreaterThan(1)
    expect(events.filter(event => !weekendsOf(event, now).length).map(({ title }) => `${now} ${title}`)).toEqual([])
  }
})

test('a sight has the same price on all pages of the app and of the mobile site', async () => {
  const [{ scenicGuideList }, { data: outings }, { jd_list, cg_list }] = await Promise.all([
    ask('tour/openapi/api/v1/home/index?city=cd'),
    ask('smartprogram/huodong.php?action=huodong&chouse=2&citycode=cd'),
    ask('smartprogram/zhuanti.php?action=lvyou_list&citycode=cd'),
  ])
  const listed = [...jd_list.infos, ...cg_list.infos.infos]
  for (const { name, price, page: path, booking } of sightsOf(chengdu)) {
    const isFree = price === '免费'
    const { jdid, yy_type } = listed.find(({ com_name }) => com_name === name)
    const found = await ask('tour/openapi/api/v1/home/search?city=cd', { name })
    const texts = {
      weekend: scenicGuideList.find(({ infoName }: Record<string, string>) => infoName === name).infotab.activity.price,
      outing: outings.find(({ com_name }: Record<string, string>) => com_name === name).com_price,
      topic: (await ask(`smartprogram/zhuanti.php?action=lvyou_detail&citycode=cd&jdyy_id=${jdid}`)).com_price,
      search: found.searchActivityList[0].infotab.activity.price,
      site: await page(path),
      ...(booking && { booking: await page(booking.replace(/^https:..[^/]+/, '')) }),
    }
    expect(yy_type.includes('免费'), name).toBe(isFree)
    for (const [where, text] of Object.entries(texts)) expect(text, `${name} ${where}`).toContain(isFree ? '免费' : price)
  }
})

test('a search finds a sight by the name that people use', async () => {
  const first = async (name: string) => (await ask('tour/openapi/api/v1/home/search?city=hz', { name })).searchActivityList[0].infoName
  expect(await first('浙江博物馆')).toBe('浙江省博物馆')
  expect(await first('杭州丝绸博物馆')).toBe('中国丝绸博物馆')
})

test('a park with tickets has longer opening hours in summer than in winter', () => {
  const hours = [1, 7].map(month => {
    vi.setSystemTime(new Date(2027, month, 1))
    return sightsOf(chengdu)[0]!.hours.split('\n')[0]
  })
  vi.useRealTimers()
  expect(hours).toEqual(['每天 8:30—17:00', '每天 8:00—18:00'])
})

test('in the evening, the booking form of a morning event offers the next day first', async () => {
  vi.setSystemTime(new Date(2027, 0, 2, 20))
  const { booking } = eventsOf(chengdu).find(({ title }) => title.startsWith('周末自然课'))!
  const form = await page(booking.replace(/^.*?\.com/, ''))
  vi.useRealTimers()
  expect(form.match(/\d+月\d+日/)?.[0]).toBe('1月3日')
})

test('a weekend offer shows the address of its shop, and can be ordered', async () => {
  const { youhuiFlowList } = await ask('tour/openapi/api/v1/home/index?city=cd')
  for (const { infoName, url, youhuiNews } of youhuiFlowList) {
    const offer = await page(url)
    expect(offer).toContain(`￥${youhuiNews.couponValue1}`)
    expect(offer, infoName).toMatch(/到店地址：\S+，\S+[区县市]\S+号/)
    expect(offer).toContain('立即购买')
    expect(await page(url, { method: 'POST', body: new URLSearchParams({ phone: '13800138000' }) })).toContain('券码会以短信发给您')
  }
})

test('a benefit that the user has joined is drawn on the promised day', async () => {
  vi.setSystemTime(new Date('2027-01-02T09:00+08:00'))
  const get = (id: number) => ask('tour/api/v1/benefit/get', { id })
  const [joined, other] = openBenefits(chengdu).filter(({ draft, draw }) => draw && !draft.refusal && !draft.had)
  await backend.request(`${host}/tour/api/v1/benefit/entry`, {
    method: 'POST',
    body: new URLSearchParams({ id: String(joined!.id) }),
    headers: { token: 'desk-token' },
  })
  vi.setSystemTime(new Date('2027-01-09T09:00+08:00'))
  expect(await get(joined!.id)).toMatchObject({ lotteryDate: joined!.draw, isLottery: 'YES' })
  expect(await get(other!.id)).toMatchObject({ isLottery: 'NO' })
  vi.useRealTimers()
})
