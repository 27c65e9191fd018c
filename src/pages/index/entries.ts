import { open, share } from '@/platform'
import { navMethod, openWeb, type ServiceEntry } from '@/util/navigate'
import { mobileSite } from '@/util/sites'

/** Opens an entry of the service grid or a picture tile. */
export function openEntry(entry: ServiceEntry, citycode: string) {
  const { path, title, ys_id } = entry
  if (ys_id) void share.openMiniProgram({ id: ys_id, path })
  else if (title === '全部') void open('pages/tools/allServices/allServices')
  else if (title === '升学指南') void navMethod({ path: mobileSite(citycode, '/edu/', 'https'), title, stitle: title }, true)
  else void navMethod(entry, true)
}

/** Opens a web address, or a path on the city's mobile site. */
export const openOnSite = (address: string, citycode: string) =>
  openWeb(address.includes('http') ? address : mobileSite(citycode, address, 'https'))
