// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { settings } from '@/app/settings'
import { pageRecord, payloadRecord, sendShare, shareType, SUMMARIES, type ShareKind } from './share'

const phone = vi.hoisted(() => ({
  installed: [] as string[],
  platform: 'android',
  send: vi.fn<(record: object) => Promise<void>>(),
  toast: vi.fn<(text: string) => void>(),
}))
vi.mock('@/platform', () => ({
  device: phone,
  runtime: { hasApp: (name: string) => phone.installed.includes(name) },
  share: { send: phone.send },
  toast: phone.toast,
}))

beforeEach(() => {
  phone.installed = ['com.tencent.mm', 'com.tencent.mobileqq']
  phone.platform = 'android'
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
  ['a chat gets a card of the mini program', 'group', article, card],
  ['a card has a picture in any case', 'group', { ...article, images: '' }, { ...card, imageUrl: settings.sharePicture }],
  [
    'without a page there, a chat gets the web page',
    'group',
    { ...article, path: '', seo_title: '攻略' },
    { ...chat, type: 0, href: article.murl, title: '居住证', summary: '攻略', imageUrl: settings.sharePicture },
  ],
  [
    'whose title serves as summary',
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
    "QQ gets the page's own picture or none",
    'qq',
    { ...article, images: '' },
    { target: 'qq', type: 2, href: article.murl, title: '居住证', summary: SUMMARIES.qq, imageUrl: '' },
  ],
])('%s', (_, kind, payload, record) => {
  expect(payloadRecord(kind, payload as typeof article)).toEqual(record)
})

test('a page may have a text of its own for each messenger', () => {
  const page = { link: 'http://m.korvena.com/', title: { group: '甲', friend: '乙', qq: '丙' }, summary: SUMMARIES }
  expect((['group', 'friend', 'qq'] as const).map(kind => pageRecord(kind, page)).map(({ title, summary }) => [title, summary])).toEqual([
    ['甲', undefined],
    ['乙', SUMMARIES.friend],
    ['丙', SUMMARIES.qq],
  ])
})

test('without its messenger nothing is shared, and the user hears why', async () => {
  phone.installed = ['mqq://']
  phone.platform = 'ios'
  const make = vi.fn<() => ReturnType<typeof payloadRecord>>(() => payloadRecord('qq', article))
  expect(await sendShare('friend', make)).toBe(false)
  expect(phone.toast).toHaveBeenCalledWith('微信未安装，请安装后重试！')
  expect(make).not.toHaveBeenCalled()
  expect(await sendShare('qq', make)).toBe(true)
  expect(phone.send).toHaveBeenCalledTimes(1)
})

test('a refused share is no failure of the app, and shares without a drawer always send a card to chats', async () => {
  phone.send.mockRejectedValue(new Error('cancelled'))
  shareType('group', { ...article, path: '' })
  await vi.waitFor(() =>
    expect(phone.send).toHaveBeenCalledWith(expect.objectContaining({ type: 5, miniProgram: expect.objectContaining({ path: '' }) })),
  )
})
