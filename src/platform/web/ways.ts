import type { Ways } from '../services'

/**
 * In a browser, all requests go to the app's own server: https://host/path becomes /@host/path. So the browser needs no permission (CORS)
 * from the services, and no name server has to know them.
 */
export const reach = (address: string) => address.replace(/^https?:\/\//i, '/@')

export const ways: Ways = {
  reach,
  async destination(address, signal) {
    const { url } = await fetch(reach(address), { method: 'HEAD', signal })
    return url.replace(/^https?:\/\/[^/]+\/@/, 'https://')
  },
  refusesFrames: async () => false,
  plainHttp: true,
  closedFrames: true,
  tellsProgress: true,
  fileName: name => name,
  sandbox: 'allow-scripts allow-forms allow-popups allow-modals',
}
