import { computed, ref, watch } from 'vue'
import { Refusal } from '@/api/ask'
import { pictures, say, toast, usePage, type LocalFile } from '@/platform'

/** One picture of a form. */
export interface Upload {
  id: number
  /** For the screen: the picked file, or its web address. */
  src: string
  /** The address at the service; empty until the upload is complete. */
  url: string
  percent: number
  /** The service has refused it, or it got lost on the way. */
  failure?: 'refused' | 'lost'
  file?: LocalFile
}

type Progress = (percent: number) => void
/** Some services take each picture on its own, others all that the user has picked at once. */
type Sending =
  | { send: (file: LocalFile, progress: Progress) => Promise<string>; sendAll?: undefined }
  | { sendAll: (files: LocalFile[], progress: Progress) => Promise<string[]>; send?: undefined }

type Rules = Sending & {
  /** The largest number of pictures. */
  most?: number
  /** The largest size of one. */
  megabytes?: number
  /** A second toast after a refusal, such as the allowed formats. */
  hint?: string
  /** The form can do without a refused picture, so it disappears. */
  optional?: boolean
}

/**
 * Pictures for a form: `const photos = useUploads({ most: 3, megabytes: 5, send: uploadPicture })`, drawn by `<UploadField :uploads="photos">`.
 * They are uploaded as soon as the user picks them. Before you send the form, wait for them: `if (!(await send(photos.arrived))) return`.
 */
export function useUploads({ most = 1, megabytes = Infinity, hint, optional, ...sending }: Rules) {
  const page = usePage()
  const all = ref<Upload[]>([])
  const room = computed(() => most - all.value.length)
  const failed = computed(() => all.value.filter(({ failure }) => failure))
  const underWay = computed(() => all.value.some(({ url, failure }) => !url && !failure))
  let ids = 0
  /** Changes when the pictures are replaced or dropped. An `arrived` that has waited for them then returns false. */
  let turn = 0
  const newUpload = (fields: { src: string; url?: string; file?: LocalFile }): Upload => ({ id: ++ids, url: '', percent: 0, ...fields })

  async function transfer(items: Upload[]) {
    const files = items.map(({ file }) => file!)
    const change = (fields: Partial<Upload>) => items.forEach(item => Object.assign(item, fields))
    const progress = (percent: number) => change({ percent })
    change({ failure: undefined, percent: 0 })
    try {
      const urls = await (sending.sendAll ? sending.sendAll(files, progress) : sending.send(files[0]!, progress).then(url => [url]))
      if (urls.filter(Boolean).length < items.length) throw new Refusal('', urls) // the service has left some out
      items.forEach((item, at) => (item.url = urls[at]!))
    } catch (failure) {
      const isRefused = failure instanceof Refusal
      const reason = isRefused && failure.message
      change({ failure: reason ? 'refused' : 'lost' })
      const wanted = items.filter(item => all.value.includes(item))
      if (page.gone || !wanted.length) return
      // The service doesn't say which of several pictures is wrong. So each is sent on its own.
      if (isRefused && items.length > 1) return sendEach(wanted)
      toast(reason || '图片上传失败，请重试')
      if (!reason) return
      if (hint) page.after(1000, () => toast(hint))
      if (!optional) return
      all.value = all.value.filter(item => !items.includes(item))
      turn++
    }
  }

  const sendEach = (items: Upload[]) => items.forEach(item => void transfer([item]))

  async function add(from: 'album' | 'camera' = 'album') {
    if (room.value <= 0) return
    const picked = await page.live(pictures.choose({ count: room.value, from: [from] })).catch(() => [])
    const files = picked.slice(0, room.value)
    const small = files.filter(({ size }) => size <= megabytes * 1024 * 1024)
    if (small.length < files.length) toast(most > 1 ? `有超过${megabytes}MB的图片未上传` : `图片不能超过${megabytes}MB`)
    if (!small.length) return
    const before = all.value.length
    all.value.push(...small.map(file => newUpload({ src: file.path, file })))
    say(`已添加${small.length}张图片`)
    const added = all.value.slice(before)
    if (sending.sendAll) void transfer(added)
    else sendEach(added)
  }

  /** Begins with pictures that the service has already. */
  function begin(kept: { url: string; src?: string }[]) {
    all.value = kept.map(({ url, src = url }) => newUpload({ url, src }))
    turn++
  }

  return {
    most,
    all,
    /** Only the addresses, for reading and writing. An incomplete upload has the address of its file. */
    urls: computed({ get: () => all.value.map(({ url, src }) => url || src), set: urls => begin(urls.map(url => ({ url }))) }),
    room,
    failed,
    add,
    /** Sends again all that have failed, each on its own: together they may have been too large. */
    retry: () => sendEach(failed.value),
    remove: (item: Upload) => void (all.value = all.value.filter(other => other !== item)),
    begin,
    /**
     * Waits for all uploads, and sends again what got lost on the way. Returns whether all pictures are at the service, and shows a toast
     * if not.
     */
    async arrived() {
      const mine = turn
      sendEach(failed.value.filter(({ failure }) => failure === 'lost'))
      if (underWay.value) await page.live(new Promise(done => watch(underWay, done, { once: true })))
      if (failed.value.length) toast('图片没有上传成功，请重新上传')
      return !failed.value.length && turn === mine
    },
  }
}

export type Uploads = ReturnType<typeof useUploads>
