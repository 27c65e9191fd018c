import { expect, test } from 'vitest'
import type { Restriction } from '@/api/restrictions'
import { limitsOf, ruleLines } from './rules'

const NOW = Date.parse('2025-03-01T12:00')
const none = { time: '', area: '', rule_arr: [] }
const entry = { tab: '本地', type: '1', the_day: [], the_week: [], limitText: { ...none, time: '工作日' } }
const week = [{ week: '本周', tips: '7:00-20:00', weekday: [] }]
const day = { title: '今天', date: '3月1日', week: '周六', xxweihao: '1和6' }
const article = { id: '', type: '' }
const record = (end: number, ...limitinfo: Partial<typeof entry>[]) =>
  ({
    citycode: 'bj',
    showurl_arr: article,
    punish_arr: article,
    question_arr: article,
    display: { end, limitinfo: limitinfo.map(one => ({ ...entry, ...one })) },
  }) as Restriction
const times = (record?: Restriction | null) => limitsOf(record, NOW).map(limits => limits?.time)

test.each<[string, Restriction | null, (string | undefined)[]]>([
  ['no record', null, []],
  ['a record that ended an hour ago', record(NOW / 1000 - 3600, {}), []],
  ['a record without an end', record(0, {}, { tab: '外地', limitText: { ...none, time: '每天' } }), ['工作日', '每天']],
  ['a record with an entry without rules', record(0, {}, { tab: '外地', type: '0' }), ['工作日', undefined]],
  ['a record with an empty text', record(0, { limitText: none }), [undefined, undefined]],
])('limitsOf returns only valid restrictions: %s', (_, record, expected) => expect(times(record)).toEqual(expected))

test('the last digits of the plates come from the first entry, and only if it has a week', () => {
  const [local, others] = limitsOf(record(0, { the_day: [day, day, day], the_week: week } as object, { tab: '外地', limitText: none }), NOW)
  expect([local!.days.length, others!.weeks.length]).toEqual([2, 1])
  expect(limitsOf(record(0, { the_day: [day] } as object), NOW)[0]!.days).toEqual([])
})

test('rules that begin with one digit are numbered, and rules with 【】 are headings', () => {
  expect(ruleLines(['1.工作日限行', '', '2、周末不限行', '【处罚】每次100元', '10.第十条'])).toEqual([
    { number: '1', text: '工作日限行' },
    { number: '2', text: '周末不限行' },
    { text: '【处罚】每次100元', heading: true },
    { text: '10.第十条', heading: false },
  ])
})
