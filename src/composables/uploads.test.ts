import { expect, test, vi } from 'vitest'
// @vitest-environment happy-dom
import { createApp, effectScope } from 'vue'
import { Refusal } from '@/api/ask'
import { pictures, type LocalFile } from '@/platform'
import { Page, PAGE } from '@/platform/pages'
import { useUploads } from './uploads'

const settled = () => new Promise(done => setTimeout(done))
const file = (name: string): LocalFile => ({ path: `blob:${name}`, name, size: 1, type: '' })

/** A form for which the user has picked these pictures. The test answers each upload. */
async function picked(...names: string[]) {
  const sent: { name: string; done: (url: string) => void; fail: (error: Error) => void }[] = []
  const send = ({ name }: LocalFile) => new Promise<string>((done, fail) => sent.push({ name, done, fail }))
  const photos = effectScope().run(() =>
    createApp({})
      .provide(PAGE, new Page('pages/city/city', {}, {}))
      .runWithContext(() => useUploads({ most: 3, send })),
  )!
  vi.spyOn(pictures, 'choose').mockResolvedValue(names.map(file))
  await photos.add()
  return { photos, sent }
}

test('a form waits for its pictures, and uploads lost ones again, but no refused ones', async () => {
  const { photos, sent } = await picked('a', 'b')
  sent[0]!.fail(new Error('the connection broke'))
  await settled()
  const arrived = photos.arrived()
  expect(sent.map(({ name }) => name)).toEqual(['a', 'b', 'a'])
  sent[2]!.done('https://a')
  sent[1]!.fail(new Refusal('图片已损坏', {}))
  expect(await arrived).toBe(false)
  expect(await photos.arrived()).toBe(false)
  expect(sent).toHaveLength(3)
  photos.remove(photos.all.value[1]!)
  expect(await photos.arrived()).toBe(true)
  expect(photos.urls.value).toEqual(['https://a'])
})

test('a form does not wait for a removed picture, and is not sent if its pictures are replaced', async () => {
  const { photos, sent } = await picked('a', 'b')
  const arrived = photos.arrived()
  sent[0]!.done('https://a')
  photos.remove(photos.all.value[1]!)
  expect(await arrived).toBe(true)

  await photos.add()
  const late = photos.arrived()
  photos.urls.value = []
  expect(await late).toBe(false)
  sent.at(-1)!.done('https://late')
  await settled()
  expect(photos.urls.value).toEqual([])
})
