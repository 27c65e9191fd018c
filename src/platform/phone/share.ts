import { Capacitor } from '@capacitor/core'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { Share as SystemShare } from '@capacitor/share'
import type { WechatShareOptions } from '@capgo/capacitor-wechat'
import { reach } from '../http'
import type { Share, ShareRecord } from '../services'
import { toast } from '../toast'
import { dataUrl, toBase64, toJpeg } from './bytes'
import { ways } from './ways'
import { askWechat, hasWechat } from './wechat'

const SCENES = { WXSceneSession: 0, WXSceneTimeline: 1 }
/** The largest picture for WeChat, in bytes. Android passes less than 1 MB from one app to another. */
const HANDED_OVER = 800_000
/** The sizes of the small pictures beside a link and on a card, in pixels. The messenger refuses more than 64 KB and 128 KB. */
const BESIDE_LINK = 50_000
const ON_CARD = 200_000
const LOGO = 'logo.svg'

const load = async (address: string) => (await fetch(reach(address))).blob()

const small = async (address: string, pixels: number) => dataUrl(await toJpeg(await load(address), pixels))

async function toWechat({ scene = 'WXSceneSession', type, href = '', title, summary, imageUrl = '', miniProgram }: ShareRecord) {
  const common = { scene: SCENES[scene], title, description: summary }
  const send = (own: Omit<WechatShareOptions, 'scene'>) => askWechat(messenger => messenger.share({ ...common, ...own }))
  if (type === 2) {
    const picture = await load(imageUrl)
    if (picture.size > HANDED_OVER && Capacitor.getPlatform() === 'android') throw new Error('too large for the messenger')
    return send({ type: 'image', imageUrl: await dataUrl(picture) })
  }
  if (type === 0)
    return send({
      type: 'link',
      link: ways.reach(href),
      thumbUrl: imageUrl ? await small(imageUrl, BESIDE_LINK).catch(() => undefined) : undefined,
    })
  const { id, path, webUrl } = miniProgram!
  const thumbUrl = await small(imageUrl, ON_CARD).catch(() => small(LOGO, ON_CARD)) // a card needs a picture
  return send({
    type: 'miniprogram',
    miniProgramUsername: id,
    miniProgramPath: path,
    miniProgramType: 0,
    miniProgramWebPageUrl: webUrl,
    thumbUrl,
  })
}

/** Shares with the system's sheet: to QQ, which has no plugin, and to WeChat if this build has no account there, or if WeChat refuses. */
async function withSheet({ type, href, title, summary, imageUrl = '', miniProgram }: ShareRecord) {
  const url = href || miniProgram?.webUrl
  if (url || type !== 2) return SystemShare.share({ title, text: summary, url: url && ways.reach(url) })
  const { uri } = await Filesystem.writeFile({ path: 'share.jpg', directory: Directory.Cache, data: await toBase64(await load(imageUrl)) })
  return SystemShare.share({ title, files: [uri] })
}

/** Whether the user has closed the sheet or left the messenger. Then there is neither a success nor a failure to report. */
const turnsBack = (error: Error) => /cancel|superseded/i.test(error.message)

async function handOver(record: ShareRecord) {
  if (record.target !== 'wechat' || !hasWechat()) return withSheet(record)
  return toWechat(record).catch(error => {
    if (turnsBack(error) || /denied/i.test(error.message)) throw error
    return withSheet(record)
  })
}

export const share: Share = {
  async send(record) {
    await handOver(record).catch(error => {
      if (turnsBack(error)) return new Promise<never>(() => {})
      throw error
    })
  },
  async withSystem({ summary, href }) {
    await SystemShare.share({ text: summary, url: ways.reach(href) }).catch(error => {
      if (!turnsBack(error)) throw error
    })
  },
  openMiniProgram: ({ id, path }) =>
    askWechat(messenger => messenger.openMiniProgram({ username: id, path, type: 0 })).then(
      () => true,
      error => {
        if (!turnsBack(error)) toast('微信小程序没有打开')
        return turnsBack(error)
      },
    ),
  openVideo: () => Promise.reject(new Error('the messenger takes no videos from apps')),
}
