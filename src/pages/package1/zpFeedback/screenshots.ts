/*
 * Supplies the limit and the upload function for adding pictures. Uploads run in parallel and
 * report one common progress; afterwards their replies are sorted into addresses, the first
 * message, and files to hand back as lost.
 */
import type { PictureRules } from '@/composables/addPictures'
import { toast, type LocalFile } from '@/platform'
import { recordOf, same } from '@/util/records'
import { sendFile } from '@/util/request'

const LARGEST = 4 * 1024 * 1024

/** Uploads the pictures at the same time, each on its own. Pictures that are too large are left out. */
async function send(picked: LocalFile[], progress: (percent: number) => void) {
  const files = picked.filter(({ size }) => size <= LARGEST)
  if (files.length < picked.length) toast('有超过4MB的图片未上传')
  // One slot per file, since the uploads report in no fixed order. With 100, 50 and 0 percent, the
  // progress is 50.
  const gone = files.map(() => 0)
  const replies = await Promise.all(
    files.map(async (file, index) => {
      // A failed upload becomes undefined here, so Promise.all does not reject and the other
      // pictures still count.
      const reply = await sendFile(file, percent => {
        gone[index] = percent
        progress(Math.floor(gone.reduce((sum, one) => sum + one, 0) / files.length))
      }).catch(() => undefined)
      const { state, message, data } = recordOf(reply?.data, { state: '', message: '', data: { url: '' } })
      if (same(state, 1) && data.url) return { url: data.url }
      // A refusal with a message is reported by that message; only a failure without one returns
      // the file.
      return message ? { message } : { lost: file }
    }),
  )
  return {
    urls: replies.flatMap(({ url }) => url ?? []),
    message: replies.find(({ message }) => message)?.message,
    lost: replies.flatMap(({ lost }) => lost ?? []),
  }
}

export const screenshots: PictureRules = { most: 3, send }
