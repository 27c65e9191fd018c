import { expect, test } from './journey'

const open = (path: string, more = '') => `pages/webview/webview?path=${encodeURIComponent(path)}${more}`

test('a web page keeps its whole address, title and statistics', async ({ app, backend }) => {
  await app.start({ at: open('https://m.korvena.com/a/?x=1&y=深圳#part', '&title=入学指南&stitle=入学') })
  await expect(app.top.getByRole('heading', { name: '入学指南' })).toBeVisible()
  await expect.poll(() => backend.asked('/a/')).toMatchObject([{ host: 'm.korvena.com', fields: { x: '1', y: '深圳' } }])
  expect(await app.acts('statistics')).toContainEqual({ event: 'path', title: '入学' })
})

test('a web page can neither read what the app keeps nor leave its frame', async ({ app }) => {
  await app.start({ storage: { token: 'secret' }, at: open('https://www.example.org/') })
  const frame = app.page.frameLocator('iframe')
  await expect(frame.locator('html')).toBeAttached()
  const reach = await frame.locator('html').evaluate(() => {
    const attempt = (run: () => unknown) => {
      try {
        return run()
      } catch {
        return 'refused'
      }
    }
    return [attempt(() => localStorage.getItem('token')), attempt(() => parent.document.title), attempt(() => ((top as Window).location.href = 'https://elsewhere.example/'))]
  })
  expect(reach.slice(0, 2)).toEqual(['refused', 'refused'])
  expect(await app.path()).toBe('pages/webview/webview')
})

for (const [whose, address, opened] of [
  ['one of our own sites', 'https://m.gz.korvena.com/', 'pages/tools/weather/index/index'],
  ['another site', 'https://korvena.com.example.org/', 'pages/webview/webview'],
]) {
  test(`a page of ${whose} asks for a page of the app`, async ({ app }) => {
    await app.start({ at: open(address!) })
    const frame = app.page.frameLocator('iframe').locator('html')
    await expect(frame).toBeAttached()
    const heard = app.page.evaluate(() => new Promise(done => addEventListener('message', () => done(true), { once: true })))
    await frame.evaluate(() => parent.postMessage({ open: '/pages/tools/weather/index/index' }, '*'))
    await heard
    expect(await app.path()).toBe(opened)
  })
}

test('only web addresses are shown', async ({ app }) => {
  await app.start({ at: open('javascript:parent.stolen=1') })
  await expect(app.top.getByText('这个网页地址打不开')).toBeVisible()
  await expect(app.top.locator('iframe')).toHaveCount(0)
})
