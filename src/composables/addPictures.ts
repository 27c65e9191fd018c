import { computed, ref, shallowRef, type Ref } from 'vue'
import { device, permissions, pictures, systemDialog, toast, usePage, type LocalFile } from '@/platform'
import { openAppSettings } from '@/util/notifications'

export interface PictureRules {
  /** How many there may be. */
  most: number
  /** Sends what was picked; gives the addresses, what is said about those that were refused, and those that the network has cost. */
  send: (files: LocalFile[], progress: (percent: number) => void) => Promise<{ urls: string[]; message?: string; lost?: LocalFile[] }>
  /** What is said after that, such as the formats that are taken. */
  hint?: string
  /** The system is asked for its permissions first; this is the name under which a refused camera is spoken of. */
  cameraName?: string
  /** Tells before the album opens why it is read. */
  explains?: boolean
}

export type Adding = ReturnType<typeof usePictures>
type Source = 'album' | 'camera'

/** Pictures that the user adds to a form. `images` holds the addresses of those that have arrived. */
export function usePictures(images: Ref<string[]>, { most, send, hint, cameraName, explains }: PictureRules) {
  const page = usePage()
  /** What is on its way, and how much of it has gone; what has `failed` waits there for another try. */
  const sending = shallowRef<LocalFile[]>([])
  const percent = ref(0)
  const failed = ref(false)
  const room = computed(() => most - images.value.length - sending.value.length)
  let isFirst = true
  let busy = false
  let arrival = Promise.resolve(true)
  let turn = 0

  const explained = () =>
    systemDialog({
      title: '文件存储权限使用说明',
      content: '用于在上传、发布的场景中，读取相册内容。',
      cancelText: '拒绝使用',
      confirmText: '同意读取',
    })

  /** An iPhone asks by itself when the picker opens first. */
  function needed(from: Source): [permission: string, name: string][] {
    if (!cameraName) return []
    if (device.platform === 'android')
      return [
        ['android.permission.CAMERA', cameraName],
        ['android.permission.READ_EXTERNAL_STORAGE', '存储'],
      ]
    return isFirst ? [] : [[from === 'camera' ? 'camera' : 'photoLibrary', '相册']]
  }

  async function allowed(from: Source) {
    if (from === 'album' && explains && !(await page.live(explained()))) return false
    const asked = needed(from)
    isFirst = false
    for (const [permission, name] of asked) {
      if (await page.live(permissions.ask(permission))) continue
      const goes = await page.live(systemDialog({ title: '提示', content: `您已经关闭${name}权限,请去设置` }))
      if (goes) openAppSettings()
      else toast('取消打开权限', { duration: 1000 })
      return false
    }
    return true
  }

  async function transfer(files: LocalFile[]) {
    const mine = ++turn
    sending.value = files
    percent.value = 0
    failed.value = false
    const {
      urls,
      message,
      lost = [],
    } = await page
      .live(send(files, gone => mine === turn && (percent.value = gone)))
      .catch(() => ({ urls: [], message: undefined, lost: files }))
    if (mine !== turn) return true
    sending.value = lost
    failed.value = lost.length > 0
    images.value = [...images.value, ...urls]
    if (failed.value) toast('图片上传失败，请重试')
    else if (message === undefined) return true
    else {
      toast(message, { duration: 1000 })
      if (hint) page.after(message ? 1000 : 0, () => toast(hint, { duration: 1500 }))
    }
    return false
  }

  async function add(from: Source = 'album') {
    if (busy || sending.value.length || room.value <= 0) return
    busy = true
    if (!(await allowed(from).finally(() => (busy = false)))) return
    const files = await page.live(pictures.choose({ count: room.value, from: [from] })).catch(() => [])
    await arrived() // what an earlier picker has brought late
    if (files.length && room.value > 0) arrival = transfer([...sending.value, ...files.slice(0, room.value)])
  }

  /** Waits for what is on its way, and sends what has failed again; tells whether all of it has arrived. Of what has not, the user hears. */
  async function arrived() {
    if (failed.value) arrival = transfer(sending.value)
    return !sending.value.length || arrival
  }

  /** What is on its way joins no more; `left` is what has failed and still waits for another try. */
  function forget(left: LocalFile[] = []) {
    turn++
    sending.value = left
    failed.value = left.length > 0
  }

  return { sending, percent, failed, room, add, arrived, forget }
}
