// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { firstSelection, NOTHING, select } from './special'

const areas = ['天河区', '白云区', '越秀区'].map((area, at) => ({ id: at + 1, area }))
const names = ({ choices }: ReturnType<typeof firstSelection>) => choices.map(({ area }) => area).join()

test.each([
  ['no areas with their own rules', { remark: 0, data: null }, ['全部'], 'ordinary', '', 0],
  ['a ban without a list of areas', { remark: 2, data: null }, ['全部'], 'forbidden', '', 0],
  ['an unknown kind of rules', { remark: undefined, data: areas }, ['白云区'], undefined, '', 0],
  ['rules for the whole city', { remark: 2, data: [{ id: 9, area: '全市' }] }, ['全部'], 'special', '全市,以上全不是', 0],
  ["the traveller's district", { remark: 0, data: areas }, ['白云区', '全部'], 'ordinary', '天河区,白云区,越秀区,以上全不是', 1],
  ['another district', { remark: 1, data: areas }, ['番禺区'], 'special', '请选择,天河区,白云区,越秀区,以上全不是', 0],
  [
    'a ban with a list of areas, of which only the first can be preselected',
    { remark: 2, data: areas },
    ['白云区'],
    undefined,
    '请选择,天河区,白云区,越秀区,以上全不是',
    0,
  ],
] as const)('the page preselects the rules and the area: %s', (_, reply, districts, holding, choices, at) => {
  const selection = firstSelection({ ...reply, data: reply.data && [...reply.data] }, [...districts])
  expect([selection.holding, names(selection), selection.at]).toEqual([holding, choices, at])
})

test('travellers from none of the areas get the ordinary rules, or the ban if the city has one', () => {
  const selection = firstSelection({ remark: 1, data: areas }, [])
  const last = selection.choices.length - 1
  expect(select(selection, 2, '可出城')).toMatchObject({ holding: 'special', at: 2, elsewhere: false })
  expect(select(selection, last, '可出城')).toMatchObject({ holding: 'ordinary', elsewhere: false })
  const banned = select(selection, last, '禁止出城')
  expect(banned).toMatchObject({ holding: 'forbidden', elsewhere: true })
  expect(select(banned, 1, '禁止出城')).toMatchObject({ holding: 'special', elsewhere: false })
  expect(NOTHING.holding).toBeUndefined()
})
