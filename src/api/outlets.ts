import { request } from '@/util/request'
import type { Id } from '@/util/text'

/** A service office or another place where residents get things done. */
export interface OutletRecord {
  id: Id
  com_name: string
  com_addr: string
  /** Its class, "政务服务中心". */
  classname: string
  com_tel: string
  /** Office hours. */
  com_yytime: string
  /** Latitude and longitude in BD-09. */
  com_wd: Id
  com_jd: Id
  /** What it does for people. */
  work: string
  /** Guides to its services. */
  service: { title: string }[]
}

export async function outlet(id: Id): Promise<OutletRecord | undefined> {
  const reply = await request<OutletRecord[]>('network.php', { action: 'service', id })
  return reply.data?.[0]
}
