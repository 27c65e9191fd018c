// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { Page, stack } from '@/platform/pages'
import { startBackend } from '../../tests/backend'
import { keepInput } from '@/util/session'
import { askAsEmployer, certification, companyWords, ownCompany, placeNames, regions } from './employer'

const opened = vi.hoisted(() => ({ pages: [] as string[], top: {} as Page }))
vi.mock('@/platform', async load => ({
  ...(await load<object>()),
  open: async (path: string) => opened.pages.push(`open ${path}`),
  redirect: async (path: string) => opened.pages.push(`redirect ${path}`),
  back: () => opened.pages.push('back'),
  topPage: () => opened.top,
  toast: () => {},
  usePage: () => opened.top,
}))

const LOGIN = 'pages/life/login_temp/login_temp'
const ENTRY = 'pages/life/companyCertification/index/index'
const page = (path: string) => Object.assign(new Page(path, {}, {}), { showing: true })

beforeAll(startBackend)
beforeEach(() => {
  localStorage.clear()
  storage.setAll({ user_id: 100001, token: 'desk-token' })
  opened.pages = []
  opened.top = page('pages/life/jobListPage/jobListPage')
  stack.splice(0, stack.length, page('pages/life/jobj/jobj'), opened.top)
})

test('a seeker acts for a company without further ado', async () => {
  expect(await certification()).toMatchObject({ status: '1005' })
  const { company } = await ownCompany()
  const tree = await regions()
  expect(placeNames(tree, company!.cityid, company!.areaid)).toEqual(['广东省', '深圳市', expect.stringMatching(/区$/)])
  expect(placeNames(tree, 'nowhere', company!.areaid).join('/')).toBe('//')
  expect((await regions('recruiting')).every(({ sub }) => sub!.every(({ citycode }) => citycode))).toBe(true)
  expect(Object.values(await companyWords()).every(words => words.length > 4)).toBe(true)
})

test('a refused session leads to the entry, back to it where it lies below; a form stays and sends again after a login', async () => {
  const refusedOn = async (at: Page) => {
    storage.setAll({ user_id: 100001, token: 'desk-token', qy_user_id: 100001, qy_token: `old-${opened.pages.length}` })
    opened.top = at
    expect(await askAsEmployer('personal_center')).toMatchObject({ state: 0, data: { status: 1002 } })
    await Promise.resolve()
  }
  await refusedOn(page('pages/life/jobListPage/jobListPage'))
  stack.splice(1, 0, page(ENTRY))
  await refusedOn(page('pages/life/jobListPage/jobListPage'))
  opened.top = page('pages/life/postPositon/postPositon')
  keepInput(() => true)
  await refusedOn(opened.top)
  expect(opened.pages).toEqual([`redirect ${ENTRY}`, 'back', `open ${LOGIN}`])

  await expect(askAsEmployer('personal_center')).rejects.toThrow()
  storage.setAll({ user_id: 100001, token: 'desk-token' })
  expect(await askAsEmployer('personal_center')).toMatchObject({ state: 1 })
})
