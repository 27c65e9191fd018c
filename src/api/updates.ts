import { request } from '@/util/request'

/** What the services offer to an installed version. */
export interface VersionReply {
  /** 1: a new app in the store; 2: a package of new pages and scripts; else nothing. */
  new: number | string
  /** Address of the package's archive. */
  url: string
  version: string
}

export const askVersion = async (plat: string, version: string) => (await request<VersionReply>('app_version.php', { plat, version })).data
