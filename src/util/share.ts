import { settings } from '@/app/settings'
import { device, files, runtime, share, toast, type ShareRecord } from '@/platform'

/** Where a share goes: a chat of WeChat, its timeline, or QQ. */
export type ShareKind = 'group' | 'friend' | 'qq'

const places = {
  group: { target: 'wechat', scene: 'WXSceneSession' },
  friend: { target: 'wechat', scene: 'WXSceneTimeline' },
  qq: { target: 'qq' },
} as const

const messengers = {
  wechat: { android: 'com.tencent.mm', ios: 'weixin://', absent: '微信未安装，请安装后重试！' },
  qq: { android: 'com.tencent.mobileqq', ios: 'mqq://', absent: 'QQ未安装，请安装后重试！' },
}

/** A text for all shares, or one for each kind that has one. */
type ByKind = string | Partial<Record<ShareKind, string>>
const textFor = (kind: ShareKind, text?: ByKind) => (typeof text === 'string' ? text : text?.[kind])

/** A page on the web, as it is shared. */
export interface SharedPage {
  link: string
  title: ByKind
  picture?: ByKind
  summary?: ByKind
}

/** What the timeline and QQ say below a title when the page has no words of its own. */
export const SUMMARIES = {
  friend: '本地城市生活门户网站，提供本地交通、旅游、房地产、美食、购物、教育、医疗、求职招聘等生活服务类精华实用资讯。',
  qq: 'Korvena实时为您提供精准的便民资讯！',
}

export const pageRecord = (kind: ShareKind, { link, title, picture, summary }: SharedPage): ShareRecord => ({
  ...places[kind],
  type: kind === 'qq' ? 2 : 0,
  href: link,
  title: textFor(kind, title),
  summary: textFor(kind, summary),
  imageUrl: textFor(kind, picture),
})

/** A page of the maker's mini program as a card in a chat; `webUrl` for those who can't open it. */
export const cardRecord = (title: string, path: string, webUrl: string, imageUrl = ''): ShareRecord => ({
  ...places.group,
  type: 5,
  title,
  imageUrl: imageUrl || settings.sharePicture,
  miniProgram: { id: settings.miniProgram, path, type: 0, webUrl },
})

/** A picture file on the phone. */
export const pictureRecord = (kind: ShareKind, imageUrl: string, title?: string): ShareRecord => ({
  ...places[kind],
  type: 2,
  title,
  imageUrl,
})

/** Keeps a poster as the one picture file that shares send, and gives its path. */
export const writeShareFile = (poster: Blob) => files.write('share.jpg', poster)

/** A piece of content as pages hand it over to be shared. */
export interface SharePayload {
  title: string
  /** Its address on the mobile site. */
  murl: string
  /** Its page in the mini program; with one, chats get a card. */
  path?: string
  images?: string
  seo_title?: string
}

export function payloadRecord(
  kind: ShareKind,
  { title, murl, path = '', images, seo_title }: SharePayload,
  asCard = Boolean(path),
): ShareRecord {
  if (kind === 'group' && asCard) return cardRecord(title, path, murl, images)
  return pageRecord(kind, {
    link: murl,
    title,
    picture: { group: settings.sharePicture, friend: settings.sharePicture, qq: images },
    summary: { ...SUMMARIES, group: seo_title || title },
  })
}

/** Whether the messenger is on the phone; the user is told when it is not. */
export function hasMessenger(kind: ShareKind) {
  const messenger = messengers[places[kind].target]
  const installed = runtime.hasApp(messenger[device.platform])
  if (!installed) toast(messenger.absent)
  return installed
}

/** Hands over a share when its messenger is on the phone. Answers whether it was handed over; what becomes of it is the messenger's affair. */
export async function sendShare(kind: ShareKind, make: () => ShareRecord | Promise<ShareRecord>) {
  if (!hasMessenger(kind)) return false
  share.send(await make()).catch(() => {})
  return true
}

/** Shares without a drawer; chats always get a card. */
export const shareType = (kind: ShareKind, payload: SharePayload) => void sendShare(kind, () => payloadRecord(kind, payload, true))
