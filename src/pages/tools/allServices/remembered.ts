import { open, storage } from '@/platform'
import { navMethod, type ServiceEntry } from '@/util/navigate'
import picture from './more.svg'

/** The services that the user has opened, the newest first. */
export const remembered = () => storage.getList('recentlyData')

/** Leads to all of them. */
const MORE: ServiceEntry = { title: '更多', stitle: '更多', logo: picture, path: 'pages/tools/allServices/allServices' }

/** What fits into one row: all of them, or three and the way to the others. */
export function latest(services = remembered()) {
  return services.length > 3 ? [...services.slice(0, 3), MORE] : services
}

/** Remembered services lead to the current city: what is offered there takes the place of what was opened in another one. */
export const renew = (offered: ServiceEntry[]) =>
  storage.set(
    'recentlyData',
    remembered().map(service => offered.find(({ stitle }) => stitle === service.stitle) ?? service),
  )

/** Opens a service and remembers it in front of the others. */
export function navDetail(entry: ServiceEntry) {
  if (entry.title === MORE.title) return open('pages/tools/allServices/recently')
  storage.set('recentlyData', [entry, ...remembered().filter(({ stitle }) => stitle !== entry.stitle)])
  return navMethod(entry)
}

export const forget = (position: number) => storage.set('recentlyData', remembered().toSpliced(position, 1))
