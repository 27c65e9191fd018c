import { expect, test } from 'vitest'
import { listOf, mustList, recordOf } from './records'
import { addressIn, cutAtAddresses, cutAtPhones, isMobile } from './text'

test('recordOf gives every field its type, also if the service sends another type or nothing', () => {
  const defaults = { id: '', count: 0, open: false, tags: [''], rows: [{ title: '' }], place: { name: '' } }
  expect(recordOf(null, defaults)).toEqual({ id: '', count: 0, open: false, tags: [], rows: [], place: { name: '' } })
  expect(
    recordOf(
      { id: 5, count: '12', tags: ['a', null, 7, {}], rows: [{ title: null }, 'x', { title: 'A', more: 1 }], place: [], note: 'n' },
      defaults,
    ),
  ).toEqual({
    id: '5',
    count: 12,
    open: false,
    tags: ['a', '7'],
    rows: [{ title: '' }, { title: 'A', more: 1 }],
    place: { name: '' },
    note: 'n',
  })
  expect(listOf({ 0: { id: 1 } }, { id: '' })).toEqual([])
  expect(mustList(null, '')).toEqual([])
  for (const nonsense of [undefined, '<html>', {}]) expect(() => mustList(nonsense, '')).toThrow()
})

test('web addresses in a text are found without the words and punctuation around them', () => {
  const found = (text: string) => cutAtAddresses(text).flatMap(({ address }) => address || [])
  for (const [text, ...addresses] of [
    [
      '官网www.yunzhan.example/，投递：https://a-b.example.com/jobs?id=3&x=1。\n电话 1<2',
      'http://www.yunzhan.example/',
      'https://a-b.example.com/jobs?id=3&x=1',
    ],
    ['(详见HTTP://job.example:8080/#!/list;a=1,2?t=9:00.)', 'HTTP://job.example:8080/#!/list;a=1,2?t=9:00'],
    ['http://a.example/1,https://b.example/2;www.c.example', 'http://a.example/1', 'https://b.example/2', 'http://www.c.example'],
    ['C# 与 <b>，http://，www.没有'],
  ])
    expect(found(text!), text).toEqual(addresses)
  expect(cutAtAddresses('见www.a.example。').map(({ text }) => text)).toEqual(['见', 'www.a.example', '。'])
  expect(addressIn('www.a.example，http://b.example')).toBe('http://b.example')
  expect(addressIn('到现场报名')).toBe('')
})

test('isMobile accepts only eleven digits that begin like a mobile number', () => {
  for (const good of ['13800138000', '14112345678', '16612345678', '19912345678']) expect(isMobile(good), good).toBe(true)
  for (const bad of ['1380013800', '14212345678', '15412345678', '16812345678', '19412345678', '138001380001', ''])
    expect(isMobile(bad), bad).toBe(false)
})

test('cutAtPhones finds phone numbers, but no amounts, years or house numbers', () => {
  const numbers = (text: string) => cutAtPhones(text).filter((_, at) => at % 2)
  expect(numbers('先打110、120，再问12345、0371-12333或0755-83366388；客服400-820-1666，手机13800138000。')).toEqual([
    '110',
    '120',
    '12345',
    '0371-12333',
    '0755-83366388',
    '400-820-1666',
    '13800138000',
  ])
  expect(numbers('人民路122号，110元，120-130个，12345人，2027-110，1100，12.110，编号213800138000，13800138000@qq.com')).toEqual([])
  expect(
    numbers('建筑面积120平方米，身高110至120厘米，满122岁；第110条，110到125分之间，年薪120万元；请问119平米，按照 120 平方米'),
  ).toEqual([])
  expect(numbers('报警 110，火警：119；拨打120急救，马上打119和120，交通事故 122；急救电话是120')).toEqual([
    '110',
    '119',
    '120',
    '119',
    '120',
    '122',
    '120',
  ])
  expect(cutAtPhones('打120。').join('|')).toBe('打|120|。')
})
