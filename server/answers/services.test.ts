/*
 * Tests which services the server offers for searches, beside articles and beside guides, and
 * which advice it gives to a keyword. The tests call the answers directly with request fields,
 * without a network. Expected titles, labels and paths come from the catalogue and from the
 * articles of the chosen city, so changes of that content can make these tests fail too.
 */
import { expect, test } from 'vitest'
import type { ServiceEntry } from '../../src/util/navigate.ts'
import { shelfOf } from '../articles/shelf.ts'
import { besideArticles, catalogue, homeGrids, servicesNamed, topics } from '../content/catalogue.ts'
import { emoji } from '../drawing/emoji.ts'
import { placeOf } from '../places/cities.ts'
import { officesOf } from '../places/offices.ts'
import { servicesIn } from '../places/services.ts'
import { services } from './services.ts'

/**
 * `fields` is spread last, so a test can replace the default city. The second argument may be
 * undefined because this answer reads only its fields.
 */
const tools = (fields: object) => (services['service.php tools']!({ city: '广州', ...fields }, undefined!) as { data: ServiceEntry[] }).data

test('a search with 25 results gives pages of 10, 10 and 5 services', () => {
  const pages = ['1', '2', '3', '4'].map(page => tools({ type: 'search', keywords: '查询', app_type: '服务', size: '10', page }))
  // Page 4 begins behind the last result and must be empty, not an error or a repeated page.
  expect(pages.map(page => page.length)).toEqual([10, 10, 5, 0])
  // The lengths alone would also fit pages that overlap. 25 different titles show that no service
  // comes twice.
  expect(new Set(pages.flat().map(entry => entry.title)).size).toBe(25)
})

test('the search lists topics and services separately, and finds nothing for nonsense', () => {
  const titles = (app_type: string, keywords: string) => tools({ type: 'search', keywords, app_type }).map(entry => entry.title)
  expect(titles('专题', '入户')).toEqual(['广州入户专题：积分、人才、投靠'])
  expect(titles('服务', '入户')).toEqual(expect.arrayContaining(['广州人才引进与积分入户', '广州入户申请进度查询', '广州户口迁入指南']))
  // Only the first title counts here: the entry for open jobs must stand before the services that
  // the text merely suggests.
  expect(titles('服务', '店员')[0]).toBe('广州招聘：店员')
  expect(titles('服务', '派出所')).toEqual(['广州派出所：地址、电话和导航'])
  expect(titles('服务', '火星移民')).toEqual([])
})

test('a city without sights in our data has no links to events and sights', () => {
  const offered = (city: string) => servicesIn(placeOf(city)).filter(({ stitle }) => ['近期活动', '景点预约'].includes(stitle!))
  // The 2 for 广州 proves that both labels exist, as otherwise the 0 for 兰州 would say nothing.
  expect([offered('广州').length, offered('兰州').length]).toEqual([2, 0])
})

test('a search about an emergency shows the advice to call 120', () => {
  const said = (keyword: string) =>
    (services['service.php weixin_keyword']!({ citycode: 'xa', keyword }, undefined!) as { data: { content: string } }).data.content
  expect(said('老伴晕倒了')).toContain('马上打120')
  expect(said('医保断缴')).not.toContain('120')
})

test('the services next to an article fit its subject', () => {
  // A label without a service makes the list shorter than the number of labels, and the theme in
  // the message tells which list is wrong.
  for (const [theme, labels] of Object.entries(besideArticles)) expect(servicesNamed(labels), theme).toHaveLength(labels.split(' ').length)
  const { articles } = shelfOf(placeOf('gz'))
  // Comparing titles with an empty list makes a failure name the articles whose theme has no
  // services.
  expect(articles.filter(({ draft }) => !(draft.theme in besideArticles)).map(({ title }) => title)).toEqual([])
  const vaccine = articles.find(({ title }) => title.includes('九价'))!
  const [first, ...others] = tools({ type: 'detail', keywords: '九价疫苗', size: '5', valueid: String(vaccine.id) })
  expect(first!.title).toBe('广州疫苗接种预约')
  expect(others).toHaveLength(4)
  const exams = articles.find(({ draft }) => draft.tags.includes('公务员'))!
  expect(tools({ type: 'detail', keywords: exams.draft.tags.join(), valueid: String(exams.id) })[0]!.stitle).toBe('考公考编')
  // The picture of this article is about housing, but its services must be about the epidemic.
  const sealed = articles.find(({ title }) => title.includes('封控小区'))!
  // The names of the sections are tried before the theme of the draft, the last section first, so
  // the section decides here. Size 5 with four expected labels also shows that the list isn't
  // filled up.
  const beside = tools({ type: 'detail', keywords: '封控', size: '5', valueid: String(sealed.id) })
  expect(beside.map(({ stitle }) => stitle)).toEqual(['健康码', '核酸检测', '出行政策', '新冠疫苗'])
})

test('articles link to their case in the work guide, or to the office that they are about', () => {
  const city = placeOf('gz')
  const lost = shelfOf(city).articles.find(({ title }) => title.endsWith('身份证指南｜遗失补领'))!
  const [guide] = tools({ type: 'detail', keywords: '身份证', valueid: String(lost.id) })
  expect(guide!.path).toBe(`pages/work-strategy/index/index?name=身份证&citycode=gz&id=${lost.id}`)
  // The order matters: the first entry must lead to a list of police stations, the second to the
  // page of one office.
  const [stations, office] = officesOf(city, '市公安局')
  const [nearby] = tools({ type: 'detail', keywords: '办事', valueid: String(stations!.id) })
  expect(nearby!.path).toContain('keywords=派出所')
  const [place] = tools({ type: 'detail', keywords: '办事', valueid: String(office!.id) })
  expect(place).toMatchObject({ title: office!.title, path: expect.stringContaining('pages/tools/wangdian/detail/detail?id=gz-') })
})

test('the link to offices next to a guide opens the chosen city', () => {
  const offices = tools({ type: '结构化页面', city: '重庆', keywords: '户口迁入' }).find(({ stitle }) => stitle === '办事网点')
  expect(offices!.path).toContain('?city=重庆&')
})

test('every icon of the catalogue exists', () => {
  // The third field of a service is its icon. Wrapping `topics` in an object lets the same
  // flattening work for all three sources.
  const icons = [catalogue, homeGrids, { topics }].flatMap(part => Object.values(part).flat()).map(service => service[2])
  expect(icons.filter(name => !emoji(name))).toEqual([])
})
