import { ref } from 'vue'
import { BUSY } from '@/api/ask'
import { reportUpload } from '@/api/resumes'
import { pictures, storage, toast, usePage, type LocalFile } from '@/platform'
import { recordOf, same } from '@/util/records'
import { sendFile } from '@/util/request'

/** The portrait of a resume. `keep` gets the path of a newly stored one. */
export function usePortrait(keep: (path: string) => void) {
  const page = usePage()
  const picture = ref('')
  /** The progress of an upload. `undefined` if none is running. */
  const percent = ref<number>()
  let arrival = Promise.resolve(true)

  async function transfer(file: LocalFile) {
    const start = Date.now()
    const report = (status: string, param: string) =>
      reportUpload({
        name: `${storage.get('host')}/smartprogram/user.php?action=upload_file`,
        status,
        time: Date.now() - start,
        site: 3,
        param,
      })
    const reply = await page.live(sendFile(file, gone => (percent.value = gone))).catch((error: Error) => {
      report('1', `upload=image_catch_error&error=${JSON.stringify(error.message)}`)
    })
    const { state, message, data } = recordOf(reply?.data, { state: '', message: '', data: { url: '' } })
    if (same(state, 1) && data.url) return data.url
    if (reply)
      report(String(reply.status), `upload=image_normal_error&tempFilePath=${file.path}&responseData=${JSON.stringify(reply.data)}`)
    toast(message || BUSY)
  }

  async function chooseHead() {
    if (percent.value !== undefined) return
    const [file] = await page.live(pictures.choose({ count: 1, from: ['album'] })).catch(() => [])
    if (!file || percent.value !== undefined) return
    const before = picture.value
    picture.value = file.path
    percent.value = 0
    arrival = transfer(file).then(path => {
      percent.value = undefined
      if (path) keep(path)
      else picture.value = before
      return Boolean(path)
    })
  }

  /** Waits until no upload is running. Returns whether the last one was successful. */
  const arrived = () => (percent.value === undefined ? Promise.resolve(true) : arrival)
  return { picture, percent, chooseHead, arrived }
}
