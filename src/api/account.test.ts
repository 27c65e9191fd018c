// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { exchangToken, requestLogin } from '@/util/otherServices'
import { startBackend } from '../../tests/backend'
import { affairsOrders } from './account'

test('orders on the affairs platform name their goods', async () => {
  await startBackend()
  await requestLogin({ userInfo: { openId: 'o-1', nickName: '小北', avatarUrl: '' } }, 'krv2')
  await exchangToken('vtl')
  expect((await affairsOrders())[0]!.order_product[0]!.goods_name).not.toBe('')
})
