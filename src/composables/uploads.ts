import { computed, ref } from 'vue'
import { answerOf, Refusal } from '@/api/ask'
import { pictures, toast, usePage, type LocalFile } from '@/platform'
import type { sendFile } from '@/util/request'

/** One picture of a form. */
interface Upload {
  /** For the screen: the picked file, or its web address. */
  src: string
  /** The address at the service; empty until the upload is complete. */
  url: string
  percent: number
  failed: boolean
  file?: LocalFile
}

interface Rules {
  /** The largest number of pictures. */
  most?: number
  /** The largest size of one. */
  megabytes: number
  send: typeof sendFile
}

/**
 * Pictures for a form: `const photos = useUploads({ most: 3, megabytes: 5, send: sendFile })`, drawn by `<UploadField :uploads="photos">`.
 * Each is uploaded as soon as the user picks it, and can be sent again if that fails. Before you send the form, wait for them:
 * `if (!(await photos.arrived())) return`.
 */
export function useUploads({ most = 1, megabytes, send }: Rules) {
  const page = usePage()
  const all = ref<Upload[]>([])
  const room = computed(() => most - all.value.length)
  const underWay = new Set<Promise<void>>()

  async function transfer(item: Upload) {
    Object.assign(item, { failed: false, percent: 0 })
    const { url, refusal } = await answerOf(send(item.file!, gone => (item.percent = gone))).then(
      ({ data }) => ({ url: data?.url, refusal: '' }),
      failure => ({ url: '', refusal: failure instanceof Refusal && failure.answer.message }),
    )
    if (url) item.url = url
    else item.failed = true
    if (!url && !page.gone && all.value.includes(item)) toast(refusal || '图片上传失败，请重试')
  }

  function start(item: Upload) {
    const task = transfer(item).finally(() => underWay.delete(task))
    underWay.add(task)
  }

  async function add() {
    if (room.value <= 0) return
    const picked = await page.live(pictures.choose({ count: room.value, from: ['album'] })).catch(() => [])
    const files = picked.slice(0, room.value)
    const small = files.filter(({ size }) => size <= megabytes * 1024 * 1024)
    if (small.length < files.length) toast(most > 1 ? `有超过${megabytes}MB的图片未上传` : `图片不能超过${megabytes}MB`)
    const before = all.value.length
    all.value.push(...small.map(file => ({ src: file.path, url: '', percent: 0, failed: false, file })))
    all.value.slice(before).forEach(start)
  }

  /** Begins with pictures that the service has already. */
  const begin = (kept: { url: string; src?: string }[]) =>
    void (all.value = kept.map(({ url, src = url }) => ({ src, url, percent: 100, failed: false })))

  return {
    all,
    /** Only the addresses, for reading and writing. An incomplete upload has the address of its file. */
    urls: computed({ get: () => all.value.map(({ url, src }) => url || src), set: urls => begin(urls.map(url => ({ url }))) }),
    room,
    add,
    retry: start,
    remove: (item: Upload) => void (all.value = all.value.filter(other => other !== item)),
    begin,
    /** Waits for all uploads. Returns whether they are complete, and shows a toast if not. */
    async arrived() {
      while (underWay.size) await page.live(Promise.all(underWay))
      const isComplete = all.value.every(({ url }) => url)
      if (!isComplete) toast('图片没有上传成功，请重新上传')
      return isComplete
    },
  }
}

export type Uploads = ReturnType<typeof useUploads>
