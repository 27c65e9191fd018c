import { expect, signedIn, test, type App } from './journey'

const title = '深圳"落户&补贴" 100% 兑现 #2025+1'
const collectValue = JSON.stringify({ id: 77, title, classid: 3, classname: '入户', images: '', publictime: '今天', nav: 'article' })
const chooser = `pages/mine/myCollect/selectFile?article_id=77&citycode=sz&collectValue=${encodeURIComponent(collectValue)}`

const button = ({ top }: App, name: string) => top.getByRole('button', { name, exact: true })

test('an article is kept in a new folder, whatever its title holds', async ({ app, backend }) => {
  await app.start({ storage: signedIn, at: chooser })
  await button(app, '创建收藏夹').click()
  await button(app, '生活').click()
  await expect(app.top.getByRole('radio', { name: '美食' })).toBeChecked()
  await app.top.getByRole('radio', { name: '亲子' }).click()
  await button(app, '确定').click()
  await expect(app.page.getByText('已经有同名收藏夹了，请重新选择！')).toBeVisible()
  await app.top.getByRole('radio', { name: '宠物' }).click()
  await button(app, '确定').click()
  await expect(app.page.getByText('新建成功')).toBeVisible()

  await app.pullDown()
  await app.top.getByText('宠物').click()
  await backend.rule({ path: 'user.php', fields: { option: 'add' }, times: 1, body: { state: 0, message: '收藏夹已满', data: [] } })
  await button(app, '确定').click()
  await expect.poll(() => backend.asked('user.php', { option: 'add' })).toHaveLength(1)
  expect(await app.path()).toBe('pages/mine/myCollect/selectFile')
  await button(app, '确定').click()
  await expect(app.page.getByText('收藏成功')).toBeVisible()
  await expect.poll(app.path).toBe('pages/index/index')
  const [, kept] = await backend.asked('user.php', { option: 'add' })
  expect(kept!.fields).toMatchObject({ valueid: '77', citycode: 'sz', path: 'article', value: collectValue })
})
