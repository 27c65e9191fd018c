import { ok, refused, type Answers } from '../answer.ts'
import { PICTURE_HOST } from '../drawing/pictures.ts'
import { keep } from '../state.ts'

const kept = keep(() => new Map<string, File>())

/** Keeps what a user has sent, and gives the address at which it can be had. */
export function keepFile(file: File) {
  const path = `/uploads/${kept.now.size + 1}/${encodeURIComponent(file.name)}`
  kept.now.set(path, file)
  return `https://${PICTURE_HOST}${path}`
}

/** What a user has sent, by its address. */
export const fileAt = (address: string) => kept.now.get(URL.canParse(address) ? new URL(address).pathname : address)

export const uploads: Answers = {
  '/uploads/': (_, { url }) => {
    const file = kept.now.get(url.pathname)
    // Whatever somebody has sent never runs as a page.
    const headers = {
      'content-type': file?.type || 'application/octet-stream',
      'content-security-policy': 'sandbox',
      'x-content-type-options': 'nosniff',
      'access-control-allow-origin': '*',
    }
    return new Response(file ?? '', { status: file ? 200 : 404, headers })
  },
  'user.php upload_file': (_, { files }) => (files?.litpic ? ok({ url: keepFile(files.litpic) }) : refused('没有收到文件，请重新上传')),
}
