/*
 * Checks that what users change outlasts a restart of the back end, and that unchanged samples
 * aren't stored. `begin` starts a complete server on a folder for temporary data, and a restart is
 * `end` followed by another `begin` on that folder. Most tests change something through requests,
 * restart, then compare answers or look at the files. Others put a damaged or older file in place,
 * or make `node:fs` fail. Fake clocks move reviews, delayed writes and sample dates forward.
 */
import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { deserialize, serialize } from 'node:v8'
import { getRequestListener } from '@hono/node-server'
import { preview } from 'vite'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'

let home = ''
/**
 * Only its name is set before a test. The folder itself isn't created, so a test can check whether
 * the app did so.
 */
let folder = ''
/**
 * Every server that `begin` starts, so that those a test leaves running are closed as well.
 */
const ends: (() => Promise<void>)[] = []
beforeEach(() => {
  home = mkdtempSync(join(tmpdir(), 'state-'))
  folder = join(home, '5173')
})
afterEach(async () => {
  // The servers must end before `home` is removed, because ending one stores its data in there.
  for (const end of ends.splice(0)) await end()
  vi.useRealTimers()
  rmSync(home, { recursive: true })
})

/** Starts a back end like `npm start`, with an empty memory. */
async function begin() {
  // Makes the imports below load new modules. Otherwise the old values would still be in memory,
  // and a second `keep` with the same name would throw.
  vi.resetModules()
  const { createBackend } = await import('./app.ts')
  const { storeState } = await import('./stateFiles.ts')
  const state = await import('./state.ts')
  // The listener would otherwise replace the global `Request` and `Response`, which this process
  // also uses for its own `fetch`.
  const server = createServer(getRequestListener(createBackend().fetch, { overrideGlobalObjects: false }))
  // Comes before `listen`, so no request can arrive before the stored data has been dealt with.
  storeState(server, folder)
  // Port 0 lets the system choose a free port, which the next line reads back.
  await new Promise<void>(done => server.listen(0, done))
  const origin = `http://localhost:${(server.address() as AddressInfo).port}`
  const ask = async (path: string, fields: Record<string, string | File>) => {
    const body = new FormData()
    for (const [name, value] of Object.entries(fields)) body.append(name, value)
    return (await fetch(`${origin}/@app.korvena.com/${path}`, { method: 'POST', body })).json()
  }
  // Open connections that `fetch` keeps for reuse would hold up `close`, so they are cut first. A
  // second call does no harm: `close` then passes an error to its callback, which ignores it.
  const end = () => new Promise<void>(done => (server.closeAllConnections(), server.close(() => done())))
  ends.push(end)
  // Includes the functions of this server's own `state.ts`, so that a test's `keep` works on the
  // memory that gets stored.
  return { ...state, origin, ask, end }
}

const employer = { qy_user_id: '100001', token: 'desk-qy-token' }
const SIDE = 'smartprogram/qywx/enterprise_side.php'
const searching = { action: 'search', option: 'add', user_id: '100001', openid: 'o-desk-0001', value: '居住证' }
const favourites = { action: 'collect', option: 'list', user_id: '100001', openid: 'o-desk-0001' }

test('after a restart, new companies and jobs are not taken for samples of the user of the simulated phone', async () => {
  // Only these are faked. The network needs the other timers to go on as usual.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const keptJobs = async ({ ask }: Awaited<ReturnType<typeof begin>>) =>
    (await ask('smartprogram/qywx/recruitment.php', { action: 'collection_position_list', token: 'desk-token' })).data.list
  const first = await begin()
  const jobs = await keptJobs(first)
  const { data: user } = await first.ask('ucenter/api/v1/login/appLogin', { openId: 'o-boss' })
  const { data: session } = await first.ask(SIDE, { action: 'get_qy_id', token: user.token })
  const company = { com_name: '深圳市湘味馆餐饮有限公司', cityid: '440300', areaid: '440305' }
  await first.ask(SIDE, { ...session, ...company, action: 'store_qy_base_info' })
  await first.ask(SIDE, { ...session, action: 'update_qy_info', auth_type: '2' })
  // Certification ends by a timer, so the clock jumps six seconds instead of waiting.
  vi.advanceTimersByTime(6000)
  expect((await first.ask(SIDE, { ...session, action: 'qy_certified_status' })).data.status).toBe('1005')
  const job = { name: '湘菜厨师', content: '炒菜', job_post_id: '111215', cityid: '440300', work_cityid: '440300', email: 'hr@xiangwei.cn' }
  await first.ask(SIDE, { ...session, ...job, action: 'add_position' })
  await first.end()

  const second = await begin()
  const nameFor = async (who: object) => (await second.ask(SIDE, { ...who, action: 'qy_info' })).data.com_name
  // The new company must keep its name, and the sample employer must still get the sample company
  // and not the new one.
  expect([await nameFor(session), await nameFor(employer)]).toEqual([company.com_name, '深圳云栈科技有限公司'])
  expect(await keptJobs(second)).toEqual(jobs)
})

test('after a restart, the changes of users are still there, and reviews continue', async () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
  const first = await begin()
  const { data } = await first.ask('ucenter/api/v1/login/appLogin', { openId: 'o-zhen' })
  const kept = { action: 'collect', option: 'add', token: data.token, valueid: '7', value: '{"id":7}', citycode: 'sz', type_id: '0' }
  await first.ask('smartprogram/user.php', kept)
  // 255 never occurs in UTF-8, so these bytes would come back changed if the file were handled as
  // text on the way.
  const picture = new File([new Uint8Array([137, 80, 0, 255])], '我.png', { type: 'image/png' })
  const { url } = (await first.ask('smartprogram/user.php', { action: 'upload_file', litpic: picture })).data
  const place = { cityid: '440100', work_cityid: '440100', work_areaid: '440106' }
  const job = { ...place, action: 'add_position', name: '鸿蒙工程师', content: '开发应用', job_post_id: '111215', email: 'hr@qingchuan.cn' }
  await first.ask(SIDE, { ...employer, ...job })
  await first.ask(SIDE, { ...employer, action: 'info_audit', type: '2', com_intro: '我们搬家了' })
  // The clock hasn't moved since the job and the company's text were sent, so both reviews are
  // still open when the server ends.
  await first.end()

  const second = await begin()
  const mine = await second.ask('smartprogram/user.php', { ...favourites, user_id: data.uid, openid: 'o-zhen' })
  expect(mine.data).toMatchObject([{ value: '{"id":7}' }])
  expect((await second.ask('ucenter/api/v1/login/appLogin', { openId: 'o-zhen' })).data).toEqual(data)
  const file = await fetch(url.replace('https://', `${second.origin}/@`))
  expect([file.headers.get('content-type'), ...new Uint8Array(await file.arrayBuffer())]).toEqual(['image/png', 137, 80, 0, 255])

  // Imported only now, so that these are the modules of the second back end. An import at the top
  // would give another instance with other data.
  const { jobWith, companyWith, marketOf } = await import('./jobs/market.ts')
  const { placeOf } = await import('./places/cities.ts')
  const posted = marketOf(placeOf('gz')).jobs.find(({ name }) => name === job.name)!
  expect(posted.status).toBe('2')
  // The timers of the first server are gone. The reviews can end only if the restart has set new
  // ones.
  vi.advanceTimersByTime(6000)
  expect(jobWith(posted.id)!.status).toBe('1')
  expect(companyWith(posted.com_id)!.com_intro).toBe('我们搬家了')
  await second.ask(SIDE, { ...employer, ...job, name: '另一位' })
  // Compares the number of different ids with the number of jobs: a counter that began again after
  // the restart would give an id twice.
  expect(new Set(marketOf(placeOf('gz')).jobs.map(({ id }) => id)).size).toBe(marketOf(placeOf('gz')).jobs.length)

  await second.ask('smartprogram/user.php', { action: 'logout', token: data.token })
  await second.end()
  // Logging out must also remove the user's data from the file. The searched text is ASCII, which
  // the serializer writes as readable bytes, so a leftover would be found.
  expect(readFileSync(join(folder, 'state')).includes('{"id":7}')).toBe(false)

  const third = await begin()
  await fetch(`${third.origin}/__control`, { method: 'DELETE' })
  await third.end()
  // After everything is reset, the uploaded picture must be gone from the folder too.
  expect(readdirSync(folder)).toEqual(['state'])
})

test('the state file keeps maps, sets, dates and shared objects, and only its owner can read it', async () => {
  const things = ({ keep }: Awaited<ReturnType<typeof begin>>) => ({
    a: keep('a', () => ({ shared: { day: new Date(0) }, set: new Set(['x']) })),
    b: keep('b', () => new Map<string, object>()),
  })
  const first = await begin()
  const { a, b } = things(first)
  // Changes the set in place, without assigning `now`. `written` still notices, because it
  // compares the serialized value with the one at the beginning.
  a.now.set.add('y')
  b.now.set('shared', a.now.shared)
  await first.end()
  // The mask removes the bits for the file type. What remains must let the owner read and write,
  // and nobody else.
  expect(statSync(join(folder, 'state')).mode & 0o777).toBe(0o600)
  const second = things(await begin())
  expect(second.a.now).toEqual({ shared: { day: new Date(0) }, set: new Set(['x', 'y']) })
  // `toBe` asks for the same object, not an equal one. This holds because all values are
  // serialized in one call.
  expect(second.b.now.get('shared')).toBe(second.a.now.shared)
})

test('sample data that users have not changed is not stored, and gets newer dates over time', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const days = async ({ ask }: Awaited<ReturnType<typeof begin>>) =>
    (await ask('smartprogram/user.php', favourites)).data.map(({ value }: { value: string }) => JSON.parse(value).publictime)
  const first = await begin()
  const before = await days(first)
  await first.end()
  // Reading creates the samples but doesn't change them, so not even the folder may appear.
  expect(existsSync(folder)).toBe(false)
  vi.setSystemTime(Date.now() + 30 * 86_400_000)
  const after = await days(await begin())
  expect(after).toHaveLength(before.length)
  expect(after[0] > before[0]).toBe(true)
})

test('the sample data of a user is the same the next day, apart from its dates', async () => {
  // The start is fixed, so that the two runs fall on known days and hours.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-02T10:05+08:00') })
  const RECRUITING = 'smartprogram/qywx/recruitment.php'
  const questions: [path: string, fields: Record<string, string>][] = [
    ['smartprogram/user.php', favourites],
    ['smartprogram/zhuanti_sub.php', { action: 'list' }],
    ['smartprogram/banshi_collect.php', { action: 'list' }],
    ['tour/api/v1/benefit/list', { cityname: '深圳' }],
    [RECRUITING, { action: 'view_resume_record', status: '1' }],
    [RECRUITING, { action: 'view_resume_record', status: '2' }],
    [RECRUITING, { action: 'collection_position_list' }],
    [RECRUITING, { action: 'footprint_position_list' }],
    [SIDE, { ...employer, action: 'notice' }],
    [SIDE, { ...employer, action: 'position_list' }],
    [SIDE, { ...employer, action: 'recommendation_user_list', position_id: '23001' }],
  ]
  async function answers() {
    const { ask } = await begin()
    // The question's own fields come last, so they win over the common ones: the employer's token
    // replaces `desk-token`.
    const found = questions.map(([path, fields]) =>
      ask(path, { user_id: '100001', openid: 'o-desk-0001', token: 'desk-token', page_size: '50', ...fields }),
    )
    // Blanks out times in seconds such as 1798855500, dates such as 2027-01-02 10:05, and 1月2日.
    // Splitting the indented JSON into lines makes a failed comparison show the line that differs.
    return JSON.stringify(await Promise.all(found), null, 1)
      .replace(/\b\d{10}\b|\d{4}-\d\d-\d\d( \d\d:\d\d)?|\d+月\d+日/g, '…')
      .split('\n')
  }
  const first = await answers()
  // Both the day and the hour change, so samples that depend on either would show up.
  vi.setSystemTime(new Date('2027-01-03T19:30+08:00'))
  expect(await answers()).toEqual(first)
})

test.each(['broken', 'older'])('stored data that is %s is moved away with a warning, and the app starts without it', async kind => {
  const first = await begin()
  await first.ask('smartprogram/user.php', searching)
  await first.end()
  const file = join(folder, 'state')
  // The older file can be read but has form 0 instead of 1. The broken one is cut after 40 bytes,
  // so reading it fails.
  writeFileSync(file, kind === 'older' ? serialize({ form: 0 }) : readFileSync(file).subarray(0, 40))
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const second = await begin()
  expect(warn.mock.calls.join()).toContain(kind === 'older' ? 'another version' : "can't be read")
  expect((await second.ask('smartprogram/user.php', { ...searching, option: 'list' })).data).toEqual([])
  // The whole folder was renamed, with a number after its name. No new one exists yet, because the
  // last request only reads.
  expect(readdirSync(home)).toEqual([expect.stringMatching(/^5173-\d+$/)])
})

test('if the disk is full, the app logs an error, and stores the data once there is space', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  let isFull = true
  // `doMock` affects later imports, so the modules that `begin` loads get the failing version,
  // while this file keeps the real functions from its top.
  vi.doMock('node:fs', async original => {
    const fs: typeof import('node:fs') = await (original as () => Promise<any>)()
    const writeFileSync: typeof fs.writeFileSync = (path, ...rest) => {
      if (!isFull) return fs.writeFileSync(path, ...rest)
      // Leaves a partial file before it throws, like a disk that fills up during a write. The
      // empty folder expected below shows that the app removes it.
      fs.writeFileSync(path, 'half')
      throw new Error('no space left')
    }
    return { ...fs, writeFileSync }
  })
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const first = await begin()
  await first.ask('smartprogram/user.php', searching)
  await vi.waitFor(() => {
    // Storing waits for a faked timer, so each attempt moves the clock on by a second until the
    // error has been logged.
    vi.advanceTimersByTime(1000)
    expect(error.mock.calls.join()).toContain('no space left')
  })
  expect(readdirSync(folder)).toEqual([])
  isFull = false
  // No request comes in between: the app must try again by itself within a minute.
  vi.advanceTimersByTime(60_000)
  expect(readdirSync(folder)).toEqual(['state'])
  await first.end()
  // Otherwise later tests would load the replaced module as well.
  vi.doUnmock('node:fs')
})

test('data of another version that cannot be moved away stays unchanged, and the app still starts', async () => {
  mkdirSync(folder)
  writeFileSync(join(folder, 'state'), serialize({ form: 0 }))
  vi.doMock('node:fs', async original => {
    const fs: typeof import('node:fs') = await (original as () => Promise<any>)()
    const renameSync: typeof fs.renameSync = (from, to) => {
      // Only moving the folder itself fails. Other renames still work, so a later write could
      // succeed and replace the old file.
      if (from === folder) throw new Error('read-only')
      fs.renameSync(from, to)
    }
    return { ...fs, renameSync }
  })
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const first = await begin()
  await first.ask('smartprogram/user.php', searching)
  // The search is a change, so ending would normally store it. The old file must stay as it was
  // all the same.
  await first.end()
  vi.doUnmock('node:fs')
  expect(warn.mock.calls.join()).toContain('another version')
  expect(deserialize(readFileSync(join(folder, 'state')))).toEqual({ form: 0 })
})

test('the back end of a preview stores no data', async () => {
  // Gives false if there is no such folder, or else the names in it. It may already exist from
  // other use, so the test compares before and after.
  const kept = () => existsSync('.kept') && readdirSync('.kept')
  const before = kept()
  // If the port is taken, the next free one is used, so the address is read from the server.
  const server = await preview({ mode: 'test', build: { outDir: 'public' }, preview: { port: 5390, strictPort: false } })
  const body = new URLSearchParams(searching)
  const reply = await fetch(`${server.resolvedUrls!.local[0]}@app.korvena.com/smartprogram/user.php`, { method: 'POST', body })
  expect(await reply.json()).toMatchObject({ state: 1 })
  // Ending is a moment when data gets stored, so the folder is compared after it.
  await server.close()
  expect(kept()).toEqual(before)
})
