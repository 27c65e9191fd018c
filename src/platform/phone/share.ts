import { Directory, Filesystem } from '@capacitor/filesystem'
import { Share as SystemShare } from '@capacitor/share'
import type { WechatShareOptions } from '@capgo/capacitor-wechat'
import { reach } from '../http'
import type { Share, ShareRecord } from '../services'
import { accounts } from './accounts'
import { dataUrl, toBase64 } from './bytes'
import { askWechat } from './wechat'

const SCENES = { WXSceneSession: 0, WXSceneTimeline: 1 }

const load = async (address: string) => (await fetch(reach(address))).blob()

/** The messenger reads web addresses by itself; a picture that only the app knows goes along. */
const pictureFor = async (address = '') => (address.startsWith('blob:') ? dataUrl(await load(address)) : reach(address))

async function toWechat({ scene = 'WXSceneSession', type, href = '', title, summary, imageUrl, miniProgram }: ShareRecord) {
  const picture = (await pictureFor(imageUrl)) || undefined
  const common = { scene: SCENES[scene], title, description: summary }
  const send = (own: Omit<WechatShareOptions, 'scene'>) => askWechat(messenger => messenger.share({ ...common, ...own }))
  if (type === 2) return send({ type: 'image', imageUrl: picture })
  if (type === 0) return send({ type: 'link', link: href, thumbUrl: picture })
  const { id, path, webUrl } = miniProgram!
  return send({ type: 'miniprogram', miniProgramUsername: id, miniProgramPath: path, miniProgramType: 0, miniProgramWebPageUrl: webUrl, thumbUrl: picture })
}

/** QQ has no way in of its own: the system's sheet leads there, and to WeChat as long as the app has no account with it. */
async function withSheet({ type, href, title, summary, imageUrl = '' }: ShareRecord) {
  if (href || type !== 2) return SystemShare.share({ title, text: summary, url: href })
  const picture = await load(imageUrl)
  const { uri } = await Filesystem.writeFile({ path: 'share.jpg', directory: Directory.Cache, data: await toBase64(picture) })
  return SystemShare.share({ title, files: [uri] })
}

export const share: Share = {
  async send(record) {
    await (record.target === 'wechat' && accounts.wechat ? toWechat(record) : withSheet(record))
  },
  async withSystem({ summary, href }) {
    await SystemShare.share({ text: summary, url: href }).catch(error => {
      if (!/cancel/i.test(error.message)) throw error // the user has closed the sheet
    })
  },
  openMiniProgram: ({ id, path }) => void askWechat(messenger => messenger.openMiniProgram({ username: id, path, type: 0 })).catch(() => {}),
  openVideo: () => Promise.reject(new Error('the messenger takes no videos from apps')),
}
