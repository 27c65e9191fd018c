// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { BUSY, Refusal, type Outcome } from './ask'
import { adding, removal, verified } from './lost'

const DONE: Outcome = { done: true, message: '' }
const LOST: Outcome = { done: false, message: BUSY, unsure: true }
/** Like `LOST`, but the request hasn't reached the service either. */
const UNSENT: Outcome = { ...LOST }
const NO: Outcome = { done: false, message: '操作太频繁' }

const down = () => Promise.reject(new Error('down'))
const refused = () => Promise.reject(new Refusal('暂无数据', {}))
const gone = async () => [{ id: 3 }]
const there = async () => [{ id: 3 }, { id: '7' }]
test.each<[what: string, answer: Outcome, list: () => Promise<{ id: number | string }[]>, isDone: boolean]>([
  ['after a lost answer, the removal is done if the list no longer has the entry', LOST, gone, true],
  ['after a lost answer, the removal is not done if the list still has the entry', LOST, there, false],
  ['after a lost answer, the removal is not done if the list fails to load', LOST, down, false],
  ['after a lost answer, the removal is not done if the service refuses the list', LOST, refused, false],
  ['a refused removal is done if another phone has removed the entry', NO, gone, true],
  ['a refused removal is not done if the list still has the entry', NO, there, false],
  ['if the session has ended, the list is not loaded', { ...LOST, message: '' }, gone, false],
])('%s', async (_, answer, list, isDone) => {
  expect(await removal(async () => answer, list)(7)).toMatchObject(isDone ? DONE : answer)
})

const yes = async () => true
const no = async () => false
// For each tap: the service's answer, and the look whether the change is there.
test.each<[what: string, taps: [answer: Outcome, isSo: () => Promise<boolean>][], last: Outcome]>([
  ['a refused change is not done, even if the app finds it', [[NO, yes]], NO],
  [
    'a change refused after a lost answer is done if the app finds it',
    [
      [LOST, down],
      [NO, yes],
    ],
    DONE,
  ],
  [
    'if the app does not find the change after a refusal, the next refused change is not done',
    [
      [LOST, down],
      [NO, no],
      [NO, yes],
    ],
    NO,
  ],
  [
    'after a change that is done, the next refused change is not done',
    [
      [LOST, yes],
      [NO, yes],
    ],
    NO,
  ],
])('%s', async (_, taps, last) => {
  let tap = -1
  const change = verified(
    async () => taps[tap]![0],
    () => taps[tap]![1](),
  )
  let outcome: Outcome | undefined
  for (tap = 0; tap < taps.length; tap++) outcome = await change()
  expect(outcome).toMatchObject(last)
})

test('a refusal can confirm a change whose answer got lost, but only for the same job and user', async () => {
  const answers = [LOST, NO, NO, NO]
  const apply = verified(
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

test('after a lost answer, the app looks for the change for at most five seconds', async () => {
  vi.useFakeTimers()
  const asked = verified(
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

test('after a lost answer, the entry counts as added if the list has it', async () => {
  const there = service({ ...LOST })
  expect(await adding(there)('a')).toMatchObject(DONE)
  expect(names(there)).toEqual(['a', 'old'])
})

test.each([
  ['a', ['a', 'old']],
  ['b', ['b', 'old']],
])('if the answer gets lost and the list fails, saving again as "%s" adds no second entry', async (second, left) => {
  const there = service(LOST)
  const save = adding(there)
  expect(await save('a')).toEqual(LOST)
  expect(await save(second)).toMatchObject(DONE)
  expect(names(there)).toEqual(left)
  await save(second)
  expect(names(there)).toEqual([second, ...left])
})

test('a name that was changed and changed back is sent again if both answers got lost', async () => {
  const there = service(LOST, LOST)
  const save = adding(there)
  for (const name of ['a', 'b', 'a']) await save(name)
  expect(names(there)).toEqual(['a', 'old'])
})

test('without a function for changes, a form changed after a lost answer adds a second entry', async () => {
  const there = service(LOST)
  const save = adding({ ...there, change: undefined })
  await save('a')
  await save('b')
  expect(names(there)).toEqual(['b', 'a', 'old'])
})

test('an entry is added even if the service refuses the list', async () => {
  const there = service()
  expect(await adding({ ...there, list: async () => refused() as Promise<typeof there.rows> })('a')).toEqual(DONE)
  expect(names(there)).toEqual(['a', 'old'])
})

test('after a login as another user, saving does not change the entries of that user', async () => {
  const there = service(LOST)
  const save = adding(there)
  await save('a')
  storage.set('user_id', '7')
  there.rows.splice(0, 2, { id: 9, name: 'theirs' })
  await save('b')
  expect(names(there)).toEqual(['b', 'theirs'])
})

test('after a refusal, the next save does not change an entry that a colleague has added', async () => {
  const there = service({ done: false, message: 'no' })
  const save = adding(there)
  await save('a')
  there.rows.unshift({ id: 9, name: 'theirs' })
  expect(await save('b')).toEqual(DONE)
  expect(names(there)).toEqual(['b', 'theirs', 'old'])
})

test('saving fails if the list fails or the service refuses; after that, each save adds an entry', async () => {
  const there = service(NO)
  const save = adding(there)
  there.breakList()
  expect(await save('a')).toEqual({ done: false, message: BUSY })
  expect(await save('a')).toEqual(NO)
  expect(await save('a')).toEqual(DONE)
  expect(await save('a')).toEqual(DONE)
  expect(names(there)).toEqual(['a', 'a', 'old'])
})

test('after a lost request, the next save does not change an entry that a colleague has added', async () => {
  const there = service(UNSENT)
  const save = adding(there)
  await save('a')
  there.rows.unshift({ id: 9, name: 'theirs' })
  expect(await save('b')).toEqual(DONE)
  expect(names(there)).toEqual(['b', 'theirs', 'old'])
})

test('the list loads when the form opens, so that saving takes only one request', async () => {
  storage.set('token', 'token')
  const there = service()
  const save = adding(there)
  await Promise.resolve()
  expect(there.list).toHaveBeenCalledTimes(1)
  await save('a')
  expect(there.list).toHaveBeenCalledTimes(1)
})
