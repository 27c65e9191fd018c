import { randomUUID } from 'node:crypto'
import { deserialize, serialize } from 'node:v8'
import { ok, refused, type Answers, type Upload } from '../answer.ts'
import { PICTURE_HOST } from '../drawing/pictures.ts'
import { uploaded } from '../state.ts'

/** Stores a file that a user has sent, and returns its address. The address has a random key, so only those who know it get the file. */
export function keepFile(file: Upload) {
  const key = randomUUID()
  return `https://${PICTURE_HOST}/uploads/${uploaded.push(serialize({ ...file, key }))}-${key}/${encodeURIComponent(file.name)}`
}

/** Finds a stored file by its address. Files from an older version have no key. */
export function fileAt(address: string) {
  const [, number, key] = address.match(/\/uploads\/(\d+)(?:-([\w-]+))?\//) ?? []
  const file = uploaded[Number(number) - 1]
  const found: (Upload & { key?: string }) | undefined = file && deserialize(file)
  return found?.key === key ? found : undefined
}

export const uploads: Answers = {
  '/uploads/': (_, { url }) => {
    const file = fileAt(url.pathname)
    // A file of a user must never run as a web page.
    const headers = {
      'content-type': file?.type || 'application/octet-stream',
      'content-security-policy': 'sandbox',
      'x-content-type-options': 'nosniff',
      'access-control-allow-origin': '*',
    }
    return new Response(file?.bytes, { status: file ? 200 : 404, headers })
  },
  'user.php upload_file': (_, { files }) => (files?.litpic ? ok({ url: keepFile(files.litpic) }) : refused('没有收到文件，请重新上传')),
}
