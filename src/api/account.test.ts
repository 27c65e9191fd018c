// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { storage } from '@/platform'
import { exchangToken, requestLogin } from '@/util/otherServices'
import { startBackend } from '../../tests/backend'
import { affairsOrders, closeAccount } from './account'

test('orders on the affairs platform have the names of their goods', async () => {
  await startBackend()
  await requestLogin({ userInfo: { openId: 'o-1', nickName: '小北', avatarUrl: '' } }, 'krv2')
  await exchangToken('vtl')
  expect((await affairsOrders())[0]!.order_product[0]!.goods_name).not.toBe('')
})

test('after a lost answer, closeAccount succeeds unless the session had expired before', async () => {
  const { rule } = await startBackend()
  const begin = async () => {
    await requestLogin({ userInfo: { openId: 'o-1', nickName: '小北', avatarUrl: '' } }, 'krv2')
    await rule({ path: 'user.php', fields: { action: 'logout' }, drop: 'answer', times: 1 })
  }
  await begin()
  expect((await closeAccount()).done).toBe(true)

  await begin()
  const look = { path: '/ucenter/api/v1/user/bindStatus', times: 1 }
  await rule({ ...look, delay: 1 })
  await rule({ ...look, drop: true }) // the network is still down
  expect([(await closeAccount()).done, (await closeAccount()).done]).toEqual([false, true])

  await begin()
  storage.set('token', 'run out')
  expect([(await closeAccount()).done, (await closeAccount()).done]).toEqual([false, false])
})
