/*
 * Tests the phone's build with simulated plugins: `phone.on` sets their answers, `phone.tell`
 * sends events of the phone, and `phone.called` returns the options of the recorded calls. Answers
 * and files that the start depends on have to be set before `phone.start`, and an event told
 * before it waits for its listener. Calls arrive asynchronously, so expected ones are polled,
 * while a check for an absent call follows a step that shows the app has got far enough. The tests
 * in the loop run once for Android and once for iOS.
 */
import { signedIn } from './journey'
import { expect, fail, test, type NativePhone } from './nativePhone'

/**
 * Answers the app's own question on the page. The permissions of the system are a separate matter
 * and come from the answers of the plugins.
 */
const agree = (phone: NativePhone) => phone.page.getByRole('button', { name: '同意读取' }).click()

test('links and notifications open their pages, at the start and in the running app', async ({ phone, backend }) => {
  // Told before the start, as if the tap had launched the app. The payload has two parts around
  // the '@': 'm-3' is reported as `msg_id`, and the rest is the page to open.
  await phone.tell('LocalNotifications.localNotificationActionPerformed', {
    actionId: 'tap',
    notification: { id: 1, extra: { payload: 'm-3@pages/mine/question' } },
  })
  await phone.start()
  await expect.poll(phone.path).toBe('pages/mine/question')
  await expect.poll(() => backend.requests('zhuanti_sub.php', { action: 'tj_click', msg_id: 'm-3' })).toHaveLength(1)

  // The link arrives while the app is in the background. After the return its page lies on top of
  // the earlier one, so the back button leads to 'pages/mine/question' again.
  await phone.tell('App.appStateChange', { isActive: false })
  await phone.tell('App.appUrlOpen', { url: 'korvena:///pages/mine/sdkList' })
  await phone.tell('App.appStateChange', { isActive: true })
  await expect.poll(phone.path).toBe('pages/mine/sdkList')
  await phone.tell('App.backButton', { canGoBack: true })
  await expect.poll(phone.path).toBe('pages/mine/question')
})

test('a link that starts the app opens only once, even if the app reloads', async ({ phone }) => {
  await phone.tell('App.appUrlOpen', { url: 'korvena:///pages/mine/sdkList' })
  await phone.start()
  await expect.poll(phone.path).toBe('pages/mine/sdkList')
  // The new query makes the browser load the document again, which a change of the hash alone
  // wouldn't do. The storage survives this, so the app could still remember the link, but has to
  // begin at the home page.
  await phone.page.goto('https://localhost/?again')
  await expect(phone.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  expect(await phone.path()).toBe('pages/index/index')
})

test('before the user agrees to the terms, the app calls only the plugins that it needs to start', async ({ phone }) => {
  // `consent: false` replaces the consent that `start` stores by default. The push plugin is
  // present here so that a call to it before the consent would be noticed.
  await phone.start({ push: true, storage: { consent: false } })
  const terms = phone.page.getByRole('button', { name: '我同意' })
  await expect(terms).toBeVisible()
  await expect.poll(() => phone.called('SplashScreen.hide')).toHaveLength(1) // or the splash screen would cover the question
  // Takes the names of the called plugins without duplicates and removes the three permitted ones.
  // If the check fails, it lists exactly the plugins that were called too early.
  expect(
    [...new Set(phone.calls.map(({ pluginId }) => pluginId))].filter(name => !['App', 'Filesystem', 'SplashScreen'].includes(name)),
  ).toEqual([])
  await terms.click()
  await expect(phone.top.getByRole('tab', { name: '推荐' })).toBeVisible()
  // Even the consent doesn't initialize WeChat. This waits until the user shares something, as the
  // next test shows.
  expect(phone.called('CapacitorWechat.initialize')).toEqual([])
})

test("a poster can be shared with WeChat or the system's share sheet, and saved in the album", async ({ phone }) => {
  // The album exists already, so its creation fails. The app has to go on and build the album's
  // identifier from the path '/media' and its own album name, as the last check of this test
  // expects.
  phone.on({ 'Media.getAlbumsPath': () => ({ path: '/media' }), 'Media.createAlbum': () => fail('Album already exists') })
  await phone.start({ at: 'pages/work-strategy/index/index?name=居住证&citycode=sz&infoIndex=1' })
  await phone.top.getByRole('button', { name: '保存图片' }).click()
  const drawer = phone.page.locator('.sheet', { hasText: '分享图片至' })
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  // The pattern asks for at least 1000 characters of base64, so an empty or nearly empty picture
  // would fail.
  await expect
    .poll(() => phone.called('CapacitorWechat.share'))
    .toMatchObject([{ scene: 1, type: 'image', imageUrl: expect.stringMatching(/^data:image\/\w+;base64,.{1000}/) }])
  expect(phone.called('CapacitorWechat.initialize')).toEqual([{ appId: 'wx0000000000000000', universalLink: '' }])
  await drawer.getByRole('button', { name: 'QQ' }).click()
  // The share sheet gets the address of a file, not the data of the picture, so the app has to
  // write the poster to the phone first.
  const handed = { files: [expect.stringMatching(/^file:/)] }
  await expect.poll(() => phone.called('Share.share')).toMatchObject([handed])
  // From here on WeChat refuses the request, and the app has to hand the same picture to the share
  // sheet instead. That makes the second entry in the list below.
  phone.on({ 'CapacitorWechat.share': () => fail('Failed to send request to WeChat.') })
  await drawer.getByRole('button', { name: '朋友圈' }).click()
  await expect.poll(() => phone.called('Share.share')).toMatchObject([handed, handed])

  await drawer.getByRole('button', { name: '保存图片' }).click()
  await agree(phone)
  await expect(phone.page.getByText('保存成功')).toBeVisible()
  expect(phone.called('Media.savePhoto')).toMatchObject([{ albumIdentifier: '/media/Korvena' }])
})

test('a post can include a picture from the album after the camera is allowed', async ({ phone, backend }) => {
  const SERVICE = '/qmr/qmr/api/v1/index/struct'
  // The answers below read this variable at the time of the call, so a later assignment changes
  // the permission without another `phone.on`. `photos` stays at 'prompt', so it can't be what
  // lets the second attempt through.
  let camera = 'prompt'
  phone.on({
    'Camera.checkPermissions': () => ({ camera, photos: 'prompt' }),
    'Camera.requestPermissions': () => ({ camera, photos: 'prompt' }),
    'Camera.pickImages': () => ({
      photos: [{ format: 'jpeg', path: 'file:///data/me.jpeg', webPath: 'https://localhost/_capacitor_file_/data/me.jpeg' }],
    }),
  })
  await phone.start({ storage: signedIn, at: 'pages/work-strategy/index/exper-share-area/post-exper/post-exper?workTypeId=1' })
  const add = async () => {
    await phone.top.getByRole('button', { name: '添加图片' }).click()
    await phone.page.getByText('相册', { exact: true }).click()
    await agree(phone)
  }
  await add()
  // The request for the permission left the camera at 'prompt'. As it wasn't granted, the app
  // points to the settings and adds no picture.
  await expect(phone.page.getByText(/您已经关闭.*权限,请去设置/)).toBeVisible()
  await phone.page.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  camera = 'granted'
  await add()
  await expect(phone.top.getByRole('button', { name: '图片1', exact: true })).toBeVisible()
  await expect.poll(() => backend.requests(`${SERVICE}/images/upload`)).toMatchObject([{ fields: { image0: 'me.jpeg' } }])
})

test('the app restores its storage if the system has emptied it, but not single deleted entries', async ({ phone }) => {
  // The file is a copy of the storage in which each value is JSON text already, so the city has
  // its own quotes inside the string. It must exist before the start, when the app looks for it.
  phone.files.set(
    'storage.json',
    JSON.stringify({ kept: 'true', consent: 'true', city: '"广州"', citycode: '"gz"', currentTime: String(Date.now()) }),
  )
  // `undefined` takes away the `kept` entry that `start` stores by default, since JSON drops such
  // a key on the way to the page. Its absence tells the app that the system has emptied the
  // storage, so 广州 comes back from the file.
  await phone.start({ storage: { kept: undefined } })
  const city = (name: string) => expect(phone.top.locator('.home-header')).toContainText(name)
  await city('广州')
  // `kept` remains this time. The two missing entries therefore count as deleted, and the app
  // shows 深圳 instead of restoring them.
  await phone.page.evaluate(() => ['city', 'citycode'].forEach(key => localStorage.removeItem(key)))
  await phone.page.reload()
  await city('深圳')
})

test('an update shows its new pages at once, and keeps them only after a successful start', async ({ phone, backend }) => {
  await backend.rule({ path: 'app_version.php', body: { new: '2', url: 'https://www.korvena.com/update/korvena.zip', version: '4.0.1' } })
  await phone.start()
  // The app has asked for its folder once by now. The count serves as the starting value for the
  // check after the failed start.
  await expect.poll(() => phone.called('WebView.getServerBasePath')).toHaveLength(1)
  await phone.page.getByRole('button', { name: '下载资源包' }).click()
  await expect
    .poll(() => phone.called('WebView.setServerBasePath'))
    .toEqual([{ path: expect.stringMatching(/^\/data\/ionic_built_snapshots\/\d+$/) }])
  const [{ path }] = phone.called('WebView.setServerBasePath')
  // The simulated phone puts '/data/' before the paths of its files, but not in the keys of
  // `phone.files`. So '/data/ionic_built_snapshots/17' has to be looked up as
  // 'ionic_built_snapshots/17/index.html'.
  expect(phone.files.has(`${path.replace('/data/', '')}/index.html`)).toBe(true)
  // `setServerBasePath` changes the folder for the running app, and only `persistServerBasePath`
  // keeps it for later starts. The latter must wait until the new pages have proved that they
  // start.
  expect(phone.called('WebView.persistServerBasePath')).toEqual([])

  // The phone now names the new folder as the one in use. Only this answer changes: the test still
  // serves the same built pages.
  phone.on({ 'WebView.getServerBasePath': () => ({ path }) })
  // Scripts that contain this word are answered with 404, so the home page can't load and the
  // start fails.
  phone.broken = 'home-header'
  await phone.page.reload()
  await expect(phone.page.getByText('页面没有加载出来')).toBeVisible()
  await expect.poll(() => phone.called('SplashScreen.hide')).toHaveLength(2)
  await phone.page.evaluate(() => {}) // after this, all earlier calls have arrived
  // The number is still that of the first start. A failed start doesn't get as far as asking for
  // the folder, so it can't keep the new pages either.
  expect(phone.called('WebView.getServerBasePath')).toHaveLength(1)
  // An empty word lets the scripts load again, and the next start, being successful, keeps the
  // folder.
  phone.broken = ''
  await phone.page.reload()
  await expect.poll(() => phone.called('WebView.persistServerBasePath')).toHaveLength(1)
})

test('the app refuses a signed update whose pages are older than its own', async ({ phone, backend }) => {
  // The answer announces 4.0.1, as in the test before, and differs only in the address of the
  // package. So the app can't refuse it because of the announced version, but has to look into the
  // package.
  await backend.rule({
    path: 'app_version.php',
    body: { new: '2', url: 'https://www.korvena.com/update/older/korvena.zip', version: '4.0.1' },
  })
  await phone.start()
  await phone.page.getByRole('button', { name: '下载资源包' }).click()
  await expect(phone.page.getByText('资源更新失败!')).toBeVisible()
  // A refused package must leave none of its pages in the app's folder.
  expect([...phone.files.keys()].filter(name => name.endsWith('index.html'))).toEqual([])
})

test.describe('in a web view that cannot isolate frames from the app', () => {
  // Only the user agent changes, to that of Chrome 83, while the test's real browser stays the
  // same. The app has to decide by this value.
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 10) AppleWebKit/537.36 Chrome/83.0.4103.101 Mobile Safari/537.36' })
  test("web pages open in the phone's browser, including our own sites", async ({ phone }) => {
    const pages = ['https://wj.starform.cn/s3/korvena', 'https://m.korvena.com/news/2022002.shtm', 'https://www.example.org/a.docx']
    await phone.start()
    for (const [at, url] of pages.entries()) {
      await phone.tell('App.appUrlOpen', { url: `korvena:///pages/webview/ztwebview?path=${encodeURIComponent(url)}` })
      // The index picks the call of this round. It is undefined until the call arrives, and the
      // poll goes on until then.
      await expect.poll(() => phone.called('AppLauncher.openUrl')[at]).toEqual({ url })
      await expect(phone.top.getByText('这个网页在浏览器里打开')).toBeVisible()
      await expect(phone.page.locator('iframe')).toHaveCount(0)
    }
    await expect(phone.page.getByText('word文件')).toHaveCount(0)
    // One call for each page in total, so none of them was opened twice.
    expect(phone.called('AppLauncher.openUrl')).toHaveLength(pages.length)
  })
})

test("a web page that forbids frames opens in the phone's browser", async ({ phone, backend }) => {
  const page = (path: string) => `https://www.example.org/${path}`
  // The address is itself a value in a query, so it has to be encoded, or its own special
  // characters would be read as part of the link.
  const openPage = (path: string) =>
    phone.tell('App.appUrlOpen', { url: `korvena:///pages/webview/ztwebview?path=${encodeURIComponent(page(path))}` })
  const allow = (path: string, headers: Record<string, string>) =>
    backend.rule({ path: `/${path}`, headers: { 'content-type': 'text/html', ...headers }, body: '<h1>There</h1>' })
  // The app runs at another origin than the page, so both 'SAMEORIGIN' and 'self' exclude it.
  await allow('frameless', { 'x-frame-options': 'SAMEORIGIN' })
  await allow('own', { 'content-security-policy': "default-src *; frame-ancestors 'self'" })
  // The two headers contradict each other. Browsers ignore `x-frame-options` if the policy has
  // `frame-ancestors`, so this page may be shown in a frame, and the app has to judge it in the
  // same way.
  await allow('open', { 'content-security-policy': 'frame-ancestors *', 'x-frame-options': 'DENY' })
  await phone.start()
  await openPage('frameless')
  await expect(phone.top.getByText('这个网页在浏览器里打开')).toBeVisible()
  await openPage('own')
  // The notice of the first page may still be visible, so only the list of opened addresses proves
  // that the second one left the app too.
  await expect.poll(() => phone.called('AppLauncher.openUrl')).toEqual([{ url: page('frameless') }, { url: page('own') }])
  await openPage('open')
  await expect(phone.top.frameLocator('iframe').getByText('There')).toBeVisible()
  // The app asks for the page through the native HTTP plugin. Other requests can use the same
  // plugin, so the check looks for this address among them.
  await expect.poll(() => phone.called('CapacitorHttp.request').some(({ url }) => url === page('open'))).toBe(true)
  expect(phone.called('AppLauncher.openUrl')).toHaveLength(2)
})

const TOPIC = 'pages/topicality/subtopic/subtopic?id=13&city=sz&title=居住证'

test('a build without push messages offers no subscriptions', async ({ phone }) => {
  // Without `push`, the plugin is missing from the list that the runtime gets. An id left in the
  // storage must not be enough to offer subscriptions.
  await phone.start({ storage: { ...signedIn, clientid: 'of a former build' }, at: TOPIC })
  await expect(phone.top.getByRole('heading', { name: '我想看' })).toBeVisible()
  await expect(phone.top.getByText('点击订阅')).toHaveCount(0)
  await phone.page.goto('https://localhost/#/pages/life/guokao/index/index')
  await expect(phone.top.getByRole('button', { name: '职位表一键筛选' })).toBeVisible()
  await expect(phone.top.getByText('更新提醒我')).toHaveCount(0)
  expect([...phone.called('PushNotifications.register'), ...phone.called('LocalNotifications.requestPermissions')]).toEqual([])
})

test('an iPhone asks for notifications once, and the next tap opens its settings', async ({ phone }) => {
  // The answers share this state: the first request turns 'prompt' into 'denied', and later checks
  // report 'denied' too.
  let display = 'prompt'
  phone.on({
    'LocalNotifications.checkPermissions': () => ({ display }),
    'LocalNotifications.requestPermissions': () => ({ display: (display = 'denied') }),
  })
  await phone.start({ platform: 'ios', at: 'pages/mine/setting/setting' })
  const notified = phone.top.getByRole('switch')
  await notified.click()
  await expect.poll(() => phone.called('LocalNotifications.requestPermissions')).toHaveLength(1)
  await expect(notified).not.toBeChecked()
  // The first refusal only leaves the switch off. The settings open on the second tap, because
  // another request would show nothing on an iPhone.
  expect(phone.called('NativeSettings.open')).toEqual([])
  await notified.click()
  await expect.poll(() => phone.called('NativeSettings.open')).toHaveLength(1)
  expect(phone.called('LocalNotifications.requestPermissions')).toHaveLength(1)
})

test('Android asks for notifications twice, and after that the app refers to the settings', async ({ phone }) => {
  // The state moves from 'prompt' to 'prompt-with-rationale' with the first request, and to
  // 'denied' with the second. It stays there afterwards, as on Android when the user has refused
  // twice.
  let display = 'prompt'
  phone.on({
    'LocalNotifications.checkPermissions': () => ({ display }),
    'LocalNotifications.requestPermissions': () => ({ display: (display = display === 'prompt' ? 'prompt-with-rationale' : 'denied') }),
  })
  await phone.start({ push: true, storage: signedIn, at: TOPIC })
  await expect.poll(() => phone.called('PushNotifications.register')).toHaveLength(1)
  // The first request follows the token without a tap of the user. The second one comes when the
  // user accepts the subscription below.
  await phone.tell('PushNotifications.registration', { value: 'token-1' })
  await expect.poll(() => phone.called('LocalNotifications.requestPermissions')).toHaveLength(1)
  const subscribe = phone.top.getByRole('button', { name: '点击订阅' })
  await subscribe.click()
  await phone.page.getByRole('button', { name: '接受' }).click()
  await expect.poll(() => phone.called('LocalNotifications.requestPermissions')).toHaveLength(2)
  await subscribe.click()
  await expect(phone.page.getByText('订阅前，您需要打开通知权限')).toBeVisible()
  // The app only explains that the permission is needed. It must not open the settings before the
  // user has chosen to.
  expect(phone.called('NativeSettings.open')).toEqual([])
})

for (const platform of ['android', 'ios'] as const) {
  test(`after the push registration, subscriptions are offered and messages appear, on ${platform}`, async ({ phone, backend }) => {
    let display = 'prompt'
    phone.on({
      'LocalNotifications.checkPermissions': () => ({ display }),
      'LocalNotifications.requestPermissions': () => ({ display: (display = 'granted') }),
    })
    await phone.start({ platform, push: true, storage: signedIn, at: TOPIC })
    await expect(phone.top.getByRole('heading', { name: '我想看' })).toBeVisible()
    await expect.poll(() => phone.called('PushNotifications.register')).toHaveLength(1)
    // The plugin is present, but there is no token yet. Until it arrives, nothing may be offered
    // and no permission requested.
    await expect(phone.top.getByText('点击订阅')).toHaveCount(0)
    expect(phone.called('LocalNotifications.requestPermissions')).toEqual([])

    await phone.tell('PushNotifications.registration', { value: 'token-1' })
    await phone.top.getByRole('button', { name: '点击订阅' }).click()
    await phone.page.getByRole('button', { name: '接受' }).click()
    await expect(phone.top.getByRole('button', { name: '已订阅' })).toBeVisible()
    expect(phone.called('LocalNotifications.requestPermissions')).toHaveLength(1)
    // The token of the registration is what the service gets as `cid`.
    expect(await backend.requests('zhuanti_sub.php', { action: 'add' })).toMatchObject([{ fields: { cid: 'token-1' } }])

    const payload = 'm-5@pages/mine/question'
    const [title, content] = ['居住证', '办理时间有变化']
    // On iOS the title and the text belong to the message itself, and on Android they are part of
    // its data. Both forms have to end in the same local notification, with the payload in
    // `extra`, where the handler of a tapped notification finds it.
    const message = platform === 'ios' ? { title, body: content, data: { payload } } : { data: { title, content, payload } }
    await phone.tell('PushNotifications.pushNotificationReceived', { id: '5', ...message })
    await expect
      .poll(() => phone.called('LocalNotifications.schedule'))
      .toMatchObject([{ notifications: [{ title, body: content, extra: { payload } }] }])
  })

  test(`a tapped push message opens its page once, even if it starts the app, on ${platform}`, async ({ phone, backend }) => {
    const tapped = (id: string, payload: string) =>
      phone.tell('PushNotifications.pushNotificationActionPerformed', { actionId: 'tap', notification: { id, data: { payload } } })
    await tapped('6', 'm-6@pages/mine/question')
    // On iOS the same tap is told twice before the start. The app has to open the page and report
    // the click only once.
    if (platform === 'ios') await tapped('6', 'm-6@pages/mine/question')
    await phone.start({ platform, push: true })
    await expect.poll(phone.path).toBe('pages/mine/question')
    await tapped('7', 'm-7@pages/mine/sdkList')
    await expect.poll(phone.path).toBe('pages/mine/sdkList')
    const clicks = () => backend.requests('zhuanti_sub.php', { action: 'tj_click' })
    // The list has to have the same length as the expected one, so a second report of 'm-6' would
    // fail here.
    await expect.poll(clicks).toMatchObject([{ fields: { msg_id: 'm-6' } }, { fields: { msg_id: 'm-7' } }])
  })

  test(`closing the share sheet shows no error, but a failed share does, on ${platform}`, async ({ phone }) => {
    const refuse = (message: string) => () => fail(message)
    // WeChat fails first, which leads to the share sheet. There, 'Share canceled' means that the
    // user closed it, so the app stays silent.
    phone.on({ 'CapacitorWechat.share': refuse('Failed to send request to WeChat.'), 'Share.share': refuse('Share canceled') })
    await phone.start({ platform, storage: signedIn, at: 'pages/mine/myCollect/scIndex' })
    const share = async () => {
      await phone.top.getByRole('button', { name: '入学：更多' }).click()
      await phone.page.getByRole('button', { name: '分享', exact: true }).click()
      await phone.page.getByRole('button', { name: '微信' }).click()
    }
    await share()
    await expect.poll(() => phone.called('Share.share')).toHaveLength(1)
    phone.on({ 'Share.share': refuse('Error sharing item') })
    await share()
    // One message in total: it comes from the second share, and the closed sheet must not have
    // added another.
    await expect(phone.page.getByText('分享失败')).toHaveCount(1)
  })

  test(`a mini program that fails to open shows a message, on ${platform}`, async ({ phone }) => {
    phone.on({ 'CapacitorWechat.openMiniProgram': () => fail('WeChat is not installed on this device.') })
    await phone.start({ platform, storage: signedIn, at: 'pages/zpMine/index/index' })
    await phone.top.getByText('实地考察说明').click()
    await expect(phone.page.getByText('微信小程序没有打开')).toBeVisible()
  })

  test(`if the pages fail to load, a message replaces the launch picture, on ${platform}`, async ({ phone }) => {
    await phone.start({ platform })
    await expect.poll(() => phone.called('SplashScreen.hide')).toHaveLength(1)
    // The recorded calls outlive the change of the page. The page with the message therefore has
    // to hide the launch picture itself, which makes the second call.
    await phone.page.goto('https://localhost/unsupported.html')
    await expect(phone.page.getByText('页面没有打开')).toBeVisible()
    await expect.poll(() => phone.called('SplashScreen.hide')).toHaveLength(2)
  })

  test(`documents are uploaded and saved completely, under their own names, on ${platform}`, async ({ phone, backend }) => {
    const upload = 'user.php'
    await phone.start({ platform, storage: { ...signedIn, citycode: 'sz', wenjianQx: true }, at: 'pages/life/uploadResume/uploadResume' })
    // The wait begins before the tap and isn't awaited yet, because the event could otherwise pass
    // before anyone listens.
    const picker = phone.page.waitForEvent('filechooser')
    await phone.top.getByRole('button', { name: '去选择文件' }).click()
    // The name has a space, quotes and Chinese characters. The simulated Android keeps one byte of
    // each character, so the app must write the name as UTF-8 bytes there: '小' goes out as three
    // characters with the codes E5, B0 and 8F. On iOS the name goes out unchanged.
    await (await picker).setFiles({ name: '小南 的"简历".pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') })
    await expect
      .poll(() => backend.requests(upload, { action: 'upload_file' }))
      .toMatchObject([{ fields: { litpic: '小南 的"简历".pdf' } }])

    await phone.page.goto('https://localhost/#/pages/stationDetails/index/index?id=23025&is_job=1&citycode=sz')
    // A file with this name is there already, so the app has to save the document with '(1)' and
    // leave the user's file alone.
    phone.files.set('笔试题样例.docx', 'filled in by the user')
    await phone.top.getByRole('button', { name: /^笔试题样例/ }).click()
    const place = platform === 'ios' ? 'Korvena' : 'Documents'
    await expect(phone.page.getByText(`文件已保存：${place}/笔试题样例(1).docx`)).toBeVisible()
    // The viewer gets an encoded file address on iOS, but a plain path on Android.
    const opened = platform === 'ios' ? `file:///data/${encodeURI('笔试题样例.docx')}` : '/data/笔试题样例.docx'
    await expect.poll(() => phone.called('FileViewer.openDocumentFromLocalPath')).toEqual([{ path: opened }])
    // A docx file is a zip archive and begins with these four bytes. They would be damaged if the
    // download had been treated as text.
    expect(Buffer.from(phone.files.get('笔试题样例(1).docx')!, 'base64').subarray(0, 4).toString('latin1')).toBe('PK\x03\x04')
  })
}
