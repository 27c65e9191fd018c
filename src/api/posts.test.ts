// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { startBackend } from '../../tests/backend'
import { draftAbout, likePost, postOf, postsAbout } from './posts'

test('an id from a link cannot send requests to anything but the posts service', async () => {
  const backend = await startBackend()
  const id = `${'../'.repeat(7)}smartprogram/user.php?action=upt_cid&cid=of-somebody-else&rest=`
  for (const ask of [postOf, draftAbout, (id: string) => postsAbout(id, 1), (id: string) => likePost({ id } as never)])
    await ask(id).catch(() => {})
  const paths = (await backend.requests()).map(({ path }: { path: string }) => path)
  expect(paths.length).toBeGreaterThan(3)
  expect(paths.filter((path: string) => !path.startsWith('/qmr/'))).toEqual([])
})
