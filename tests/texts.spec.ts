import { readFileSync } from 'node:fs'
import { expect, test, type Backend } from './journey'

const READER = 'pages/article/detail/detail'
const at = `${READER}?id=501&type=news&city=sz`
const address = 'http://www.korvena.com/news/juzhuzheng.html?a=1&b=2 '

/** An article with all kinds of content that an editor may send, also unsafe ones. */
const send = (backend: Backend) =>
  backend.rule({
    path: 'index.php',
    fields: { action: 'content', id: 501 },
    body: {
      id: 501,
      title: '居住证',
      content: [
        {
          content: `<frameset>${readFileSync(new URL('texts.html', import.meta.url), 'utf8')}`,
          links: [{ url: address.replace('&', '&amp;'), id: 0, type: '' }],
        },
      ],
    },
  })

test('the app shows the text of an article, but removes its scripts, styles and forms', async ({ app, backend }) => {
  await send(backend)
  await app.start({ at })
  const text = app.top.locator('.rich-text')
  await expect(text.getByRole('heading', { name: '一、办理条件' })).toBeVisible()
  await expect(text.locator('script, style, iframe, form, input, svg, [onclick], [onerror], [href], #app, .modal-mask')).toHaveCount(0)
  await expect(text.locator('p').first()).toHaveCSS('position', 'static')
  await expect(text.getByText('注意事项')).toHaveCSS('color', 'rgb(242, 70, 60)')

  await text.getByRole('link', { name: '脚本链接' }).click()
  expect(await app.path()).toBe(READER)
  expect(await app.page.evaluate('window.ran')).toBeUndefined()

  const widths = await text.evaluate(text => [text.scrollWidth, text.clientWidth])
  expect(widths[0], 'no element is wider than the text').toBe(widths[1])

  await text.getByRole('link', { name: '居住证办理入口' }).click()
  await expect.poll(app.path).toBe('pages/webview/webview')
  expect(new URL(app.page.url()).hash).toContain(encodeURIComponent(address))
})

test('a picture in an article opens in a preview, where a long press saves it', async ({ app, backend }) => {
  const album = 'android.permission.WRITE_EXTERNAL_STORAGE'
  await app.page.clock.install()
  await send(backend)
  await app.start({ at, phone: { permissions: { [album]: false } } })
  const { page } = app
  const picture = app.top.locator('.rich-text img').first()
  const preview = page.locator('.van-image-preview')
  const shown = preview.locator('img').first()
  const save = async (answer: string) => {
    await shown.dispatchEvent('touchstart', { touches: [{ identifier: 0, clientX: 9, clientY: 9 }] })
    await page.clock.fastForward(600)
    await shown.dispatchEvent('touchend', { touches: [] })
    await page.getByRole('button', { name: '保存图片' }).click()
    await page.getByRole('button', { name: answer }).click()
  }

  await picture.click()
  await expect(shown).toBeVisible()
  await app.back()
  await expect(preview).toBeHidden()
  expect(await app.path()).toBe(READER)

  await picture.click()
  await save('拒绝使用')
  expect(await app.acts('permission')).not.toContainEqual(expect.objectContaining({ name: album }))
  await save('同意读取')
  await expect(page.getByText('请在设置中打开读取权限后进行保存')).toBeVisible()
  await page.evaluate(name => window.phone.set({ permissions: { [name]: true } }), album)
  await save('同意读取')
  await expect(page.getByText('保存成功')).toBeVisible()
  await expect(preview).toBeHidden()
  expect(await app.acts('save')).toMatchObject([{ to: 'album', path: expect.stringContaining('data:image') }])
})
