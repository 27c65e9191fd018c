import { Media } from '@capacitor-community/media'
import { Camera, CameraResultType, CameraSource } from '@capacitor/camera'
import { Capacitor } from '@capacitor/core'
import { decode } from '../decode'
import { reach } from '../http'
import { localFile } from '../localFile'
import type { Pictures } from '../services'
import { dataUrl, toJpeg } from './bytes'

const ALBUM = 'Korvena'
/** The error code by which pages recognise that the user has refused. */
const REFUSED = 12
/** The largest size of a picture. Nine of them fit into one request, and the text of a certificate is still readable. */
const PIXELS = 5_000_000
const SIDE = 2600

/** Converts a picture for the app. This removes private notes of the phone, such as where the picture was taken, before it is sent. */
async function fileOf({ webPath = '' }: { webPath?: string }) {
  const taken = await (await fetch(webPath)).blob()
  return localFile(await toJpeg(taken, PIXELS), decode(webPath.split(/[?#]/)[0]!.split('/').pop()!))
}

/** These older calls give a JPEG for every picture in the album. The newer one may give a format that no web view of Android can show. */
async function fromAlbum(count: number) {
  const size = Capacitor.getPlatform() === 'ios' ? { width: SIDE, height: SIDE } : {} // an iPhone loads all of them into memory at once
  if (count > 1) return (await Camera.pickImages({ limit: count, quality: 90, ...size })).photos.slice(0, count)
  return [await Camera.getPhoto({ source: CameraSource.Photos, resultType: CameraResultType.Uri, quality: 90, ...size })]
}

/** The album for saved pictures. Android needs it, an iPhone doesn't. */
async function album() {
  if (Capacitor.getPlatform() === 'ios') return
  await Media.createAlbum({ name: ALBUM }).catch(() => {}) // it is there already
  return `${(await Media.getAlbumsPath()).path}/${ALBUM}`
}

let isOpen = false

export const pictures: Pictures = {
  async choose({ count = 9, from = [] } = {}) {
    if (isOpen) throw new Error('a picker is open')
    isOpen = true
    try {
      const isCamera = from.length === 1 && from[0] === 'camera'
      const files = []
      for (const photo of isCamera ? [await Camera.takePhoto({ quality: 90 })] : await fromAlbum(count)) files.push(await fileOf(photo))
      return files
    } finally {
      isOpen = false
    }
  },
  async saveToAlbum(address) {
    const picture = await (await fetch(reach(address))).blob()
    const fitting = /^image\/(jpeg|png|gif)$/.test(picture.type) ? picture : await toJpeg(picture, Infinity)
    await Media.savePhoto({ path: await dataUrl(fitting), albumIdentifier: await album() }).catch(error => {
      throw error.code === 'accessDenied' ? Object.assign(new Error('no permission'), { code: REFUSED }) : error
    })
  },
}
