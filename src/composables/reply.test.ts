import { expect, test, vi } from 'vitest'
// @vitest-environment happy-dom
import { effectScope, ref } from 'vue'
import { useList, useReply } from './reply'

/** A service whose requests wait until the test answers them. */
function service<T>() {
  const open: { key: unknown; answer: (value: T) => void; fail: (error: Error) => void }[] = []
  const ask = (...key: unknown[]) => new Promise<T>((answer, fail) => open.push({ key, answer, fail }))
  return { open, ask }
}
const settled = () => new Promise(done => setTimeout(done))

test('useReply has only the answer to the latest request for the current key', async () => {
  const { open, ask } = service<string>()
  const city = ref('sz')
  const reply = effectScope().run(() => useReply(() => city.value, ask))!
  void reply.ask()
  city.value = 'gz'
  open[1]!.answer('广州')
  await settled()
  open[0]!.answer('深圳')
  await settled()
  expect(reply.data.value).toBe('广州')

  void reply.ask()
  open[2]!.fail(new Error('down'))
  await settled()
  expect([reply.data.value, reply.loading.value]).toEqual(['广州', false])
  city.value = 'bj'
  expect(reply.data.value).toBeUndefined()
  open[3]!.fail(new Error('down'))
  await settled()
  expect([reply.data.value, (reply.error.value as Error).message]).toEqual([undefined, 'down'])
})

test('each search sends one request, also with the same words', async () => {
  const { open, ask } = service<string>()
  const words = ref('公园')
  const found = effectScope().run(() => useReply(() => words.value, ask))!
  found.renew()
  words.value = '夜市'
  found.renew()
  expect(open.map(({ key }) => key)).toEqual([['公园'], ['夜市']])
  open[1]!.answer('水街')
  await settled()
  found.renew()
  expect(open).toHaveLength(3)
})

test('if the user changes the data during a request, the request is sent again', async () => {
  const { open, ask } = service<boolean>()
  const kept = effectScope().run(() => useReply(ask))!
  void kept.ask()
  open[0]!.answer(false)
  await settled()
  const latest = kept.ask()
  kept.data.value = true // the user has tapped a star
  open[1]!.answer(false)
  await settled()
  expect([kept.data.value, kept.loading.value]).toEqual([true, true])
  open[2]!.answer(true)
  await settled()
  expect([kept.data.value, kept.loading.value, await latest]).toEqual([true, false, true])
})

test('follow runs after the answer, also if the first try has failed', async () => {
  const { open, ask } = service<string>()
  const follow = vi.fn()
  const reply = effectScope().run(() => useReply(ask, { follow }))!
  void reply.ask()
  open[0]!.fail(new Error('down'))
  await settled()
  expect(follow).not.toHaveBeenCalled()
  void reply.ask()
  open[1]!.answer('here')
  await settled()
  expect(follow.mock.calls).toEqual([['here']])
})

test('code that waits for ask() does not run after the page has closed', async () => {
  const { open, ask } = service<string>()
  const scope = effectScope()
  const reply = scope.run(() => useReply(ask))!
  const next = vi.fn()
  void reply.ask().then(next)
  scope.stop()
  open[0]!.answer('late')
  await settled()
  expect(next).not.toHaveBeenCalled()
})

test('each refresh of a list loads all its pages again, also while requests are running', async () => {
  const { open, ask } = service<number[]>()
  const list = effectScope().run(() => useList(() => '', ask, { size: 2 }))!
  void list.more()
  open[0]!.answer([1, 2])
  await settled()
  void list.more()
  list.refresh() // the user has removed row 1 on another page,
  list.refresh() // and then row 2
  expect(open.map(({ key }) => key)).toEqual([1, 2, 1, 2, 1, 2].map(page => ['', page]))
  open[4]!.answer([3, 4])
  open[5]!.answer([5])
  open[2]!.answer([2, 3])
  open[3]!.answer([4, 5])
  open[1]!.answer([3, 4])
  await settled()
  expect([list.rows.value, list.status.value]).toEqual([[3, 4, 5], 'noMore'])
})

test('a refresh of a list that never ends loads only the pages with rows', async () => {
  const { open, ask } = service<number[]>()
  const list = effectScope().run(() => useList(() => '', ask, { ended: () => false }))!
  for (const rows of [[1, 2], [3], [], []]) {
    void list.more()
    open.at(-1)!.answer(rows)
    await settled()
  }
  list.refresh()
  expect(open.slice(4).map(({ key }) => key)).toEqual([1, 2].map(page => ['', page]))
})

test('a row that moves to the next page between two requests is shown only once', async () => {
  const { open, ask } = service<{ id: number }[]>()
  const list = effectScope().run(() => useList(() => '', ask, { size: 2 }))!
  for (const ids of [[1, 2], [2, 3], [4]]) {
    void list.more()
    open.at(-1)!.answer(ids.map(id => ({ id })))
    await settled()
  }
  expect(list.rows.value.map(({ id }) => id)).toEqual([1, 2, 3, 4])
})

test('a list requests a failed page again, and begins at page 1 when its key changes', async () => {
  const { open, ask } = service<number[]>()
  const tab = ref('a')
  const list = effectScope().run(() => useList(() => tab.value, ask, { size: 2 }))!
  const answer = async (rows: number[] | Error) => {
    const question = open.at(-1)!
    if (rows instanceof Error) question.fail(rows)
    else question.answer(rows)
    await settled()
    return question.key
  }
  void list.more()
  void list.more() // does nothing: a request is running
  expect(await answer([1, 2])).toEqual(['a', 1])
  void list.more()
  expect(await answer(new Error('down'))).toEqual(['a', 2])
  void list.more()
  expect(await answer([3])).toEqual(['a', 2])
  expect([list.rows.value, list.finished.value, open.length]).toEqual([[1, 2, 3], true, 3])
  void list.more()
  expect(open).toHaveLength(3)

  list.refresh()
  open[3]!.answer([1, 3])
  expect(list.rows.value).toEqual([1, 2, 3])
  expect(await answer([])).toEqual(['a', 2])
  expect([list.rows.value, list.finished.value]).toEqual([[1, 3], true])
  list.refresh()
  await answer(new Error('down'))
  expect([list.rows.value, list.status.value]).toEqual([[1, 3], 'failed'])
  void list.more() // loads both pages again: the user sees the rows of both
  open.at(-2)!.answer([1, 4])
  expect(await answer([5])).toEqual(['a', 2])
  expect([list.rows.value, list.status.value]).toEqual([[1, 4, 5], 'noMore'])

  tab.value = 'b'
  expect([list.rows.value, list.finished.value]).toEqual([[], false])
  expect(await answer([9, 8])).toEqual(['b', 1])
  void list.restart()
  expect(list.rows.value).toEqual([9, 8])
  expect(await answer([7])).toEqual(['b', 1])
  expect(list.rows.value).toEqual([7])
})
