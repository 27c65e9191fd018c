import { ref } from 'vue'
import { wordsFor } from '@/api/ask'
import { reportUpload } from '@/api/resumes'
import { NotStored, uploadFile } from '@/api/uploads'
import { pictures, storage, toast, usePage, type LocalFile } from '@/platform'

/** The portrait of a resume. `keep` gets the path of a newly stored one. */
export function usePortrait(keep: (path: string) => void) {
  const page = usePage()
  const picture = ref('')
  /** The progress of an upload. `undefined` if none is running. */
  const percent = ref<number>()
  let arrival = Promise.resolve(true)

  async function transfer(file: LocalFile) {
    const start = Date.now()
    const report = (status: number, param: string) =>
      reportUpload({
        name: `${storage.get('host')}/smartprogram/user.php?action=upload_file`,
        status: String(status),
        time: Date.now() - start,
        site: 3,
        param,
      })
    try {
      return await page.live(uploadFile(file, gone => (percent.value = gone)))
    } catch (failure) {
      if (failure instanceof NotStored) {
        const { status, data } = failure.reply
        report(status, `upload=image_normal_error&tempFilePath=${file.path}&responseData=${JSON.stringify(data)}`)
      } else report(1, `upload=image_catch_error&error=${JSON.stringify((failure as Error).message)}`)
      toast(wordsFor(failure))
    }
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
