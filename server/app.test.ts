/*
 * Tests the whole backend through its requests, without a network. They cover the controls under
 * `/__control`, which replace answers, list requests and reset data, and the limits on who may
 * read or change what: other sites, other computers and other users. All tests share one backend,
 * so each starts with a reset. Hosts are written into the path after `/@`, as the app does in
 * development.
 */
import { beforeEach, expect, test } from 'vitest'
import { createBackend, isBackendPath } from './app.ts'

const backend = createBackend()
const rule = (rule: object) => backend.request('/__control/rules', { method: 'POST', body: JSON.stringify(rule) })
/**
 * Returns status and text together, so that one comparison checks both.
 */
const ask = async (path: string, fields: Record<string, string> = {}, host = 'app.korvena.com') => {
  const reply = await backend.request(`/@${host}/${path}`, { method: 'POST', body: new URLSearchParams(fields) })
  return [reply.status, await reply.text()]
}

// The reset deletes rules, changed data and the list of requests. Without it, tests would depend
// on their order.
beforeEach(() => backend.request('/__control', { method: 'DELETE' }))

test('a rule replaces the answers to matching requests until it is used up or deleted', async () => {
  // This rule also fits the second request below, but by then its single use is spent.
  await rule({ path: 'phb.php', times: 1, status: 503, body: '<h1>nonsense' })
  // A body of null is a real answer, the JSON text `null`, and not a missing one.
  await rule({ path: 'phb.php', fields: { citycode: 'sz' }, body: null })
  await rule({ path: '*', host: 'B', status: 204 })
  expect(await ask('smartprogram/phb.php')).toEqual([503, '<h1>nonsense'])
  // The additional field `page` doesn't keep the rule from matching; only the fields that the rule
  // names are compared.
  expect(await ask('smartprogram/phb.php', { citycode: 'sz', page: '1' })).toEqual([200, 'null'])
  expect(await ask('smartprogram/phb.php', {}, 'app2.korvena.com')).toEqual([204, ''])
  // No rule fits any more: the first is used up, the second wants another city and the third
  // another host. So the normal answer returns.
  expect((await ask('smartprogram/phb.php', { citycode: 'gz' }))[1]).toContain('title')
  await backend.request('/__control', { method: 'DELETE' })
  expect((await ask('smartprogram/phb.php', { citycode: 'sz' }))[1]).toContain('title')
})

test('DELETE /__control resets the data that users have changed', async () => {
  const folders = async () => (await ask('smartprogram/user.php', { action: 'collect', option: 'collect_list', token: 'desk-token' }))[1]
  const before = await folders()
  await ask('smartprogram/user.php', { action: 'collect', option: 'mod', token: 'desk-token', type_id: '101', new_id: '14' })
  // Without this check, the last one would also pass if the request had changed nothing.
  expect(await folders()).not.toBe(before)
  await backend.request('/__control', { method: 'DELETE' })
  expect(await folders()).toBe(before)
})

test('GET /__control/requests lists each request with its host, path and fields', async () => {
  await ask('smartprogram/user.php?from=app', { action: 'x' })
  await ask('survey', { answer: '好' }, 'wj.starform.cn')
  // The list must have exactly these two requests. Fields of the query and the body are joined,
  // and the app's host is listed as A with a path that has lost its folder, while other hosts keep
  // their name and full path.
  expect(await (await backend.request('/__control/requests')).json()).toMatchObject([
    { host: 'A', method: 'POST', path: 'user.php', fields: { from: 'app', action: 'x' }, headers: { 'content-type': expect.any(String) } },
    { host: 'wj.starform.cn', method: 'POST', path: '/survey', fields: { answer: '好' } },
  ])
})

test('pages of other sites can open our web pages and pictures, but not the controls or user data', async () => {
  // If the app is opened by the computer's Wi-Fi address, browsers send only the later headers.
  const senders: Record<string, string>[] = [
    { 'sec-fetch-site': 'cross-site' },
    { host: '192.168.1.5:5173', origin: 'http://192.168.1.5:8080' },
    { host: '192.168.1.5:5173', referer: 'http://192.168.1.5:8080/' },
    { host: '192.168.1.5:5173', 'user-agent': 'Mozilla/5.0 (Linux; Android 13)' }, // for a picture on a page that hides its address
  ]
  for (const headers of senders) {
    const asked = async (path: string, body?: string) =>
      (await backend.request(path, { method: body ? 'POST' : 'GET', headers, body })).status
    // If this rule were accepted, the page at `/x` would run the script with the storage of the
    // app. The check after the loop makes sure that the page doesn't contain it.
    const rule = JSON.stringify({
      path: '/x',
      headers: { 'content-type': 'text/html' },
      body: '<script>alert(localStorage.token)</script>',
    })
    expect(await asked('/__control/rules', rule)).toBe(403)
    // Capitals and a port in the host must not change the decision.
    expect(await asked('/@APP.korvena.com:443/smartprogram/user.php?action=logout&token=desk-token')).toBe(403)
    expect(await asked('/@m.korvena.com/smartprogram/user.php?action=logout&token=desk-token')).toBe(403)
    expect(await asked('/@m.korvena.com/x')).toBe(200)
    expect(await asked('/@apis.map.qq.com/ws/staticmap/v2/?center=1,2')).toBe(200)
  }
  expect(await (await backend.request('/@m.korvena.com/x')).text()).not.toContain('localStorage')
  // The list still opens with the same token, so the refused requests to log out really had no
  // effect. A status of 403 alone wouldn't show that.
  expect((await ask('smartprogram/user.php', { action: 'collect', option: 'collect_list', token: 'desk-token' }))[1]).toContain('"state":1')
})

test('a phone in the same Wi-Fi can use the app', async () => {
  for (const teller of ['origin', 'referer']) {
    // Here the sender has the same address and port as the host. In the test above only the port
    // differs, and that already makes it another site.
    const headers = { host: '192.168.1.5:5173', 'user-agent': 'Mozilla/5.0 (Linux; Android 13)', [teller]: 'http://192.168.1.5:5173/' }
    expect((await backend.request('/@app.korvena.com/smartprogram/phb.php', { headers })).status).toBe(200)
  }
})

test('an uploaded file opens only with the random part of its address', async () => {
  const body = new FormData()
  body.append('litpic', new File(['secret'], 'id.png'))
  const reply = await backend.request('/@app.korvena.com/smartprogram/user.php?action=upload_file', { method: 'POST', body })
  // The answer has a full address, which is turned into the form with `/@` that the backend
  // understands.
  const address = (await reply.json()).data.url.replace('https://', '/@')
  expect(await (await backend.request(address)).text()).toBe('secret')
  // Tries the address without its random part, and with the word that would appear if that part
  // were missing when the file is looked up.
  for (const guess of [address.replace(/-[\w-]+/, ''), address.replace(/-[\w-]+/, '-undefined')])
    expect((await backend.request(guess)).status).toBe(404)
})

test('no picture can run a script, because it would have the storage of the app', async () => {
  // The text first closes the element in which a picture would write it, so a picture that doesn't
  // escape it would contain a real script element.
  const script = encodeURIComponent('</text><script>alert(localStorage.token)</script>')
  const pictures = ['letter', 'qr', 'banner/park/x'].map(kind => `img.korvena.com/${kind}/${script}.svg`)
  for (const picture of [...pictures, `apis.map.qq.com/ws/staticmap/v2/?center=${script}`]) {
    const reply = await backend.request(`/@${picture}`)
    // Checks two things: the text is escaped, and the `sandbox` policy keeps scripts from running
    // when the picture is opened as a page.
    expect([reply.headers.get('content-security-policy'), await reply.text()]).toEqual(['sandbox', expect.not.stringContaining('<script')])
  }
})

test('only the first phone number can be bound without a session, so nobody replaces that of another user', async () => {
  const bind = async (user_id: string, code: string) => (await ask('smartprogram/user.php', { action: 'store_phone', user_id, code }))[1]
  const login = await ask('smartprogram/user.php', { action: 'applogin', userInfo: '{"openId":"o-new"}' })
  // A new user without a phone number, so the first call of `bind` has nothing to replace.
  const { user_id } = JSON.parse(String(login[1])).data
  expect(await bind(user_id, '13900000001')).toContain('"state":1')
  expect(await bind(user_id, '13900000001')).toContain('"state":1') // again, after a lost answer
  expect(await bind(user_id, '13900000002')).toContain('"state":0')
})

test('nobody gets the phone number of another user by guessing the id with which that user has confirmed it', async () => {
  await ask('smartprogram/user.php', { action: 'h5_login', mobile: '13900100002', yzm: '1234' })
  const body = new URLSearchParams({ uid: '100002' }) // the last digits of the number
  // This session belongs to a different user than the one who has just confirmed the number, so
  // the `uid` in the body must not be enough.
  const headers = { token: 'desk-token', ptoken: 'desk-ptoken' }
  const reply = await backend.request('/@app.korvena.com/ucenter/api/v1/user/h5MobileChange', { method: 'POST', body, headers })
  expect(await reply.json()).toMatchObject({ code: 200301 })
})

test("posts hide their author's openid from other users, and are deleted with the account", async () => {
  const posts = '/@app.korvena.com/qmr/qmr/api/v1/index/struct'
  const authors = async (path: string, reader: string) => {
    const { data } = await (await backend.request(`${posts}/${path}?openid=${reader}&page_num=50`)).json()
    // The set shows which authors a reader sees; an empty string stands for a hidden one.
    return new Set(data.data.map(({ openid }: { openid: string }) => openid))
  }
  // Takes the category from one of the user's own posts, so the lists below contain at least that
  // post.
  const [{ cate_id }] = (await (await backend.request(`${posts}/user/articles?openid=o-desk-0001`)).json()).data.data
  expect(await authors('user/articles', 'o-desk-0001')).toEqual(new Set(['o-desk-0001']))
  // Even a reader with posts of their own sees the other authors hidden.
  expect(await authors(`cate/${cate_id}/articles`, 'o-desk-0001')).toContain('')
  expect(await authors(`cate/${cate_id}/articles`, 'o-thief')).toEqual(new Set(['']))
  // This action deletes the account, not only the session, so the user's posts must be gone
  // afterwards.
  await ask('smartprogram/user.php', { action: 'logout', token: 'desk-token' })
  expect(await authors('user/articles', 'o-desk-0001')).toEqual(new Set())
})

test('only requests from this computer can use the controls', async () => {
  const asked = async (remoteAddress: string) => {
    // A computer can reach itself by its network address, so the sender counts as local if both
    // addresses are equal. The second request comes from a neighbour in the same network.
    const socket = { remoteAddress, localAddress: '192.168.1.5' }
    return (await backend.request('/__control', { method: 'DELETE' }, { incoming: { socket } })).status
  }
  expect([await asked('192.168.1.5'), await asked('192.168.1.7')]).toEqual([200, 403])
})

test('isBackendPath accepts paths of all hosts, but no paths of the development server', () => {
  // The first four paths belong to the backend and the rest to the development server, so new ones
  // must go on the right side of `slice`. Some of the latter also begin with `/@`, so that prefix
  // alone can't decide.
  const paths = [
    '/@nowhere/',
    '/@test.korvena.com:8889/api',
    '/@me:secret@m.korvena.com/',
    '/__control',
    '/@vite/client',
    '/@fs/app/x.ts',
    '/@id/x',
    '/src/main.ts',
  ]
  expect(paths.filter(isBackendPath)).toEqual(paths.slice(0, 4))
})
