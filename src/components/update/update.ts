import { askVersion } from '@/api/updates'
import { device, runtime, storage } from '@/platform'
import { installPackage, type Watch } from '@/util/install'
import { showModal } from '@/util/modal'
import { openStore } from '@/util/navigate'
import { same } from '@/util/records'

/**
 * An update for the installed version. `upDated`: 1 is a new app in the store, 2 a package of new pages. With other values, there is none.
 */
interface Update {
  upDated: number | string
  server_version: string
  url: string
}

/** Asks whether there is an update for a version (digits only) of a channel. Gives `undefined` if the services don't answer. */
export async function checkAndroidVersion(channel: string, versionCode: string): Promise<Update | undefined> {
  const reply = await askVersion(channel, versionCode).catch(() => undefined)
  return reply && { upDated: reply.new, server_version: reply.version, url: reply.url }
}

/** The same for this app. */
export async function checkUpdate() {
  const { version, channel } = await runtime.installed()
  return checkAndroidVersion(device.platform === 'ios' ? 'iOS' : channel, version.replaceAll('.', ''))
}

/** The updates that the user has already said yes or no to since the start: versions in the store, addresses of packages. */
const answered = new Set<string>()
export const isAnswered = ({ server_version, url }: Update) => answered.has(server_version) || answered.has(url)

const offer = (what: string, title: string, concent: string, confirmVal: string) =>
  showModal({ title, concent, confirmVal, cancelVal: '稍后进行' }).finally(() => answered.add(what))

/** Offers the new app in the store. After a no, the storage remembers the version. */
export function checkVersionToLoadUpdate(serverVersion: string, isNew: unknown) {
  if (!isNew) return
  offer(serverVersion, '版本更新', '有新的版本发布哦~为了您的用户体验，是否立即更新呢？', '立即更新').then(openStore, () =>
    storage.set('server_version', serverVersion),
  )
}

/** Offers to install a package of new pages and scripts. */
export function updateWgtModal(address: string, watch?: Watch) {
  if (!address) return
  offer(address, '资源更新', '有新的内容更新哦~为了您的用户体验，是否立即更新呢？', '下载资源包').then(
    () => installPackage(address, watch),
    () => {},
  )
}

/** Offers an update. Returns whether there is one. */
export function offerUpdate({ upDated, server_version, url }: Update, watch?: Watch) {
  if (same(upDated, 1)) checkVersionToLoadUpdate(server_version, upDated)
  else if (same(upDated, 2)) updateWgtModal(url, watch)
  else return false
  return true
}
