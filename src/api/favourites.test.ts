// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/platform'
import { requestLogin } from '@/util/otherServices'
import { resident } from '../../server/users'
import { startBackend } from '../../tests/backend'
import { closeAccount } from './account'
import {
  addFavourite,
  createFolder,
  favouriteOf,
  favouritesIn,
  folderNames,
  getCollectList,
  moveFavourites,
  pinFavourites,
  removeFavourites,
  removeFolder,
  renameFolder,
  TO_DO,
  type FolderName,
} from './favourites'

vi.mock('@/platform', async load => ({ ...(await load<object>()), open: vi.fn(), toast: vi.fn(), topPage: () => undefined }))

async function signIn(openId: string) {
  await requestLogin({ userInfo: { openId, nickName: '', avatarUrl: '' } }, 'krv2')
  storage.set('openid', openId)
}

beforeEach(async () => {
  await startBackend()
  await signIn(resident.openid)
})

const titles = async (folder: number | string) => (await favouritesIn(folder, 1)).map(({ value }) => value.title)
const folders = async () => (await getCollectList()).data.data
const keep = (valueid: number, value: string, folder: number | string = 0) => addFavourite({ valueid, value, citycode: 'gz' }, folder)

test('an article is stored only once in the favourites, and only its user sees it', async () => {
  const title = '入户 & 社保 = 50% #省时'
  await keep(9001, JSON.stringify({ id: 9001, title }), TO_DO)
  await keep(9001, JSON.stringify({ id: 9001, title }))
  expect((await titles(0)).filter(text => text === title)).toHaveLength(1)
  expect(await favouriteOf('9001')).toMatchObject({ citycode: 'gz', collect: '' })

  await signIn('o-2')
  expect(await favouriteOf(9001)).toBeNull()
  storage.remove('user_id', 'token')
  expect(await favouriteOf(9001)).toBeNull()
})

test('a damaged favourite is listed without a title and can be removed', async () => {
  for (const [id, value] of [
    [1, '{"title":'],
    [2, 'null'],
    [3, '"text"'],
    [4, '{"title":"好的"}'],
  ] as const)
    await keep(9000 + id, value, 101)
  const kept = await favouritesIn(101, 1)
  expect(kept.slice(0, 4).map(({ value }) => value.title)).toEqual(['好的', '', '', ''])
  await removeFavourites(kept.slice(1).map(({ id }) => id))
  expect(await titles(101)).toEqual(['好的'])
})

test('two folders cannot have the same name; articles of a removed folder stay favourites', async () => {
  const [first, second, third] = (await folderNames()) as [FolderName, FolderName, FolderName]
  expect([await createFolder(first), await createFolder(first)]).toMatchObject([
    { done: true },
    { done: false, message: '已经有同名收藏夹了，请重新选择！' },
  ])
  const { id } = (await folders()).at(-1)!
  await keep(9001, '{"title":"一"}')
  await keep(9002, '{"title":"二"}')
  const [two, one] = await favouritesIn(0, 1)
  await moveFavourites([one!.id, two!.id], id)
  await pinFavourites([one!.id])
  expect(await titles(id)).toEqual(['一', '二'])
  expect((await folders()).find(folder => folder.id === id)!.count).toBe(2)

  const renamed = [await renameFolder(id, second), await renameFolder(TO_DO, third)]
  const removed = [await removeFolder(id, false), await removeFolder(TO_DO, false)]
  expect([...renamed, ...removed].map(({ done }) => done)).toEqual([true, false, true, false])
  expect((await favouriteOf(9001))!.collect).toBe('')
})

test('closing the account ends the session and deletes the favourites', async () => {
  await keep(9001, '{}')
  expect((await closeAccount()).done).toBe(true)
  expect(await closeAccount(), 'no message, because the login page opens').toMatchObject({ done: false, message: '' })
  await signIn(resident.openid)
  expect(await favouriteOf(9001)).toBeNull()
})
