// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { Page, stack } from '@/platform/pages'
import { requestLogin } from '@/util/otherServices'
import { SessionEnded, signOut } from '@/util/session'
import { startBackend } from '../../tests/backend'
import { askAsEmployer, certification, companyWords, employer, isNameFree, ownCompany, placeNames, regions, storeCompany } from './employer'
import { positionTree } from './recruiting'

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
const SERVICE = 'qywx/enterprise_side.php'
const ENTRY = 'pages/life/companyCertification/index/index'
const page = (path: string) => Object.assign(new Page(path, {}, {}), { showing: true })

let backend: Awaited<ReturnType<typeof startBackend>>
beforeAll(async () => void (backend = await startBackend()))
beforeEach(() => {
  localStorage.clear()
  storage.setAll({ user_id: 100001, token: 'desk-token' })
  opened.pages = []
  opened.top = page('pages/life/jobListPage/jobListPage')
  stack.splice(0, stack.length, page('pages/life/jobj/jobj'), opened.top)
})

test("a job seeker gets an employer's session without another login", async () => {
  expect(await certification()).toMatchObject({ status: '1005' })
  const { company } = await ownCompany()
  const tree = await regions()
  expect(placeNames(tree, company!.cityid, company!.areaid)).toEqual(['广东省', '深圳市', expect.stringMatching(/区$/)])
  expect(placeNames(tree, 'nowhere', company!.areaid).join('/')).toBe('//')
  expect((await regions('recruiting')).every(({ sub }) => sub!.every(({ citycode }) => citycode))).toBe(true)
  expect(Object.values(await companyWords()).every(words => words.length > 4)).toBe(true)
})

/** Sends a request on a page, with an employer's session that has ended. */
async function refusedOn(at: Page) {
  storage.setAll({ user_id: 100001, token: 'desk-token', qy_user_id: 100001, qy_token: `old-${opened.pages.length}`, qy_owner: 100001 })
  opened.top = at
  await expect(askAsEmployer('personal_center')).rejects.toThrow(SessionEnded)
  await Promise.resolve()
}

test('regions and positions can be read if the service sends null for an empty branch', async () => {
  const branches = (name: string) => [
    { id: 1, [name]: '台湾省', sub: null },
    { id: 2, [name]: '广东省', sub: [{ id: 21, [name]: '深圳市', sub: null }] },
  ]
  await backend.rule({
    path: SERVICE,
    fields: { action: 'qy_option' },
    times: 1,
    body: { state: 1, message: '', data: branches('cityname') },
  })
  expect(placeNames(await regions(), 21)).toEqual(['广东省', '深圳市'])
  await backend.rule({ path: 'qywx/recruitment.php', times: 1, body: { state: 1, message: '', data: branches('name') } })
  expect((await positionTree()).flatMap(({ sub = [] }) => sub.flatMap(({ sub = [] }) => sub))).toEqual([])
})

test("if the employer's session ends, the entry page opens, or the login above a filled form", async () => {
  await refusedOn(page('pages/life/jobListPage/jobListPage'))
  stack.splice(1, 0, page(ENTRY))
  await refusedOn(page('pages/life/jobListPage/jobListPage'))
  stack.push((opened.top = page('pages/life/postPositon/postPositon')))
  opened.top.hasUnsavedInput = () => true
  await refusedOn(opened.top)
  await refusedOn(page('pages/package1/qyEmailManage/qyEmailManage')) // this page chooses a mailbox for the form below it
  expect(opened.pages).toEqual([`redirect ${ENTRY}`, 'back', `open ${LOGIN}`, `open ${LOGIN}`])

  await expect(askAsEmployer('personal_center')).rejects.toThrow()
  storage.setAll({ user_id: 100001, token: 'desk-token' })
  expect(await askAsEmployer('personal_center')).toMatchObject({ state: 1 })
})

test("a new login or a sign-out ends the employer's session and closes its covered pages", async () => {
  const [home, centre] = stack
  await certification()
  stack.push((opened.top = page('pages/zpMine/index/index')))
  expect(storage.get('qy_token')).toBe('desk-qy-token')

  // Another user signs in. An earlier version of the app may have left the employer's session of the first one.
  const { qy_user_id, token: qy_token } = employer()
  const signInAs = async (openId: string) => (await requestLogin({ userInfo: { openId, nickName: '', avatarUrl: '' } }, 'krv2')).data.data
  await signInAs('o-other')
  storage.setAll({ qy_user_id, qy_token } as never)
  expect([...stack]).toEqual([home, opened.top])
  expect(await certification()).toMatchObject({ status: '1003' })
  expect(storage.get('qy_token')).not.toBe(qy_token)

  stack.splice(1, 0, (opened.top = centre!))
  await certification()
  storage.set('login', false) // the session expires after 48 hours
  await expect(certification()).rejects.toThrow(SessionEnded)
  storage.set('login', true)
  signOut()
  expect([[...stack], storage.get('qy_token'), storage.get('qy_user_id')]).toEqual([[home, stack.at(-1)], '', ''])
  await expect(certification()).rejects.toThrow(SessionEnded)
})

test('storeCompany updates the company if an earlier try without an answer has registered it', async () => {
  await requestLogin({ userInfo: { openId: 'o-founder', nickName: '', avatarUrl: '' } }, 'krv2')
  const company = {
    com_name: '深圳听雨科技有限公司',
    abbreviation: '听雨',
    nature: '民营',
    scale: '',
    industry_id: '',
    com_addr_text: '',
    cityid: '',
    areaid: '',
  }
  await backend.rule({ path: SERVICE, fields: { action: 'store_qy_base_info' }, drop: 'answer', times: 1 })
  await backend.rule({ path: SERVICE, fields: { action: 'qy_info' }, status: 500, times: 1 })
  expect(await storeCompany(company)).toMatchObject({ done: false })
  expect(await storeCompany({ ...company, abbreviation: '听雨轩' })).toMatchObject({ done: true })
  expect((await ownCompany()).company).toMatchObject({ abbreviation: '听雨轩' })
  await backend.rule({ path: SERVICE, fields: { action: 'check_add' }, body: { state: 1, message: '已填写', data: [] } })
  expect([await isNameFree(company.com_name), await isNameFree('深圳云栈科技有限公司')]).toEqual([true, false])
})
