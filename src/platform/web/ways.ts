import type { Ways } from '../services'

/**
 * In a browser the services are asked through the app's own origin, so that no name server and no foreign
 * permission is needed: https://host/path as /@host/path.
 */
export const reach = (address: string) => address.replace(/^https?:\/\//i, '/@')

export const ways: Ways = {
  reach,
  async destination(address, signal) {
    const { url } = await fetch(reach(address), { method: 'HEAD', signal })
    return url.replace(/^https?:\/\/[^/]+\/@/, 'https://')
  },
  plainHttp: true,
  closedFrames: true,
  tellsProgress: true,
  fileName: name => name,
  sandbox: 'allow-scripts allow-forms allow-popups allow-modals',
}
