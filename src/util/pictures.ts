import { pictures, systemDialog, toast } from '@/platform'
import { showPreview } from './preview'

/** The choices after a long press on a picture in the preview. */
export interface LongPressActions {
  itemList: string[]
  itemColor: string
  /** Runs after a choice. `index` is the number of the picture. Returns whether the preview closes. */
  success: (pressed: { index: number }) => Promise<boolean>
}

/** Asks before each picture is saved. Gives 1 for a yes, 0 for a no. */
export const showSaveImageQuestMoadl = (): Promise<0 | 1> =>
  systemDialog({
    title: '文件存储权限使用说明',
    content: '用于保存图片、文件信息',
    cancelText: '拒绝使用',
    confirmText: '同意读取',
  }).then(
    yes => (yes ? 1 : 0),
    () => 0,
  )

export const imagePreviewLongPressTap = (urls: string[]): LongPressActions => ({
  itemList: ['保存图片'],
  itemColor: '#333333',
  async success({ index }) {
    if (!(await showSaveImageQuestMoadl())) return false
    try {
      await pictures.saveToAlbum(urls[index]!)
      toast('保存成功')
      return true
    } catch (error) {
      toast((error as { code?: number }).code === 12 ? '请在设置中打开读取权限后进行保存' : '保存失败')
      return false
    }
  },
})

/** Shows pictures on the whole screen. `start` is the number of the first one. A long press offers to save a picture. */
export function previewPictures(urls: string[], start = 0) {
  if (urls.some(Boolean)) showPreview(urls, start, imagePreviewLongPressTap(urls))
}
