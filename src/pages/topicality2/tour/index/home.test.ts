// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import type { TourHome } from '@/api/tour'
import { guideTabs, secondZone, tilesOf } from './home'

const place = { cityname: '东莞', citycode: 'dg' }
const home = (parts: object, lists: Record<string, string[]> = {}) =>
  ({
    yanxueList: [],
    benefitList: [],
    freeActivityList: [],
    jierizt: [],
    list: (name: string) => (lists[name] ?? []).map(infoName => ({ infoName })),
    ...parts,
  }) as unknown as TourHome
const entries = (count: number) =>
  Array.from({ length: count }, (_, id) => ({
    id: `${id}`,
    infoId: `${id}`,
    title: '',
    name: '',
    infoName: '',
    infotab: { activity: { price: '' } },
  }))

test.each([
  ['two study trips and a link to more', { yanxueList: entries(2), benefitList: entries(5) }, '研学精选', 2, true],
  ['one study trip and a link to the benefits', { yanxueList: entries(1), benefitList: entries(3) }, '研学精选', 1, true],
  ['one study trip without a link', { yanxueList: entries(1) }, '研学精选', 1, false],
  ['the first two of five benefits', { benefitList: entries(5) }, '专享福利', 2, true],
  ['free activities if there is nothing else', { freeActivityList: entries(3) }, '免费活动', 2, false],
  ['an announcement if there are no offers at all', {}, '免费活动', 1, false],
])('the second row of offers shows %s', (_, parts, title, count, more) => {
  const zone = secondZone(home(parts), place)
  expect([zone.title, zone.goods.length, Boolean(zone.more)]).toEqual([title, count, more])
})

test('a seasonal topic has a tab only if its list has entries', () => {
  const topics = [
    { t1: 'duanwu', t2: '端午', t3: 'jieri' },
    { t1: '520', t2: '520去哪儿', t3: 'jieri' },
    { t1: 'tiyusaishi', t2: '赛事', t3: 'zhuanti' },
  ]
  const tabs = guideTabs(home({ jierizt: topics }, { jieriDuanwuList: ['龙舟'], jieri520List: ['花市'], foodGuideList: ['早茶'] }))
  expect(tabs.map(({ name }) => name)).toEqual(['推荐', '美食', '端午', '520去哪儿'])
  expect(tabs[2]!.entries[0]!.infoName).toBe('龙舟')
})

test('a city without a page about malls has an article about them, or a link to its sights', () => {
  const fourth = (citycode: string, malls?: boolean) => tilesOf(citycode, { malls })[3]!
  expect(fourth('gz', true).path).toContain('mallactivity')
  expect(fourth('nj').path).toContain('id=171764')
  expect(fourth('gz').stitle).toBe('景点大全')
})
