/*
 * Drives the app in a browser as the owner of some posts, and checks both what the screen shows
 * and what the service ends up with. A typical test takes a topic id from the user's own posts,
 * opens a page at its hash address, bends the backend's replies with rules or holds, and then acts
 * like a user. Rules and holds have to be in place before the step that sends the request.
 * Locators are evaluated anew at each use, so one constant can follow a card or a field through
 * reloads and page changes. Final results are read back through ownPosts, past the app's own
 * state.
 */
import { settings } from '../src/app/settings'
import { expect, signedIn, test, type App, type Backend } from './journey'

/**
 * Has no leading slash, because start takes routes and app.path returns them in this form. Code
 * that sets location.hash has to add the slash itself.
 */
const AREA = 'pages/work-strategy/index/exper-share-area'
/**
 * Shared by direct requests and by the backend's rules, holds and request log, which take the path
 * without a host.
 */
const SERVICE = '/qmr/qmr/api/v1/index/struct'

/** The user's own posts as the service has them. */
async function ownPosts({ origin }: Backend): Promise<any[]> {
  // The real host becomes a path segment after /@, so the request still goes to the backend's
  // origin. It is sent from the test process, not from the page, and openid alone says whose posts
  // are wanted.
  const reply = await fetch(`${origin}/@${new URL(settings.hostA).host}${SERVICE}/user/articles?openid=${signedIn.openid}`)
  // The list sits two levels deep: the outer data belongs to the reply's envelope. Rules that
  // imitate this reply need the same nesting.
  return (await reply.json()).data.data
}
/**
 * Throws if the user has no post with this label, so the sample data must keep one for each label
 * used below. The label has to match in full.
 */
const matter = async (backend: Backend, label: string) => (await ownPosts(backend)).find(post => post.cate_label === label).cate_id
/**
 * Type, content and size are the same for each picture, so a file called c.gif differs from the
 * others by its name only. Used directly in map, it ignores the index that map passes as a second
 * argument.
 */
const picture = (name: string) => ({ name, type: 'image/png', content: 'png', size: 3000 })
/**
 * Looks inside the dialog only, because a form can have a button with the same text, such as 取消.
 * The exact match keeps a longer sentence containing the word from being clicked.
 */
const answer = ({ page }: App, label: string) =>
  page.getByRole('dialog').or(page.locator('.app-modal')).getByText(label, { exact: true }).click()

test('the guide of a case loads its posts page by page, and shows them as plain text', async ({ app }) => {
  await app.start({ storage: signedIn, at: 'pages/work-strategy/index/index?name=居住证&infoIndex=2&citycode=sz' })
  const cards = app.top.getByRole('article')
  // 23 posts arrive as two full pages of 10 and a rest of 3. Waiting for each count before
  // scrolling makes sure that the next page is asked for from a complete list.
  for (const count of [10, 20, 23]) {
    await expect(cards).toHaveCount(count)
    await cards.last().scrollIntoViewIfNeeded()
    // The wheel acts where the pointer is, so the pointer must be over the list first.
    await app.page.mouse.move(195, 500)
    await app.page.mouse.wheel(0, 2000)
  }
  // The tags are part of the expected text. If the post were rendered as HTML, they would turn
  // into elements and this text would not be found.
  await expect(app.top.getByText('照片回执<b>一定</b>要提前拍')).toHaveCount(1)
})

test('a like updates only its card, and a deleted post disappears from the list', async ({ app, backend }) => {
  const workTypeId = await matter(backend, '公积金提取-租房提取公积金')
  await app.start({ storage: signedIn, at: `${AREA}/exper-share-area?workTypeId=${workTypeId}` })
  const cards = app.top.getByRole('article')
  const own = cards.filter({ hasText: '换了工作，提取不用重新签约' })
  const like = own.getByRole('button', { name: '点赞' })
  // Also waits for the list, which the count below relies on.
  await expect(like).toHaveText('9')
  // count() reads the page at once without waiting, so it has to come after an assertion that
  // shows the list is there.
  const count = await cards.count()
  await like.click()
  await expect(like).toHaveText('10')
  await like.click()
  await expect(like).toHaveText('9')
  // One request for the whole visit: neither the like nor its withdrawal loaded the list again, so
  // the number changed in the card itself.
  expect(await backend.requests(`${SERVICE}/cate/${workTypeId}/articles`)).toHaveLength(1)

  await own.getByText('换了工作').click()
  await expect.poll(app.path).toBe(`${AREA}/text-details/text-details`)
  // From here app.top is the details page. The menu that 更多 opens is looked up in the whole page
  // instead.
  await app.top.getByRole('button', { name: '更多' }).click()
  await app.page.getByRole('button', { name: '删除' }).click()
  await answer(app, '确定')
  await expect.poll(app.path).toBe(`${AREA}/exper-share-area`)
  await expect(own).toHaveCount(0)
  // Together with the line above, this shows that exactly one card went away and the others
  // stayed.
  await expect(cards).toHaveCount(count - 1)
})

test("on return, the user's posts show new review results; only a signed-in user can delete them", async ({ app, backend }) => {
  const posts = await ownPosts(backend)
  const published = posts.find(post => post.cate_label === '公积金提取-租房提取公积金')
  await app.start({ storage: signedIn, at: 'pages/mine/myShare' })
  const row = app.top.getByRole('button', { name: published.title })
  await expect(row).toContainText('已发布')
  // Answers the next request only: the last post is missing and the others carry a new label. It
  // is set after the first load, so that the row first shows 已发布 and changes only on return.
  await backend.rule({
    path: `${SERVICE}/user/articles`,
    times: 1,
    body: { code: 0, message: 'SUCCESS', data: { data: posts.slice(0, -1).map(post => ({ ...post, status_label: '已下架' })) } },
  })
  await app.comeBack()
  await expect(row).toContainText('已下架')
  await expect(app.top.getByText(posts.at(-1).title || '(无标题)')).toHaveCount(0) // another phone has deleted it

  const list = `${AREA}/exper-share-area?workTypeId=${published.cate_id}`
  // Changing the hash moves to another page without loading the document again, so the running app
  // keeps its state.
  await app.page.evaluate(address => (location.hash = address), `/${list}`)
  const own = app.top.getByRole('article').filter({ hasText: published.title })
  const menu = own.getByRole('button', { name: '更多' })
  // The menu must have been there once; otherwise its absence after signing out would prove
  // nothing.
  await expect(menu).toBeVisible()
  await app.comeBack({ storage: { login: false } })
  // Checked before the menu, because a list that is still empty has no menu either and would
  // satisfy the next line.
  await expect(own).toBeVisible()
  await expect(menu).toHaveCount(0)
  await app.comeBack({ storage: { login: true } })
  await menu.click()
  await app.page.getByRole('button', { name: '删除' }).click()
  await answer(app, '确定')
  await expect(own).toHaveCount(0)
  // Read once, without polling: deleting from the list opens no other page, unlike deleting from
  // the details page.
  expect(await app.path()).toBe(`${AREA}/exper-share-area`)
})

test('pictures whose upload failed stay in the form, and are uploaded again with the post', async ({ app, backend }) => {
  const workTypeId = await matter(backend, '社保卡-补卡换卡')
  await app.start({
    storage: signedIn,
    at: `${AREA}/post-exper/post-exper?workTypeId=${workTypeId}`,
    phone: { nextFiles: ['b.png', 'a.png'].map(picture) },
  })
  await app.top.getByLabel('标题').fill('银行当场拿卡')
  await app.top.getByLabel('内容').fill('带身份证')
  // The two drops are used up by the upload that follows the choice of pictures and by the one
  // that the first tap on 发布 starts. The third attempt gets through.
  await backend.rule({ path: `${SERVICE}/images/upload`, times: 2, drop: true })
  await app.top.getByRole('button', { name: '添加图片' }).click()
  await app.page.getByText('相册', { exact: true }).click()
  await answer(app, '同意读取')
  await expect(app.top.getByText('重新上传2张')).toBeVisible()
  await expect(app.page.getByText('图片上传失败，请重试')).toBeVisible()
  // The pictures were picked in the order b, a, so the first one is b.png and only a.png is left
  // for the post.
  await app.top.getByRole('button', { name: '删除图片1' }).click()
  const publish = app.top.getByRole('button', { name: '发布', exact: true })
  await publish.click()
  // Wait for the second attempt to be sent before looking for the retry text, which is already on
  // the screen from the first failure.
  await expect.poll(() => backend.requests(`${SERVICE}/images/upload`)).toHaveLength(2)
  await expect(app.top.getByText('重新上传')).toBeVisible()
  await publish.click()
  await expect.poll(app.path).toBe('pages/index/index')
  // The array must have exactly one element, so this would also fail if b.png had been sent along.
  expect(await ownPosts(backend)).toContainEqual(expect.objectContaining({ images: [expect.stringContaining('a.png')] }))
})

test('if the service stores only some of the pictures, each is sent on its own, and none is in the post twice', async ({
  app,
  backend,
}) => {
  const workTypeId = await matter(backend, '社保卡-补卡换卡')
  await app.start({
    storage: signedIn,
    at: `${AREA}/post-exper/post-exper?workTypeId=${workTypeId}`,
    phone: { nextFiles: ['a.png', 'b.png', 'c.png'].map(picture) },
  })
  await app.top.getByLabel('标题').fill('补卡要带两张照片')
  await app.top.getByLabel('内容').fill('带身份证')
  // Reports success but has two addresses for three pictures.
  const stored = { code: 0, message: 'SUCCESS', data: { urls: ['a', 'c'].map(name => `https://img.korvena.com/${name}.png`) } }
  await backend.rule({ path: `${SERVICE}/images/upload`, times: 1, body: stored })
  await app.top.getByRole('button', { name: '添加图片' }).click()
  await app.page.getByText('相册', { exact: true }).click()
  await answer(app, '同意读取')
  // One request with all three, then one for each of a, b and c, makes four.
  await expect.poll(() => backend.requests(`${SERVICE}/images/upload`)).toHaveLength(4)
  await app.top.getByRole('button', { name: '发布', exact: true }).click()
  await expect.poll(app.path).toBe('pages/index/index')
  // Arrays are compared by length and order. Had the addresses from the first reply been kept as
  // well, a and c would appear twice and the comparison would fail.
  const images = ['a', 'b', 'c'].map(name => expect.stringContaining(`/${name}.png`))
  expect(await ownPosts(backend)).toContainEqual(expect.objectContaining({ title: '补卡要带两张照片', images }))
})

test('a post is saved as a draft, opened again, and published with its picture', async ({ app, backend }) => {
  const workTypeId = await matter(backend, '社保卡-补卡换卡')
  // Holds back the draft that the page asks for on opening, so the user can fill in the form
  // first. Like the rule below, it has to exist before the app starts.
  const late = await app.hold(`${SERVICE}/cate/${workTypeId}/articles/create`, {}, 1)
  // Only the first request gets this old draft. When the form is opened again later, the backend
  // answers with the draft saved in between.
  await backend.rule({
    path: `${SERVICE}/cate/${workTypeId}/articles/create`,
    times: 1,
    body: { code: 0, data: { scrawl: { id: 77, title: '很久以前' } } },
  })
  await app.start({
    storage: signedIn,
    at: `${AREA}/post-exper/post-exper?workTypeId=${workTypeId}`,
    phone: { nextFiles: ['a.png', 'b.png', 'c.gif'].map(picture) },
  })
  const title = app.top.getByLabel('标题')
  await title.fill('银行当场拿卡')
  // The line break and the tags have to reach the service unchanged; the last assertion compares
  // them literally.
  await app.top.getByLabel('内容').fill('带身份证。\n<b>20</b>分钟。')
  const add = app.top.getByRole('button', { name: '添加图片' })
  await add.click()
  await app.page.getByText('相册', { exact: true }).click()
  await answer(app, '同意读取')
  // The user picks all three at once. The service refuses them because of the last one, and takes the others when they come alone.
  await expect(app.page.getByText('图片目前仅支持jpg,jpeg,png格式')).toBeVisible()
  // The joint request comes first in the log. The ones after it carry a single file each, in
  // image0.
  const [together, ...alone] = (await backend.requests(`${SERVICE}/images/upload`)).map(({ fields }) => fields)
  expect(together).toMatchObject({ image0: 'a.png', image1: 'b.png', image2: 'c.gif' })
  // Sorted, because the order in which the single requests arrive is not part of what is checked.
  expect(alone.map(({ image0 }) => image0).toSorted()).toEqual(['a.png', 'b.png', 'c.gif'])
  // The anchors leave out buttons such as 删除图片1, which would otherwise be counted too. Two tiles
  // are left, since c.gif was refused on its own as well.
  await expect(app.top.getByRole('button', { name: /^图片\d$/ })).toHaveCount(2)
  // The file is passed as an argument because the function runs in the browser and can't see
  // variables of the test.
  await app.page.evaluate(file => window.phone.set({ nextFiles: [file] }), picture('d.png'))
  await add.click()
  await app.page.getByText('拍照', { exact: true }).click()
  await expect(app.top.getByRole('button', { name: '图片3', exact: true })).toBeVisible()
  await late.release()
  await expect(title).toHaveValue('银行当场拿卡') // the draft that loads later doesn't replace the input

  await app.top.getByRole('button', { name: '取消' }).click()
  await answer(app, '保留')
  await answer(app, '替换') // asks first, because the user hasn't seen the older draft
  await expect.poll(app.path).toBe('pages/index/index')
  await app.page.evaluate(address => (location.hash = address), `/${AREA}/post-exper/post-exper?workTypeId=${workTypeId}`)
  await expect(title).toHaveValue('银行当场拿卡')
  // Publishing fails once. The second tap works only if the form has kept its text and pictures
  // after the failure.
  await backend.rule({ path: `${SERVICE}/cate/${workTypeId}/articles`, times: 1, status: 500 })
  await app.top.getByRole('button', { name: '发布' }).click()
  await expect(app.page.getByText('发布失败')).toBeVisible()
  await app.top.getByRole('button', { name: '发布' }).click()
  await expect.poll(app.path).toBe('pages/index/index')
  // The service lists the newest post first.
  const [newest] = await ownPosts(backend)
  expect(newest).toMatchObject({
    title: '银行当场拿卡',
    content: '带身份证。\n<b>20</b>分钟。',
    status_label: '待审核',
    images: ['a.png', 'b.png', 'd.png'].map(name => expect.stringContaining(name)),
  })
})

test('a rejected post is published again with the confirmed changes, without the cancelled ones', async ({ app, backend }) => {
  const rejected = (await ownPosts(backend)).find(post => post.status_label === '已驳回')
  // The post needs three pictures, all different, or the new order at the end could not be told
  // from the old one.
  const [first, second, third] = rejected.images
  await app.start({ storage: signedIn, at: 'pages/mine/myShare' })
  await app.top.getByRole('button', { name: rejected.title }).click()
  await expect(app.top.getByText(rejected.reject_reason)).toBeVisible()
  await app.top.getByRole('button', { name: '修改' }).click()
  const tile = (place: number) => app.top.getByRole('button', { name: `图片${place}`, exact: true })
  // Leaves the mouse button down, so the caller can go on moving before it lets go with mouse.up.
  // The steps produce moves in between, as a real drag does.
  const drag = async (from: number, x: number, y: number) => {
    await tile(from).hover()
    await app.page.mouse.down()
    await app.page.mouse.move(x, y, { steps: 8 })
  }
  // Mouse coordinates count from the visible area, so the tile has to be scrolled into view before
  // it is measured.
  await tile(3).scrollIntoViewIfNeeded()
  await expect(tile(3)).toBeVisible()
  const last = (await tile(3).boundingBox())!
  // Dropping picture 1 on the middle of picture 3 turns the order 1, 2, 3 into 2, 3, 1. 确定 then
  // makes this the state that a later 取消 returns to.
  await drag(1, last.x + last.width / 2, last.y + last.height / 2)
  await app.page.mouse.up()
  await app.top.getByRole('button', { name: '确定' }).click()

  // After 取消, nothing of the change is left.
  await app.top.getByRole('button', { name: '修改' }).click()
  await app.top.getByLabel('标题').fill('不要的标题')
  await drag(2, 195, 400)
  // Measured in the middle of the drag, while the mouse button is still down and the target is on
  // the screen.
  const bin = (await app.top.getByText('拖到此处删除').boundingBox())!
  await app.page.mouse.move(195, bin.y + bin.height / 2, { steps: 8 })
  await app.page.mouse.up()
  await expect(tile(3)).toHaveCount(0)
  await tile(2).click()
  // Of three pictures two are left after the drop, and the second is open. Deleting it here leaves
  // 1/1.
  await expect(app.top.getByText('2/2')).toBeVisible()
  await app.top.getByRole('button', { name: '删除' }).click()
  await answer(app, '确定')
  await expect(app.top.getByText('1/1')).toBeVisible()
  await app.back()
  await expect(tile(2)).toHaveCount(0)
  await app.top.getByRole('button', { name: '取消' }).click()

  await app.top.getByRole('button', { name: '发布' }).click()
  await expect(app.top.getByRole('button', { name: rejected.title })).toContainText('待审核')
  // The order from the confirmed edit is there, while the new title and both deletions from the
  // cancelled edit are not.
  expect((await ownPosts(backend)).find(({ id }) => id === rejected.id)).toMatchObject({
    title: rejected.title,
    images: [second, third, first],
  })
})

test('the form for a post stays hidden until the saved draft has loaded', async ({ app, backend }) => {
  const workTypeId = await matter(backend, '驾驶证-期满换证')
  // Without times, the rule applies until the backend is reset, so automatic repeats would fail
  // too.
  await backend.rule({ path: `${SERVICE}/cate/${workTypeId}/articles/create`, status: 500 })
  await app.start({ storage: signedIn, at: `${AREA}/post-exper/post-exper?workTypeId=${workTypeId}` })
  // Wait for this message first: a field also counts as hidden while the page has not been drawn
  // yet.
  await expect(app.top.getByText('之前保存的草稿没有加载出来')).toBeVisible()
  await expect(app.top.getByLabel('标题')).toBeHidden()
  await backend.reset()
  await app.top.getByRole('button', { name: '再试一次' }).click()
  await expect(app.top.getByLabel('标题')).toHaveValue('换证前先处理违章')
})

test('a refused like shows the reason, and a cancelled edit drops the picture that was uploading', async ({ app, backend }) => {
  const posts = await ownPosts(backend)
  const published = posts.find(post => post.cate_label === '公积金提取-租房提取公积金')
  const list = `${SERVICE}/cate/${published.cate_id}/articles`
  // Starts without a stored session, so the first like leads to the login instead of being
  // counted.
  await app.start({ at: `${AREA}/exper-share-area?workTypeId=${published.cate_id}` })
  const like = app.top.getByRole('article').filter({ hasText: published.title }).getByRole('button', { name: '点赞' })
  await like.click()
  await app.page.getByRole('button', { name: '立即登录' }).click()
  await app.page.getByRole('checkbox').click()
  await app.page.getByRole('button', { name: '微信登录' }).click()
  // The list is loaded again for the signed-in user. Going on earlier could mean tapping a card
  // that is about to be replaced.
  await expect.poll(() => backend.requests(list, { openid: signedIn.openid })).toHaveLength(1)
  await backend.rule({
    path: `${SERVICE}/articles/${published.id}/statistic`,
    times: 1,
    status: 403,
    body: { code: 1, message: '操作太快了，休息一下', data: [] },
  })
  await like.click()
  await expect(app.page.getByText('操作太快了，休息一下')).toBeVisible()
  // After the refusal the button must not stay pressed, although the tap was made.
  await expect(like).toHaveAttribute('aria-pressed', 'false')

  const rejected = posts.find(post => post.status_label === '已驳回')
  await app.page.goto(`${app.origin}/#/pages/mine/myShareDetail/myShareDetail?id=${rejected.id}`)
  await app.page.evaluate(file => window.phone.set({ nextFiles: [file] }), picture('late.png'))
  await app.top.getByRole('button', { name: '修改' }).click()
  const late = await app.hold(`${SERVICE}/images/upload`)
  await app.top.getByRole('button', { name: '添加图片' }).click()
  // Resolves once the upload has been requested, so that 取消 falls in the middle of it.
  await late.asked
  await app.top.getByRole('button', { name: '取消' }).click()
  // The form is opened again before the upload ends; a late picture would now have a form to slip
  // into.
  await app.top.getByRole('button', { name: '修改' }).click()
  await late.release()
  await expect(app.top.getByRole('button', { name: /^图片\d$/ })).toHaveCount(rejected.images.length)

  await app.top.getByRole('textbox').first().fill('换一个标题')
  await app.back()
  // The form has its own 取消 button; the last one on the page belongs to the question.
  await app.page.getByRole('button', { name: '取消' }).last().click()
  await expect(app.top.getByRole('textbox').first()).toHaveValue('换一个标题')
})

test('a stored draft stays if the user only looks at it, and a page above it is left without a question', async ({ app, backend }) => {
  const at = `${AREA}/post-exper/post-exper?workTypeId=${await matter(backend, '驾驶证-期满换证')}`
  await app.start({ storage: signedIn })
  // Opens a page above the form by tapping a notification, then leaves from there through the
  // navigation, without going back to the form.
  const leaveByNotice = async () => {
    await app.page.evaluate(() => window.phone.tapPush('m-1@'))
    await app.top.getByRole('navigation').getByText('我的').click()
  }
  const title = app.top.getByRole('textbox').first()
  await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
  await expect(title).toHaveValue('换证前先处理违章')
  await leaveByNotice()
  await expect.poll(app.path).toBe('pages/mine/mine')

  // Opened again to show that looking at the draft and leaving did not remove it from the service.
  await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
  await expect(title).toHaveValue('换证前先处理违章')
  await app.top.getByRole('button', { name: '取消' }).click()
  await answer(app, '取消') // to the question whether to keep this edit
  await expect.poll(app.path).toBe('pages/mine/mine')

  // The same once more, after the user declined to keep the edit: the stored draft is still there.
  await app.page.evaluate(at => window.phone.launch(`korvena://${at}`), at)
  await expect(title).toHaveValue('换证前先处理违章')
  await title.fill('先处理违章')
  await leaveByNotice()
  // This time the text was changed, so leaving asks first. 取消 stays on the upper page, and going
  // back from there must show the form with the new text.
  await app.page.locator('.app-modal', { hasText: '退出内容将不会保存' }).getByRole('button', { name: '取消' }).click()
  await app.back()
  await expect(title).toHaveValue('先处理违章')
})
