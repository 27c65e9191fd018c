import { open, storage } from '@/platform'
import { navMethod, type ServiceEntry } from '@/util/navigate'
import picture from './more.svg'

/** The services that the user has opened, the newest first. */
export const remembered = () => storage.getList('recentlyData')

/** The entry that opens the full list. */
const MORE: ServiceEntry = { title: '更多', stitle: '更多', logo: picture, path: 'pages/tools/allServices/allServices' }

/** The entries for one row: all services, or the first three and a link to the others. */
export function latest(services = remembered()) {
  return services.length > 3 ? [...services.slice(0, 3), MORE] : services
}

/** After a change of the city, the stored services must open that city's pages. `offered` has these. */
export const renew = (offered: ServiceEntry[]) =>
  storage.set(
    'recentlyData',
    remembered().map(service => offered.find(({ stitle }) => stitle === service.stitle) ?? service),
  )

/** Opens a service and stores it as the newest one. */
export function navDetail(entry: ServiceEntry) {
  if (entry.title === MORE.title) return open('pages/tools/allServices/recently')
  storage.set('recentlyData', [entry, ...remembered().filter(({ stitle }) => stitle !== entry.stitle)])
  return navMethod(entry)
}

export const forget = (position: number) => storage.set('recentlyData', remembered().toSpliced(position, 1))
