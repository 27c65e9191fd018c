import { recordOf } from '@/util/records'
import { ask } from './ask'

/** The update that the service offers to the installed version. */
export interface VersionReply {
  /** 1: a new app in the store; 2: a package of new pages and scripts; else nothing. */
  new: number | string
  /** Address of the package's archive. */
  url: string
  version: string
}

export async function askVersion(plat: string, version: string): Promise<VersionReply> {
  const reply = await ask('app_version.php', { plat, version })
  if (!('new' in reply)) throw new Error('the reply does not say whether there is anything new')
  return recordOf(reply, { new: '', url: '', version: '' })
}
