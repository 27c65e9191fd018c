// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { BUSY, Refusal, type Outcome } from './ask'
import { adding, removal, settled } from './lost'

const DONE: Outcome = { done: true, message: '' }
const LOST: Outcome = { done: false, message: BUSY, unsure: true }
/** Like `LOST`, but the request hasn't reached the service either. */
const UNSENT: Outcome = { ...LOST }
const NO: Outcome = { done: false, message: '操作太频繁' }

// Each case removes the entry 7 from a list. For each tap, it has the service's answer, and the list as it is then.
const down = () => Promise.reject(new Error('down'))
const refused = () => Promise.reject(new Refusal('暂无数据', {}))
const gone = async () => [{ id: 3 }]
const there = async () => [{ id: 3 }, { id: '7' }]
test.each<[what: string, taps: [answer: Outcome, look: () => Promise<{ id: number | string }[]>][], last: Outcome]>([
  ['a no is a no, whatever the list says', [[NO, gone]], NO],
  ['after a lost answer the list tells', [[LOST, gone]], DONE],
  ['what is still there is not done', [[LOST, there]], LOST],
  ['a look that fails proves nothing', [[LOST, down]], LOST],
  ['a look that is refused proves nothing', [[LOST, refused]], LOST],
  [
    'a no after a lost answer is looked up',
    [
      [LOST, down],
      [NO, gone],
    ],
    DONE,
  ],
  [
    'a no that the list bears out ends the doubt',
    [
      [LOST, down],
      [NO, there],
      [NO, gone],
    ],
    NO,
  ],
  [
    'a no after one that was cleared up is a no',
    [
      [LOST, gone],
      [NO, gone],
    ],
    NO,
  ],
  ['nobody looks without a session', [[{ done: false, message: '', unsure: true }, gone]], { done: false, message: '', unsure: true }],
])('%s', async (_, taps, last) => {
  let tap = -1
  const remove = removal(
    async () => taps[tap]![0],
    () => taps[tap]![1](),
  )
  let outcome: Outcome | undefined
  for (tap = 0; tap < taps.length; tap++) outcome = await remove(7)
  expect(outcome).toMatchObject(last)
})

test('a no counts as after a lost one only about the same thing, and for the same user; its own words may tell', async () => {
  const answers = [LOST, NO, NO, NO]
  const apply = settled(
    async (_job: number) => answers.shift()!,
    async () => false,
    { saysSo: ({ message }) => message === NO.message },
  )
  const outcomes = [await apply(1), await apply(2)]
  storage.set('user_id', '7')
  outcomes.push(await apply(1))
  storage.remove('user_id')
  outcomes.push(await apply(1))
  expect(outcomes.map(({ done }) => done)).toEqual([false, false, false, true])
})

test('nobody waits longer than five seconds for a look', async () => {
  vi.useFakeTimers()
  const asked = settled(
    async () => LOST,
    () => new Promise(() => {}),
  )()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await asked).toEqual(LOST)
  vi.useRealTimers()
})

/**
 * A service with a list. It answers with `answers`, one after the other, and then always with `DONE`. After `LOST`, reading the list fails
 * once, too.
 */
function service(...answers: Outcome[]) {
  const rows = [{ id: 1, name: 'old' }]
  let isDown = false
  function answer() {
    const outcome = answers.shift() ?? DONE
    isDown = outcome === LOST
    return outcome
  }
  return {
    rows,
    breakList: () => void (isDown = true),
    list: vi.fn(() => {
      if (!isDown) return Promise.resolve([...rows])
      isDown = false
      return down()
    }),
    isIt: (row: { name: string }, name: string) => row.name === name,
    async add(name: string) {
      const outcome = answer()
      if (outcome !== UNSENT && (outcome.done || outcome.unsure)) rows.unshift({ id: rows.length + 1, name })
      return outcome
    },
    async change(id: unknown, name: string) {
      rows.find(row => row.id === id)!.name = name
      return answer()
    },
  }
}
const names = ({ rows }: ReturnType<typeof service>) => rows.map(({ name }) => name)

test('after a lost answer, the list tells at once that the entry is there', async () => {
  const there = service({ ...LOST })
  expect(await adding(there)('a')).toMatchObject(DONE)
  expect(names(there)).toEqual(['a', 'old'])
})

test.each([
  ['a', ['a', 'old']],
  ['b', ['b', 'old']],
])('after a lost answer and a look in vain, %s is there once, and the next is a new one', async (second, left) => {
  const there = service(LOST)
  const save = adding(there)
  expect(await save('a')).toEqual(LOST)
  expect(await save(second)).toMatchObject(DONE)
  expect(names(there)).toEqual(left)
  await save(second)
  expect(names(there)).toEqual([second, ...left])
})

test('what was changed back is changed once more where nobody knows which of them stands there', async () => {
  const there = service(LOST, LOST)
  const save = adding(there)
  for (const name of ['a', 'b', 'a']) await save(name)
  expect(names(there)).toEqual(['a', 'old'])
})

test('where nothing can be changed, something else is added beside it', async () => {
  const there = service(LOST)
  const save = adding({ ...there, change: undefined })
  await save('a')
  await save('b')
  expect(names(there)).toEqual(['b', 'a', 'old'])
})

test('a service that refuses its list takes what is added all the same', async () => {
  const there = service()
  expect(await adding({ ...there, list: async () => refused() as Promise<typeof there.rows> })('a')).toEqual(DONE)
  expect(names(there)).toEqual(['a', 'old'])
})

test('what somebody else has is not what was added', async () => {
  const there = service(LOST)
  const save = adding(there)
  await save('a')
  storage.set('user_id', '7')
  there.rows.splice(0, 2, { id: 9, name: 'theirs' })
  await save('b')
  expect(names(there)).toEqual(['b', 'theirs'])
})

test('what somebody else adds after a refusal stays as it is', async () => {
  const there = service({ done: false, message: 'no' })
  const save = adding(there)
  await save('a')
  there.rows.unshift({ id: 9, name: 'theirs' })
  expect(await save('b')).toEqual(DONE)
  expect(names(there)).toEqual(['b', 'theirs', 'old'])
})

test('a refusal is told and tried again; without the list nothing is sent; once added, the next is a new one', async () => {
  const there = service(NO)
  const save = adding(there)
  there.breakList()
  expect(await save('a')).toEqual({ done: false, message: BUSY })
  expect(await save('a')).toEqual(NO)
  expect(await save('a')).toEqual(DONE)
  expect(await save('a')).toEqual(DONE)
  expect(names(there)).toEqual(['a', 'a', 'old'])
})

test('what a colleague has added meanwhile under another name stays as it is', async () => {
  const there = service(UNSENT)
  const save = adding(there)
  await save('a')
  there.rows.unshift({ id: 9, name: 'theirs' })
  expect(await save('b')).toEqual(DONE)
  expect(names(there)).toEqual(['b', 'theirs', 'old'])
})

test('the list is read as the form opens: whoever saves waits for one answer', async () => {
  storage.set('token', 'token')
  const there = service()
  const save = adding(there)
  await Promise.resolve()
  expect(there.list).toHaveBeenCalledTimes(1)
  await save('a')
  expect(there.list).toHaveBeenCalledTimes(1)
})
