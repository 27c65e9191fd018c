/*
 * Runs `installPackage` on a mocked platform whose downloads are answers of the local back end,
 * while unpacking and the signature check are real. The mocks in `phone` and the toasts in `said`
 * are shared by the tests and cleared before each one. Fake timers hold the restart back until a
 * test moves the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { updates } from '../../server/answers/updates'
import { installPackage, packageOf } from './install'

/**
 * `vi.mock` runs before the imports, so the objects that its factory uses must be hoisted as well.
 */
const phone = vi.hoisted(() => ({ install: vi.fn(async () => {}), restart: vi.fn(), packageName: 'com.korvena.app' }))
const said = vi.hoisted((): string[] => [])

/** Downloads come straight from the local back end. */
vi.mock('@/platform', () => ({
  runtime: phone,
  toast: (text: string) => said.push(text),
  async download(address: string, progress: (percent: number) => void) {
    const path = new URL(address).pathname
    if (path === '/broken') throw new Error('connection lost')
    // `installPackage` doesn't pass on 0 percent, so the first step that a watcher gets is 60.
    progress(0)
    progress(60)
    const answer = updates[path] as (() => Response) | undefined
    // An unknown path resolves with 404, whereas `/broken` rejects. Both ways must end in the same
    // toast.
    return { status: answer ? 200 : 404, file: { name: path.split('/').pop(), path } }
  },
  readFile: async (path: string) => new Uint8Array(await (updates[path] as unknown as () => Response)().arrayBuffer()),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  said.length = 0
})

test('a signed package is installed, and the app restarts a second later', async () => {
  const steps: unknown[] = []
  phone.install.mockImplementationOnce(async () => void steps.push('install')) // the phone needs a few seconds
  await installPackage('https://www.korvena.com/update/korvena.zip', step => steps.push(step))
  // Each `undefined` ends a step. `install` comes before the last one, so the unpacking step lasts
  // until the phone has installed the package.
  expect(steps).toEqual([{ doing: 'download', percent: 60 }, undefined, { doing: 'unpack', percent: 0 }, 'install', undefined])
  expect(said).toEqual(['解压缩成功!资源包更新后将重启Korvena'])
  expect(phone.install).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(999)
  expect(phone.restart).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(phone.restart).toHaveBeenCalledOnce()
})

test.each([
  ['a package whose signature belongs to another file', 'https://www.korvena.com/update/forged/korvena.zip', '资源更新失败!'],
  ['a package that is too large', 'https://www.korvena.com/update/huge/korvena.zip', '资源更新失败!'],
  ['an archive with a path outside its folder', 'https://www.korvena.com/update/leaving/korvena.zip', '资源更新失败!'],
  ['an address without https', 'http://www.korvena.com/update/korvena.zip', '资源更新失败!'],
  ['a missing archive', 'https://www.korvena.com/update/none.zip', '资源下载失败!'],
  ['a lost connection', 'https://www.korvena.com/broken', '资源下载失败!'],
])('the app installs nothing and shows an error: %s', async (_, address, text) => {
  await installPackage(address)
  // Fires any restart that is still waiting. Without this, the last expectation would hold even if
  // one had been planned.
  vi.runAllTimers()
  expect(said).toEqual([text])
  expect(phone.install).not.toHaveBeenCalled()
  expect(phone.restart).not.toHaveBeenCalled()
})

test('a package has the name of its archive, without a number such as "(2)"', () => {
  expect(['update.zip', 'update(2).zip', 'a.b.zip'].map(packageOf)).toEqual(['update.wgt', 'update.wgt', 'a.b.wgt'])
})
