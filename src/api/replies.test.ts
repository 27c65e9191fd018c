// @vitest-environment happy-dom
import { beforeAll, expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { requestLogin } from '@/util/otherServices'
import { resident } from '../../server/users'
import { startBackend } from '../../tests/backend'
import { questionsAbout } from '../../tests/questions'

vi.mock('@/platform', async load => ({ ...(await load<object>()), open: vi.fn(), topPage: () => undefined }))

const questions = questionsAbout({ cityname: '深圳', citycode: 'sz' })

type Change = (value: unknown) => unknown
const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** A copy of a reply, in which `change` has replaced texts, numbers, or the lists inside records. */
function damage(reply: unknown, change: Change, inside = false): unknown {
  if (!isObject(reply)) return change(reply)
  if (Array.isArray(reply)) return inside && change(reply) !== reply ? change(reply) : reply.map(row => damage(row, change, true))
  return Object.fromEntries(
    Object.entries(reply).map(([key, value]) => [key, !inside && key === 'state' ? value : damage(value, change, key !== 'data')]),
  )
}

const damages: Record<string, Change> = {
  'with missing values': value => (isObject(value) ? value : undefined),
  'with null instead of values': value => (isObject(value) ? value : null),
  'with numbers instead of texts': value => (isObject(value) ? value : 7),
  'with null instead of lists': value => (Array.isArray(value) ? null : value),
}

/** The paths of the fields that the sample has, and the value lacks or has in another type. */
function gaps(value: unknown, sample: unknown, path = ''): string[] {
  if (Array.isArray(sample))
    return Array.isArray(value) ? value.flatMap(row => (sample.length ? gaps(row, sample[0], `${path}[]`) : [])) : [path]
  if (isObject(sample))
    return isObject(value)
      ? Object.entries(sample).flatMap(([key, inner]) => gaps((value as Record<string, unknown>)[key], inner, `${path}.${key}`))
      : [path]
  return typeof value === typeof sample ? [] : [path]
}

let change: Change | undefined
beforeAll(async () => {
  // On this day the results of an exam are out, so the service has an answer about them.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 5, 26, 10) })
  await startBackend()
  await requestLogin({ userInfo: { openId: resident.openid, nickName: '', avatarUrl: '' } }, 'krv2')
  storage.set('openid', resident.openid)
  const answered = fetch
  vi.stubGlobal('fetch', async (...asked: Parameters<typeof fetch>) => {
    const reply = await answered(...asked)
    return change ? Response.json(damage(await reply.json(), change)) : reply
  })
})

test.each(Object.entries(questions))('%s: all fields have their types, also if the reply is damaged', async (_, ask) => {
  change = undefined
  const sample = await ask()
  expect(JSON.stringify(sample).length).toBeGreaterThan(5)
  for (const [name, damaged] of Object.entries(damages)) {
    change = damaged
    const reply = await ask().catch(() => undefined)
    expect(reply === undefined ? [] : [...new Set(gaps(reply, sample))], name).toEqual([])
  }
})
