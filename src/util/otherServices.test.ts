// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { open, storage } from '@/platform'
import { Page } from '@/platform/pages'
import { startBackend } from '../../tests/backend'
import { exchangToken, requestLogin, requestVTL } from './otherServices'
import { clearSession } from './session'

const phone = vi.hoisted(() => ({ top: {} as unknown }))
vi.mock('@/platform', async load => ({ ...(await load<object>()), open: vi.fn(), toast: vi.fn(), topPage: () => phone.top }))

let backend: Awaited<ReturnType<typeof startBackend>>
beforeEach(async () => {
  backend = await startBackend()
  vi.mocked(open).mockClear()
})

const userInfo = { openId: 'o-1', nickName: '小北', avatarUrl: '' }
const LOGIN = '/ucenter/api/v1/login/appLogin'

test('only an accepted login stores a session and removes isAuth_phone of the earlier user', async () => {
  const data = { token: 't', ptoken: 'p', uid: 7, puid: 8 }
  storage.set('token', 'old')
  storage.set('isAuth_phone', true)
  const { token: _, ...noToken } = data
  for (const rule of [
    { status: 500, body: { code: 100000, data } },
    { body: { code: 100000, data: noToken } },
    { body: { code: 100001, data } },
    { body: 'nonsense' },
  ]) {
    await backend.rule({ path: LOGIN, times: 1, ...rule })
    expect((await requestLogin({ userInfo }, 'krv2')).data?.code).not.toBe(100000)
    expect([storage.get('token'), storage.get('login'), storage.get('isAuth_phone')]).toEqual(['old', '', true])
  }

  await backend.rule({ path: LOGIN, body: { code: '100000', data } })
  await requestLogin({ userInfo }, 'krv3')
  expect({ ...localStorage }).toEqual({ ptoken: '"p"', token: '"t"', puid: '8', uid: '7', user_id: '7', login: 'true' })
  expect((await backend.requests()).at(-1).fields).toEqual({ ...userInfo, busiCode: 'krv3' })
})

test('without a session on the affairs platform, its requests open the login page once', async () => {
  vi.useFakeTimers()
  const page = (phone.top = new Page('pages/login_temp/login_temp', {}, {}))
  const orders = () => requestVTL('/order/orderList', 'POST').then(reply => reply.data)

  await requestLogin({ userInfo }, 'krv2')
  expect([(await orders()).code, (await orders()).code]).toEqual([100006, 100006])
  vi.mocked(open).mockImplementation(async () => void (phone.top = new Page('pages/mine/login', {}, {})))
  vi.advanceTimersByTime(800)
  expect(vi.mocked(open).mock.calls).toEqual([['pages/mine/login', { directPageUrl: '', loginFrom: 'vtl' }]])

  phone.top = page
  await exchangToken('vtl')
  expect((await orders()).data).toMatchObject({ total: 2 })

  clearSession()
  const { res } = await exchangToken('vtl')
  expect(res.data.code).toBe(100006)
  vi.useRealTimers()
})

test('after a login has run out, its user finds their searches again, but another user does not', async () => {
  await requestLogin({ userInfo }, 'krv2')
  storage.setAll({ login: false, history: ['戒毒所'] })
  await requestLogin({ userInfo }, 'krv2')
  expect(storage.get('history')).toEqual(['戒毒所'])
  storage.set('login', false)
  await requestLogin({ userInfo: { ...userInfo, openId: 'o-2' } }, 'krv2')
  expect(storage.get('history')).toBe('')
})
