import { uploadPictures } from '@/api/posts'
import { useUploads } from '@/composables/uploads'
import { device, permissions, systemDialog, toast, usePage } from '@/platform'
import { openAppSettings } from '@/util/notifications'

interface Words {
  /** The camera's name in messages. */
  cameraName: string
  /** Explains before the album opens why the app reads it. */
  explains?: boolean
}

/** The pictures of a post. Before the picker opens, the app asks for the system's permissions. */
export function usePostPictures({ cameraName, explains }: Words) {
  const page = usePage()
  const uploads = useUploads({ most: 9, sendAll: uploadPictures, hint: '图片目前仅支持jpg,jpeg,png格式', optional: true })
  let isFirst = true

  const explained = () =>
    systemDialog({
      title: '文件存储权限使用说明',
      content: '用于在上传、发布的场景中，读取相册内容。',
      cancelText: '拒绝使用',
      confirmText: '同意读取',
    })

  /** An iPhone asks by itself when the picker opens for the first time. */
  function needed(from: 'album' | 'camera'): [permission: string, name: string][] {
    if (device.platform === 'android')
      return [
        ['android.permission.CAMERA', cameraName],
        ['android.permission.READ_EXTERNAL_STORAGE', '存储'],
      ]
    return isFirst ? [] : [[from === 'camera' ? 'camera' : 'photoLibrary', '相册']]
  }

  async function add(from: 'album' | 'camera' = 'album') {
    if (from === 'album' && explains && !(await page.live(explained()))) return
    const asked = needed(from)
    isFirst = false
    for (const [permission, name] of asked) {
      if (await page.live(permissions.ask(permission))) continue
      const goes = await page.live(systemDialog({ title: '提示', content: `您已经关闭${name}权限,请去设置` }))
      return goes ? openAppSettings() : toast('取消打开权限', { duration: 1000 })
    }
    await uploads.add(from)
  }

  return { ...uploads, add }
}
