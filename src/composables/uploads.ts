import { computed, ref } from 'vue'
import { answerOf, Refusal } from '@/api/ask'
import { pictures, toast, usePage, type LocalFile } from '@/platform'
import type { sendFile } from '@/util/request'

/** A picture of a form, from the moment it was picked. */
interface Upload {
  /** What is shown: the file at hand, else its address. */
  src: string
  /** Under which the service keeps it; empty until it has arrived. */
  url: string
  percent: number
  failed: boolean
  file?: LocalFile
}

interface Rules {
  /** How many there may be. */
  most?: number
  /** How large one may be. */
  megabytes: number
  send: typeof sendFile
}

/**
 * Pictures that each go on their way as soon as they are picked, and stand in that order from then on. One that failed can be
 * sent again.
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

  /** Puts pictures there that the service keeps already; `src` is where they can be looked at. */
  const begin = (kept: { url: string; src?: string }[]) =>
    void (all.value = kept.map(({ url, src = url }) => ({ src, url, percent: 100, failed: false })))

  return {
    all,
    /** The addresses alone, which can be written, too; a picture that hasn't arrived has its own. */
    urls: computed({ get: () => all.value.map(({ url, src }) => url || src), set: urls => begin(urls.map(url => ({ url }))) }),
    room,
    add,
    retry: start,
    remove: (item: Upload) => void (all.value = all.value.filter(other => other !== item)),
    begin,
    /** Waits for what is on its way; tells whether all of them have arrived. Where one hasn't, the user hears of it. */
    async arrived() {
      while (underWay.size) await page.live(Promise.all(underWay))
      const isWhole = all.value.every(({ url }) => url)
      if (!isWhole) toast('图片没有上传成功，请重新上传')
      return isWhole
    },
  }
}

export type Uploads = ReturnType<typeof useUploads>
