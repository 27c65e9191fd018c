/*
 * Checks that each policy card switches between departure and destination on its own, and that a
 * new departure city brings the transport card back to that city.
 */
import { expect, test } from './journey'

test('the policy cards can show the destination, and start with the departure city of a new trip', async ({ app }) => {
  await app.start({ at: 'pages/project/gelizhengce/gelizhengce?city=深圳&citycode=sz&arrivecity=广州&goCityCode=gz' })
  const transport = app.top.locator('.policy-card', { hasText: '出行交通政策查询' })
  await expect(transport.getByRole('heading', { level: 3 })).toHaveText('在深圳乘飞机')
  await transport.getByRole('tab', { name: '自驾' }).click()
  await expect(transport.getByRole('heading', { level: 3 })).toHaveText('自驾往返深圳')
  await transport.getByRole('button', { name: '查看广州政策' }).click()
  // The change of city also resets the way of travel: the card showed 自驾 before, and now starts
  // with the plane again.
  await expect(transport.getByRole('heading', { level: 3 })).toHaveText('在广州乘飞机')

  const isolation = app.top.locator('.policy-card', { hasText: '深圳入境人员隔离政策' })
  await expect(isolation.getByText('从国外和港澳台来深圳')).toBeVisible()
  await isolation.getByRole('button', { name: '查看广州政策' }).click()
  await expect(isolation.getByText('从国外和港澳台来广州')).toBeVisible()

  await app.top.getByRole('button', { name: /^出发地/ }).click()
  await app.pick('湖北', '武汉')
  await expect(transport.getByRole('heading', { level: 3 })).toHaveText('在武汉乘飞机')
  // The card had been showing 广州. It offers 广州 again, so it's back at the departure city, with the
  // destination kept.
  await expect(transport.getByRole('button', { name: '查看广州政策' })).toBeVisible()
})
