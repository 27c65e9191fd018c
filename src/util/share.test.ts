// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '@/app/settings'
import { pageRecord, payloadRecord, sendShare, shareType, SUMMARIES, type ShareKind } from './share'

const phone = vi.hoisted(() => ({
  installed: [] as string[],
  send: vi.fn<(record: object) => Promise<void>>(),
  toast: vi.fn<(text: string) => void>(),
}))
vi.mock('@/platform', () => ({
  runtime: { hasApp: (name: string) => phone.installed.includes(name) },
  share: { send: phone.send },
  toast: phone.toast,
}))

beforeEach(() => {
  phone.installed = ['wechat', 'qq']
  phone.send.mockReset().mockResolvedValue()
  phone.toast.mockReset()
})

const article = {
  title: '居住证',
  murl: 'http://m.korvena.com/1.html',
  path: 'pages/article/detail/detail?id=1',
  images: 'https://img/1.png',
}
const chat = { target: 'wechat', scene: 'WXSceneSession' }
const card = {
  ...chat,
  type: 5,
  title: '居住证',
  imageUrl: 'https://img/1.png',
  miniProgram: { id: settings.miniProgram, path: article.path, type: 0, webUrl: article.murl },
}

test.each<[string, ShareKind, object, object]>([
  ['a chat gets a card that opens the mini program', 'group', article, card],
  ['a card without a picture gets the default one', 'group', { ...article, images: '' }, { ...card, imageUrl: settings.sharePicture }],
  [
    'a chat gets the web page if the mini program has no page for it',
    'group',
    { ...article, path: '', seo_title: '攻略' },
    { ...chat, type: 0, href: article.murl, title: '居住证', summary: '攻略', imageUrl: settings.sharePicture },
  ],
  [
    'a web page in a chat has its title as summary if it has no other',
    'group',
    { ...article, path: '' },
    { ...chat, type: 0, href: article.murl, title: '居住证', summary: '居住证', imageUrl: settings.sharePicture },
  ],
  [
    'the timeline gets the web page',
    'friend',
    article,
    {
      target: 'wechat',
      scene: 'WXSceneTimeline',
      type: 0,
      href: article.murl,
      title: '居住证',
      summary: SUMMARIES.friend,
      imageUrl: settings.sharePicture,
    },
  ],
  [
    'QQ gets no picture if the page has none',
    'qq',
    { ...article, images: '' },
    { target: 'qq', type: 2, href: article.murl, title: '居住证', summary: SUMMARIES.qq, imageUrl: '' },
  ],
])('%s', (_, kind, payload, record) => {
  expect(payloadRecord(kind, payload as typeof article)).toEqual(record)
})

test('a page can have a different title and summary for each target of a share', () => {
  const page = { link: 'http://m.korvena.com/', title: { group: '甲', friend: '乙', qq: '丙' }, summary: SUMMARIES }
  expect((['group', 'friend', 'qq'] as const).map(kind => pageRecord(kind, page)).map(({ title, summary }) => [title, summary])).toEqual([
    ['甲', undefined],
    ['乙', SUMMARIES.friend],
    ['丙', SUMMARIES.qq],
  ])
})

test('if the messenger is not installed, the app shows a toast and shares nothing', async () => {
  phone.installed = ['qq']
  const make = vi.fn<() => ReturnType<typeof payloadRecord>>(() => payloadRecord('qq', article))
  expect(await sendShare('friend', make)).toBe(false)
  expect(phone.toast).toHaveBeenCalledWith('微信未安装，请安装后重试！')
  expect(make).not.toHaveBeenCalled()
  expect(await sendShare('qq', make)).toBe(true)
  expect(phone.send).toHaveBeenCalledTimes(1)
})

test('shareType always sends a card to chats, and ignores a cancelled share', async () => {
  phone.send.mockRejectedValue(new Error('cancelled'))
  shareType('group', { ...article, path: '' })
  await vi.waitFor(() =>
    expect(phone.send).toHaveBeenCalledWith(expect.objectContaining({ type: 5, miniProgram: expect.objectContaining({ path: '' }) })),
  )
})
