import { settings } from '@/app/settings'
import { files, runtime, share, toast, type ShareRecord } from '@/platform'

/** The target of a share: a chat of WeChat (`group`), its timeline (`friend`), or QQ. */
export type ShareKind = 'group' | 'friend' | 'qq'

const places = {
  group: { target: 'wechat', scene: 'WXSceneSession' },
  friend: { target: 'wechat', scene: 'WXSceneTimeline' },
  qq: { target: 'qq' },
} as const

/** The toasts if a messenger isn't on the phone. */
const absent = { wechat: '微信未安装，请安装后重试！', qq: 'QQ未安装，请安装后重试！' }

/** One text for all targets, or a text for each target that needs one. */
type ByKind = string | Partial<Record<ShareKind, string>>
const textFor = (kind: ShareKind, text?: ByKind) => (typeof text === 'string' ? text : text?.[kind])

export interface SharedPage {
  link: string
  title: ByKind
  picture?: ByKind
  summary?: ByKind
}

/** The text below the title in the timeline and in QQ, for pages without a text of their own. */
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

/** A card in a chat that opens a page of our mini program. A messenger that can't open it uses `webUrl`. */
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

/** Stores a poster as a file, and gives its path. There is only one such file: each poster replaces the last one. */
export const writeShareFile = (poster: Blob) => files.write('share.jpg', poster)

/** The content that a page wants to share. */
export interface SharePayload {
  title: string
  /** Its address on the mobile site. */
  murl: string
  /** Its page in our mini program. If there is one, chats get a card. */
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

/** Whether the messenger is on the phone. If not, the user sees a toast. */
export function hasMessenger(kind: ShareKind) {
  const { target } = places[kind]
  const installed = runtime.hasApp(target)
  if (!installed) toast(absent[target])
  return installed
}

/**
 * Gives a share to its messenger. Returns false if the messenger isn't on the phone. The app doesn't learn whether the user has really
 * shared it.
 */
export async function sendShare(kind: ShareKind, make: () => ShareRecord | Promise<ShareRecord>) {
  if (!hasMessenger(kind)) return false
  share.send(await make()).catch(() => {})
  return true
}

/** Shares at once, without a drawer to choose the target. Chats always get a card. */
export const shareType = (kind: ShareKind, payload: SharePayload) => void sendShare(kind, () => payloadRecord(kind, payload, true))
