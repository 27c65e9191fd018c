import { request } from '@/util/request'
import { listOf, type Id } from '@/util/text'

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

const outletRecord: OutletRecord = {
  id: '', com_name: '', com_addr: '', classname: '', com_tel: '', com_yytime: '', com_wd: '', com_jd: '', work: '', service: [{ title: '' }],
}

export async function outlet(id: Id): Promise<OutletRecord | undefined> {
  const reply = await request('network.php', { action: 'service', id })
  return listOf(reply.data, outletRecord)[0]
}
