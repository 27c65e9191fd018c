// @vitest-environment happy-dom
import { beforeEach, expect, it } from 'vitest'
import { reactive } from 'vue'
import { storage } from '@/platform'
import { keepSession } from '@/util/otherServices'
import { clearSession } from '@/util/session'
import { keepConversation, useHistory } from './history'
import { card, type ChatItem, type Conversation } from './items'

const DAY = 24 * 3_600_000
const asked = (message: string): ChatItem => ({ target: 'u', message, time: '', sendstatus: true, waitStatus: false })
const about = (cityname: string, message: string): Conversation => [{ target: 'time', time: '', cityname }, asked(message)]
const messages = (items: ChatItem[]) => items.flatMap(item => (item.target === 'u' ? [item.message] : []))

beforeEach(() => localStorage.clear())

it('stores the last fifty conversations, and deletes all of them after a month', () => {
  for (let n = 1; n <= 51; n++) keepConversation(about('深圳', `${n}`), '', n)
  keepConversation(about('深圳', '').slice(0, 1), '', 52)
  expect(messages(storage.getList('hisChatList').flat())).toEqual(Array.from({ length: 50 }, (_, n) => `${n + 2}`))

  keepConversation(about('深圳', 'new'), '', 31 * DAY)
  expect(messages(storage.getList('hisChatList').flat())).toEqual(['new'])
  expect(storage.get('storeTime')).toBe(31 * DAY)
})

it('stores an unanswered question without its loading state', () => {
  keepConversation([...about('深圳', 'a'), { ...asked('b'), show_sikao: true } as ChatItem])
  expect(storage.getList('hisChatList')[0]![2]).toMatchObject({ message: 'b', show_sikao: false, sendstatus: false })
})

it('hides the conversations of other users of the phone', () => {
  const seen = () => messages(useHistory([], () => '深圳').earlier.value.flat())
  for (const [user_id, question] of [
    ['', '居住证'],
    ['1', '离婚'],
    ['2', '欠款'],
  ] as const) {
    storage.setAll({ user_id, login: user_id !== '' })
    keepConversation(about('深圳', question))
  }
  expect(seen()).toEqual(['居住证', '欠款'])
  clearSession()
  expect(seen()).toEqual(['居住证'])

  // What was asked before a login belongs to the user who signs in.
  keepSession({ uid: '3', token: 't', ptoken: 'p', puid: '3' })
  expect(seen()).toEqual(['居住证'])
  clearSession()
  expect(seen()).toEqual([])
})

it('adds three earlier conversations about the city at each pull, the oldest on top', () => {
  storage.set('hisChatList', [
    about('深圳', '1'),
    about('广州', 'x'),
    about('深圳', '2'),
    about('深圳', '3'),
    about('广州', 'y'),
    about('深圳', '4'),
  ])
  const today: ChatItem = { target: 'time', time: 'now', cityname: '深圳' }
  const items = reactive<ChatItem[]>([today, card('init', { initWord: '', minIndex: 0 }), asked('5')])
  const { earlier, pull, ofThisVisit } = useHistory(items, () => '深圳')
  pull()
  expect(messages(items)).toEqual(['2', '3', '4', '5'])
  pull()
  expect(messages(items)).toEqual(['1', '2', '3', '4', '5'])
  expect(earlier.value).toEqual([])
  expect(ofThisVisit()).toEqual([today, asked('5')])
})
