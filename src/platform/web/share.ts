/*
 * Turns a share record into the data for the browser's share sheet: a record of type 2 becomes a
 * picture file, any other a title, a text and a link.
 */
import type { Share, ShareRecord } from '../services'
import { reach } from './ways'

async function shareData({ type, href, title, summary, imageUrl = '', miniProgram }: ShareRecord): Promise<ShareData> {
  if (type !== 2) return { title, text: summary, url: href ?? miniProgram?.webUrl }
  // `reach` sends the request to the app's own server, as a page can't read a foreign answer
  // without CORS.
  const picture = await (await fetch(reach(imageUrl))).blob()
  return { files: [new File([picture], 'korvena.jpg', { type: picture.type })] }
}

/** Opens the system's share sheet, if the browser has one. */
export const share: Share = {
  send: async record => navigator.share(await shareData(record)),
  withSystem: async ({ summary, href }) =>
    navigator.share({ text: summary, url: href }).catch(reason => {
      if (reason.name !== 'AbortError') throw reason // the user has closed the sheet
    }),
  openMiniProgram: async () => false,
  openVideo: () => Promise.reject(new Error('no messenger in a browser')),
}
