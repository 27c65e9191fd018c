/*
 * Tests the registration, exam and post pages through the complete back end. Addresses come mostly
 * from the same functions that supply the app's data, and `open` fetches them as text, so a test
 * fails when a link and the page behind it drift apart. The expectations look for pieces of HTML,
 * which ties them to the exact markup of the forms.
 */
import { expect, test, vi } from 'vitest'
import { createBackend } from '../app.ts'
import { nationalExamNews } from '../jobs/exams.ts'
import { fairsOf } from '../jobs/fairs.ts'
import { marketOf } from '../jobs/market.ts'
import { noticesOf } from '../jobs/notices.ts'
import { placeOf, recruiting } from '../places/cities.ts'
import { escapeHtml } from './page.ts'

const backend = createBackend()
const open = async (address: string, sent?: Record<string, string>) =>
  (await backend.request(address.replace('https://', '/@'), sent && { method: 'POST', body: new URLSearchParams(sent) })).text()

test('a registration page names the post or the fair, before and after sending the form', async () => {
  const place = placeOf('wh')
  // The way of a notice and the email of a job can hold a web address or something else. The match
  // takes the address out of its surrounding text, and entries without one drop out.
  const posts = [
    ...noticesOf(place).map(({ way, position }) => [way, position] as const),
    ...marketOf(place).jobs.map(({ email, name }) => [String(email), name] as const),
  ].flatMap(([way, post]) => (way.match(/https:[\w./-]+/) ?? []).map(address => [address, post] as const))
  // Without this check the loop could pass by running over an empty list.
  expect(posts.length).toBeGreaterThan(5)
  for (const [address, post] of posts) {
    expect(await open(address), address).toContain(`value="${post}" checked`)
    expect(await open(address, { post, applicant: '何小姐' }), address).toContain(`“${post}”`)
  }
  const { baoming, name, date_at } = fairsOf(place).find(({ baoming }) => baoming.startsWith('https:'))!
  expect(await open(baoming)).toContain(name)
  expect(await open(baoming, { date: date_at })).toContain(date_at)
  const live = fairsOf(place).find(({ zhibo }) => zhibo.startsWith('https:'))!
  expect(await open(live.zhibo)).toContain(`<title>${live.name}</title>`)
})

test('a fair keeps its date and its page until it is over', async () => {
  // As fake timers are not switched on, this changes only the date, and awaited requests run as
  // usual. The real date comes back at the end.
  vi.setSystemTime(new Date('2027-01-02T09:00+08:00'))
  // Takes the second fair on the morning before. At 11:00 the next day it must be first in the
  // list with equal data, and at 12:00 its page must no longer name it.
  const [, fair] = fairsOf(placeOf('wh'))
  vi.setSystemTime(new Date('2027-01-03T11:00+08:00'))
  expect(fairsOf(placeOf('wh'))[0]).toEqual(fair)
  expect(await open(fair!.url)).toContain(fair!.date_at)
  vi.setSystemTime(new Date('2027-01-03T12:00+08:00'))
  expect(await open(fair!.url)).not.toContain(fair!.name)
  vi.useRealTimers()
})

test.each(recruiting)('each link in the news of the national exam opens the page with its title: $cityname', async ({ citycode }) => {
  const pages = nationalExamNews(placeOf(citycode)).filter(({ url }) => url.startsWith('http'))
  // Equal sizes mean that no two entries share an address. One page could not carry both their
  // titles.
  expect(new Set(pages.map(({ url }) => url)).size).toBe(pages.length)
  for (const { url, title } of pages) {
    expect(url).not.toContain('..')
    expect(await open(url)).toContain(`<title>${escapeHtml(title)}</title>`)
  }
})

test('a registration form refuses invalid numbers, and keeps the typed text', async () => {
  const site = 'https://m.cd.korvena.com/job/kgkb/kaosheng.html'
  // The final x is a correct check character: the weighted sum of the 17 digits is 167, which
  // leaves 2 when divided by 11, and 2 stands for X. The lower-case letter must be accepted too.
  const given = { post: '', candidate: '何小姐', number: '11010519491231002x', phone: '13800138000' }
  // Each case spoils one field: a number that is too short, one of the right length with a wrong
  // last character, and a short phone number.
  for (const wrong of [{ number: '123' }, { number: '110105194912310021' }, { phone: '12345' }]) {
    const page = await open(site, { ...given, ...wrong })
    expect(page, JSON.stringify(wrong)).toContain('role="alert"')
    // [^] also matches line breaks, so the field may stand far below the form tag.
    expect(page, 'the page opens at the wrong field').toMatch(/action="#wrong"[^]* id="wrong"/)
    expect(page).toContain('value="何小姐"')
  }
  expect(await open(site, given)).toContain('已经收到')
})

test('the search for public service posts filters by education and subject, and each post links to its form', async () => {
  const site = 'https://m.cd.korvena.com/job/kgkb'
  const addresses = (page: string) => [...page.matchAll(/href="([^"]*kaosheng[^"]*)"/g)].map(([, address]) => address!)
  const all = addresses(await open(`${site}/zhiwei.html`))
  const fitting = addresses(await open(`${site}/xuangang.html`, { education: '大专' }))
  expect(fitting.length).toBeGreaterThan(0)
  expect(fitting.length).toBeLessThan(all.length)
  for (const subject of ['会计', '会计专业']) {
    // The names are percent-encoded in the links and need decoding before the comparison.
    const found = decodeURIComponent(addresses(await open(`${site}/xuangang.html`, { education: '本科', subject })).join())
    expect(found).toMatch(/综合管理岗.*预算管理岗/) // the first one takes all subjects
    expect(found).not.toContain('工程管理岗')
  }
  for (const address of all) {
    // The base address only lets URL parse a relative link. searchParams decodes the name, which
    // the form must then offer already chosen.
    const post = new URL(address, 'http://localhost').searchParams.get('for')!
    expect(await open(address)).toContain(`value="${post}" checked`)
  }
})
