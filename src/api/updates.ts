import { recordOf } from '@/util/records'
import { request } from '@/util/request'

/** What the services offer to an installed version. */
export interface VersionReply {
  /** 1: a new app in the store; 2: a package of new pages and scripts; else nothing. */
  new: number | string
  /** Address of the package's archive. */
  url: string
  version: string
}

export async function askVersion(plat: string, version: string): Promise<VersionReply | undefined> {
  const { data } = await request<any>('app_version.php', { plat, version })
  return data?.new === undefined ? undefined : recordOf(data, { new: '', url: '', version: '' })
}
