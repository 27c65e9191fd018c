// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { cityEvents } from './events'

test('cityEvents leaves out invalid months', async () => {
  const month = [['2027-01', 1], ['2027-02', '2'], ['2027-03'], ['2027-04', null], ['', 5], ['2027-13', 13], null, 'x']
  vi.stubGlobal('fetch', async () => Response.json({ state: 1, data: { month } }))
  const { months } = await cityEvents({ citycode: 'sz', mon: '', huodong: '', active: '' })
  expect(months).toEqual([
    { value: '2027-01', month: 1 },
    { value: '2027-02', month: 2 },
  ])
})
