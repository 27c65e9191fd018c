import { Camera, MediaTypeSelection, type MediaResult } from '@capacitor/camera'
import { Capacitor } from '@capacitor/core'
import { Media } from '@capacitor-community/media'
import { reach } from '../http'
import { localFile } from '../localFile'
import type { Pictures } from '../services'
import { dataUrl } from './bytes'

const ALBUM = 'Korvena'
/** What the app's pages know as a refusal by the user. */
const REFUSED = 12

async function fileOf({ uri = '', webPath = uri }: MediaResult) {
  const content = await (await fetch(webPath)).blob()
  return localFile(content, decodeURIComponent(webPath.split(/[?#]/)[0]!.split('/').pop()!))
}

/** Android wants to know the album; an iPhone has one for all. */
async function album() {
  if (Capacitor.getPlatform() === 'ios') return
  await Media.createAlbum({ name: ALBUM }).catch(() => {}) // it is there already
  return `${(await Media.getAlbumsPath()).path}/${ALBUM}`
}

export const pictures: Pictures = {
  async choose({ count = 9, from = [] } = {}) {
    if (from.length === 1 && from[0] === 'camera') return [await fileOf(await Camera.takePhoto({ quality: 90 }))]
    const { results } = await Camera.chooseFromGallery({ mediaType: MediaTypeSelection.Photo, allowMultipleSelection: count > 1, limit: count })
    return Promise.all(results.slice(0, count).map(fileOf))
  },
  async saveToAlbum(address) {
    const picture = await (await fetch(reach(address))).blob()
    await Media.savePhoto({ path: await dataUrl(picture), albumIdentifier: await album() }).catch(error => {
      throw error.code === 'accessDenied' ? Object.assign(new Error('no permission'), { code: REFUSED }) : error
    })
  },
}
