import { computed, ref, shallowRef, type Ref } from 'vue'
import { device, permissions, pictures, systemDialog, toast, usePage, type LocalFile } from '@/platform'
import { openAppSettings } from '@/util/notifications'

export interface PictureRules {
  /** The largest number of pictures. */
  most: number
  /** Uploads the picked files. Gives their addresses, a message if some were refused, and the files that got lost in the network. */
  send: (files: LocalFile[], progress: (percent: number) => void) => Promise<{ urls: string[]; message?: string; lost?: LocalFile[] }>
  /** A second toast after that message, such as the allowed formats. */
  hint?: string
  /** The camera's name in messages. If set, the app first asks for the system's permissions. */
  cameraName?: string
  /** Explains before the album opens why the app reads it. */
  explains?: boolean
}

export type Adding = ReturnType<typeof usePictures>
type Source = 'album' | 'camera'

/**
 * Pictures for a form: `const adding = usePictures(images, { most: 9, send })`, drawn by `<PictureField v-model="images" :adding>`.
 * `images` has the addresses of the complete uploads. `useUploads` is similar, but uploads each picture on its own.
 */
export function usePictures(images: Ref<string[]>, { most, send, hint, cameraName, explains }: PictureRules) {
  const page = usePage()
  /** The files that are being uploaded. If that has `failed`, they wait here for another try. */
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

  /** The permissions to ask for. An iPhone asks itself when the picker opens for the first time. */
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
    await arrived() // pictures of an earlier picker may be on the way
    if (files.length && room.value > 0) arrival = transfer([...sending.value, ...files.slice(0, room.value)])
  }

  /** Waits for all uploads, and repeats a failed one. Returns whether they are complete, and shows a toast if not. */
  async function arrived() {
    if (failed.value) arrival = transfer(sending.value)
    return !sending.value.length || arrival
  }

  /** Ignores the running upload. `left` are failed files that still wait for another try. */
  function forget(left: LocalFile[] = []) {
    turn++
    sending.value = left
    failed.value = left.length > 0
  }

  return { sending, percent, failed, room, add, arrived, forget }
}
