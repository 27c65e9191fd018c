import { CapacitorHttp } from '@capacitor/core'
import type { Ways } from '../services'

const reach = (address: string) => address.replace(/^http:/i, 'https:')

/** A phone asks every address as it stands, and always encrypted. */
export const ways: Ways = {
  reach,
  destination: async address => (await CapacitorHttp.request({ method: 'HEAD', url: reach(address) })).url,
  plainHttp: false,
  tellsProgress: false,
  // A web page has an origin of its own here, which is never the app's; with it come its cookies and its storage.
  sandbox: 'allow-scripts allow-forms allow-popups allow-modals allow-same-origin',
}
